/*
 * Describes how waves, kills and remaining HP count towards an event dungeon's reward.
 */
#include "gamedesign/tables/EventDungeonModeRewardRuleTable.h"

ENGINE_DESCRIBE(EventDungeonModeRewardRuleTable, "EventDungeonModeRewardRuleTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(waveStep, countPerWave, ratePerKillNormal, ratePerKillElite, ratePerKillBoss, ratePerKillGold,
                   countPerHP1Percent, rewardID);
    // No field stands behind this name: countPerHPPercents() builds the list from
    // countPerHP1Percent, so 5 there gives {5}.
    record.NullMember<std::vector<std::int32_t>>("_countPerHPPercents");
}
