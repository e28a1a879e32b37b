/*
 * Files parsed rows under their IDs, either one row for each key or a group of rows for each key,
 * and then takes over the memory in which they lie. The stores hold only pointers, and text keys
 * only views, so that memory has to stay.
 */
#include "gamedesign/manager/RowStores.h"

#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/text/Format.h"

#include <algorithm>
#include <iterator>
#include <string>

namespace CorvexSDK {

namespace {

// The class's flag decides how the ID is read, so it must fit the member's type. A text key views
// the string inside the row and is valid only as long as the row.
RowKey KeyOf(const RowClass& rowClass, const engine::Member& id, const void* row)
{
    if (rowClass.hasTextKey)
        return RowKey(std::string_view(*static_cast<const std::string*>(id.In(row))));
    return RowKey(*static_cast<const std::int32_t*>(id.In(row)));
}

}

RowStores& RowStores::Instance()
{
    static engine::Global<RowStores> stores;
    return *stores;
}

void RowStores::AddUnique(const RowClass& rowClass, ParsedRows parsed, std::string_view filename)
{
    auto& store = unique.FindOrMake(rowClass);
    const engine::Member& id = *rowClass.record.Find("ID");
    for (const void* row : parsed.rows) {
        const RowKey key = KeyOf(rowClass, id, row);
        // The emplace leaves an existing key alone. IDs 5, 7, 5 put two rows into the list and log
        // the third, whose memory is kept all the same.
        if (store.byKey.emplace(key, row).second)
            store.all.push_back(row);
        else
            engine::Log::Error("duplicated data ID - " +
                               (rowClass.hasTextKey ? std::string(key.text) : std::to_string(key.number)) + " at " +
                               std::string(filename));
    }
    Keep(parsed);
}

void RowStores::AddGrouped(const RowClass& rowClass, ParsedRows parsed)
{
    auto& store = grouped.FindOrMake(rowClass);
    const engine::Member& id = *rowClass.record.Find("ID");
    for (const void* row : parsed.rows) {
        // A reference to the map's slot, null for a new key, so the assignment below fills the map
        // too. The deque never moves its groups when it grows, which keeps these pointers valid.
        // IDs 1, 1, 2 make two groups, of two rows and one.
        StoredRows*& group = store.byKey[KeyOf(rowClass, id, row)];
        if (group == nullptr)
            store.all.push_back(group = &m_groups.emplace_back());
        group->push_back(row);
    }
    Keep(parsed);
}

void RowStores::Keep(ParsedRows& parsed)
{
    // Without this the rows would end with the parameter of the calling method. Moving a batch
    // does not move its rows.
    std::ranges::move(parsed.memory, std::back_inserter(m_rows));
}

}
