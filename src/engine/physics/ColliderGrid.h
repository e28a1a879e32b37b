#pragma once

#include "engine/physics/ColliderProxy.h"
#include "engine/physics/GroundCells.h"

#include <algorithm>
#include <array>
#include <bit>
#include <deque>

namespace engine {

// Finds colliders by their bounds, layer by layer. Those of an actor's size lie in the cell of the ground plane that
// has their centre; walls and other large ones lie in one list. The lists run through entries that hold no more than a
// search reads, and a layer keeps its entries together, so that those of a large crowd fit into the processor's cache.
class ColliderGrid
{
public:
    // After the proxy's bounds or layer were set, the first time too.
    void Place(ColliderProxy& proxy);
    void Remove(ColliderProxy& proxy);

    // Each proxy on a layer of the mask whose bounds touch these, once and in no order that may be relied on.
    template <class Visit>
    void ForEachIn(const Bounds& bounds, std::uint32_t mask, Visit visit) const
    {
        const Vector3 min = bounds.Min();
        const Vector3 max = bounds.Max();
        // Who touches is noted without a branch: in a crowd it could not be foretold.
        std::array<const ColliderProxy*, 32> found;
        std::size_t count = 0;
        const auto visitFound = [&] {
            for (std::size_t index = 0; index < count; ++index)
                visit(*found[index]);
            count = 0;
        };
        const auto search = [&](const Entry* entry) {
            for (; entry != nullptr; entry = entry->next) {
                found[count] = entry->proxy;
                count += (entry->min.x <= max.x) & (entry->max.x >= min.x) & (entry->min.z <= max.z) &
                         (entry->max.z >= min.z) & (entry->min.y <= max.y) & (entry->max.y >= min.y);
                if (count == found.size())
                    visitFound();
            }
        };
        for (mask &= m_usedLayers; mask != 0; mask &= mask - 1) {
            const Layer& layer = m_layers[std::countr_zero(mask)];
            search(layer.large);
            if (layer.countInCells == 0)
                continue;
            const auto columns = Cells.CellsBetween(min.x - layer.reach, max.x + layer.reach);
            const auto rows = Cells.CellsBetween(min.z - layer.reach, max.z + layer.reach);
            for (std::int32_t row = rows.first; row <= rows.last; ++row) {
                for (std::int32_t column = columns.first; column <= columns.last; ++column)
                    search(layer.cells[Cells.IndexOf(column, row)]);
            }
        }
        visitFound();
    }

private:
    using Entry = ColliderProxy::GridEntry;

    static constexpr GroundCells Cells;
    static constexpr float LargestInCells = 1.5f; // half size on the plane; every search of the layer widens by it

    struct Layer
    {
        std::array<Entry*, Cells.Count()> cells{};
        Entry* large = nullptr;
        Entry* unused = nullptr;
        std::deque<Entry> store;
        std::int32_t countInCells = 0;
        float reach = 0; // the largest half size that was in the cells since they were empty
    };

    std::array<Layer, Layers::Count> m_layers;
    std::uint32_t m_usedLayers = 0;
};

}
