#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>

// The player's levels within a battle; the ID is the level. The levels follow each other without gaps.
struct PlayerLevelTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(PlayerLevelTable);

    std::int32_t needEXP = 0; // from the level below
    std::int32_t gainEnergy = 0;
    std::string passiveID;                // given at this level; empty: none
    std::int32_t addModuleResetCount = 0; // further module rerolls
};
ENGINE_RECORD(PlayerLevelTable);
