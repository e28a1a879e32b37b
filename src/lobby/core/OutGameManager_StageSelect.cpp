/*
 * Runs the choice of a main stage, the claiming of stage stars and the hard mode screens. The
 * Get_UIModel methods fill a new model from the user cache and the local store. A star claim is
 * checked against the cached records and goes to Master(), while ResultStageStarReward shows the
 * rewards and updates the managed models. Where a model holds records, they are replaced before
 * its refresh callback runs.
 */
#include "features/stage/hard/HardModeStageInfoUIModel.h"
#include "features/stage/hard/HardModeStageSelectUIModel.h"
#include "features/stage/select/StageInfoUIModel.h"
#include "features/stage/select/StageSelectUIModel.h"
#include "features/stage/stars/HardModeTooltipPopupUIModel.h"
#include "features/stage/stars/MainStageStarRewardPopupUIModel.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/home/stage/LobbyStageUIModel.h"
#include "lobby/widgets/WidgetParts.h"
#include "master/IGameMasterHandler.h"
#include "master/NotBuilt.h"
#include "services/store/ILocalDB.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

namespace {

// True while the cleared grade is above the paid one: clearGrade 3 with rewardedGrade 1 gives
// true, 3 with 3 gives false. A stage without a record has nothing to claim.
bool HasUnpaidStar(const UI::StageRecords& records, DungeonKey stage)
{
    const auto found = records->find(stage);
    return found != records->end() && found->second->rewardedGrade < found->second->clearGrade;
}

NowDungeonState FocusedMainStage(const IUserCacheReader& user, const ILocalDB& local)
{
    const auto [groupLv, stepLv] = user.GetReachedMainStage();
    return local.GetFocusMainDungeonState(groupLv, stepLv);
}

}

// Choosing a stage

void OutGameManager::EnterSelectMainStage()
{
    for (const EUIType type : {EUIType::LobbyBaseTopUI, EUIType::LobbyStageUI, EUIType::LobbyBaseBottomUI})
        CloseUI(type);
    OpenUI(EUIType::StageSelectUI);
}

// Undoes EnterSelectMainStage and leaves the stored focus alone, so going back without a choice
// keeps the earlier stage.
void OutGameManager::ExitSelectlessMainStage()
{
    CloseUI(EUIType::StageSelectUI);
    for (const EUIType type : {EUIType::LobbyBaseTopUI, EUIType::LobbyStageUI, EUIType::LobbyBaseBottomUI})
        OpenUI(type);
}

void OutGameManager::ExitSelectMainStage(std::int32_t groupLv, std::int32_t stepLv)
{
    const DungeonTable* row = nullptr;
    // The stage must be in the design tables and in the user's records. Otherwise the focus stays
    // as it was and the selection remains open. The row itself is not used; the lookup just needs
    // a place to put it.
    if (!Design().TryFindMainDungeon(groupLv, stepLv, row) ||
        !User().GetMainDungeonStates()->contains({groupLv, stepLv}))
        return;
    // Stored before the home screen reopens, so that whatever reads the focus during the opening
    // gets the new stage.
    Local().RegisterFocusMainDungeonState(groupLv, stepLv);
    ExitSelectlessMainStage();
}

OutGameManager::Model OutGameManager::Get_UIModel_StageSelectUI()
{
    auto model = std::make_shared<UI::StageSelectUIModel>(*this);
    model->NowDungeonState = FocusedMainStage(User(), Local());
    model->openedDungeonUserDatas = User().GetMainDungeonStates();
    return model;
}

void OutGameManager::OpenStageInfoUI(const UserDungeonInfo& dungeonInfo)
{
    // The model is passed along because it depends on the chosen dungeon, which the UI type alone
    // does not tell.
    OpenUI(EUIType::StageInfoUI, Get_UIModel_StageInfoUI(dungeonInfo));
}

OutGameManager::Model OutGameManager::Get_UIModel_StageInfoUI(const UserDungeonInfo& dungeonInfo)
{
    auto model = std::make_shared<UI::StageInfoUIModel>(*this);
    model->dungeonInfo = dungeonInfo;
    // The lambdas here capture the manager by pointer, so the model must not call them once the
    // manager is gone.
    model->EnterBossChallenge = [this](auto&&...) { TellNotBuilt("Social", "entering the boss challenge"); };
    model->PopupToast = Bind(&OutGameManager::PopupToast);
    model->GetBossChallengeGuideComplete = [this] { return Local().GetBossChallengeGuideComplete(); };
    model->RegisterBossChallengeGuideComplete = [this](std::int32_t step) {
        Local().RegisterBossChallengeGuideComplete(step);
    };
    return model;
}

// Stars

OutGameManager::Model OutGameManager::Get_UIModel_MainStageStarRewardPopupUI()
{
    auto model = std::make_shared<UI::MainStageStarRewardPopupUIModel>(*this);
    model->openedDungeonUserDatas = User().GetMainDungeonStates();
    model->NowDungeonState = FocusedMainStage(User(), Local());
    model->CheckAnyMainStageStarReward = [this] { return User().CheckAnyMainStageStarReward(); };
    model->PopupToast = Bind(&OutGameManager::PopupToast);
    return model;
}

// Drops the claim without a message while Master() is busy or when the cached record has nothing
// left to pay.
void OutGameManager::StageStarReward(std::int32_t groupLv, std::int32_t stepLv)
{
    if (!Master().IsBusy() && HasUnpaidStar(User().GetMainDungeonStates(), {groupLv, stepLv}))
        Master().StageStarReward(groupLv, stepLv);
}

void OutGameManager::HardStageStarReward(std::int32_t groupLv, std::int32_t stepLv)
{
    // Hard stages are keyed by the same pair of levels as main stages, so the records looked up
    // must belong to the mode of the request.
    if (!Master().IsBusy() && HasUnpaidStar(User().GetHardModeDungeonStates(), {groupLv, stepLv}))
        Master().HardStageStarReward(groupLv, stepLv);
}

void OutGameManager::EventStageStarReward(std::int32_t groupLv, std::int32_t stepLv)
{
    if (!Master().IsBusy() && HasUnpaidStar(User().GetEventStageDungeonStates(), {groupLv, stepLv}))
        Master().EventStageStarReward(groupLv, stepLv);
}

void OutGameManager::StageStarRewardAll()
{
    if (!Master().IsBusy())
        Master().StageStarRewardAll();
}

void OutGameManager::ResultStageStarReward(bool isAll, const PureItemList& rewards)
{
    ResultRewardList(rewards);
    if (std::shared_ptr<UI::MainStageStarRewardPopupUIModel> popup;
        TryGetManagedModel(EUIType::MainStageStarRewardPopupUI, popup)) {
        popup->openedDungeonUserDatas = User().GetMainDungeonStates();
        UI::CallIfSet(popup->RefreshUI);
    }
    if (std::shared_ptr<UI::LobbyStageUIModel> home; TryGetManagedModel(EUIType::LobbyStageUI, home)) {
        home->openedDungeonUserDatas = User().GetMainDungeonStates();
        UI::CallIfSet(home->RefereshUI);
    }
    // The arguments do not say which mode a single claim came from, so after one the hard mode
    // models are refreshed too. With isAll set, the work ends at the main stage models.
    if (isAll)
        return;
    RefreshHardModeUI();
    if (CheckOpenModel(EUIType::LobbyEventUI))
        NotBuilt("Events", "the stars of the event stages");
}

// Places the popup through the order's callback, whereas OpenHardModeToolTipPopup copies a
// position and size fixed at the call. A dungeon missing from the design tables opens nothing.
void OutGameManager::OpenStageStarTooltipPopup(const UI::StageStarTooltipPopupOrder& order)
{
    const DungeonTable* row = nullptr;
    if (!Design().TryFindDungeon(order.dungeonType, order.groupLv, order.stepLv, row))
        return;
    auto model = std::make_shared<UI::HardModeTooltipPopupUIModel>(*this);
    model->GetCellExtra = order.GetCellExtra;
    model->DungeonInfo = {User().GetDungeonState(order.dungeonType, order.groupLv, order.stepLv), row};
    OpenUI(EUIType::HardModeMissionToolTipPopupUI, std::move(model));
}

void OutGameManager::OpenHardModeToolTipPopup(const CellExtraInfo& cell, const UserDungeonInfo& dungeonInfo)
{
    auto model = std::make_shared<UI::HardModeTooltipPopupUIModel>(*this);
    model->cellPosRatioX = cell.CellPosRatioX;
    model->cellPosRatioY = cell.CellPosRatioY;
    model->cellSizeX = cell.CellSizeWidth;
    model->cellSizeY = cell.CellSizeHeight;
    model->DungeonInfo = dungeonInfo;
    OpenUI(EUIType::HardModeMissionToolTipPopupUI, std::move(model));
}

// Hard mode

void OutGameManager::OpenHardModeSelectUI()
{
    // RequireUnlocked shows the lock notice itself, so nothing more is needed when it fails.
    if (RequireUnlocked(EContentsType::HardMode))
        OpenSubUI(LobbySubUI::HardMode);
}

OutGameManager::Model OutGameManager::Get_UIModel_HardModeStageSelectUI()
{
    auto model = std::make_shared<UI::HardModeStageSelectUIModel>(*this);
    model->OpenedMainDungeonUserDatas = User().GetMainDungeonStates();
    model->OpenedHardDungeonUserDatas = User().GetHardModeDungeonStates();
    return model;
}

void OutGameManager::RefreshHardModeUI()
{
    if (std::shared_ptr<UI::HardModeStageSelectUIModel> list;
        TryGetManagedModel(EUIType::HardModeStageSelectUI, list)) {
        list->OpenedMainDungeonUserDatas = User().GetMainDungeonStates();
        list->OpenedHardDungeonUserDatas = User().GetHardModeDungeonStates();
        UI::CallIfSet(list->RefreshUI);
    }
    // The info model is only told to redraw; unlike the list, it gets no new records here.
    if (std::shared_ptr<UI::HardModeStageInfoUIModel> info; TryGetManagedModel(EUIType::HardModeStageInfoUI, info))
        UI::CallIfSet(info->RefreshUI);
}

}
