/*
 * Describes a league tier: its group size, the rank limits for rising, staying and falling, and
 * its season reward.
 */
#include "gamedesign/tables/BossChallengeTierTable.h"

ENGINE_DESCRIBE(BossChallengeTierTable, "BossChallengeTierTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(tier, groupUserCount, endRankCheckType, tierUp_EndRank, tierKeep_EndRank, tierDown_EndRank,
                   tierUp_Special_StartRank, tierUp_Special_EndRank, tierUp_Special_Tier, tierDown_NotPlay,
                   seasonRewardID, newSeasonTier, startMonsterStartLevel);
}
