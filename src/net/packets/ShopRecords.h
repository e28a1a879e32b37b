/*
 * Holds plain data about shop purchases, random boxes, subscriptions and buffs, with the enums
 * that go with them. The structs have no methods and check nothing: each starts from its defaults
 * and takes whatever is written into it. An ENGINE_RECORD line after a struct goes with a member
 * list in ShopRecords.cpp, so the two change together.
 */
#pragma once

#include "engine/DateTime.h"
#include "engine/Record.h"
#include "gamedesign/tables/EConditionType.h"
#include "net/packets/ItemRecords.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Tarnwick::Shared {

/* The names have no written values, so the numbers follow from the order as in a plain enum:
   TenTimes is 3 and not 10. */
ENGINE_ENUM(ERandomBoxOpenButton, std::uint8_t, "Tarnwick.Shared.ERandomBoxOpenButton", None, Ad, Once, TenTimes);
ENGINE_ENUM(EShopGroupType, std::int32_t, "Tarnwick.Shared.EShopGroupType", None, Currency, HotPackage, Period, Stage,
            Daily);
ENGINE_ENUM(EInAppTargetType, std::int32_t, "Tarnwick.Shared.EInAppTargetType", None, Shop, Character);
ENGINE_ENUM(EBuffOwnerType, std::int32_t, "Tarnwick.Shared.EBuffOwnerType", None, Subscribe);

struct CShopRandomBoxInfo
{
    std::int32_t BoxTableID = 0;
    std::int32_t PurchaseCount = 0;
    std::int16_t CeilingProgressValue = 0;
    std::uint8_t AdViewedCnt = 0;
    /* Not optional, unlike in the two product records below, so a box without an ad view still
       carries a DateTime. */
    engine::DateTime AdViewTime;
    std::int16_t SpecCeilingProgressValue = 0;
};
ENGINE_RECORD(CShopRandomBoxInfo);

struct CShopProductInfo
{
    std::int32_t ShopTableID = 0;
    std::int32_t PurchaseCount = 0;
    std::optional<engine::DateTime> AdViewTime;
    /* Empty means that there is no time at all, so test it before reading the value. */
    std::optional<engine::DateTime> PeriodExpiredTime;
    std::vector<std::int32_t> SelectedRewardGroupList;
    engine::DateTime UpdateTime;
};
ENGINE_RECORD(CShopProductInfo);

struct CDailyShopRandomProductInfo
{
    std::int32_t ShopTableID = 0;
    std::int32_t ProductID = 0;
    std::int32_t PurchaseCount = 0;
    std::optional<engine::DateTime> AdViewTime;
};
ENGINE_RECORD(CDailyShopRandomProductInfo);

struct CInAppPurchaseInfo
{
    std::string MarketProductID;
    std::string PurchaseID;
    std::string PurchaseToken;
    bool IsRestore = false;
    bool IsTester = false;
};
ENGINE_RECORD(CInAppPurchaseInfo);

struct CPickUpInfo
{
    std::int32_t ItemID = 0;
    std::int32_t Value = 0;
};
ENGINE_RECORD(CPickUpInfo);

struct CShopCosmicCubePickUpInfo
{
    std::int32_t BoxTableID = 0;
    std::vector<CPickUpInfo> PickUpList;
};
ENGINE_RECORD(CShopCosmicCubePickUpInfo);

struct CSubscriptionInfo
{
    std::int32_t SubscriptionID = 0;
    std::int32_t PurchaseCount = 0;
    engine::DateTime RewardedTime;
    engine::DateTime ExpireTime;
};
ENGINE_RECORD(CSubscriptionInfo);

struct CSubscriptionRewardInfo
{
    std::int32_t SubscriptionID = 0;
    std::vector<CNotifyItemInfo> RewardList;
};
ENGINE_RECORD(CSubscriptionRewardInfo);

struct CBuffInfo
{
    std::int32_t BuffID = 0;
    engine::DateTime ExpireTime;
};
ENGINE_RECORD(CBuffInfo);

/* A plain struct with neither ENGINE_RECORD nor a member list, so a field added here needs no
   second edit. */
struct CShopUnlockParams
{
    EConditionType Type{};
};

}
