#pragma once

#include "engine/DateTime.h"

#include <cstddef>
#include <cstdint>
#include <vector>

struct ShopProductTable;
struct ShopTable;

namespace Tarnwick {

// What a shop offers the player now. Most shops have several products, of which the next one is on offer once the one
// before is bought up. Both rows are always there.
struct ITargetShopProductDetail
{
    const ::ShopTable* ShopTable = nullptr;
    std::int32_t TotalCount = 0;                    // purchases from the shop
    const ShopProductTable* FocusProduct = nullptr; // on offer
    engine::DateTime LastAdTime;                    // the earliest time: no advert was watched for it
    std::int32_t NowGroupCount = 0;                 // purchases that count against the limit of the product on offer

    virtual ~ITargetShopProductDetail() = default;
    std::int32_t ShopID() const;
};

struct TargetShopProductDetail : ITargetShopProductDetail
{
    std::vector<const ShopProductTable*> GroupProducts;
    std::size_t NowGroupIndex = 0; // of the product on offer

    bool FocusBuyCountNoLimit() const;
    bool HaveNextProduct() const { return NowGroupIndex + 1 < GroupProducts.size(); }
    bool IsSoldOut() const;
};

// A slot of the daily market, whose product the server draws.
struct TargetShopRandomProduct : ITargetShopProductDetail
{
};

}
