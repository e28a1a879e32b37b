#pragma once

#include "engine/Math.h"
#include "screens/popups/TooltipPopupOrder.h"

namespace Tarnwick::UI {

// From the middle of an area to that of a box above or below a clicked cell, on the side that has more room and with a
// margin between them; if asked for, also beside it. A cell at y 0 leaves the box at the height of the middle.
engine::Vector2 TooltipPlace(const CellExtraInfo& cell, engine::Vector2 area, engine::Vector2 box, std::int32_t marginY,
                             bool besideCell);

}
