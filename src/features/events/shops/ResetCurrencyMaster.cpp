/*
 * Buys an event's reset currency, either for items or for an advert. Paid purchases go to the
 * server at once; an advert request is first judged here against the count and cool time in
 * EventRelayQuestTable, and its verdict is fed to PurchaseResetCurrencyResponse as if the server
 * had answered. That method therefore serves both origins: it starts the advert, shows a toast, or
 * stores the new state and tells ResetCurrencyLobby.
 */
#include "features/events/shops/ResetCurrencyMaster.h"

#include "features/events/shops/ResetCurrencyLobby.h"
#include "gamedesign/tables/EventRelayQuestTable.h"
#include "gamedesign/tables/EventTable.h"
#include "modes/IGameMasterHandler.h"
#include "net/orders/ShopOrders.h"
#include "net/orders/ShopResults.h"
#include "user/rules/DailyUses.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserCacheWriter.h"

namespace Tarnwick {

namespace {

std::shared_ptr<Network::OrderSend::CPurchaseResetCurrencyRequest> PurchaseOrder(std::int32_t eventID,
                                                                                 EPurchaseAction action)
{
    auto order = std::make_shared<Network::OrderSend::CPurchaseResetCurrencyRequest>();
    order->eventID = eventID;
    order->purchaseAction = action;
    return order;
}

}

void ResetCurrencyMaster::PurchaseResetCurrency(std::int32_t eventID, EPurchaseAction action)
{
    // Other actions are ignored, BuyAdSuccess among them, since that one is sent from the response
    // once the advert has run.
    if (action == EPurchaseAction::BuyOnce || action == EPurchaseAction::Buy10Times)
        ShotByPlayer(PurchaseOrder(eventID, action));
    else if (action == EPurchaseAction::BuyAdRequest && !Master().IsBusy())
        InternalProcessPurchaseResetCurrencyAdRequest(eventID);
}

// The server hears of it only when the ad was watched; until then the answers are made here.
void ResetCurrencyMaster::InternalProcessPurchaseResetCurrencyAdRequest(std::int32_t eventID)
{
    const EventTable* event = EventTable::Find(eventID);
    const EventRelayQuestTable* row = event != nullptr ? EventRelayQuestTable::Find(event->eventValue) : nullptr;
    if (row == nullptr)
        return;
    const auto purchases = User().GetEventRelayQuestData();
    // Without a record yet, a new one stands in, so that a first advert is judged by the same
    // rules.
    const auto known = purchases.find(eventID);
    const UserEventRelayQuestData bought =
        known != purchases.end() ? known->second : UserEventRelayQuestData::New(eventID);
    const DailyUses ads(EDay::Date, {bought.adViewTime, bought.adViewCount});
    // Starts from permission, which the limit overrules first: with no advert left, the player is
    // told of the daily limit even while the cool time still runs.
    EOrderResponse code = EOrderResponse::SHOPBOX_STEP_ADVIEW;
    if (ads.Left(row->adMaxCount) == 0)
        code = EOrderResponse::SHOPBOX_FAIL_ADLIMIT;
    else if (!ads.IsReady(row->adCoolTime))
        code = EOrderResponse::SHOP_FAIL_ADINTERVAL;
    PurchaseResetCurrencyResponse(Listen::CPurchaseResetCurrencyResponse::Fail(code, eventID));
}

void ResetCurrencyMaster::PurchaseResetCurrencyResponse(const Result<Listen::CPurchaseResetCurrencyResponse>& result)
{
    switch (result->ResponseCode) {
    case EOrderResponse::Success:
        // The cache is written before the lobby is told, because its refresh of the page follows
        // at once.
        if (result->UserData)
            UserWriter().UpdateEventRelayQuest(*result->UserData);
        if (auto* lobby = Lobby<ResetCurrencyLobby>())
            lobby->ResultPurchaseResetCurrency(result->RewardList);
        return;
    case EOrderResponse::SHOPBOX_STEP_ADVIEW:
        // The event ID is copied into the callback, which must not depend on this result still
        // existing.
        return Master().ProcessRunAd([this, eventID = result->EventID] {
            Master().ShotOrder(PurchaseOrder(eventID, EPurchaseAction::BuyAdSuccess));
        });
    case EOrderResponse::SHOPBOX_FAIL_ADLIMIT:
        return ToastLocal("[UI_TOASTPOPUP_DAILYCOUNT_NOTI_TEXT]");
    case EOrderResponse::SHOP_FAIL_ADINTERVAL:
        return ToastLocal("[UI_TOASTPOPUP_DELAY_TIME_NOTI_TEXT]");
    case EOrderResponse::SHOPBOX_FAIL_CANT_MAINCOST:
        return ToastLocal("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]");
    default:
        return ToastRefusal(result->ResponseCode);
    }
}

}
