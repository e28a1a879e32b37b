#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

// A group is one rule by which the server rewards damage, hits and stuns.
struct BossChallengeRewardRuleTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(BossChallengeRewardRuleTable);

    std::int32_t tier = 0;
    std::int32_t damagePerCount = 0;
    float rateDamagePerCount = 0;
    float rateMaxHitPerCount = 0;
    float rateGroggyPerCount = 0;
    std::int32_t getLimitRewardCount = 0;
    std::int32_t rewardID = 0;
};
ENGINE_RECORD(BossChallengeRewardRuleTable);
