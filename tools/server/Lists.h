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

// Draws one of the rows by their column `weight`; there must be one.
template <class Row>
std::size_t DrawByWeight(const std::vector<const Row*>& rows, CorvexSDK::Well512& dice)
{
    double total = 0;
    for (const Row* row : rows)
        total += std::max(row->weight, 0);
    double at = dice.NextDouble() * total;
    std::size_t drawn = 0;
    while (drawn + 1 < rows.size() && at >= std::max(rows[drawn]->weight, 0))
        at -= std::max(rows[drawn++]->weight, 0);
    return drawn;
}

}
