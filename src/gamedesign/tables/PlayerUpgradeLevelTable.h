#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

// A group is the upgrades of one character, by its ID. The last row's level is the highest and has no price.
struct PlayerUpgradeLevelTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(PlayerUpgradeLevelTable);

    std::int32_t level = 0;
    std::int32_t upgradeConsumeID = 0; // price of the step up from this level
};
ENGINE_RECORD(PlayerUpgradeLevelTable);
