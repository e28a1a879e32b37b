/*
 * Decides whether a shop product may be bought and by which path, and handles the server's answer.
 * BuyShopProduct looks up the shop and its offer and checks the limit, then BuyShopProductDetail
 * splits by cost type: free goods and goods for items go out as an order, an advert sends its
 * order from a callback, and money goes to StoreMaster. The answer arrives in ShopProductResponse,
 * which settles the receipt first, then hands a success to PurchaseLobby or turns a refusal into a
 * toast. The local checks do not replace the server's, which can still refuse for the limit or the
 * cost.
 */
#include "features/shop/PurchaseMaster.h"

#include "engine/text/Format.h"
#include "features/guild/GuildMaster.h"
#include "features/shop/PurchaseLobby.h"
#include "features/shop/offers/ShopOffer.h"
#include "features/shop/purchase/StoreMaster.h"
#include "gamedesign/tables/ShopProductTable.h"
#include "gamedesign/tables/ShopTable.h"
#include "modes/IGameMasterHandler.h"
#include "modes/IGameMasterSlaveOutGame.h"
#include "net/orders/EOrderResponse.h"
#include "net/orders/ShopOrders.h"
#include "net/orders/ShopResults.h"
#include "net/packets/EErrorCode.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

namespace {

// Both keys serve the checks before an order and the server's refusals after it, so the player
// reads the same text either way.
constexpr std::string_view BuyLimitKey = "[UI_SHOP_POPUP_BUY_LIMIT_NOTI_TEXT]";
constexpr std::string_view CostLackingKey = "[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]";

// A pass, a subscription or a hero: the server alone knows whether it can be bought.
bool IsSoldAsOne(const ShopTable& shop)
{
    return shop.shopType == EShopType::Character || shop.shopType == EShopType::BattlePass ||
           shop.shopType == EShopType::Subscription;
}

// The other shops leave their limits to the server.
bool IsLimitReached(const ITargetShopProductDetail& offer)
{
    const std::int32_t limit = offer.FocusProduct->buyLimitCount;
    switch (offer.ShopTable->shopType) {
    case EShopType::ShopCurrency:
        // A limit of 0 means none here. With a limit of 3, a count of 2 passes and a count of 3 is
        // refused.
        return limit != 0 && offer.NowGroupCount >= limit;
    case EShopType::DailyHotPackage:
    case EShopType::WeeklyHotPackage:
    case EShopType::MonthlyHotPackage:
        return limit != 0 && offer.TotalCount >= limit; // of the whole period, whatever the step
    case EShopType::DailyShop:
        // Here 0 is no exception: a limit of 0 is reached at a count of 0.
        return offer.TotalCount >= limit;
    default:
        return false;
    }
}

std::shared_ptr<Network::OrderSend::CShopProductRequest> PurchaseOrder(std::int32_t shopID)
{
    auto order = std::make_shared<Network::OrderSend::CShopProductRequest>();
    order->ShopID = shopID;
    return order;
}

}

void PurchaseMaster::BuyShopProduct(std::int32_t shopID)
{
    const ShopTable* shop = nullptr;
    // These cases end without a toast. The condition comes last because shop is set only once the
    // lookup has succeeded.
    if (Master().IsBusy() || !Design().TryFindShopTable(shopID, shop) ||
        !User().CheckSatisfyCondition(shop->conditionType, shop->conditionValue))
        return;
    const std::shared_ptr<ITargetShopProductDetail> offer = OfferOf(*shop, User());
    if (offer == nullptr)
        return;
    if (IsLimitReached(*offer))
        return ToastLocal(BuyLimitKey);
    BuyShopProductDetail(*offer);
}

void PurchaseMaster::BuyShopProductDetail(const ITargetShopProductDetail& offer)
{
    const EShopCostType costType = offer.FocusProduct->costType;
    // Heroes are sold for money only; another cost type ends here, with a toast if there is a
    // lobby to show it.
    if (offer.ShopTable->shopType == EShopType::Character && costType != EShopCostType::IAP) {
        if (IGameMasterSlaveOutGame* lobby = Master().MaybeOutGameFocus())
            lobby->PopupToast(engine::Format("A hero cannot be bought by {0}", costType));
        return;
    }
    switch (costType) {
    case EShopCostType::Free:
        return ShotByPlayer(PurchaseOrder(offer.ShopID()));
    case EShopCostType::AdView:
        if (!IsSoldAsOne(*offer.ShopTable))
            InternalProcessShopProductAdRequest(offer);
        return;
    case EShopCostType::ConsumeID:
        return BuyForItems(offer);
    case EShopCostType::IAP:
        return Master().Features().Get<StoreMaster>().BuyShopProduct(offer.ShopID());
    case EShopCostType::None:
        return;
    }
}

void PurchaseMaster::BuyForItems(const ITargetShopProductDetail& offer)
{
    // Goods sold as one are ordered without looking at the player's items; a refusal then comes
    // back through ShopProductResponse.
    if (IsSoldAsOne(*offer.ShopTable) || User().CheckCanConsume(offer.FocusProduct->costValue).canConsume)
        ShotByPlayer(PurchaseOrder(offer.ShopID()));
    else
        ToastLocal(CostLackingKey);
}

void PurchaseMaster::InternalProcessShopProductAdRequest(const ITargetShopProductDetail& offer)
{
    const bool isInMarket = offer.ShopTable->shopType == EShopType::DailyShop;
    // DailyShop is measured by TotalCount, the other shops by NowGroupCount.
    if ((isInMarket ? offer.TotalCount : offer.NowGroupCount) >= offer.FocusProduct->buyLimitCount)
        return ToastLocal(BuyLimitKey);
    // The same comparison as OfferButtons::IsWaiting, so for the same ready time the button and
    // this check agree; a time equal to now passes.
    if (AdReadyTime(*offer.FocusProduct, offer.LastAdTime) > DateTimeHelper::Now())
        return ToastLocal("[UI_TOASTPOPUP_DELAY_TIME_NOTI_TEXT]");
    // Captures the ID by value, because the offer is held only by BuyShopProduct and may be gone
    // when the callback runs.
    Master().ProcessRunAd([this, shopID = offer.ShopID()] { Master().ShotOrder(PurchaseOrder(shopID)); });
}

void PurchaseMaster::ShopProductResponse(const Result<Listen::CShopProductResponse>& result)
{
    // Stands before the switch so that StoreMaster hears of every response code, refusals and
    // duplicates included.
    Master().Features().Get<StoreMaster>().SettleReceipt(result->ResponseCode);
    switch (result->ResponseCode) {
    case EOrderResponse::Success:
        // Without a lobby a success is shown nowhere.
        if (auto* lobby = Lobby<PurchaseLobby>(); lobby != nullptr && result->IsRestore)
            lobby->ResultRestoredProduct();
        else if (lobby != nullptr)
            lobby->ResultShopProduct(result->ShopID, result->Results);
        return;
    case EOrderResponse::SHOP_RECEIPT_DUPLICATED:
        return;
    case EOrderResponse::SHOPBOX_FAIL_CANT_ADS:
        return ToastLocal("[UI_TEST_POPUP_ADVIEW_DESC_TEXT]");
    case EOrderResponse::SHOPBOX_FAIL_CANT_MAINCOST:
        return ToastLocal(CostLackingKey);
    case EOrderResponse::SHOPBOX_FAIL_EXPIARED_DAILY_SHOP_PRODUCT:
        return ToastLocal("[UI_SHOPBOX_EXPIARED_TEXT]");
    case EOrderResponse::SHOP_FAIL_MAXCOUNT:
        return ToastLocal(BuyLimitKey);
    case EOrderResponse::GUILD_SHOP_NOT_EXIST:
        // Asks for the guild's data again before the refusal is shown.
        Master().Features().Get<GuildMaster>().GuildBundleRequest(true);
        return ToastRefusal(Shared::EErrorCode::GUILD_SHOP_NOT_EXIST_GUILD);
    default:
        return ToastRefusal(result->ResponseCode);
    }
}

}
