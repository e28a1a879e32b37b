#pragma once

#include "gamedesign/manager/IGameDesignHandler.h"

#include <filesystem>
#include <map>
#include <string>
#include <vector>

namespace CorvexSDK {

// Knows which row class each table file of the game belongs to; for tools.
class TableNames final : private IGameDesignHandler
{
public:
    TableNames();

    std::size_t Count() const { return m_byName.size(); }
    // By the file's path without ending: in the folder of a table every file is that table's, elsewhere its name
    // counts. Throws Error for no table's file.
    const engine::RecordType& RowTypeOf(const std::filesystem::path& file) const;

private:
    void Init(IGDDMLoadInfoRegister& loadInfoRegister) override { loadInfoRegister.Register(*this); }
    void LoadCsvList() override {}
    void AddTable(const RowClass& rowClass, EAttribute attributes, std::vector<std::string> fileNames) override;
    const void* FindRow(const RowClass&, const RowKey&, std::string_view) override { return nullptr; }
    const StoredRows* FindRows(const RowClass&, const RowKey&, std::string_view) override { return nullptr; }
    const StoredRows* FindAllRows(const RowClass&) override { return nullptr; }
    const StoredGroups* FindAllGroups(const RowClass&) override { return nullptr; }

    std::map<std::string, const engine::RecordType*> m_byName; // of the file, or of the folder with "/" behind
};

}
