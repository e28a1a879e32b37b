#pragma once

#include "gamedesign/manager/IGameDesignHandler.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace CorvexSDK {

// Answers the look-ups of the design tables. A table's files are read at the first look-up of its row class. The rows
// belong to the process: two managers with the same tables would read everything twice.
class GameDesignDataManager final : public IGameDesignHandler
{
public:
    void Init(IGDDMLoadInfoRegister& loadInfoRegister) override;
    void LoadCsvList() override;
    // Whether Init has ended once.
    bool IsLoaded() const { return m_isLoaded; }

    // None for a class that is no table.
    template <class T>
    EAttribute GetAttribute() const
    {
        const std::size_t index = RowClassOf<T>().index;
        return index < m_tables.size() ? m_tables[index].attributes : EAttribute::None;
    }

    // The look-ups of all tables, or of one, find nothing until the next Init.
    void UnloadAll();
    template <class T>
    void Unload()
    {
        Unload(RowClassOf<T>());
    }

private:
    // A file that nobody has needed yet.
    struct PendingFile
    {
        std::string name;
        bool isGrouped;
    };
    struct Table
    {
        const RowClass* rowClass = nullptr; // null when it is not registered
        EAttribute attributes{};            // of its first registration
        std::vector<PendingFile> pending;
    };

    void AddTable(const RowClass& rowClass, EAttribute attributes, std::vector<std::string> fileNames) override;
    const void* FindRow(const RowClass& rowClass, const RowKey& id, std::string_view filename) override;
    const StoredRows* FindRows(const RowClass& rowClass, const RowKey& id, std::string_view filename) override;
    const StoredRows* FindAllRows(const RowClass& rowClass) override;
    const StoredGroups* FindAllGroups(const RowClass& rowClass) override;

    // Reads what the look-up needs: the named file, or all for an empty name.
    void Prepare(const RowClass& rowClass, std::string_view filename)
    {
        if (rowClass.index < m_tables.size() && !m_tables[rowClass.index].pending.empty())
            Load(m_tables[rowClass.index], filename);
    }
    static void Load(Table& table, std::string_view filename);
    void Unload(const RowClass& rowClass);

    bool m_isLoaded = false;
    std::vector<Table> m_tables;                                               // by the index of their row class
    std::map<std::string, std::vector<std::string>, std::less<>> m_csvListDic; // folder → names of its files
};

}
