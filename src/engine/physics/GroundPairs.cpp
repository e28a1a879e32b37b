/*
 * Finds the pairs in which the reach of the body with the lower place touches the outline of the
 * other. Find sorts the bodies into cells by the centre of their reach, then takes each outline in
 * order of place and searches the cells around it, and last sorts the pairs by first. That sort
 * keeps equal ones in order, so the seconds stay ascending within each first.
 */
#include "engine/physics/GroundPairs.h"

#include <bit>
#include <cmath>

namespace engine {

std::span<const GroundPairs::Pair> GroundPairs::Find(std::span<const Body> bodies)
{
    SortByCells(bodies);
    m_foundCount = 0;
    for (std::size_t place = 0; place < bodies.size(); ++place)
        FindThoseThatReach(bodies[place].outline, static_cast<std::int32_t>(place));
    m_pairSort.Sort(std::span<const Pair>(m_found).first(m_foundCount), m_pairs, bodies.size(),
                    [](const Pair& pair) { return pair.first; });
    return m_pairs;
}

void GroundPairs::SortByCells(std::span<const Body> bodies)
{
    m_unsorted.clear();
    m_largest = {};
    for (const auto& [outline, reach] : bodies) {
        m_unsorted.push_back({reach, static_cast<std::int32_t>(m_unsorted.size())});
        const Vector2 halfSize = (reach.max - reach.min) / 2;
        m_largest = {std::max(m_largest.x, halfSize.x), std::max(m_largest.y, halfSize.y)};
    }
    // The root is cut to a whole number and rounded up to a power of two, which the masks in
    // IndexOf need: 100 bodies give 10, then 16, so 256 cells. No bodies give one cell.
    m_cells.side = static_cast<std::int32_t>(std::bit_ceil(static_cast<std::uint32_t>(std::sqrt(bodies.size()))));
    m_begins =
        m_cellSort.Sort(std::span<const Entry>(m_unsorted), m_entries, m_cells.Count(), [this](const Entry& entry) {
            return m_cells.IndexAt((entry.reach.min + entry.reach.max) / 2);
        });
}

void GroundPairs::FindThoseThatReach(const Rectangle& outline, std::int32_t place)
{
    const auto search = [&](std::size_t firstCell, std::size_t lastCell) {
        const std::int32_t begin = m_begins[firstCell];
        const std::int32_t end = m_begins[lastCell + 1];
        // Room for the whole run is made beforehand, because the loop writes each candidate before
        // it knows whether it counts; one that does not is overwritten by the next.
        if (const std::size_t most = m_foundCount + (end - begin); m_found.size() < most)
            m_found.resize(2 * most);
        for (std::int32_t index = begin; index < end; ++index) {
            const auto& [reach, first] = m_entries[index];
            m_found[m_foundCount] = {first, place};
            // The lower place alone passes, which keeps a body from pairing with itself and a pair
            // from being noted twice.
            m_foundCount += (first < place) & (reach.min.x <= outline.max.x) & (reach.max.x >= outline.min.x) &
                            (reach.min.y <= outline.max.y) & (reach.max.y >= outline.min.y);
        }
    };
    // Entries are filed by their centre alone, so the search widens by the largest half size to
    // get at reaches centred further off.
    const auto rows = m_cells.CellsBetween(outline.min.y - m_largest.y, outline.max.y + m_largest.y);
    const auto columns = m_cells.CellsBetween(outline.min.x - m_largest.x, outline.max.x + m_largest.x);
    for (std::int32_t row = rows.first; row <= rows.last; ++row) {
        const std::size_t first = m_cells.IndexOf(columns.first, row);
        const std::size_t last = m_cells.IndexOf(columns.last, row);
        if (first <= last) {
            search(first, last);
        } else { // the row begins anew between them
            // With 16 cells to a side, columns 14 to 17 become 14 to 15 and then 0 to 1.
            search(first, m_cells.IndexOf(-1, row));
            search(m_cells.IndexOf(0, row), last);
        }
    }
}

}
