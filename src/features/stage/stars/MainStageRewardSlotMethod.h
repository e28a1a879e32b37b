#pragma once

#include "features/stage/stars/StageStarTooltipPopupOrder.h"

namespace Tarnwick::UI {

// What a row of the star rewards can ask for.
struct MainStageRewardSlotMethod
{
    std::function<void(const CellClickData&)> OnClickItemCell;
    std::function<void(std::int32_t groupLv, std::int32_t stepLv)> MainStageStarReward;
    std::function<void(const StageStarTooltipPopupOrder&)> OpenStageStarTooltipPopup;
};

}
