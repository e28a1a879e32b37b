/*
 * Describes the calendar day row as a record: base, day, reward.
 */
#include "gamedesign/tables/AttendanceGroupTable.h"

ENGINE_DESCRIBE(AttendanceGroupTable, "AttendanceGroupTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(step, rewardID);
}
