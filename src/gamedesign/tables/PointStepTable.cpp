/*
 * Describes one step reward: the base, then step, threshold and reward.
 */
#include "gamedesign/tables/PointStepTable.h"

ENGINE_DESCRIBE(PointStepTable, "PointStepTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(step, needPoint, rewardID);
}
