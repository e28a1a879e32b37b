/*
 * Describes a weighted item entry: the base, then five own members.
 */
#include "gamedesign/tables/RandomGroupTable.h"

ENGINE_DESCRIBE(RandomGroupTable, "RandomGroupTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(itemID, itemType, grade, count, weight);
}
