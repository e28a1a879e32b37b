/*
 * Describes a tier's band of ranks and the ID of the reward tied to it.
 */
#include "gamedesign/tables/BossChallengeRoundRankingTable.h"

ENGINE_DESCRIBE(BossChallengeRoundRankingTable, "BossChallengeRoundRankingTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(tier, startRank, endRank, roundRewardID);
}
