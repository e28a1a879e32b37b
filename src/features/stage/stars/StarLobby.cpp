/*
 * Claims star rewards and opens the star tooltips on the lobby's side. A claim for one stage first
 * checks the player's record and then goes to StarMaster, which sends the order. The answer comes
 * back through ResultStageStarReward, which shows the items and refreshes what depends on them.
 * The two tooltip openers fill the same kind of model, one with a getter for the place, the other
 * with the figures of a cell.
 */
#include "features/stage/stars/StarLobby.h"

#include "features/events/hub/EventHubLobby.h"
#include "features/stage/hard/HardModeLobby.h"
#include "features/stage/stars/HardModeTooltipPopupUIModel.h"
#include "features/stage/stars/MainStageStarRewardPopupUIModel.h"
#include "features/stage/stars/StarMaster.h"
#include "lobby/core/OutGameManager.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

using DungeonType = DungeonTable::DungeonType;
using UI::HardModeTooltipPopupUIModel;

namespace {

// A stage without a record counts as having nothing to claim. A clear grade of 3 with a rewarded
// grade of 1 gives true, 3 with 3 gives false.
bool HasUnpaidStar(const UI::StageRecords& records, DungeonKey stage)
{
    const auto found = records->find(stage);
    return found != records->end() && found->second->rewardedGrade < found->second->clearGrade;
}

}

StarLobby::StarLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<UI::MainStageStarRewardPopupUIModel>();
}

void StarLobby::StageStarReward(std::int32_t groupLv, std::int32_t stepLv)
{
    if (HasUnpaidStar(User().GetMainDungeonStates(), {groupLv, stepLv}))
        Master<StarMaster>().RequestStarReward(DungeonType::MainStage, groupLv, stepLv);
}

void StarLobby::HardStageStarReward(std::int32_t groupLv, std::int32_t stepLv)
{
    if (HasUnpaidStar(User().GetHardModeDungeonStates(), {groupLv, stepLv}))
        Master<StarMaster>().RequestStarReward(DungeonType::HardStage, groupLv, stepLv);
}

void StarLobby::EventStageStarReward(std::int32_t groupLv, std::int32_t stepLv)
{
    if (HasUnpaidStar(User().GetEventStageDungeonStates(), {groupLv, stepLv}))
        Master<StarMaster>().RequestStarReward(DungeonType::EventStage, groupLv, stepLv);
}

void StarLobby::StageStarRewardAll()
{
    // No record is checked here, so the order goes out even when nothing is due.
    Master<StarMaster>().StageStarRewardAll();
}

void StarLobby::ResultStageStarReward(bool isAll, const PureItemList& rewards)
{
    Lobby().ResultRewardList(rewards);
    Lobby().Refresh(&UI::MainStageStarRewardPopupUIModel::RefreshUI);
    Lobby().UpdateLobbyStageState();
    // A claim for all covers main stages only, so hard mode and the event hub have nothing new to
    // show.
    if (isAll)
        return;
    Lobby().Get<HardModeLobby>().RefreshHardModeUI();
    Lobby().Get<EventHubLobby>().Refresh(EEventType::EventStage);
}

void StarLobby::OpenStageStarTooltipPopup(const UI::StageStarTooltipPopupOrder& order)
{
    const DungeonTable* row = nullptr;
    // A stage that the tables lack opens no popup, as the model needs its row.
    if (!Design().TryFindDungeon(order.dungeonType, order.groupLv, order.stepLv, row))
        return;
    const auto tooltip = Lobby().NewModel<HardModeTooltipPopupUIModel>();
    tooltip->GetCellExtra = order.GetCellExtra;
    tooltip->DungeonInfo = {User().GetDungeonState(order.dungeonType, order.groupLv, order.stepLv), row};
    Lobby().OpenUI(tooltip->UIType(), tooltip);
}

void StarLobby::OpenHardModeToolTipPopup(const CellExtraInfo& cell, const UserDungeonInfo& dungeonInfo)
{
    const auto tooltip = Lobby().NewModel<HardModeTooltipPopupUIModel>();
    tooltip->cellPosRatioX = cell.CellPosRatioX;
    tooltip->cellPosRatioY = cell.CellPosRatioY;
    tooltip->cellSizeX = cell.CellSizeWidth;
    tooltip->cellSizeY = cell.CellSizeHeight;
    tooltip->DungeonInfo = dungeonInfo;
    Lobby().OpenUI(tooltip->UIType(), tooltip);
}

void StarLobby::CloseHardModeToolTipPopup()
{
    Lobby().CloseUI(HardModeTooltipPopupUIModel::Screen);
}

}
