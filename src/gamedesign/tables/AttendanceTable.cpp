/*
 * Describes the calendar row as a record, its base before its members.
 */
#include "gamedesign/tables/AttendanceTable.h"

ENGINE_DESCRIBE(AttendanceTable, "AttendanceTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(type, rotationUse, name, description, attendanceGroupID, startTime, endTime);
}
