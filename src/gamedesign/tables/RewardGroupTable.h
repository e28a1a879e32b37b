#pragma once

#include "gamedesign/tables/EItemType.h"
#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

// A group is a weighted list of items.
struct RewardGroupTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(RewardGroupTable);

    Tarnwick::EItemType itemType{};
    std::int32_t value_1 = 0; // item ID
    std::int32_t value_2 = 0; // grade, of equipment only
    std::int32_t value_3 = 0; // level, of equipment only
    std::int32_t count = 0;
    std::int32_t weight = 0;
};
ENGINE_RECORD(RewardGroupTable);
