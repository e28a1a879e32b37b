#pragma once

#include "engine/DateTime.h"
#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

// A group is the rounds of one season.
struct BossChallengeModeTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(BossChallengeModeTable);

    std::int32_t round = 0;
    engine::DateTime startTime; // opens
    engine::DateTime closeTime; // no more battles
    engine::DateTime endTime;   // settled
    std::int32_t roundByDungeonID = 0;
    std::int32_t monsterActorID = 0;
    std::int32_t bossChallengeRewardRuleID = 0;
};
ENGINE_RECORD(BossChallengeModeTable);
