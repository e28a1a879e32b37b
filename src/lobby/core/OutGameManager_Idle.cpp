#include "features/stage/idle/StageIdlePopupUIModel.h"
#include "features/stage/idle/StageIdleRapidPopupUIModel.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/home/stage/LobbyStageUIModel.h"
#include "lobby/widgets/WidgetParts.h"
#include "master/IGameMasterHandler.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

using UI::StageIdleSimplePopupUIModel;

namespace {

// The player's state outlives the popups: they close when the lobby sleeps.
template <class IdleModel>
std::shared_ptr<IdleModel> NewIdleModel(IOutGameManager& manager, const IUserCacheReader& user)
{
    auto model = std::make_shared<IdleModel>(manager);
    model->CheckStageIdleRapidCanAdsRemainCount = [&user] { return user.CheckStageIdleRapidCanAdsRemainCount(); };
    model->CheckStageIdleRapidCanAdsCooltime = [&user] { return user.CheckStageIdleRapidCanAdsCooltime(); };
    return model;
}

StageIdleSimplePopupUIModel::ReachedStage LastStageOf(const IUserCacheReader& user)
{
    const IUserCacheReader::HeldDungeons stages = user.GetMainDungeonStates();
    if (stages->empty())
        return {};
    const auto& [level, record] = stages->back();
    return {level.first, level.second, record};
}

}

void OutGameManager::OnEnterStageIdle()
{
    if (RequireUnlocked(EContentsType::StageIdle))
        Master().TryOpenStageIdle();
}

void OutGameManager::OnRefreshStageIdle()
{
    if (RequireUnlocked(EContentsType::StageIdle))
        Master().TryRefreshStageIdle();
}

void OutGameManager::OnGetStageIdle()
{
    const engine::TimeSpan elapsed = DateTimeHelper::Now() - User().GetUserStageIdleSimpleState()->StartTime;
    if (elapsed >= engine::TimeSpan::FromMinutes(Design().GetGlobalRuleValue(EGlobalRuleID::IDLE_REWARD_INTERVAL)))
        Master().TryGetStageIdle(EStageIdleAction::GetNormal);
    else
        PopupToastLocal("[UI_STAGEIDLE_REWARD_EARNINGS_EMPTY_TEXT]");
}

void OutGameManager::OnGetStageIdleRapidAds()
{
    if (!User().CheckStageIdleRapidCanAdsRemainCount())
        PopupToastLocal("[UI_TOASTPOPUP_DAILYCOUNT_NOTI_TEXT]");
    else if (!User().CheckStageIdleRapidCanAdsCooltime().first)
        PopupToastLocal("[UI_TOASTPOPUP_DELAY_TIME_NOTI_TEXT]");
    else
        Master().TryGetStageIdle(EStageIdleAction::GetRapidAdRequest);
}

void OutGameManager::OnGetStageIdleRapidConsume()
{
    const std::shared_ptr<const UserStageIdleRapidState> state = User().GetUserStageIdleRapidState();
    if (!state->IsNotFree)
        return Master().TryGetStageIdle(EStageIdleAction::GetRapidConsume);

    const std::int32_t bonus = GetEntryBuffState()[EEntryBuffType::AddFastIdleDailyCount].Value;
    if (state->GetTodayConsumeCount() >= Design().GetGlobalRuleValue(EGlobalRuleID::FASTIDLE_DAILY_COUNT) + bonus)
        return PopupToastLocal("[UI_TOASTPOPUP_DAILYCOUNT_NOTI_TEXT]");

    std::shared_ptr<ItemInfo> cost;
    if (!Design().TryBuildConsumeFirstItemInfo(Design().GetGlobalRuleValue(EGlobalRuleID::FASTIDLE_CONSUME_ID), cost))
        return;
    if (User().GetCheckerItemEnough()->CheckHaveItemInfo(*cost).isEnough)
        Master().TryGetStageIdle(EStageIdleAction::GetRapidConsume);
    else
        PopupToastLocal("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]");
}

std::pair<bool, engine::TimeSpan> OutGameManager::CheckFastestExpiredSubscription() const
{
    return User().CheckFastestExpiredSubscription();
}

void OutGameManager::RefreshStageIdle(bool isOpenCase, const PureItemList& expectedRewards)
{
    if (CheckOpenModel(EUIType::StageIdlePopupUI))
        return;
    if (isOpenCase)
        return OpenUI(EUIType::StageIdleSimplePopupUI, Get_UIModel_StageIdleSimpleUI(expectedRewards));
    if (std::shared_ptr<StageIdleSimplePopupUIModel> popup;
        TryGetManagedModel(EUIType::StageIdleSimplePopupUI, popup)) {
        popup->expectedRewards = expectedRewards;
        UI::CallIfSet(popup->Refresh);
    }
}

void OutGameManager::ResultStageIdle(EStageIdleAction actionType, const PureItemList& resultItems)
{
    ResultRewardList(resultItems);
    if (std::shared_ptr<StageIdleSimplePopupUIModel> popup;
        TryGetManagedModel(EUIType::StageIdleSimplePopupUI, popup)) {
        if (actionType == EStageIdleAction::GetNormal) {
            popup->simpleState = User().GetUserStageIdleSimpleState();
            popup->expectedRewards.clear();
        }
        if (actionType == EStageIdleAction::GetNormal || actionType == EStageIdleAction::GetRapidConsume)
            UI::CallIfSet(popup->Refresh);
    }
    if (CheckOpenModel(EUIType::StageIdleRapidPopupUI))
        OnOpenStageIdleRapid();
    if (std::shared_ptr<UI::LobbyStageUIModel> home; TryGetManagedModel(EUIType::LobbyStageUI, home)) {
        home->openedDungeonUserDatas = User().GetMainDungeonStates();
        UI::CallIfSet(home->RefereshUI);
    }
    UpdateLobbyStageState();
    UpdateCurrency();
    UpdateStamina();
}

OutGameManager::Model OutGameManager::Get_UIModel_StageIdleSimpleUI(const PureItemList& expectedRewards)
{
    const auto model = NewIdleModel<StageIdleSimplePopupUIModel>(*this, User());
    model->expectedRewards = expectedRewards;
    model->simpleState = User().GetUserStageIdleSimpleState();
    model->lastDungeonData = LastStageOf(User());
    return model;
}

OutGameManager::Model OutGameManager::Get_UIModel_StageIdleRapidUI()
{
    const auto model = NewIdleModel<UI::StageIdleRapidPopupUIModel>(*this, User());
    model->idleRapidState = User().GetUserStageIdleRapidState();
    model->checkerItemEnough = User().GetCheckerItemEnough();
    return model;
}

// The player's state keeps no steps, so the whole period is one.
OutGameManager::Model OutGameManager::Get_UIModel_StageIdleUI()
{
    const auto model = NewIdleModel<UI::StageIdlePopupUIModel>(*this, User());
    model->lastDungeonData = LastStageOf(User());
    model->buffState = GetEntryBuffState();
    model->idleState = UserStageIdleState::Default();
    model->idleState.Steps = {{User().GetUserStageIdleSimpleState()->StartTime, model->lastDungeonData.groupLv,
                               model->lastDungeonData.stepLv}};
    return model;
}

}
