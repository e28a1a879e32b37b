/*
 * Supplies the name strings and member lists for the shop messages of ShopPackets.h: purchases,
 * random boxes, daily products, select packages, pick-ups and subscriptions. Each list follows the
 * declaration order of its struct, so header and list have to change together. Nothing here checks
 * or computes a value; the file only says which fields belong to each message.
 */
#include "net/packets/ShopPackets.h"

namespace Tarnwick::Packet::C2GSPacketData {

ENGINE_DESCRIBE(COpenShopRandomBoxRequest, "Tarnwick.Packet.C2GSPacketData+COpenShopRandomBoxRequest")
{
    ENGINE_MEMBERS(RandomBoxTableID, OpenButton);
}

ENGINE_DESCRIBE(CCheckPurchaseProductRequest, "Tarnwick.Packet.C2GSPacketData+CCheckPurchaseProductRequest")
{
    ENGINE_MEMBERS(ShopTableID);
}

ENGINE_DESCRIBE(CPurchaseProductRequest, "Tarnwick.Packet.C2GSPacketData+CPurchaseProductRequest")
{
    // InAppPurchaseInfo is optional in the header, so a purchase can be described with ShopTableID
    // alone.
    ENGINE_MEMBERS(ShopTableID, InAppPurchaseInfo);
}

ENGINE_DESCRIBE(CRefreshDailyShopRandomProductRequest,
                "Tarnwick.Packet.C2GSPacketData+CRefreshDailyShopRandomProductRequest")
{
    ENGINE_MEMBERS(IsUseCount);
}

// No members to list, because the request has no parameters. The spelling Purchse appears in the
// struct and the string alike and has to be matched exactly.
ENGINE_DESCRIBE(CRewardFirstInAppPurchseRequest, "Tarnwick.Packet.C2GSPacketData+CRewardFirstInAppPurchseRequest") {}

ENGINE_DESCRIBE(CChangeShopProductSelectPackageRequest,
                "Tarnwick.Packet.C2GSPacketData+CChangeShopProductSelectPackageRequest")
{
    ENGINE_MEMBERS(ShopTableID, SelectRewardGroupIDList);
}

ENGINE_DESCRIBE(CChangeShopCosmicCubePickUpRequest, "Tarnwick.Packet.C2GSPacketData+CChangeShopCosmicCubePickUpRequest")
{
    ENGINE_MEMBERS(ShopRandomBoxID, PickUpList);
}

}

namespace Tarnwick::Packet::GS2CPacketData {

ENGINE_DESCRIBE(COpenShopRandomBoxResponse, "Tarnwick.Packet.GS2CPacketData+COpenShopRandomBoxResponse")
{
    // The box record is optional and stands apart from ItemList, so RandomBoxTableID is the field
    // that identifies the box in every reply.
    ENGINE_MEMBERS(ErrorCode, RandomBoxTableID, ShopRandomBoxInfo, ItemList);
}

ENGINE_DESCRIBE(CNotifyShopRandomBoxListInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyShopRandomBoxListInfo")
{
    ENGINE_MEMBERS(ShopRandomBoxList);
}

ENGINE_DESCRIBE(CCheckPurchaseProductResponse, "Tarnwick.Packet.GS2CPacketData+CCheckPurchaseProductResponse")
{
    ENGINE_MEMBERS(ErrorCode, ShopTableID);
}

ENGINE_DESCRIBE(CPurchaseProductResponse, "Tarnwick.Packet.GS2CPacketData+CPurchaseProductResponse")
{
    // ShopProductID comes last, well away from ShopTableID. Both are 32-bit integers, so mixing
    // them up would compile without complaint.
    ENGINE_MEMBERS(ErrorCode, ShopTableID, IsRestore, RewardList, ShopProductID);
}

ENGINE_DESCRIBE(CRefreshDailyShopRandomProductResponse,
                "Tarnwick.Packet.GS2CPacketData+CRefreshDailyShopRandomProductResponse")
{
    ENGINE_MEMBERS(ErrorCode, IsUseCount);
}

ENGINE_DESCRIBE(CRewardFirstInAppPurchseResponse, "Tarnwick.Packet.GS2CPacketData+CRewardFirstInAppPurchseResponse")
{
    ENGINE_MEMBERS(ErrorCode, RewardList);
}

ENGINE_DESCRIBE(CNotifyShopProductListInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyShopProductListInfo")
{
    ENGINE_MEMBERS(ShopProductInfoList);
}

ENGINE_DESCRIBE(CNotifyDailyShopRandomProductListInfo,
                "Tarnwick.Packet.GS2CPacketData+CNotifyDailyShopRandomProductListInfo")
{
    // RefreshCount and LastSetTime apply to the whole daily list and are described once, ahead of
    // the products.
    ENGINE_MEMBERS(RefreshCount, LastSetTime, DailyShopRandomProductInfoList);
}

ENGINE_DESCRIBE(CNotifyFirstIAPRewardedInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyFirstIAPRewardedInfo")
{
    // IsPU is also the sole member of CNotifyUserPUInfo, so a receiver that stores it has two
    // messages to update from.
    ENGINE_MEMBERS(IsFirstIAPRewarded, IsPU);
}

ENGINE_DESCRIBE(CNotifyHotDealPackageShopProductListInfo,
                "Tarnwick.Packet.GS2CPacketData+CNotifyHotDealPackageShopProductListInfo")
{
    // The daily, weekly and monthly times share one message with a single product list, so the
    // list itself is not split by period.
    ENGINE_MEMBERS(LastDailySetTime, LastWeeklySetTime, LastMonthlySetTime, ShopProductInfoList);
}

ENGINE_DESCRIBE(CNotifyUserPUInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyUserPUInfo")
{
    ENGINE_MEMBERS(IsPU);
}

ENGINE_DESCRIBE(CChangeShopProductSelectPackageResponse,
                "Tarnwick.Packet.GS2CPacketData+CChangeShopProductSelectPackageResponse")
{
    // The chosen groups are returned with the table ID, so the reply describes the selection
    // without a lookup of the request.
    ENGINE_MEMBERS(ErrorCode, ShopTableID, SelectRewardGroupIDList);
}

ENGINE_DESCRIBE(CNotifyShopCosmicCubePickUpInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyShopCosmicCubePickUpInfo")
{
    ENGINE_MEMBERS(ShopCosmicCubePickUpInfoList);
}

ENGINE_DESCRIBE(CChangeShopCosmicCubePickUpResponse,
                "Tarnwick.Packet.GS2CPacketData+CChangeShopCosmicCubePickUpResponse")
{
    // Unlike the select package reply, this one returns only the box ID and not the list that was
    // sent.
    ENGINE_MEMBERS(ErrorCode, ShopRandomBoxID);
}

ENGINE_DESCRIBE(CAlertShopProductInfo, "Tarnwick.Packet.GS2CPacketData+CAlertShopProductInfo")
{
    // These are plain integer IDs, not the CShopProductInfo records used by the product list
    // notifications.
    ENGINE_MEMBERS(ShopProductIDList);
}

ENGINE_DESCRIBE(CNotifySubscriptionInfo, "Tarnwick.Packet.GS2CPacketData+CNotifySubscriptionInfo")
{
    ENGINE_MEMBERS(SubscriptionList);
}

ENGINE_DESCRIBE(CAlertSubscriptionRewardInfo, "Tarnwick.Packet.GS2CPacketData+CAlertSubscriptionRewardInfo")
{
    ENGINE_MEMBERS(SubscriptionRewardList);
}

}
