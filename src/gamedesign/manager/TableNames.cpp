/*
 * Has the game's own registration list its tables to this object, and keeps for each first file
 * name the record type of its rows.
 */
#include "gamedesign/manager/TableNames.h"

#include "engine/Error.h"
#include "gamedesign/manager/GDDMLoadInfoRegister.h"

namespace CorvexSDK {

TableNames::TableNames()
{
    GDDMLoadInfoRegister tables;
    tables.Register(*this);
}

void TableNames::AddTable(const RowClass& rowClass, EAttribute, std::vector<std::string> fileNames)
{
    const std::string& name = fileNames.front();
    // "a/b" is kept as "b", and a name without a slash whole, as npos + 1 is 0. The first table
    // keeps a name that comes twice.
    m_byName.emplace(name.ends_with('/') ? name : name.substr(name.rfind('/') + 1), &rowClass.record);
}

const engine::RecordType& TableNames::RowTypeOf(const std::filesystem::path& file) const
{
    // The folder is tried first, so it wins over a table with the file's own name.
    for (const std::string& name : {file.parent_path().filename().string() + "/", file.filename().string()}) {
        if (const auto found = m_byName.find(name); found != m_byName.end())
            return *found->second;
    }
    throw engine::Error(file.string() + " belongs to no table");
}

}
