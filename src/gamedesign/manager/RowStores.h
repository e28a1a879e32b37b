#pragma once

#include "gamedesign/manager/IGameDesignHandler.h"
#include "gamedesign/manager/RowBatch.h"

#include <cstddef>
#include <deque>
#include <functional>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <utility>
#include <vector>

namespace CorvexSDK {

struct RowKeyHash
{
    std::size_t operator()(const RowKey& key) const
    {
        return key.text.empty() ? static_cast<std::size_t>(key.number) : std::hash<std::string_view>()(key.text);
    }
};

struct RowKeyEqual
{
    bool operator()(const RowKey& left, const RowKey& right) const
    {
        return left.number == right.number && left.text == right.text;
    }
};

// The rows of one class, or their groups, by key and in the order in which they were first read.
template <class Stored>
struct RowStore
{
    std::unordered_map<RowKey, Stored, RowKeyHash, RowKeyEqual> byKey;
    std::vector<const std::remove_pointer_t<Stored>*> all;
};

// One store for each class, from the first file that was read into it.
template <class Stored>
class StoresByClass
{
public:
    using Store = RowStore<Stored>;

    const Store* Find(const RowClass& rowClass) const
    {
        return rowClass.index < m_current.size() ? m_current[rowClass.index] : nullptr;
    }
    Store& FindOrMake(const RowClass& rowClass)
    {
        if (rowClass.index >= m_current.size())
            m_current.resize(rowClass.index + 1);
        Store*& store = m_current[rowClass.index];
        if (store == nullptr)
            store = &m_stores.emplace_back();
        return *store;
    }
    // Empties the store and takes it out of use; lists that were given out read as empty.
    void Drop(const RowClass& rowClass)
    {
        if (Find(rowClass) != nullptr)
            *std::exchange(m_current[rowClass.index], nullptr) = Store();
    }

private:
    std::vector<Store*> m_current;
    std::deque<Store> m_stores; // the dropped ones too
};

// What was read of all tables, for every manager of the process. Rows and groups stay when their store is dropped.
class RowStores
{
public:
    static RowStores& Instance();

    StoresByClass<const void*> unique;
    StoresByClass<StoredRows*> grouped;

    // Of rows with the same key the first stays; each further one is an error line.
    void AddUnique(const RowClass& rowClass, ParsedRows parsed, std::string_view filename);
    void AddGrouped(const RowClass& rowClass, ParsedRows parsed);

private:
    std::deque<StoredRows> m_groups;
    std::vector<RowBatch> m_rows;

    void Keep(ParsedRows& parsed);
};

}
