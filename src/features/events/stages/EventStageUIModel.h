/*
 * Holds what the event stage page shows and the lobby functions its cards call, so that the cards
 * need not know the lobby classes. Read fills the stages and the item checker, while the functions
 * are bound when the model is made.
 */
#pragma once

#include "features/events/core/EventUserInfos.h"
#include "features/events/hub/EventPageModel.h"
#include "features/stage/entry/StageEntryLobby.h"
#include "features/stage/stars/StarLobby.h"
#include "screens/popups/TooltipPopupOrder.h"

namespace Tarnwick {
class ICheckItemEnough;
}

namespace Tarnwick::UI {

// The stages of an event, which are fought one after the other.
struct EventStageUIModel : EventPageModel<UIManager::EUIType::EventStageUI, EventStageUserInfo>
{
    using EventPageModel::EventPageModel;

    void Read(const IUserHandler& player) override;

    std::vector<UserDungeonInfo> Stages;
    // Null until Read has run; the cards use it to choose how their cost is displayed.
    std::shared_ptr<const ICheckItemEnough> checkItemEnough;

    std::function<void(std::int32_t groupLv, std::int32_t stepLv)> EventStageStarReward =
        Bind(&StarLobby::EventStageStarReward);
    std::function<void(std::int32_t groupLv, std::int32_t stepLv, const DungeonScheduleData&)> EnterEventStage =
        Bind(&StageEntryLobby::EnterEventStage);
    std::function<void(const CellExtraInfo&, const UserDungeonInfo&)> OpenStarTooltip =
        Bind(&StarLobby::OpenHardModeToolTipPopup);
};

}
