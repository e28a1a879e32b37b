/*
 * Describes idle reward items; their own columns follow the shared ones.
 */
#include "gamedesign/tables/ItemIdleRewardTable.h"

ENGINE_DESCRIBE(ItemIdleRewardTable, "ItemIdleRewardTable")
{
    record.Base<ItemTable>();
    ENGINE_MEMBERS(description, grade, subType, idleTime);
}
