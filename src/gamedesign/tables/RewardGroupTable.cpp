/*
 * Lists the inherited item members beside weight, the only one declared in RewardGroupTable
 * itself.
 */
#include "gamedesign/tables/RewardGroupTable.h"

ENGINE_DESCRIBE(RewardGroupTable, "RewardGroupTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(itemType, value_1, value_2, value_3, count, weight);
}
