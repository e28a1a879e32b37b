/*
 * Takes a purchase with real money from the server's check to the consumed receipt. The server's
 * consent leads to Purchase, which notes the target on the device and opens the store. What was
 * paid goes through ResultPurchaseComplete to SendReceipt, the server's answer to SettleReceipt,
 * and after consumption ResultConsumeComplete drops the note. TryRestore joins this path at
 * SendReceipt for purchases still pending. The counts in m_sendings last for this run and decide
 * both what holds up a new purchase and which receipt goes next.
 */
#include "features/shop/purchase/StoreMaster.h"

#include "engine/Log.h"
#include "features/shop/offers/ShopOffer.h"
#include "features/shop/purchase/StoreLobby.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "gamedesign/tables/ShopProductTable.h"
#include "modes/IGameMasterHandler.h"
#include "net/orders/CharacterOrders.h"
#include "net/orders/CharacterResults.h"
#include "net/orders/EOrderResponse.h"
#include "net/orders/ShopOrders.h"
#include "net/orders/ShopResults.h"
#include "resources/items/IStoreProductInfo.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

#include <algorithm>

namespace Tarnwick {

using Network::EOrderID;
using Network::IOrderData;
using Network::OrderSend::CCharacterBuyCheckIAPRequest;
using Network::OrderSend::CCharacterBuyRequest;
using Network::OrderSend::CShopProductIAPSafeCheckRequest;
using Network::OrderSend::CShopProductRequest;
using Shared::CInAppPurchaseInfo;

namespace {

// Stands in when a purchase fails and the store gives no text of its own.
constexpr std::string_view UnavailableKey = "[CODE_PURCHASINGUNAVAILABLE_TEXT]";

// Null when no character is sold under this product; of several, the first in the table's order is
// taken.
const PlayerActorTable* FindCharacterSoldAs(const std::string& storeProductID)
{
    const auto characters = PlayerActorTable::FindAll();
    const auto found = std::ranges::find_if(characters, [&](const PlayerActorTable* character) {
        return character->unlockStoreProduckID == storeProductID;
    });
    return found != characters.end() ? *found : nullptr;
}

// What a purchase was for. None when neither the device nor the tables know.
std::optional<PurchaseTarget> TargetOf(const std::string& storeProductID)
{
    // The device's note goes first because several shops may sell under one store product, and it
    // alone tells which of them the player chose. The tables below can only name one that fits.
    if (const std::optional<PurchaseTarget> started = StartedPurchases::Find(storeProductID))
        return started;
    std::shared_ptr<IStoreProductInfo> info;
    Design().TryFindStoreProducts(storeProductID, info);
    // A cast of null gives null, so a product without store information goes on to the characters.
    if (const auto* product = dynamic_cast<const ShopProductStoreProductInfo*>(info.get()))
        return PurchaseTarget{EIAPCase::Shop, product->ShopID};
    if (const PlayerActorTable* character = FindCharacterSoldAs(storeProductID))
        return PurchaseTarget{EIAPCase::Character, character->ID};
    // Last, the stalls of the daily market: what else sells the product is there every day.
    for (const ShopTable* shop : ShopTable::FindAll()) {
        if (shop->shopType != EShopType::DailyShop)
            continue;
        // Looks through the stall's whole group and not just the product on show, as the draw may
        // have changed since the payment. An ID without a table row is passed over.
        for (const std::int32_t id : shop->groupShopProductID) {
            const ShopProductTable* sold = ShopProductTable::Find(id);
            if (sold != nullptr && sold->costType == EShopCostType::IAP && sold->storeProductID == storeProductID)
                return PurchaseTarget{EIAPCase::Shop, shop->ID};
        }
    }
    return std::nullopt;
}

// Null for an order without one.
const CInAppPurchaseInfo* ReceiptIn(const IOrderData* order)
{
    const std::optional<CInAppPurchaseInfo>* receipt = nullptr;
    if (const auto* product = dynamic_cast<const CShopProductRequest*>(order))
        receipt = &product->IAPInfo;
    else if (const auto* character = dynamic_cast<const CCharacterBuyRequest*>(order))
        receipt = &character->IAPInfo;
    // The first star follows the pointer, the second opens the optional. The result points into
    // the order and must not be kept longer than the order lives.
    return receipt != nullptr && *receipt ? &**receipt : nullptr;
}

std::shared_ptr<IOrderData> OrderWith(CInAppPurchaseInfo receipt, const PurchaseTarget& target)
{
    // Whatever is not a Character leaves as a shop order, so a new value of EIAPCase needs its own
    // branch here.
    if (target.IAPCase == EIAPCase::Character) {
        auto order = std::make_shared<CCharacterBuyRequest>();
        order->CharacterID = target.OrderID;
        order->IAPInfo = std::move(receipt);
        return order;
    }
    auto order = std::make_shared<CShopProductRequest>();
    order->ShopID = target.OrderID;
    order->IAPInfo = std::move(receipt);
    return order;
}

}

StoreMaster::StoreMaster(IGameMasterHandler& master) : MasterFeature(master)
{
    Network::IIAPHandler& store = master.Store();
    // The subscriptions are kept in members because the callbacks capture this. The flag is
    // ignored: a null purchase is what marks a failure.
    m_purchaseComplete = store.AddCallbackPurchaseComplete(
        [this](bool, const Purchased& purchase, const std::string& error) { ResultPurchaseComplete(purchase, error); });
    m_consumeComplete = store.AddCallbackConsumeComplete(
        [this](const std::string& productID, const std::string& error) { ResultConsumeComplete(productID, error); });
}

std::pair<std::string, engine::Decimal> StoreMaster::GetStorePrice(const std::string& storeProductID) const
{
    auto price = Master().Store().GetStoreProductPrice(storeProductID);
    // The store puts "Error" where the currency's code would be. Callers get an empty code instead
    // and need not know that word.
    return price.first == "Error" ? std::pair<std::string, engine::Decimal>() : price;
}

// Those that cannot be placed, or that the server has refused, must not keep the player from buying.
bool StoreMaster::HasUnsent() const
{
    // Of three pending purchases, one already sent in this run, one that nothing here sells and
    // one neither sent nor unknown, the last alone counts. An entry in m_sendings is enough,
    // whatever the server answered.
    return std::ranges::any_of(Master().Store().GetPurchasedList(), [this](const Purchased& purchase) {
        return !m_sendings.contains(purchase->PurchaseID()) && TargetOf(purchase->ProductID());
    });
}

void StoreMaster::BuyShopProduct(std::int32_t shopID)
{
    if (HasUnsent())
        return;
    auto order = std::make_shared<CShopProductIAPSafeCheckRequest>();
    order->ShopID = shopID;
    ShotByPlayer(std::move(order));
}

void StoreMaster::ShopProductIAPSafeCheckResponse(const Result<Listen::CShopProductIAPSafeCheckResponse>& result)
{
    switch (result->ResponseCode) {
    case EOrderResponse::Success:
        break;
    case EOrderResponse::SHOP_FAIL_EXPIARED_PRODUCT:
        return ToastLocal("[UI_SHOPBOX_EXPIARED_TEXT]");
    case EOrderResponse::SHOP_FAIL_MAXCOUNT:
        return ToastLocal("[UI_SHOP_POPUP_BUY_LIMIT_NOTI_TEXT]");
    default:
        return ToastRefusal(result->ResponseCode);
    }
    // Asked again although BuyShopProduct has asked: the store's list may have grown while the
    // server was answering.
    if (HasUnsent()) {
        if (auto* lobby = Lobby<StoreLobby>())
            lobby->MoveToIAP_Restore();
        return;
    }
    const ShopTable* shop = nullptr;
    if (!Design().TryFindShopTable(result->ShopID, shop))
        return;
    // The offer is worked out anew from the player's present record, so the store opens for the
    // product in focus now, even if the screen showed another when the button was pressed.
    if (const std::shared_ptr<ITargetShopProductDetail> offer = OfferOf(*shop, User()))
        Purchase(offer->FocusProduct->storeProductID, {EIAPCase::Shop, shop->ID});
}

void StoreMaster::CharacterBuyIAP(std::int32_t playerActorID)
{
    auto order = std::make_shared<CCharacterBuyCheckIAPRequest>();
    order->CharacterID = playerActorID;
    ShotByPlayer(std::move(order));
}

void StoreMaster::CharacterBuyCheckIAPResponse(const Result<Listen::CCharacterBuyCheckIAPResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        return ToastRefusal(result->ResponseCode);
    if (HasUnsent()) {
        if (auto* lobby = Lobby<StoreLobby>())
            lobby->MoveToIAP_Restore();
        return;
    }
    const PlayerActorTable* character = nullptr;
    if (Design().TryFindPlayerActorTable(result->CharacterID, character))
        Purchase(character->unlockStoreProduckID, {EIAPCase::Character, character->ID});
}

void StoreMaster::Purchase(const std::string& storeProductID, PurchaseTarget target)
{
    Network::IIAPHandler& store = Master().Store();
    // HasUnsent lets a purchase pass once its receipt was sent, so one of the same product can
    // still be pending here, waiting to be consumed.
    if (std::ranges::any_of(store.GetPurchasedList(),
                            [&](const Purchased& pending) { return pending->ProductID() == storeProductID; }))
        return ToastLocal("[CODE_EXISTINGPURCHASEPENDING_TEXT]");
    m_storeProductID = storeProductID;
    // Must be read before Set replaces it. If shop 5 was noted and a try for shop 7 fails, the
    // note names shop 5 again.
    m_formerTarget = StartedPurchases::Find(storeProductID);
    StartedPurchases::Set(storeProductID, target); // before it is paid: the program may end at any moment
    // A store that does not start is treated like a failed purchase: null and no text put the
    // former note back and show UnavailableKey.
    if (!store.Purchase(storeProductID))
        ResultPurchaseComplete(nullptr, {});
}

void StoreMaster::ResultPurchaseComplete(const Purchased& purchase, const std::string& error)
{
    if (purchase == nullptr) {
        // A null purchase cannot tell its product, so the one started last is taken from
        // m_storeProductID.
        StartedPurchases::Set(m_storeProductID, m_formerTarget);
        return ToastLocal(error.empty() ? UnavailableKey : error);
    }
    // Without a target no order can be made. The purchase then stays in the store, and HasUnsent
    // passes over it as well.
    if (const std::optional<PurchaseTarget> target = TargetOf(purchase->ProductID()))
        SendReceipt(purchase, *target, false);
}

void StoreMaster::SendReceipt(const Purchased& purchase, const PurchaseTarget& target, bool isRestore)
{
    Master().ShotOrder(OrderWith({.MarketProductID = purchase->ProductID(),
                                  .PurchaseID = purchase->PurchaseID(),
                                  .PurchaseToken = purchase->GetValidPurchaseToken(),
                                  .IsRestore = isRestore},
                                 target));
    // A new entry starts at 0, so the first sending makes it 1 and reports the payment. A repeat
    // by TryRestore makes it 2 and reports nothing, which keeps it to one report per purchase and
    // run.
    if (++m_sendings[purchase->PurchaseID()] == 1)
        Master().ReportPaid(*purchase);
}

void StoreMaster::SettleReceipt(EOrderResponse code)
{
    const bool isGranted = code == EOrderResponse::Success;
    const CInAppPurchaseInfo* receipt = ReceiptIn(Master().EndedOrder());
    // A duplicated receipt is one the server already knows, so it is consumed like a granted one.
    // After any other code the purchase stays in the store, where TryRestore finds it again.
    if (receipt == nullptr || (!isGranted && code != EOrderResponse::SHOP_RECEIPT_DUPLICATED))
        return;
    const std::vector<Purchased> pending = Master().Store().GetPurchasedList();
    // Matched by PurchaseID and not by product, since it is this one payment that was answered. If
    // the store no longer lists it, there is nothing left to consume.
    const auto purchase = std::ranges::find(pending, receipt->PurchaseID, &IAP::IPurchasedProductInfo::PurchaseID);
    if (purchase == pending.end())
        return;
    // A duplicate is consumed too but not reported as granted, since this answer did not grant it.
    if (isGranted)
        Master().ReportGranted(**purchase);
    Master().Store().ConsumeItem(*purchase);
    // The answer that brought the goods was lost, and with it all that the server told of them.
    if (!isGranted && m_sendings[receipt->PurchaseID] > 1)
        Master().OnReconnect();
}

void StoreMaster::CharacterBuyResponse(const Result<Listen::CCharacterBuyResponse>& result)
{
    // Refusals are passed on as well: SettleReceipt must see a duplicated receipt, which is no
    // success.
    SettleReceipt(result->ResponseCode);
}

void StoreMaster::ResultConsumeComplete(const std::string& storeProductID, const std::string& error)
{
    // The note goes only once the store has consumed the purchase. After an error it stays, so
    // that a later sending still finds its target.
    if (error.empty())
        StartedPurchases::Set(storeProductID, std::nullopt);
    else
        ToastLocal(error);
}

void StoreMaster::FirstIAPReward()
{
    if (User().CheckAbleFirstIAPReward())
        ShotByPlayer(std::make_shared<Network::OrderSend::CFirstIAPRewardRequest>());
}

void StoreMaster::FirstIAPRewardResponse(const Result<Listen::CFirstIAPRewardResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        return ToastRefusal(result->ResponseCode);
    if (auto* lobby = Lobby<StoreLobby>())
        lobby->ResultFirstIAPReward(result->Results);
}

void StoreMaster::TryRestore()
{
    const Network::IIAPHandler& store = Master().Store();
    // Either order may carry a receipt that is still unanswered; without this wait the same one
    // could be sent again before its answer comes.
    if (!store.HaveRestoreData() || store.IsPurchasing() || Master().HasOrder(EOrderID::ShopProductRequest) ||
        Master().HasOrder(EOrderID::CharacterBuyRequest))
        return;
    Purchased next;
    std::optional<PurchaseTarget> target;
    int fewest = 0;
    for (const Purchased& purchase : store.GetPurchasedList()) {
        const std::optional<PurchaseTarget> known = TargetOf(purchase->ProductID());
        const auto sent = m_sendings.find(purchase->PurchaseID());
        const int sendings = sent != m_sendings.end() ? sent->second : 0;
        // Skipped here, an unknown purchase cannot take the turn of one that can be sent.
        if (!known) {
            engine::Log::Information("Nothing here is sold as " + purchase->ProductID() + ", which stays in the store");
        } else if (next == nullptr || sendings < fewest) {
            // The first known purchase is taken whatever its count, and fewest means something
            // only from then on. A later one must be strictly lower to replace it: with counts 2,
            // 0 and 0 the second is chosen.
            next = purchase;
            target = known;
            fewest = sendings;
        }
    }
    // One receipt goes out per call. Its count rises with the sending, so a purchase that keeps
    // being refused lets the others go before it next time.
    if (next != nullptr)
        SendReceipt(next, *target, true);
}

}
