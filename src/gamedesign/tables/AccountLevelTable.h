#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

// The account's levels, ascending; the ID is the level.
struct AccountLevelTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(AccountLevelTable);

    std::int32_t needAccountExp = 0; // from the level below
    std::int32_t rewardID = 0;
    std::int32_t maxStamina = 0;
};
ENGINE_RECORD(AccountLevelTable);
