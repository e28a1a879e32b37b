/*
 * Serves the shop side of the tables: products, random boxes, currencies, subscriptions, buffs and
 * roulettes. Most methods hand back one row or one group, but a few follow IDs from table to
 * table, from a shop to its products or from a box through its rewards to their reward groups.
 * Those that follow IDs differ in how they treat a broken link: the store product search passes
 * over it, while the shop product list and the pick-up list give up and return nothing.
 */
#include "engine/Log.h"
#include "gamedesign/tables/BuffBenefitTable.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "gamedesign/tables/RandomGroupTable.h"
#include "gamedesign/tables/RewardGroupTable.h"
#include "gamedesign/tables/RewardTable.h"
#include "gamedesign/tables/RouletteSlotTable.h"
#include "gamedesign/tables/RouletteTable.h"
#include "gamedesign/tables/ShopProductTable.h"
#include "gamedesign/tables/ShopRandomBoxTable.h"
#include "gamedesign/tables/SubscriptionTable.h"
#include "resources/items/IStoreProductInfo.h"
#include "resources/lookups/IUtilFunction.h"
#include "resources/lookups/RowSearch.h"

#include <algorithm>

namespace Tarnwick {

std::vector<std::string> IUtilFunction::GetIAP_ProductList() const
{
    // The set drops repeats among shop products, since several of them may share one store ID. The
    // characters' IDs are appended after the copy to the vector and so bypass it: products a, b, a
    // and a character with b give a and b once, then b again.
    engine::OrderedSet<std::string> products;
    for (const ShopProductTable* product : ShopProductTable::FindAll()) {
        if (product->costType == EShopCostType::IAP)
            products.insert(product->storeProductID);
    }
    std::vector<std::string> list(products.begin(), products.end());
    // A product that also unlocks a character may stand twice.
    for (const PlayerActorTable* player : PlayerActorTable::FindAll()) {
        // An empty ID means that the character has no store product of its own to list.
        if (!player->unlockStoreProduckID.empty())
            list.push_back(player->unlockStoreProduckID);
    }
    return list;
}

bool IUtilFunction::TryFindStoreProducts(std::string_view storeProductID,
                                         std::shared_ptr<IStoreProductInfo>& info) const
{
    // Cleared first, so that a failed search does not leave an earlier product in the caller's
    // hands.
    info = nullptr;
    const RowList<ShopTable> shops = ShopTable::FindAll();
    // An empty table is only logged; the loop below then has nothing to visit and the method
    // returns false.
    if (shops.empty())
        engine::Log::Error("ShopList null ");
    for (const ShopTable* shop : shops) {
        // Products of daily shops are never reported, even when the store ID matches.
        if (shop->shopType == EShopType::DailyShop)
            continue;
        for (const std::int32_t productID : shop->groupShopProductID) {
            const ShopProductTable* product = ShopProductTable::Find(productID);
            // The null test must come first, as the other two read the product. A product ID
            // without a row is passed over, so one bad entry does not hide the matches after it.
            if (product == nullptr || product->costType != EShopCostType::IAP ||
                product->storeProductID != storeProductID)
                continue;
            auto shopProduct = std::make_shared<ShopProductStoreProductInfo>();
            shopProduct->StoreProductID = storeProductID;
            shopProduct->ShopID = shop->ID;
            shopProduct->ShopProductID = productID;
            // The first match in table order wins, so a product offered in two shops is reported
            // with the earlier shop's ID.
            info = std::move(shopProduct);
            return true;
        }
    }
    return false;
}

bool IUtilFunction::TryFindShopTable(std::int32_t shopID, const ShopTable*& row) const
{
    return (row = ShopTable::Find(shopID)) != nullptr;
}

bool IUtilFunction::TryFindShopTable(EShopType type, Rows<ShopTable>& rows) const
{
    rows = FilterRows(ShopTable::FindAll(), [type](const ShopTable& row) { return row.shopType == type; });
    return !rows.empty();
}

bool IUtilFunction::TryFindShopProduct(std::int32_t shopProductID, const ShopProductTable*& row) const
{
    return (row = ShopProductTable::Find(shopProductID)) != nullptr;
}

bool IUtilFunction::TryFIndShopProductByShopID(std::int32_t shopID, Rows<ShopProductTable>& rows) const
{
    rows.clear();
    const ShopTable* shop = ShopTable::Find(shopID);
    if (shop == nullptr)
        return false;
    for (const std::int32_t productID : shop->groupShopProductID) {
        const ShopProductTable* product = ShopProductTable::Find(productID);
        if (product == nullptr) {
            // All or nothing: rows gathered so far are dropped, so the caller never sees a shop
            // with part of its products. A shop that lists no products also gives false.
            rows.clear();
            return false;
        }
        rows.push_back(product);
    }
    return !rows.empty();
}

bool IUtilFunction::TryFindShopBox(std::int32_t boxID, const ShopRandomBoxTable*& row) const
{
    return (row = ShopRandomBoxTable::Find(boxID)) != nullptr;
}

bool IUtilFunction::TryFindRandomBoxGroup(std::int32_t groupID, RowList<RandomGroupTable>& rows) const
{
    return !(rows = RandomGroupTable::FindGroup(groupID)).empty();
}

bool IUtilFunction::TryFindPickUpList(std::int32_t boxID, Rows<RewardGroupTable>& rows) const
{
    rows.clear();
    const ShopRandomBoxTable* box = ShopRandomBoxTable::Find(boxID);
    RowList<RewardTable> rewards;
    // The box is tested before its rewardID is read; an unknown box and a box without rewards both
    // end here with an empty list.
    if (box == nullptr || !TryFindRewardTable(box->rewardID, rewards))
        return false;
    for (const RewardTable* reward : rewards) {
        RowList<RewardGroupTable> group;
        if (!TryFindRewardGroupTable(reward->rewardGroupID, group)) {
            // One missing group discards what earlier rewards added, because a partial list would
            // look complete.
            rows.clear();
            return false;
        }
        // Keeps rows that reach the box's bonus2Grade in value_2 and whose value_1 is on its
        // pick-up list. With grade 4 and items 101 and 205, the pair (101, 4) stays, while (101,
        // 3) and (300, 5) go. An item found in two groups is added twice.
        std::ranges::copy_if(group, std::back_inserter(rows), [box](const RewardGroupTable* row) {
            return row->value_2 >= box->bonus2Grade && std::ranges::count(box->pickUpItemList, row->value_1) > 0;
        });
    }
    // True means that the links could be followed, not that something was picked: rows may be
    // empty here, unlike in the other list look-ups.
    return true;
}

bool IUtilFunction::TryFindCurrency(ECurrencyType type, const CurrencyTable*& row) const
{
    return (row = FindRow(CurrencyTable::FindAll(), &CurrencyTable::type, type)) != nullptr;
}

bool IUtilFunction::TryFindSubscriptionTable(std::int32_t subscriptionID, const SubscriptionTable*& row) const
{
    return (row = SubscriptionTable::Find(subscriptionID)) != nullptr;
}

bool IUtilFunction::TryFindEntryBuffTable(std::int32_t buffID, const BuffBenefitTable*& row) const
{
    return (row = BuffBenefitTable::Find(buffID)) != nullptr;
}

bool IUtilFunction::TryFindRouletteTable(std::int32_t rouletteID, const RouletteTable*& row) const
{
    return (row = RouletteTable::Find(rouletteID)) != nullptr;
}

bool IUtilFunction::TryFindRouletteSlotTable(std::int32_t rouletteID, RowList<RouletteSlotTable>& rows) const
{
    return static_cast<bool>(rows = RouletteSlotTable::FindGroup(rouletteID));
}

}
