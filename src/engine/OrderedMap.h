#pragma once

#include <tsl/ordered_map.h>
#include <tsl/ordered_set.h>

#include <cstddef>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace engine {

struct KeyHash
{
    template <class T>
    std::size_t operator()(const T& key) const
    {
        return std::hash<T>()(key);
    }
    template <class A, class B>
    std::size_t operator()(const std::pair<A, B>& key) const
    {
        const std::size_t first = (*this)(key.first);
        return first ^ ((*this)(key.second) + 0x9e3779b97f4a7c15 + (first << 6) + (first >> 2));
    }
};

// Maps and sets that are walked in the order of insertion. Entries lie side by side: adding one may move the others, so
// keep no reference to a value across an insertion. erase() keeps the order of the rest and takes linear time.
template <class Key, class Value>
using OrderedMap = tsl::ordered_map<Key, Value, KeyHash, std::equal_to<Key>, std::allocator<std::pair<Key, Value>>,
                                    std::vector<std::pair<Key, Value>>>;
template <class Key>
using OrderedSet = tsl::ordered_set<Key, KeyHash, std::equal_to<Key>, std::allocator<Key>, std::vector<Key>>;

}
