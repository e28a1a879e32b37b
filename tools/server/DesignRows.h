#pragma once

#include "engine/Record.h"
#include "gamedesign/manager/IGameDesignHandler.h"
#include "gamedesign/manager/RowStores.h"
#include "gamedesign/tables/GlobalRuleTable.h"

#include <cstdint>
#include <filesystem>
#include <unordered_map>
#include <vector>

namespace LocalServer {

// The design tables that say what things cost and give. They are read once and then only looked at, so that the
// server's threads need no lock and never touch the tables of a game in the same process.
class DesignRows
{
public:
    // From the row files below the folder. Tables without rows are named in one warning.
    explicit DesignRows(const std::filesystem::path& folder);

    // The only row or the first of the group; null when there is none.
    template <class T>
    const T* Find(CorvexSDK::RowKey key) const
    {
        const CorvexSDK::RowList<T> group = FindGroup<T>(key);
        return group.empty() ? nullptr : group.front();
    }
    template <class T>
    CorvexSDK::RowList<T> FindGroup(CorvexSDK::RowKey key) const
    {
        const Table& table = TableOf(engine::RecordOf<T>());
        const auto found = table.byKey.find(key);
        return found != table.byKey.end() ? CorvexSDK::RowList<T>(&found->second) : CorvexSDK::RowList<T>();
    }
    template <class T>
    CorvexSDK::RowList<T> FindAll() const
    {
        return CorvexSDK::RowList<T>(&TableOf(engine::RecordOf<T>()).all);
    }
    template <class T, std::predicate<const T&> Predicate>
    const T* Find(Predicate matches) const
    {
        for (const T* row : FindAll<T>()) {
            if (matches(*row))
                return row;
        }
        return nullptr;
    }

    std::int32_t Rule(Tarnwick::EGlobalRuleID rule, std::int32_t valueWithoutRow = 0) const;
    std::int32_t Rule(std::string_view name, std::int32_t valueWithoutRow = 0) const;

private:
    struct Table
    {
        CorvexSDK::StoredRows all;
        std::unordered_map<CorvexSDK::RowKey, CorvexSDK::StoredRows, CorvexSDK::RowKeyHash, CorvexSDK::RowKeyEqual>
            byKey;
    };

    std::unordered_map<const engine::RecordType*, Table> m_tables; // one for each table in use, with rows or without
    std::vector<CorvexSDK::RowBatch> m_memory;

    const Table& TableOf(const engine::RecordType& type) const { return m_tables.at(&type); }
    void Read(const std::filesystem::path& file, const engine::RecordType& type);
};

}
