/*
 * Describes the pass step row as a record, its base before its members.
 */
#include "gamedesign/tables/BattlePassStepTable.h"

ENGINE_DESCRIBE(BattlePassStepTable, "BattlePassStepTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(step, needPoint, rewardID, goldRewardID, prismRewardID, highlight);
}
