/*
 * Gives each shop record its dotted type name and the list of its members, which connects the
 * plain structs to the engine's record system. Each list follows the declaration order of its
 * struct. A field that is added, renamed or removed in the header needs the same edit here.
 */
#include "net/packets/ShopRecords.h"

namespace Tarnwick::Shared {

ENGINE_DESCRIBE(CShopRandomBoxInfo, "Tarnwick.Shared.CShopRandomBoxInfo")
{
    ENGINE_MEMBERS(BoxTableID, PurchaseCount, CeilingProgressValue, AdViewedCnt, AdViewTime, SpecCeilingProgressValue);
}

ENGINE_DESCRIBE(CShopProductInfo, "Tarnwick.Shared.CShopProductInfo")
{
    ENGINE_MEMBERS(ShopTableID, PurchaseCount, AdViewTime, PeriodExpiredTime, SelectedRewardGroupList, UpdateTime);
}

ENGINE_DESCRIBE(CDailyShopRandomProductInfo, "Tarnwick.Shared.CDailyShopRandomProductInfo")
{
    ENGINE_MEMBERS(ShopTableID, ProductID, PurchaseCount, AdViewTime);
}

ENGINE_DESCRIBE(CInAppPurchaseInfo, "Tarnwick.Shared.CInAppPurchaseInfo")
{
    ENGINE_MEMBERS(MarketProductID, PurchaseID, PurchaseToken, IsRestore, IsTester);
}

ENGINE_DESCRIBE(CPickUpInfo, "Tarnwick.Shared.CPickUpInfo")
{
    ENGINE_MEMBERS(ItemID, Value);
}

ENGINE_DESCRIBE(CShopCosmicCubePickUpInfo, "Tarnwick.Shared.CShopCosmicCubePickUpInfo")
{
    // The elements of PickUpList are described by CPickUpInfo above, so a new element field goes
    // into that list and not here.
    ENGINE_MEMBERS(BoxTableID, PickUpList);
}

ENGINE_DESCRIBE(CSubscriptionInfo, "Tarnwick.Shared.CSubscriptionInfo")
{
    ENGINE_MEMBERS(SubscriptionID, PurchaseCount, RewardedTime, ExpireTime);
}

ENGINE_DESCRIBE(CSubscriptionRewardInfo, "Tarnwick.Shared.CSubscriptionRewardInfo")
{
    ENGINE_MEMBERS(SubscriptionID, RewardList);
}

ENGINE_DESCRIBE(CBuffInfo, "Tarnwick.Shared.CBuffInfo")
{
    ENGINE_MEMBERS(BuffID, ExpireTime);
}

}
