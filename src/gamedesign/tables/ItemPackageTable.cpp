/*
 * Describes package items, whose contents are named by a reward.
 */
#include "gamedesign/tables/ItemPackageTable.h"

ENGINE_DESCRIBE(ItemPackageTable, "ItemPackageTable")
{
    record.Base<ItemTable>();
    ENGINE_MEMBERS(subType, description, grade, rewardID);
}
