/*
 * Carries out a stamina charge and handles its answer. Gems go straight out as an order, while an
 * ad is first judged locally, then run, and ordered once it was watched. Local verdicts and server
 * answers meet in ChargeStaminaResponse, whose switch on the response code either stores the new
 * stamina, starts the ad or shows a toast.
 */
#include "features/stage/stamina/StaminaMaster.h"

#include "features/stage/stamina/StaminaLobby.h"
#include "gamedesign/tables/CurrencyTable.h"
#include "modes/IGameMasterHandler.h"
#include "net/orders/StageOrders.h"
#include "net/orders/StageResults.h"
#include "user/rules/DailyUses.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserCacheWriter.h"

namespace Tarnwick {

namespace {

std::shared_ptr<Network::OrderSend::CChargeStaminaRequest> ChargeOrder(EStaminaCharge action)
{
    auto order = std::make_shared<Network::OrderSend::CChargeStaminaRequest>();
    order->ChargeAction = action;
    return order;
}

}

void StaminaMaster::ChargeStamina(ECurrencyType currency)
{
    // An ad asked for while the master is busy is dropped without a message, as is any other
    // currency.
    if (currency == ECurrencyType::Gem)
        ShotByPlayer(ChargeOrder(EStaminaCharge::BuyGem));
    else if (currency == ECurrencyType::Ads && !Master().IsBusy())
        InternalProcessStaminaRequestBuyAdRequest();
}

// The server hears of it only when the ad was watched; until then the answers are made here.
void StaminaMaster::InternalProcessStaminaRequestBuyAdRequest()
{
    const StaminaChargeInfo rules = Design().GetStaminaChargeInfo();
    // Counts by EDay::Date, where StaminaLobby counts by EDay::GameDay, so the two checks need not
    // turn over at the same moment.
    const DailyUses ads(EDay::Date, User().GetStamina().AdState());
    EOrderResponse code = EOrderResponse::STAMINACHARGE_STEP_ADVIEW;
    if (ads.Left(rules.AdDailyLimit) == 0)
        code = EOrderResponse::STAMINACHARGE_FAIL_DAILYLIMIT;
    else if (!ads.IsReady(rules.AdInterval))
        code = EOrderResponse::STAMINACHARGE_FAIL_NOT_ENOUGH_ADTIME;
    // Even the go-ahead for the ad travels as a Fail result: the switch reads nothing but the code
    // in that case, and updateState is read on success alone.
    ChargeStaminaResponse(Listen::CChargeStaminaResponse::Fail(code));
}

void StaminaMaster::ChargeStaminaResponse(const Result<Listen::CChargeStaminaResponse>& result)
{
    switch (result->ResponseCode) {
    case EOrderResponse::STAMINACHARGE_SUCCESS:
        // Stored before the lobby is told, so that its refresh can already find the new stamina.
        UserWriter().UpdateStamina(result->updateState);
        // Without a lobby the stored state is all that changes.
        if (auto* lobby = Lobby<StaminaLobby>())
            lobby->ResponseChargeStamina();
        return;
    case EOrderResponse::STAMINACHARGE_STEP_ADVIEW:
        // The callback keeps a bare this, so the feature must outlive the ad. The order it sends
        // carries BuyAdSuccess, which sets it apart from a gem purchase.
        return Master().ProcessRunAd([this] {
            ToastLocal("[UI_TOASTPOPUP_STAMINA_CHARGE_TEXT]");
            Master().ShotOrder(ChargeOrder(EStaminaCharge::BuyAdSuccess));
        });
    case EOrderResponse::STAMINACHARGE_FAIL_DAILYLIMIT:
        return ToastLocal("[UI_TOASTPOPUP_DAILYCOUNT_NOTI_TEXT]");
    case EOrderResponse::STAMINACHARGE_FAIL_NOT_ENOUGH_GEM:
    case EOrderResponse::CONSUME_NOT_ENOUGH:
        return ToastLocal("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]");
    case EOrderResponse::STAMINACHARGE_FAIL_NOT_ENOUGH_ADTIME:
        return ToastLocal("[UI_TOASTPOPUP_DELAY_TIME_NOTI_TEXT]");
    default:
        return ToastRefusal(result->ResponseCode);
    }
}

}
