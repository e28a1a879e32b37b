/*
 * Describes one reward tier: a whole-number damage step, three float rates, a limit and the
 * reward's ID.
 */
#include "gamedesign/tables/BossChallengeRewardRuleTable.h"

ENGINE_DESCRIBE(BossChallengeRewardRuleTable, "BossChallengeRewardRuleTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(tier, damagePerCount, rateDamagePerCount, rateMaxHitPerCount, rateGroggyPerCount,
                   getLimitRewardCount, rewardID);
}
