#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

namespace Tarnwick {

// Ranks, or per mille of the players.
ENGINE_ENUM(EEndRankCheckType, std::int32_t, "Tarnwick.EEndRankCheckType", Int, Rate);

}

// A group is the tiers of one season.
struct BossChallengeTierTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(BossChallengeTierTable);

    std::int32_t tier = 0;
    std::int32_t groupUserCount = 0;                // players of one league group
    Tarnwick::EEndRankCheckType endRankCheckType{}; // how the three …_EndRank are meant
    std::int32_t tierUp_EndRank = 0;                // last rank that rises
    std::int32_t tierKeep_EndRank = 0;              // last rank that stays; those behind it fall
    std::int32_t tierDown_EndRank = 0;
    std::int32_t tierUp_Special_StartRank = 0;
    std::int32_t tierUp_Special_EndRank = 0;
    std::int32_t tierUp_Special_Tier = 0;
    std::int32_t tierDown_NotPlay = 0;
    std::int32_t seasonRewardID = 0;
    std::int32_t newSeasonTier = 0;
    std::int32_t startMonsterStartLevel = 0; // of all monsters in the tier's battles
};
ENGINE_RECORD(BossChallengeTierTable);
