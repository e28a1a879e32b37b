/*
 * Describes the subscription row, base first; shops, rewards and buffs appear in it as plain
 * integer IDs.
 */
#include "gamedesign/tables/SubscriptionTable.h"

ENGINE_DESCRIBE(SubscriptionTable, "SubscriptionTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(type, bundleIncluded, order, shopID, extensionShopID, getPeriodDays, buyRewardID, dailyRewardID,
                   buffList, templateName, rewardTemplateName);
}
