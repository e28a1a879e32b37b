/*
 * Sends the player's idle reward orders and turns each answer into user state, lobby popups, an ad
 * or a toast. A press becomes an order, except for the rapid ad, which is first checked here and
 * then enters StageIdleResponse just as an answer from the server would. On success the new states
 * are written before the lobby is called, so whatever it shows can already read them.
 */
#include "features/stage/idle/IdleMaster.h"

#include "features/stage/idle/IdleLobby.h"
#include "gamedesign/tables/EContentsType.h"
#include "modes/IGameMasterHandler.h"
#include "net/orders/StageOrders.h"
#include "net/orders/StageResults.h"
#include "services/notifications/PushNotificationManager.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserCacheWriter.h"

namespace Tarnwick {

namespace {

std::shared_ptr<Network::OrderSend::CUserStageIdleRequest> IdleOrder(EStageIdleAction action)
{
    auto order = std::make_shared<Network::OrderSend::CUserStageIdleRequest>();
    order->StageIdleAction = action;
    return order;
}

}

void IdleMaster::TryOpenStageIdle()
{
    ShotByPlayer(IdleOrder(EStageIdleAction::OpenUI));
}

void IdleMaster::TryRefreshStageIdle()
{
    Master().ShotOrder(IdleOrder(EStageIdleAction::RefreshUI));
}

void IdleMaster::TryGetStageIdle(EStageIdleAction idleAction)
{
    // The ad request itself is never sent as an order, so this path asks IsBusy on its own. While
    // the master is busy the press is dropped.
    if (idleAction != EStageIdleAction::GetRapidAdRequest)
        ShotByPlayer(IdleOrder(idleAction));
    else if (!Master().IsBusy())
        InternalProcessStageIdleGetAdRequest();
}

// The server hears of it only when the ad was watched; until then the answers are made here.
void IdleMaster::InternalProcessStageIdleGetAdRequest()
{
    EOrderResponse code = EOrderResponse::STAGEIDLE_RAPID_STEP_ADVIEW;
    // The daily count is checked before the waiting time: with no ads left and the wait still
    // running, the player is told about the count.
    if (!User().CheckStageIdleRapidCanAdsRemainCount())
        code = EOrderResponse::STAGEIDLE_RAPID_COUNT_OVER;
    else if (!User().CheckStageIdleRapidCanAdsCooltime().first)
        code = EOrderResponse::STAGEIDLE_RAPID_NOT_ENOUGH_ADTIME;
    // Even the go-ahead travels as a Fail, because StageIdleResponse picks its branch by the code
    // alone. STAGEIDLE_RAPID_STEP_ADVIEW then runs the ad.
    StageIdleResponse(Listen::CUserStageIdleResponse::Fail(code));
}

void IdleMaster::RefreshStageIdle(const Result<Listen::CRefreshStageIdle>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        ToastRefusal(result->ResponseCode);
    else if (auto* lobby = Lobby<IdleLobby>())
        lobby->RefreshStageIdle(result->IsOpenCase, result->ExpectedRewards);
}

void IdleMaster::StageIdleResponse(const Result<Listen::CUserStageIdleResponse>& result)
{
    switch (result->ResponseCode) {
    case EOrderResponse::Success:
        WriteIdleStates(*result);
        CompleteStageIdle(result->SuccessAction, result->ResultGetItems);
        break;
    // The states are stored, but no popup opens and no reward is shown.
    case EOrderResponse::STAGEIDLE_UNLOCK:
        WriteIdleStates(*result);
        break;
    case EOrderResponse::STAGEIDLE_RAPID_STEP_ADVIEW:
        // The order goes out from the ad's callback, which holds a bare this, so this object has
        // to outlive the ad.
        Master().ProcessRunAd([this] { Master().ShotOrder(IdleOrder(EStageIdleAction::GetRapidAdSuccess)); });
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
    // Comes after the switch, so it runs for every code, local refusals included, and after any
    // new state is stored.
    PushNotificationManager::SendNotificationByID(PushNotificationManager::ENotificationID::STAGEIDLE_MAX);
}

// An answer carries the states that its action has changed.
void IdleMaster::WriteIdleStates(const Listen::CUserStageIdleResponse& result) const
{
    // A state that is absent from the answer leaves the stored one as it was.
    if (result.updateNormalState)
        UserWriter().UpdateStageIdleSimpleState(*result.updateNormalState);
    if (result.updateRapidState)
        UserWriter().UpdateStageIdleRapidState(*result.updateRapidState);
}

void IdleMaster::CompleteStageIdle(EStageIdleAction action, const PureItemList& items) const
{
    using enum EStageIdleAction;
    const bool isRapid = action == GetRapidAdSuccess || action == GetRapidConsume;
    auto* lobby = Lobby<IdleLobby>();
    // Without an idle lobby only the display is skipped: the states are already written, and the
    // guide below is still completed.
    if (lobby != nullptr && (action == OpenUI || action == RefreshUI))
        lobby->RefreshStageIdle(action == OpenUI, items);
    if (lobby != nullptr && (action == GetNormal || isRapid))
        lobby->ResultStageIdle(action, items);
    if (isRapid)
        Master().CompleteTutoGuideContents(EContentsType::TryToQuickPatrolEnergy);
}

}
