/*
 * Describes one core level: the statistic it raises, its price and its module group.
 */
#include "gamedesign/tables/CoreLevelTable.h"

ENGINE_DESCRIBE(CoreLevelTable, "CoreLevelTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(level, status, value, consumeID, moduleID);
}
