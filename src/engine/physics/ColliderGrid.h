#pragma once

#include "engine/physics/ColliderProxy.h"

#include <algorithm>
#include <array>
#include <bit>

namespace engine {

// Finds colliders by their bounds, layer by layer. Those of an actor's size lie in the cell of the ground plane that
// has their centre; walls and other large ones lie in one list. The cells repeat, so the world has no edge, and the
// lists run through the proxies, so nothing is allocated.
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
        const auto search = [&](const ColliderProxy* proxy) {
            for (; proxy != nullptr; proxy = proxy->nextInList) {
                // One branch in place of six that cannot be foretold.
                if ((proxy->min.x <= max.x) & (proxy->max.x >= min.x) & (proxy->min.z <= max.z) &
                    (proxy->max.z >= min.z) & (proxy->min.y <= max.y) & (proxy->max.y >= min.y))
                    visit(*proxy);
            }
        };
        for (mask &= m_usedLayers; mask != 0; mask &= mask - 1) {
            const Layer& layer = m_layers[std::countr_zero(mask)];
            search(layer.large);
            if (layer.countInCells == 0)
                continue;
            const Range columns = CellsBetween(min.x - layer.reach, max.x + layer.reach);
            const Range rows = CellsBetween(min.z - layer.reach, max.z + layer.reach);
            for (std::int32_t row = rows.first; row <= rows.last; ++row) {
                for (std::int32_t column = columns.first; column <= columns.last; ++column)
                    search(layer.cells[IndexOf(column, row)]);
            }
        }
    }

private:
    static constexpr float CellSize = 2;          // units
    static constexpr std::int32_t Side = 32;      // cells until they repeat; a power of two
    static constexpr float LargestInCells = 1.5f; // half size on the plane; every search of the layer widens by it

    struct Layer
    {
        std::array<ColliderProxy*, Side * Side> cells{};
        ColliderProxy* large = nullptr;
        std::int32_t countInCells = 0;
        float reach = 0; // the largest half size that was in the cells since they were empty
    };

    struct Range
    {
        std::int32_t first;
        std::int32_t last;
    };

    static std::int32_t CellOf(float coordinate)
    {
        constexpr float Farthest = 1e8f; // also stands in for what is no number
        const float cells = std::max(-Farthest, std::min(coordinate / CellSize, Farthest));
        const auto whole = static_cast<std::int32_t>(cells);
        return whole - (cells < static_cast<float>(whole) ? 1 : 0);
    }
    static Range CellsBetween(float from, float to)
    {
        const std::int32_t first = CellOf(from);
        return {first, std::min(CellOf(to), first + Side - 1)};
    }
    static std::size_t IndexOf(std::int32_t column, std::int32_t row)
    {
        return (row & (Side - 1)) * Side + (column & (Side - 1));
    }

    std::array<Layer, Layers::Count> m_layers;
    std::uint32_t m_usedLayers = 0;
};

}
