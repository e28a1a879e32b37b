/*
 * Sends the order that draws the daily market anew and turns its answer into what the player sees.
 * Success goes on to ShopLobby, which refreshes the currency and the open shop. A refusal changes
 * nothing here and ends in a toast, with its own text for the codes named below.
 */
#include "features/shop/screen/ShopMaster.h"

#include "features/shop/screen/ShopLobby.h"
#include "modes/IGameMasterHandler.h"
#include "net/orders/EOrderResponse.h"
#include "net/orders/ShopOrders.h"
#include "net/orders/ShopResults.h"

namespace Tarnwick {

void ShopMaster::RefreshDailyMarket(bool isManualReset)
{
    auto order = std::make_shared<Network::OrderSend::CShopDailyMarketRefreshRequest>();
    order->IsManualReset = isManualReset;
    if (isManualReset)
        ShotByPlayer(std::move(order));
    else if (!Master().HasOrder(order->ID())) // the tab may open again before the answer
        Master().ShotOrder(std::move(order));
}

void ShopMaster::ShopDailyShopRefreshResponse(const Result<Listen::CShopDailyMarketRefreshResponse>& result)
{
    switch (result->ResponseCode) {
    case EOrderResponse::Success:
        // The answer may come when there is no lobby feature to tell, hence the null test.
        if (auto* lobby = Lobby<ShopLobby>())
            lobby->RefreshDailyMarket();
        return;
    case EOrderResponse::SHOPBOX_FAIL_CANT_MAINCOST:
        return ToastLocal("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]");
    case EOrderResponse::SHOP_FAIL_REFRESH_MAXCOUNT:
        return ToastLocal("[UI_TOASTPOPUP_DAILYCOUNT_NOTI_TEXT]");
    case EOrderResponse::SHOP_BUY_EVERY_DAILY_PRODUCT:
        return ToastLocal("[UI_SHOP_BUTTON_REROLL_PRODUCT_EMPTY_TEXT]");
    default:
        return ToastRefusal(result->ResponseCode);
    }
}

}
