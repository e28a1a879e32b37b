/*
 * Describes the spawn row and its nested GridPoint to the record system; no member of the row
 * holds a GridPoint.
 */
#include "gamedesign/tables/SpawnTable.h"

ENGINE_DESCRIBE(SpawnTable::GridPoint, "SpawnTable+GridPoint")
{
    ENGINE_MEMBERS(x, y);
}

ENGINE_DESCRIBE(SpawnTable, "SpawnTable")
{
    record.Base<CorvexSDK::GameDesignData_String>();
    ENGINE_MEMBERS(monsterID, waitingTime, spawnAreaKeys, circleAreaNumber, spawnType, lookPlayer, lookCircleDirection,
                   includeKillCount, ignoreNormalMonsterMaxCount);
}
