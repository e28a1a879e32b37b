#pragma once

#include "engine/DateTime.h"
#include "gamedesign/tables/ShopProductTable.h"

#include <cstdint>
#include <memory>
#include <string>

namespace Tarnwick {

class ItemInfo;

// What a product costs the player, ready to be shown. PurchaseLobby makes it.
struct OfferPrice
{
    EShopCostType Type = EShopCostType::None; // None: it cannot be bought
    bool CanPay = true;                       // false: the items are lacking

    std::shared_ptr<const ItemInfo> Items; // of ConsumeID: what is paid
    std::int64_t Owned = 0;                // of them
    engine::DateTime AdReadyTime;          // of AdView: the next advert can be watched
    std::string AdText;                    // what it pays; empty: the offer is free
    std::string StoreText;                 // of IAP; empty while the store has no price
    std::string MarginText;                // what it costs otherwise, to be crossed out; mostly empty
};

}
