#include "engine/physics/GroundPairs.h"

#include <numeric>

namespace engine {

std::span<const GroundPairs::Pair> GroundPairs::Find(std::span<const Body> bodies)
{
    SortByCells(bodies);
    m_foundCount = 0;
    for (std::size_t place = 0; place < bodies.size(); ++place)
        FindThoseThatReach(bodies[place].outline, static_cast<std::int32_t>(place));
    SortFound(bodies.size());
    return m_pairs;
}

void GroundPairs::SortByCells(std::span<const Body> bodies)
{
    const auto cellOf = [](const Rectangle& reach) { return GroundCells::IndexAt((reach.min + reach.max) / 2); };
    m_cells.fill(0);
    m_largest = {};
    for (const auto& [outline, reach] : bodies) {
        ++m_cells[cellOf(reach)];
        const Vector2 halfSize = (reach.max - reach.min) / 2;
        m_largest = {std::max(m_largest.x, halfSize.x), std::max(m_largest.y, halfSize.y)};
    }
    // These are the cells' ends until they are filled from behind.
    std::partial_sum(m_cells.begin(), m_cells.end(), m_cells.begin());
    m_entries.resize(bodies.size());
    for (std::size_t place = bodies.size(); place-- > 0;) {
        const Rectangle& reach = bodies[place].reach;
        m_entries[--m_cells[cellOf(reach)]] = {reach, static_cast<std::int32_t>(place)};
    }
}

void GroundPairs::FindThoseThatReach(const Rectangle& outline, std::int32_t place)
{
    const auto search = [&](std::size_t firstCell, std::size_t lastCell) {
        const std::int32_t begin = m_cells[firstCell];
        const std::int32_t end = m_cells[lastCell + 1];
        if (const std::size_t most = m_foundCount + (end - begin); m_found.size() < most)
            m_found.resize(2 * most);
        for (std::int32_t index = begin; index < end; ++index) {
            const auto& [reach, first] = m_entries[index];
            m_found[m_foundCount] = {first, place};
            m_foundCount += (first < place) & (reach.min.x <= outline.max.x) & (reach.max.x >= outline.min.x) &
                            (reach.min.y <= outline.max.y) & (reach.max.y >= outline.min.y);
        }
    };
    const auto rows = GroundCells::CellsBetween(outline.min.y - m_largest.y, outline.max.y + m_largest.y);
    const auto columns = GroundCells::CellsBetween(outline.min.x - m_largest.x, outline.max.x + m_largest.x);
    for (std::int32_t row = rows.first; row <= rows.last; ++row) {
        const std::size_t first = GroundCells::IndexOf(columns.first, row);
        const std::size_t last = GroundCells::IndexOf(columns.last, row);
        if (first <= last) {
            search(first, last);
        } else { // the row begins anew between them
            search(first, GroundCells::IndexOf(-1, row));
            search(GroundCells::IndexOf(0, row), last);
        }
    }
}

void GroundPairs::SortFound(std::size_t bodies)
{
    const std::span found = std::span(m_found).first(m_foundCount);
    m_firsts.assign(bodies + 1, 0);
    for (const Pair& pair : found)
        ++m_firsts[pair.first + 1];
    std::partial_sum(m_firsts.begin(), m_firsts.end(), m_firsts.begin());
    m_pairs.resize(found.size());
    for (const Pair& pair : found)
        m_pairs[m_firsts[pair.first]++] = pair;
}

}
