/*
 * Describes a billiards event row; the spelling "nomal" has to match the header's members, which
 * are named that way.
 */
#include "gamedesign/tables/EventBilliardsTable.h"

ENGINE_DESCRIBE(EventBilliardsTable, "EventBilliardsTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(resetCurrencyID, value, pointID, templateName, helpCenterID, bulletIcon, nomalRewardID, consumeID,
                   normalRewardRoutineCount, nomalPointRewardID, baseRewardID, scoreEfficient);
}
