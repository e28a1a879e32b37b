#pragma once

#include "gamedesign/tables/EContentsType.h"
#include "lobby/core/CellContentsData.h"

#include <functional>

namespace Tarnwick::UI {

// What the inventory hands to the model of its profile view.
struct Param_ProfileUIModel
{
    std::function<void(const CellClickData&)> onFocusEquip;
    std::function<void()> onAutoInstall;
    std::function<void(EContentsType, const CellContentsData&)> RegisterContentsCellGuide;
    std::function<void(EContentsType)> UnRegisterContentsCellGuide;
};

}
