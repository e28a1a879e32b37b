/*
 * Works out where a box goes relative to the middle of its area, with the same formula for both
 * axes.
 */
#include "screens/widgets/tooltip/TooltipPlace.h"

namespace Tarnwick::UI {

namespace {

// The cell stands at a share of the area's length from its far end.
float Beside(float cellShare, float area, float distance)
{
    // For an area of 1000, a share of 0.8 and a distance of 100: 500 - 800 + 100 = -200, which is
    // 100 from the cell towards the middle. A share of exactly 0.5 takes the negative side.
    return area / 2 - cellShare * area + (cellShare > 0.5f ? distance : -distance);
}

}

engine::Vector2 TooltipPlace(const CellExtraInfo& cell, engine::Vector2 area, engine::Vector2 box, std::int32_t marginY,
                             bool besideCell)
{
    engine::Vector2 position;
    if (besideCell)
        position.x = Beside(cell.CellPosRatioX, area.x, (box.x + cell.CellSizeWidth) / 2);
    if (cell.CellPosRatioY != 0)
        position.y =
            Beside(cell.CellPosRatioY, area.y, (box.y + cell.CellSizeHeight) / 2 + static_cast<float>(marginY));
    return position;
}

}
