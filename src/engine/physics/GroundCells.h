#pragma once

#include "engine/Math.h"

#include <algorithm>
#include <cstddef>
#include <cstdint>

namespace engine {

// The ground plane in square cells. They repeat, so the world has no edge.
struct GroundCells
{
    static constexpr float Size = 2;         // units
    static constexpr std::int32_t Side = 32; // cells until they repeat; a power of two
    static constexpr std::size_t Count = Side * Side;

    struct Range
    {
        std::int32_t first;
        std::int32_t last;
    };

    static std::int32_t CellOf(float coordinate)
    {
        constexpr float Farthest = 1e8f; // also stands in for what is no number
        const float cells = std::max(-Farthest, std::min(coordinate / Size, Farthest));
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
    static std::size_t IndexAt(Vector2 point) { return IndexOf(CellOf(point.x), CellOf(point.y)); }
};

}
