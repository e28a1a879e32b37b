/*
 * Describes one row of draws: source group, count and repeat rule.
 */
#include "gamedesign/tables/RewardTable.h"

ENGINE_DESCRIBE(RewardTable, "RewardTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(rewardGroupID, count_Prob, checkDuplication);
}
