#pragma once

#include "kit/core/Well512.h"

#include <algorithm>
#include <cstddef>
#include <type_traits>
#include <vector>

namespace LocalServer {

// The first entry whose member has the value; null when there is none.
template <class Record, class Owner, class Value>
Record* FindIn(std::vector<Record>& list, Value Owner::* member, const std::type_identity_t<Value>& value)
{
    const auto found = std::ranges::find(list, value, member);
    return found != list.end() ? &*found : nullptr;
}

// The same, with a new entry where there was none.
template <class Record, class Owner, class Value>
Record& EntryOf(std::vector<Record>& list, Value Owner::* member, const std::type_identity_t<Value>& value)
{
    if (Record* found = FindIn(list, member, value); found != nullptr)
        return *found;
    Record& entry = list.emplace_back();
    entry.*member = value;
    return entry;
}

// Draws one of the rows by their weights; there must be one.
template <class Row, class WeightOf>
std::size_t DrawByWeight(const std::vector<const Row*>& rows, CorvexSDK::Well512& dice, const WeightOf& weightOf)
{
    const auto weight = [&](const Row* row) { return std::max(weightOf(*row), 0); };
    double total = 0;
    for (const Row* row : rows)
        total += weight(row);
    double at = dice.NextDouble() * total;
    std::size_t drawn = 0;
    while (drawn + 1 < rows.size() && at >= weight(rows[drawn]))
        at -= weight(rows[drawn++]);
    return drawn;
}
template <class Row>
std::size_t DrawByWeight(const std::vector<const Row*>& rows, CorvexSDK::Well512& dice)
{
    return DrawByWeight(rows, dice, [](const Row& row) { return row.weight; });
}

}
