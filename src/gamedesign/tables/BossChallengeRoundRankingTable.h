#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

// A group is the rank rewards of one season's rounds.
struct BossChallengeRoundRankingTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(BossChallengeRoundRankingTable);

    std::int32_t tier = 0;
    std::int32_t startRank = 0; // included, like endRank
    std::int32_t endRank = 0;
    std::int32_t roundRewardID = 0;
};
ENGINE_RECORD(BossChallengeRoundRankingTable);
