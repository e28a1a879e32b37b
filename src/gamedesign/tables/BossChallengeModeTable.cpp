/*
 * Describes one boss challenge round, with its three moments as DateTime values instead of text.
 */
#include "gamedesign/tables/BossChallengeModeTable.h"

ENGINE_DESCRIBE(BossChallengeModeTable, "BossChallengeModeTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(round, startTime, closeTime, endTime, roundByDungeonID, monsterActorID, bossChallengeRewardRuleID);
}
