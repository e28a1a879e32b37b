#pragma once

#include "gamedesign/tables/DungeonTable.h"
#include "lobby/core/LobbyFeature.h"
#include "resources/items/PureItemData.h"
#include "user/records/UserStages.h"

namespace Tarnwick {

struct CellExtraInfo;
namespace UI {
struct StageStarTooltipPopupOrder;
}

// The stars of all kinds of stages: their rewards, and the tooltip of their missions.
class StarLobby final : public LobbyFeature
{
public:
    explicit StarLobby(OutGameManager& lobby);

    // Nothing is sent unless the stage has a star that is reached and unpaid.
    void StageStarReward(std::int32_t groupLv, std::int32_t stepLv);
    void HardStageStarReward(std::int32_t groupLv, std::int32_t stepLv);
    void EventStageStarReward(std::int32_t groupLv, std::int32_t stepLv);
    // Of all main stages.
    void StageStarRewardAll();
    void ResultStageStarReward(bool isAll, const PureItemList& rewards);

    // At a given place, or next to a clicked cell.
    void OpenStageStarTooltipPopup(const UI::StageStarTooltipPopupOrder& order);
    void OpenHardModeToolTipPopup(const CellExtraInfo& cell, const UserDungeonInfo& dungeonInfo);
    void CloseHardModeToolTipPopup();
};

}
