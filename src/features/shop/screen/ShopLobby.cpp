/*
 * Opens the shop and its two popups, and works out what a shop row offers now and what the next
 * draw of the daily market costs. The constructor registers the three screen models that the other
 * methods later create. A refresh leaves through ShopMaster; its successful answer comes back to
 * RefreshDailyMarket, which updates the currency and then lets the open shop read the player's
 * state anew.
 */
#include "features/shop/screen/ShopLobby.h"

#include "features/shop/offers/ShopOffer.h"
#include "features/shop/screen/LobbyShopUIModel.h"
#include "features/shop/screen/PurchaseCurrencyUIModel.h"
#include "features/shop/screen/SelectRerollPopupUIModel.h"
#include "features/shop/screen/ShopMaster.h"
#include "gamedesign/tables/ShopTable.h"
#include "lobby/core/OutGameManager.h"
#include "resources/items/ItemInfo.h"
#include "services/store/ILocalDB.h"
#include "user/convert/DataConvert.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

using UI::LobbyShopUIModel;
using UI::PurchaseCurrencyUIModel;

ShopLobby::ShopLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<LobbyShopUIModel>();
    lobby.AddScreen<PurchaseCurrencyUIModel>();
    lobby.AddScreen<UI::SelectRerollPopupUIModel>();
}

void ShopLobby::OpenShop(ShopSubUI tab, bool scrolled)
{
    const auto model = Lobby().NewModel<LobbyShopUIModel>();
    // The tab and the scroll wish are set before OpenSubUI, so the view finds them when it opens.
    model->openOrderSubUI = tab;
    model->Scrolled = scrolled;
    Lobby().OpenSubUI(LobbySubUI::Shop, model, true);
}

std::shared_ptr<ITargetShopProductDetail> ShopLobby::OfferOf(const ShopTable& shop) const
{
    const bool isStall = shop.shopType == EShopType::DailyShop;
    if (isStall && User().GetUserShop().GetDailyMarketState(shop.ID).PickShopProductID == -1)
        return nullptr; // the server has not filled it yet
    return Tarnwick::OfferOf(shop, User());
}

void ShopLobby::OpenPurchaseCurrencyUI(std::int32_t shopID)
{
    const ShopTable* shop = nullptr;
    if (IsBusy() || !Design().TryFindShopTable(shopID, shop))
        return;
    const auto model = Lobby().NewModel<PurchaseCurrencyUIModel>();
    model->Offer = OfferOf(*shop);
    // Without an offer no popup opens, for example while a market stall is unfilled;
    // PurchaseCurrencyUI relies on this.
    if (model->Offer != nullptr)
        Lobby().OpenUI(model->UIType(), model);
}

RerollPrice ShopLobby::GetRerollPrice() const
{
    // The number of draws made today also selects the rule that holds the cost of the next one.
    RerollPrice price{.Done = User().GetUserShop().shopDailyMarket.ResetCount};
    const EGlobalRuleID step = DataConvert::DailyShopResetConsumeID(price.Done);
    // DAILYSHOP_REROLL_STEP_MAX holds the number of draws allowed, not a cost, so its value must
    // not be looked up as an item. In that case Cost stays null and CanPay false, which the
    // callers read as none left.
    if (step != EGlobalRuleID::DAILYSHOP_REROLL_STEP_MAX &&
        Design().TryBuildConsumeFirstItemInfo(Design().GetGlobalRuleValue(step), price.Cost))
        price.CanPay = User().CheckHaveItemInfo(*price.Cost).isEnough;
    return price;
}

void ShopLobby::TryRerollOpen()
{
    if (IsBusy())
        return;
    if (GetRerollPrice().Cost == nullptr)
        return Lobby().PopupToastLocal("[UI_TOASTPOPUP_DAILYCOUNT_NOTI_TEXT]");
    const auto model = Lobby().NewModel<UI::SelectRerollPopupUIModel>();
    Lobby().RegisterOpenQueueingUI(model->UIType(), model);
}

void ShopLobby::TryDailyRefresh(bool isManual)
{
    Master<ShopMaster>().RefreshDailyMarket(isManual);
}

void ShopLobby::NoteMarketSeen()
{
    // The time is stored before the red dots are refreshed, so that they are worked out with this
    // visit already noted.
    Local().RegisterDailyMarketRefreshTime(DateTimeHelper::Now());
    for (const ERedDotCase marked : {ERedDotCase::ShopSpecial, ERedDotCase::BottomShop})
        Lobby().RefreshRedDotCase(marked);
}

void ShopLobby::RefreshDailyMarket()
{
    Lobby().UpdateCurrency();
    RefreshShop();
}

void ShopLobby::RefreshShop()
{
    // Does nothing while the shop is closed, so it may be called from an answer that arrives at
    // any time.
    if (const auto shop = Lobby().OpenModel<LobbyShopUIModel>())
        shop->OnOffersChanged(Lobby().UserHandler());
}

}
