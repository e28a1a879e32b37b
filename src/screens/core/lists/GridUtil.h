#pragma once

#include <cstdint>
#include <span>
#include <vector>

// How entries are dealt into the lines of a grid. Fewer than one cell a line counts as one.
namespace Tarnwick::UI::GridUtil {

struct Category
{
    std::int32_t itemCount = 0;
    bool hasHeader = false;
};

enum class ECellKind : std::uint8_t
{
    Item,
    Filler, // completes the last line of its category
    Header, // one of the line that carries its category's header
};

struct Cell
{
    ECellKind kind = ECellKind::Item;
    std::int32_t category = 0;
    std::int32_t item = -1; // within its category; -1 for the other kinds
};

std::int32_t LineCount(std::int32_t itemCount, std::int32_t cellsPerLine);
// Every category begins on a line of its own.
std::vector<Cell> Flatten(std::span<const Category> categories, std::int32_t cellsPerLine);

}
