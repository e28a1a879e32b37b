#pragma once

#include "screens/popups/TooltipPopupOrder.h"

#include <cstdint>
#include <functional>

namespace Tarnwick {

// A cell that a screen registers with the lobby, for guides to point at. Its functions may be called long after a list
// has reused the cell, so they capture a Ref.
struct CellContentsData
{
    std::function<CellExtraInfo()> GetCellExtra;         // empty: no cell is registered
    std::function<void(bool)> SwitchExperienceGuide;     // its mark; may be empty
    std::function<std::int32_t()> GetBelongSortingOrder; // of its screen; may be empty
    bool IsFixed = false;                                // the pointer follows it in every frame
};

}
