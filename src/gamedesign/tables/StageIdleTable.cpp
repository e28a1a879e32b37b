/*
 * Describes the idle reward row, the base first and then its integer columns.
 */
#include "gamedesign/tables/StageIdleTable.h"

ENGINE_DESCRIBE(StageIdleTable, "StageIdleTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(clearDungeonID, idleGold, idleAccountExp, addRewardID);
}
