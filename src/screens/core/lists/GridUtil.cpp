#include "screens/core/lists/GridUtil.h"

#include <algorithm>

namespace Tarnwick::UI::GridUtil {

std::int32_t LineCount(std::int32_t itemCount, std::int32_t cellsPerLine)
{
    return itemCount > 0 ? (itemCount - 1) / std::max(cellsPerLine, 1) + 1 : 0;
}

std::vector<Cell> Flatten(std::span<const Category> categories, std::int32_t cellsPerLine)
{
    const auto width = static_cast<std::size_t>(std::max(cellsPerLine, 1));
    std::vector<Cell> cells;
    std::int32_t number = 0;
    for (const Category& category : categories) {
        if (category.hasHeader)
            cells.insert(cells.end(), width, {ECellKind::Header, number});
        for (std::int32_t item = 0; item < category.itemCount; ++item)
            cells.push_back({ECellKind::Item, number, item});
        while (cells.size() % width != 0)
            cells.push_back({ECellKind::Filler, number});
        ++number;
    }
    return cells;
}

}
