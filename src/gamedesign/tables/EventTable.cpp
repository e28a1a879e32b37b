/*
 * Describes the columns of the general event row.
 */
#include "gamedesign/tables/EventTable.h"

ENGINE_DESCRIBE(EventTable, "EventTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    // With ID before them these make 19 columns, the count MakeRow checks.
    ENGINE_MEMBERS(userCondition, conditionType, conditionValue, eventType, eventValue, activeStartTime, activeEndTime,
                   toCloseDays, toEndDays, toExpireDays, tabOrder, name, imageName, iconName, tabName, introduceID,
                   eventGroupID, baseRewardID);
}
