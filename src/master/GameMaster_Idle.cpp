#include "engine/Clock.h"
#include "lobby/widgets/WidgetParts.h"
#include "master/GameMaster.h"
#include "master/IGameMasterSlaveOutGame.h"
#include "net/orders/StageOrders.h"
#include "net/orders/StageResults.h"
#include "services/notifications/PushNotificationManager.h"
#include "services/store/ILocalDB.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserCacheWriter.h"

namespace Tarnwick {

void GameMaster::TryOpenStageIdle()
{
    if (!IsBusy())
        SendStageIdle(EStageIdleAction::OpenUI);
}

void GameMaster::TryGetStageIdle(EStageIdleAction idleAction)
{
    if (IsBusy())
        return;
    if (idleAction == EStageIdleAction::GetRapidAdRequest)
        InternalProcessStageIdleGetAdRequest();
    else
        SendStageIdle(idleAction);
}

void GameMaster::SendStageIdle(EStageIdleAction action)
{
    auto order = std::make_shared<Network::OrderSend::CUserStageIdleRequest>();
    order->StageIdleAction = action;
    ShotOrder(std::move(order));
}

// The server hears of it only when the ad was watched; until then the answers are made here.
void GameMaster::InternalProcessStageIdleGetAdRequest()
{
    const UserStageIdleRapidState state = *User().GetUserStageIdleRapidState();
    const auto interval =
        engine::TimeSpan::FromSeconds(Design().GetGlobalRuleValue(EGlobalRuleID::FASTIDLE_ADVIEW_INTERVAL));
    EOrderResponse code = EOrderResponse::STAGEIDLE_RAPID_STEP_ADVIEW;
    if (state.GetTodayAdsCount() >= Design().GetGlobalRuleValue(EGlobalRuleID::FASTIDLE_ADVIEW_DAILY_COUNT))
        code = EOrderResponse::STAGEIDLE_RAPID_COUNT_OVER;
    else if (DateTimeHelper::CheckSameDay(state.LastAdsTime) && engine::Clock::UtcNow() - state.LastAdsTime < interval)
        code = EOrderResponse::STAGEIDLE_RAPID_NOT_ENOUGH_ADTIME;
    StageIdleResponse(Listen::CUserStageIdleResponse::Fail(code));
}

void GameMaster::RefreshStageIdle(const Result<Listen::CRefreshStageIdle>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        ToastRefusal(result->ResponseCode);
    else if (IGameMasterSlaveOutGame* lobby = MaybeOutGameFocus())
        lobby->RefreshStageIdle(result->IsOpenCase, result->ExpectedRewards);
}

void GameMaster::StageIdleResponse(const Result<Listen::CUserStageIdleResponse>& result)
{
    switch (result->ResponseCode) {
    case EOrderResponse::Success:
        WriteIdleStates(*result);
        CompleteStageIdle(result->SuccessAction, result->ResultGetItems);
        break;
    case EOrderResponse::STAGEIDLE_UNLOCK:
        WriteIdleStates(*result);
        break;
    case EOrderResponse::STAGEIDLE_RAPID_STEP_ADVIEW:
        ProcessRunAd([this] { SendStageIdle(EStageIdleAction::GetRapidAdSuccess); });
        break;
    case EOrderResponse::STAGEIDLE_STACK_NOT_ENOUGH:
    case EOrderResponse::STAGEIDLE_RAPID_NOT_ENOUGH_ADTIME:
        ToastLocal("[UI_TOASTPOPUP_DELAY_TIME_NOTI_TEXT]");
        break;
    case EOrderResponse::STAGEIDLE_RAPID_COUNT_OVER:
        ToastLocal("[UI_TOASTPOPUP_DAILYCOUNT_NOTI_TEXT]");
        break;
    case EOrderResponse::STAGEIDLE_RAPID_CONSUME_NOT_ENOUGH:
        ToastLocal("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]");
        break;
    default:
        ToastRefusal(result->ResponseCode);
    }
    PushNotificationManager::SendNotificationByID(PushNotificationManager::ENotificationID::STAGEIDLE_MAX);
}

// An answer carries the states that its action has changed.
void GameMaster::WriteIdleStates(const Listen::CUserStageIdleResponse& result) const
{
    if (result.updateNormalState)
        UserWriter().UpdateStageIdleSimpleState(*result.updateNormalState);
    if (result.updateRapidState)
        UserWriter().UpdateStageIdleRapidState(*result.updateRapidState);
}

void GameMaster::CompleteStageIdle(EStageIdleAction action, const PureItemList& items) const
{
    using enum EStageIdleAction;
    const bool isRapid = action == GetRapidAdSuccess || action == GetRapidConsume;
    IGameMasterSlaveOutGame* lobby = MaybeOutGameFocus();
    if (lobby != nullptr && (action == OpenUI || action == RefreshUI))
        lobby->RefreshStageIdle(action == OpenUI, items);
    if (lobby != nullptr && (action == GetNormal || isRapid))
        lobby->ResultStageIdle(action, items);
    if (!isRapid)
        return;
    Local().CompleteTutoGuide(EContentsType::TryToQuickPatrolEnergy);
    if (lobby != nullptr)
        lobby->NoticeUnRegisterTutoGuide(EContentsType::TryToQuickPatrolEnergy);
}

}
