/*
 * Describes a shop offer: the base first, then its type, repeat times, products, condition and
 * display members.
 */
#include "gamedesign/tables/ShopTable.h"

ENGINE_DESCRIBE(ShopTable, "ShopTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(shopType, subType, subValue, repeatCooltime_Buy, repeatCooltime_PeriodEnd, slotOrder,
                   groupShopProductID, conditionType, conditionValue, buyLimitType, templateName, visible);
}
