#pragma once

#include "engine/Math.h"

#include <algorithm>
#include <cstddef>
#include <cstdint>

namespace engine {

// The ground plane in square cells. They repeat, so the world has no edge.
struct GroundCells
{
    static constexpr float Size = 2; // units

    std::int32_t side = 32; // cells until they repeat; a power of two

    constexpr std::size_t Count() const { return static_cast<std::size_t>(side) * side; }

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
    Range CellsBetween(float from, float to) const
    {
        const std::int32_t first = CellOf(from);
        return {first, std::min(CellOf(to), first + side - 1)};
    }
    std::size_t IndexOf(std::int32_t column, std::int32_t row) const
    {
        return (row & (side - 1)) * side + (column & (side - 1));
    }
    std::size_t IndexAt(Vector2 point) const { return IndexOf(CellOf(point.x), CellOf(point.y)); }
};

}
