#pragma once

#include "features/shop/screen/ShopSubUI.h"
#include "lobby/core/LobbyFeature.h"

#include <cstdint>
#include <memory>

struct ShopTable;

namespace Tarnwick {

class ItemInfo;
struct ITargetShopProductDetail;

// What it costs to draw the daily market anew.
struct RerollPrice
{
    std::int32_t Done = 0;          // today
    std::shared_ptr<ItemInfo> Cost; // of the next one; null when none is left today
    bool CanPay = false;
};

// The shop's screen with the daily market, and its two popups. Buying itself is PurchaseLobby's.
class ShopLobby final : public LobbyFeature
{
public:
    explicit ShopLobby(OutGameManager& lobby);

    // From anywhere in the lobby. Scrolled leads to the gold.
    void OpenShop(ShopSubUI tab, bool scrolled = false);
    // What it sells now; null without a product.
    std::shared_ptr<ITargetShopProductDetail> OfferOf(const ShopTable& shop) const;
    // Asks before an offer is paid with items, an advert or nothing.
    void OpenPurchaseCurrencyUI(std::int32_t shopID);

    RerollPrice GetRerollPrice() const;
    // Asks before the market's products are drawn anew, unless that was done often enough today.
    void TryRerollOpen();
    void TryDailyRefresh(bool isManual);
    void RefreshDailyMarket();
    // If it is open, it reads the player's state and is drawn anew.
    void RefreshShop();
    // The player sees today's market: its red dot can go.
    void NoteMarketSeen();
};

}
