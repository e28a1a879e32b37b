/*
 * Prices offers for the buttons, opens the detail and unlock popups, and shows the player what a
 * purchase brought. A buy goes from TryShopProduct to PurchaseMaster, which reports a success back
 * through ResultShopProduct or, for restored goods, ResultRestoredProduct. Prices branch on the
 * cost type: items come from the design tables and are compared with what the player has, while
 * money is asked of StoreMaster and written as text. The class has no fields of its own, so a
 * price is put together anew at each call.
 */
#include "features/shop/PurchaseLobby.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/events/hub/EventHubLobby.h"
#include "features/heroes/HeroLobby.h"
#include "features/heroes/arrival/ArrivalLobby.h"
#include "features/shop/PurchaseMaster.h"
#include "features/shop/offers/ShopOffer.h"
#include "features/shop/purchase/ProductPopupModels.h"
#include "features/shop/purchase/StoreMaster.h"
#include "features/shop/slots/ShopProductDetailUIModel.h"
#include "features/stage/dungeons/EventDungeonLobby.h"
#include "gamedesign/tables/BattlePassTable.h"
#include "gamedesign/tables/ConsumeTable.h"
#include "lobby/core/Interests.h"
#include "lobby/core/OutGameManager.h"
#include "resources/items/ItemInfo.h"
#include "user/convert/ItemConvert.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

namespace {

constexpr std::int32_t GoldPass = 1; // grades of a pass
constexpr std::int32_t PrismPass = 2;

}

PurchaseLobby::PurchaseLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<UI::ProductDetailPopupUIModel>();
    lobby.AddScreen<UI::ProductUnlockUIModel>();
}

void PurchaseLobby::TryShopProduct(std::int32_t shopID)
{
    Master<PurchaseMaster>().BuyShopProduct(shopID);
}

OfferPrice PurchaseLobby::PriceOf(const ShopProductTable& product, engine::DateTime lastAdTime) const
{
    // Items need more than a type, so PriceOfItems fills the whole price, including whether the
    // player can pay.
    if (product.costType == EShopCostType::ConsumeID)
        return PriceOfItems(product.costValue);
    OfferPrice price{.Type = product.costType};
    if (product.costType == EShopCostType::AdView)
        price.AdReadyTime = AdReadyTime(product, lastAdTime);
    if (product.costType == EShopCostType::IAP) {
        price.StoreText = StorePriceText(product.storeProductID, 1);
        // marginPrice is a factor, not an amount: a store price of 10 with a factor of 1.5 is
        // written as 15. At 0 or below no margin text is set.
        if (product.marginPrice > 0)
            price.MarginText = StorePriceText(product.storeProductID, product.marginPrice);
    }
    return price;
}

OfferPrice PurchaseLobby::PriceOfItems(std::int32_t consumeID) const
{
    IUtilFunction::RowList<ConsumeTable> costs;
    std::shared_ptr<ItemInfo> items;
    // The order of the tests matters: costs.front() may be read only after TryFindConsume has
    // succeeded.
    if (!Design().TryFindConsume(consumeID, costs) || !Design().TryBuildItemInfo(*costs.front(), items)) {
        engine::Log::Error(engine::Format("The price {0} has no items", consumeID));
        return {};
    }
    // Asked before the items are moved into the price below, since the move leaves this pointer
    // empty.
    const ItemPossession possession = User().CheckHaveItemInfo(*items);
    return {.Type = EShopCostType::ConsumeID,
            .CanPay = possession.isEnough,
            .Items = std::move(items),
            .Owned = possession.owned};
}

std::pair<std::string, engine::Decimal> PurchaseLobby::GetStorePrice(const std::string& storeProductID) const
{
    return Master<StoreMaster>().GetStorePrice(storeProductID);
}

std::string PurchaseLobby::StorePriceText(const std::string& storeProductID, float factor) const
{
    const auto [currency, price] = GetStorePrice(storeProductID);
    return currency.empty() ? std::string()
                            : StringConvert::GetStorePriceKeyword(currency, price * engine::Decimal::FromFloat(factor));
}

void PurchaseLobby::OpenShopProductDetail(const std::shared_ptr<TargetShopProductDetail>& shop,
                                          std::int32_t sortingOrder)
{
    const auto model = Lobby().NewModel<UI::ShopProductDetailUIModel>();
    model->FocusShop = shop;
    model->sortingOrder = sortingOrder;
    // Opened directly, whereas the two popups below go through the queue.
    Lobby().OpenUI(model->UIType(), model);
}

void PurchaseLobby::OpenProductDetail(const std::string& title, const std::string& info, const std::string& detail)
{
    const auto model = Lobby().NewModel<UI::ProductDetailPopupUIModel>();
    model->Title = title;
    model->Info = info;
    model->Detail = detail;
    Lobby().RegisterOpenQueueingUI(model->Screen, model);
}

void PurchaseLobby::TryOpenProductUnlock(const ShopProductTable& product)
{
    const auto model = Lobby().NewModel<UI::ProductUnlockUIModel>();
    // The model keeps the row's address, not a copy, and may wait in the queue, so the row must
    // outlive this call.
    model->ProductTable = &product;
    Lobby().RegisterOpenQueueingUI(model->Screen, model);
}

void PurchaseLobby::AnnouncePass(const PureItemPassPortData& pass)
{
    const BattlePassTable* row = nullptr;
    // Grade 1 leads to goldPassShopID and grade 2 to prismPassShopID; another grade, such as 0, or
    // a pass without a table row brings no popup.
    if (!Design().TryFindBattlePassTable(pass.BattlePassID, row) || (pass.Grade != GoldPass && pass.Grade != PrismPass))
        return;
    IUtilFunction::Rows<ShopProductTable> products;
    if (Design().TryFIndShopProductByShopID(pass.Grade == PrismPass ? row->prismPassShopID : row->goldPassShopID,
                                            products))
        TryOpenProductUnlock(*products.front());
}

void PurchaseLobby::AnnounceCharacters(const PureItemList& rewards)
{
    std::vector<std::shared_ptr<ItemInfo>> others;
    const auto characters =
        ItemConvert::UnpackItem<ItemPlayerInfo>(ItemConvert::BuildItemInfos(rewards), EItemType::Player, others);
    bool anyNew = false;
    for (const std::shared_ptr<ItemPlayerInfo>& character : characters) {
        // Duplicates are passed over and leave anyNew false, which the test after the loop relies
        // on.
        if (character->Count() == ArrivalLobby::DuplicateCharacter)
            continue;
        anyNew = true;
        Lobby().Get<HeroLobby>().ResultCharacterBuy(character->PlayerActorID());
    }
    // Two duplicates and nothing else open this list; a duplicate together with some other item
    // does not, because others then has an entry.
    if (!anyNew && others.empty()) // of mere duplicates the list of rewards tells nothing
        Lobby().Get<ArrivalLobby>().PopupPlayerRewardList(characters);
}

void PurchaseLobby::ResultRestoredProduct()
{
    Lobby().PopupToastLocal("[UI_SHOP_TOASTPOPUP_INAPP_EXCEPTION_TEXT]");
    Lobby().TellOpen(&IShowsOffers::OnOffersChanged);
}

void PurchaseLobby::ResultShopProduct(std::int32_t shopID, const PureItemList& rewards)
{
    PureItemList items;
    for (const std::shared_ptr<IPureItemData>& reward : rewards) {
        // A pass gets its unlock popup and stays out of items, so the reward list does not show it
        // as well. The cast gives null for other kinds of reward, which are kept.
        if (const auto* pass = dynamic_cast<const PureItemPassPortData*>(reward.get()))
            AnnouncePass(*pass);
        else
            items.push_back(reward);
    }
    Lobby().ResultRewardList(items, Lobby().Bind(&EventHubLobby::RefreshRelayShop));
    AnnounceCharacters(items);
    Lobby().UpdateCurrency();
    Lobby().Get<EventDungeonLobby>().RefreshEventDungeonShop();
    Lobby().Get<EventDungeonLobby>().RefreshEventDungeonBuffs();
    // Listeners get the full rewards, passes included, not the filtered items.
    Lobby().TellOpen(&IShowsOffers::OnOfferBought, shopID, rewards);
}

}
