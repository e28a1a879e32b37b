#pragma once

#include <cstdint>
#include <numeric>
#include <span>
#include <vector>

namespace engine {

// Sorts by small whole numbers, in linear time and without branches that cannot be foretold. Equal ones keep their
// order.
class CountingSort
{
public:
    // The keys are from 0 to keyCount - 1. Answers where those of each key begin, and as the last where all end; valid
    // until the next call.
    template <class T, class KeyOf>
    std::span<const std::int32_t> Sort(std::span<const T> from, std::vector<T>& to, std::size_t keyCount, KeyOf keyOf)
    {
        // Filling a key's place takes where it begins to where it ends, which is where the next one begins.
        m_begins.assign(keyCount + 2, 0);
        for (const T& item : from)
            ++m_begins[keyOf(item) + 2];
        std::partial_sum(m_begins.begin(), m_begins.end(), m_begins.begin());
        to.resize(from.size());
        for (const T& item : from)
            to[m_begins[keyOf(item) + 1]++] = item;
        return std::span(m_begins).first(keyCount + 1);
    }

private:
    std::vector<std::int32_t> m_begins;
};

}
