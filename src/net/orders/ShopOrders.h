/*
 * Describes what the game can ask of the shop, as plain records tagged with an order id through
 * OrderRecord. The functions in ShopRequests.cpp turn the box, pick, product, package and currency
 * orders into packets and pass their ids on as given, so an id left at its default goes out as 0.
 */
#pragma once

#include "net/orders/IOrderData.h"
#include "net/orders/OrderActions.h"
#include "net/packets/ShopRecords.h"
#include "user/records/UserShop.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace Tarnwick::Network::OrderSend {

// Has no fields, because the order id alone says what is asked.
struct CFirstIAPRewardRequest : OrderRecord<EOrderID::FirstIAPRewardRequest>
{
};

struct CShopBoxRequest : OrderRecord<EOrderID::ShopBoxRequest>
{
    EBoxAction BoxAction{};
    std::int32_t ShopBoxId = 0;
};

struct CPickRandomBoxRequest : OrderRecord<EOrderID::PickRandomBoxRequest>
{
    std::int32_t BoxId = 0;
    // Sent in this order, duplicates included; an empty list gives a packet without picks.
    std::vector<RandomBoxPickData> PickData;
};

struct CShopDailyMarketRefreshRequest : OrderRecord<EOrderID::ShopDailyMarketRefreshRequest>
{
    bool IsManualReset = false; // by the player: uses up one of the day's refreshes
};

struct CShopProductIAPSafeCheckRequest : OrderRecord<EOrderID::ShopProductIAPSafeCheckRequest>
{
    std::int32_t ShopID = 0;
};

struct CShopProductRequest : OrderRecord<EOrderID::ShopProductRequest>
{
    std::int32_t ShopID = 0;
    std::optional<Shared::CInAppPurchaseInfo> IAPInfo; // the completed store purchase; none: paid otherwise
};

struct CShopPackageProgressRewardRequest : OrderRecord<EOrderID::ShopPackageProgressRequest>
{
};

struct CPurchaseResetCurrencyRequest : OrderRecord<EOrderID::PurchaseResetCurrencyRequest>
{
    std::int32_t eventID = 0;
    EPurchaseAction purchaseAction{};
};

}
