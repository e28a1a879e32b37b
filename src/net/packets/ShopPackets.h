/*
 * Defines the shop messages: buying products, opening random boxes, refreshing daily products,
 * choosing package rewards and pick-ups, and reporting subscriptions. Every request has a response
 * with the same base name and a leading ErrorCode. The CNotify and CAlert structs have no
 * ErrorCode and report lists, flags or set times, mostly through records from ShopRecords.h. Items
 * received are listed as CNotifyItemInfo, the same form that mail and quest rewards use.
 */
#pragma once

#include "engine/DateTime.h"
#include "engine/Record.h"
#include "net/packets/EErrorCode.h"
#include "net/packets/ItemRecords.h"
#include "net/packets/ShopRecords.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace Tarnwick::Packet::C2GSPacketData {

struct COpenShopRandomBoxRequest
{
    std::int32_t RandomBoxTableID = 0;
    /* Value-initialised to the zero value of the enum, so a sender has to set it to choose a
       particular button. */
    Shared::ERandomBoxOpenButton OpenButton{};
};
ENGINE_RECORD(COpenShopRandomBoxRequest);

struct CCheckPurchaseProductRequest
{
    /* The check takes only the table ID, whereas CPurchaseProductRequest can also carry purchase
       details. The two steps are separate messages, and neither holds a token that ties it to the
       other. */
    std::int32_t ShopTableID = 0;
};
ENGINE_RECORD(CCheckPurchaseProductRequest);

struct CPurchaseProductRequest
{
    std::int32_t ShopTableID = 0;
    /* Present only when the sender has in-app purchase details to pass on. An empty optional keeps
       that case distinct from a record filled with defaults. */
    std::optional<Shared::CInAppPurchaseInfo> InAppPurchaseInfo;
};
ENGINE_RECORD(CPurchaseProductRequest);

struct CRefreshDailyShopRandomProductRequest
{
    bool IsUseCount = false;
};
ENGINE_RECORD(CRefreshDailyShopRandomProductRequest);

struct CRewardFirstInAppPurchseRequest
{
};
ENGINE_RECORD(CRewardFirstInAppPurchseRequest);

struct CChangeShopProductSelectPackageRequest
{
    std::int32_t ShopTableID = 0;
    /* Holds group IDs only. The reply to this request carries a list of the same type, so sent and
       returned selections can be compared directly. */
    std::vector<std::int32_t> SelectRewardGroupIDList;
};
ENGINE_RECORD(CChangeShopProductSelectPackageRequest);

struct CChangeShopCosmicCubePickUpRequest
{
    std::int32_t ShopRandomBoxID = 0;
    std::vector<Shared::CPickUpInfo> PickUpList;
};
ENGINE_RECORD(CChangeShopCosmicCubePickUpRequest);

}

namespace Tarnwick::Packet::GS2CPacketData {

struct COpenShopRandomBoxResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int32_t RandomBoxTableID = 0;
    /* May be empty, so read RandomBoxTableID for the box's identity and test this before using the
       box's state. */
    std::optional<Shared::CShopRandomBoxInfo> ShopRandomBoxInfo;
    std::vector<Shared::CNotifyItemInfo> ItemList;
};
ENGINE_RECORD(COpenShopRandomBoxResponse);

struct CNotifyShopRandomBoxListInfo
{
    std::vector<Shared::CShopRandomBoxInfo> ShopRandomBoxList;
};
ENGINE_RECORD(CNotifyShopRandomBoxListInfo);

struct CCheckPurchaseProductResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int32_t ShopTableID = 0;
};
ENGINE_RECORD(CCheckPurchaseProductResponse);

struct CPurchaseProductResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int32_t ShopTableID = 0;
    /* Marks a reply as a restore; RewardList and ShopProductID exist in either case, so code must
       look at this flag to tell the two apart. */
    bool IsRestore = false;
    std::vector<Shared::CNotifyItemInfo> RewardList;
    std::int32_t ShopProductID = 0;
};
ENGINE_RECORD(CPurchaseProductResponse);

struct CRefreshDailyShopRandomProductResponse
{
    Shared::EErrorCode ErrorCode{};
    /* Repeats the request's flag only. The refreshed products, the count and the set time are
       fields of CNotifyDailyShopRandomProductListInfo. */
    bool IsUseCount = false;
};
ENGINE_RECORD(CRefreshDailyShopRandomProductResponse);

struct CRewardFirstInAppPurchseResponse
{
    Shared::EErrorCode ErrorCode{};
    std::vector<Shared::CNotifyItemInfo> RewardList;
};
ENGINE_RECORD(CRewardFirstInAppPurchseResponse);

struct CNotifyShopProductListInfo
{
    std::vector<Shared::CShopProductInfo> ShopProductInfoList;
};
ENGINE_RECORD(CNotifyShopProductListInfo);

struct CNotifyDailyShopRandomProductListInfo
{
    std::int32_t RefreshCount = 0;
    engine::DateTime LastSetTime;
    std::vector<Shared::CDailyShopRandomProductInfo> DailyShopRandomProductInfoList;
};
ENGINE_RECORD(CNotifyDailyShopRandomProductListInfo);

struct CNotifyFirstIAPRewardedInfo
{
    bool IsFirstIAPRewarded = false;
    /* The same flag appears in CNotifyUserPUInfo, which can carry it without saying anything about
       the first purchase reward. */
    bool IsPU = false;
};
ENGINE_RECORD(CNotifyFirstIAPRewardedInfo);

struct CNotifyHotDealPackageShopProductListInfo
{
    engine::DateTime LastDailySetTime;
    engine::DateTime LastWeeklySetTime;
    engine::DateTime LastMonthlySetTime;
    /* Has the same element type as the list in CNotifyShopProductListInfo, so the message type is
       what tells hot deal packages from the general list. */
    std::vector<Shared::CShopProductInfo> ShopProductInfoList;
};
ENGINE_RECORD(CNotifyHotDealPackageShopProductListInfo);

struct CNotifyUserPUInfo
{
    bool IsPU = false;
};
ENGINE_RECORD(CNotifyUserPUInfo);

struct CChangeShopProductSelectPackageResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int32_t ShopTableID = 0;
    std::vector<std::int32_t> SelectRewardGroupIDList;
};
ENGINE_RECORD(CChangeShopProductSelectPackageResponse);

struct CNotifyShopCosmicCubePickUpInfo
{
    std::vector<Shared::CShopCosmicCubePickUpInfo> ShopCosmicCubePickUpInfoList;
};
ENGINE_RECORD(CNotifyShopCosmicCubePickUpInfo);

struct CChangeShopCosmicCubePickUpResponse
{
    Shared::EErrorCode ErrorCode{};
    /* The pick-up list is not repeated here. A caller that needs it must keep its own copy or read
       CNotifyShopCosmicCubePickUpInfo. */
    std::int32_t ShopRandomBoxID = 0;
};
ENGINE_RECORD(CChangeShopCosmicCubePickUpResponse);

struct CAlertShopProductInfo
{
    std::vector<std::int32_t> ShopProductIDList;
};
ENGINE_RECORD(CAlertShopProductInfo);

struct CNotifySubscriptionInfo
{
    std::vector<Shared::CSubscriptionInfo> SubscriptionList;
};
ENGINE_RECORD(CNotifySubscriptionInfo);

struct CAlertSubscriptionRewardInfo
{
    /* Holds reward records, a different type from the CSubscriptionInfo entries of
       CNotifySubscriptionInfo, so the two lists are not interchangeable. */
    std::vector<Shared::CSubscriptionRewardInfo> SubscriptionRewardList;
};
ENGINE_RECORD(CAlertSubscriptionRewardInfo);

}
