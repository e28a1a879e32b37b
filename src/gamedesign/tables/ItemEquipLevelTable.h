#pragma once

#include "gamedesign/tables/EActorStatusType.h"
#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

// A group is a list of levels, from 1 and without gaps.
struct ItemEquipLevelTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(ItemEquipLevelTable);

    std::int32_t level = 0;
    Tarnwick::EActorStatusType status{};
    std::int32_t value = 0;     // of this level alone, not added to those below
    std::int32_t consumeID = 0; // price of reaching this level
};
ENGINE_RECORD(ItemEquipLevelTable);
