#pragma once

#include "screens/core/IUIModelBase.h"
#include "screens/core/UIManager.h"
#include "screens/popups/TooltipPopupOrder.h"
#include "user/records/UserStages.h"

#include <functional>
#include <memory>

namespace Tarnwick::UI {

// What hard mode's cells, their rewards and the stage popup can ask for. They share the one of the open list.
struct HardModeUIActionParams
{
    std::function<void(std::shared_ptr<IUIModelBase>)> OpenHardModeInfoUIAction;
    std::function<void(const CellExtraInfo&, const UserDungeonInfo&)> OpenHardModeToolTipPopupAction;
    std::function<void(std::int32_t groupLv, std::int32_t stepLv)> HardStageStarRewardAction;
    std::function<void(const CellClickData&)> OnClickItemCell; // installed by the list's view
    std::function<void(UIManager::EUIType)> OnCloseAction;
    std::function<void(std::int32_t groupLv, std::int32_t stepLv)> EnterHardStageAction;
};

using HardModeActions = std::shared_ptr<const HardModeUIActionParams>;

}
