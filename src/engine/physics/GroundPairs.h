#pragma once

#include "engine/physics/CountingSort.h"
#include "engine/physics/GroundCells.h"

#include <span>
#include <vector>

namespace engine {

// Finds who is near whom in a crowd, seen from above. It sorts all by cells each time, so that a search reads what lies
// side by side in memory, and notes whom it finds without a branch, which could not be foretold.
class GroundPairs
{
public:
    struct Rectangle
    {
        Vector2 min;
        Vector2 max;
    };

    struct Body
    {
        Rectangle outline;
        Rectangle reach; // holds the outlines of those that count as near
    };

    // Places in the crowd; the first is the lower one.
    struct Pair
    {
        std::int32_t first;
        std::int32_t second;
    };

    // Those whose first reaches the second, in order of first and second. Valid until the next call.
    std::span<const Pair> Find(std::span<const Body> bodies);

private:
    struct Entry
    {
        Rectangle reach;
        std::int32_t place;
    };

    void SortByCells(std::span<const Body> bodies);
    void FindThoseThatReach(const Rectangle& outline, std::int32_t place);

    GroundCells m_cells; // about as many as bodies
    CountingSort m_cellSort;
    std::span<const std::int32_t> m_begins; // of the cells' entries
    std::vector<Entry> m_unsorted;
    std::vector<Entry> m_entries;
    Vector2 m_largest;         // half sizes of the reaches
    std::vector<Pair> m_found; // in order of second; has room for more
    std::size_t m_foundCount = 0;
    CountingSort m_pairSort;
    std::vector<Pair> m_pairs;
};

}
