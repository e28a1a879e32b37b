/*
 * Handles the idle reward popups of the lobby. The OnXxx methods test what can be tested locally
 * and then ask IdleMaster to act, while RefreshStageIdle and ResultStageIdle put rewards into the
 * popups. A refused claim mostly shows a toast and sends nothing. The simple popup takes its
 * expected rewards through its model, which must be set before it is opened or refreshed.
 */
#include "features/stage/idle/IdleLobby.h"

#include "features/stage/idle/IdleMaster.h"
#include "features/stage/idle/StageIdlePopupUIModel.h"
#include "features/stage/idle/StageIdleRapidPopupUIModel.h"
#include "lobby/core/OutGameManager.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

using UI::StageIdlePopupUIModel;
using UI::StageIdleRapidPopupUIModel;
using UI::StageIdleSimplePopupUIModel;

IdleLobby::IdleLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<StageIdleSimplePopupUIModel>();
    lobby.AddScreen<StageIdleRapidPopupUIModel>();
    lobby.AddScreen<StageIdlePopupUIModel>();
}

void IdleLobby::OnEnterStageIdle()
{
    if (Lobby().RequireUnlocked(EContentsType::StageIdle))
        Master<IdleMaster>().TryOpenStageIdle();
}

void IdleLobby::OnRefreshStageIdle()
{
    if (Lobby().RequireUnlocked(EContentsType::StageIdle))
        Master<IdleMaster>().TryRefreshStageIdle();
}

void IdleLobby::OnGetStageIdle()
{
    if (IsBusy())
        return;
    const engine::TimeSpan elapsed = DateTimeHelper::Now() - User().GetUserStageIdleSimpleState()->StartTime;
    // The rule's value counts minutes, and reaching it is enough: with 10, a claim after 10:00 is
    // sent and one after 9:59 gets the toast.
    if (elapsed >= engine::TimeSpan::FromMinutes(Design().GetGlobalRuleValue(EGlobalRuleID::IDLE_REWARD_INTERVAL)))
        Master<IdleMaster>().TryGetStageIdle(EStageIdleAction::GetNormal);
    else
        Lobby().PopupToastLocal("[UI_STAGEIDLE_REWARD_EARNINGS_EMPTY_TEXT]");
}

void IdleLobby::OnOpenStageIdleRapid()
{
    Lobby().OpenUI(StageIdleRapidPopupUIModel::Screen);
}

void IdleLobby::OnGetStageIdleRapidAds()
{
    if (IsBusy())
        return;
    // The daily count comes before the cooldown, so a player with no ads left isn't told to wait.
    if (!User().CheckStageIdleRapidCanAdsRemainCount())
        Lobby().PopupToastLocal("[UI_TOASTPOPUP_DAILYCOUNT_NOTI_TEXT]");
    else if (!User().CheckStageIdleRapidCanAdsCooltime().first)
        Lobby().PopupToastLocal("[UI_TOASTPOPUP_DELAY_TIME_NOTI_TEXT]");
    else
        Master<IdleMaster>().TryGetStageIdle(EStageIdleAction::GetRapidAdRequest);
}

void IdleLobby::OnGetStageIdleRapidConsume()
{
    if (IsBusy())
        return;
    const std::shared_ptr<const UserStageIdleRapidState> state = User().GetUserStageIdleRapidState();
    // While IsNotFree is false the claim is sent without testing count or price. It carries the
    // same action as a paid one.
    if (!state->IsNotFree)
        return Master<IdleMaster>().TryGetStageIdle(EStageIdleAction::GetRapidConsume);

    // The entry buff raises the daily limit. With a rule of 3 and a bonus of 1, the fourth paid
    // claim passes and the fifth gets the toast.
    const std::int32_t bonus = User().GetEntryBuffState()[EEntryBuffType::AddFastIdleDailyCount].Value;
    if (state->GetTodayConsumeCount() >= Design().GetGlobalRuleValue(EGlobalRuleID::FASTIDLE_DAILY_COUNT) + bonus)
        return Lobby().PopupToastLocal("[UI_TOASTPOPUP_DAILYCOUNT_NOTI_TEXT]");

    std::shared_ptr<ItemInfo> cost;
    // Without a price row the claim ends silently, with no toast.
    if (!Design().TryBuildConsumeFirstItemInfo(Design().GetGlobalRuleValue(EGlobalRuleID::FASTIDLE_CONSUME_ID), cost))
        return;
    if (User().GetCheckerItemEnough()->CheckHaveItemInfo(*cost).isEnough)
        Master<IdleMaster>().TryGetStageIdle(EStageIdleAction::GetRapidConsume);
    else
        Lobby().PopupToastLocal("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]");
}

void IdleLobby::RefreshStageIdle(bool isOpenCase, const PureItemList& expectedRewards)
{
    // While the full idle popup is open, the simple one is neither opened nor updated.
    if (Lobby().CheckOpenModel(StageIdlePopupUIModel::Screen))
        return;
    if (isOpenCase) {
        const auto popup = Lobby().NewModel<StageIdleSimplePopupUIModel>();
        // Set before OpenUI, so the popup has its rewards when it opens.
        popup->expectedRewards = expectedRewards;
        Lobby().OpenUI(popup->UIType(), popup);
    } else if (const auto popup = Lobby().OpenModel<StageIdleSimplePopupUIModel>()) {
        // Without isOpenCase only a popup that is already open is updated; none is opened.
        popup->expectedRewards = expectedRewards;
        Lobby().Refresh(&StageIdleSimplePopupUIModel::Refresh);
    }
}

void IdleLobby::ResultStageIdle(EStageIdleAction actionType, const PureItemList& resultItems)
{
    Lobby().ResultRewardList(resultItems);
    // A normal claim has taken the expected rewards, so they are cleared before the refresh below
    // draws the popup again.
    if (const auto popup = Lobby().OpenModel<StageIdleSimplePopupUIModel>();
        popup != nullptr && actionType == EStageIdleAction::GetNormal)
        popup->expectedRewards.clear();
    // A claim by ad doesn't refresh the simple popup.
    if (actionType == EStageIdleAction::GetNormal || actionType == EStageIdleAction::GetRapidConsume)
        Lobby().Refresh(&StageIdleSimplePopupUIModel::Refresh);
    // An open rapid popup is brought up to date by opening it again.
    if (Lobby().CheckOpenModel(StageIdleRapidPopupUIModel::Screen))
        OnOpenStageIdleRapid();
    Lobby().UpdateLobbyStageState();
    Lobby().UpdateCurrency();
}

}
