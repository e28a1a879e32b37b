#pragma once

#include "engine/text/Decimal.h"
#include "features/shop/offers/OfferPrice.h"
#include "lobby/core/LobbyFeature.h"
#include "resources/items/PureItemData.h"

#include <cstdint>
#include <memory>
#include <string>
#include <utility>

namespace Tarnwick {

struct TargetShopProductDetail;

// Buying, from whatever screen. Models bind these operations.
class PurchaseLobby final : public LobbyFeature
{
public:
    explicit PurchaseLobby(OutGameManager& lobby);

    // Buys what the shop sells now, however it is paid. Tells the player what stands in the way.
    void TryShopProduct(std::int32_t shopID);
    // For the buttons: OfferButtons::Show(model.PriceOf(product, lastAdTime)).
    OfferPrice PriceOf(const ShopProductTable& product, engine::DateTime lastAdTime) const;
    // The first items of a ConsumeTable group. None, with a line in the log, without them.
    OfferPrice PriceOfItems(std::int32_t consumeID) const;
    // The currency's code and the amount; no code for a product that the store does not know.
    std::pair<std::string, engine::Decimal> GetStorePrice(const std::string& storeProductID) const;
    // The price, or a multiple of it, as it is written; empty for a product that the store does not know.
    std::string StorePriceText(const std::string& storeProductID, float factor) const;

    // All that an entry sells, one after the other; above the screen with that sorting order.
    void OpenShopProductDetail(const std::shared_ptr<TargetShopProductDetail>& shop, std::int32_t sortingOrder);
    // Both wait in the popup queue. The texts are phrases.
    void OpenProductDetail(const std::string& title, const std::string& info, const std::string& detail);
    void TryOpenProductUnlock(const ShopProductTable& product);

    // Told by PurchaseMaster. Screens that show what was bought hear of it as IShowsOffers.
    void ResultShopProduct(std::int32_t shopID, const PureItemList& rewards);
    // Goods that were paid for earlier are there already, without a popup.
    void ResultRestoredProduct();

private:
    void AnnouncePass(const PureItemPassPortData& pass);
    // The list of rewards has the popups of new ones already.
    void AnnounceCharacters(const PureItemList& rewards);
};

}
