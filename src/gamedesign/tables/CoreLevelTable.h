#pragma once

#include "gamedesign/tables/EActorStatusType.h"
#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

// A group is the levels of one core, in ascending order.
struct CoreLevelTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(CoreLevelTable);

    std::int32_t level = 0;
    Tarnwick::EActorStatusType status{};
    std::int32_t value = 0;     // added to those of the levels below
    std::int32_t consumeID = 0; // price of reaching this level
    std::int32_t moduleID = 0;  // ModuleTable group that the level unlocks; 0 or less: none
};
ENGINE_RECORD(CoreLevelTable);
