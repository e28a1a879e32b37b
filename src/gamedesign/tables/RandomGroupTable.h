#pragma once

#include "gamedesign/tables/EItemType.h"
#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

// A group is a weighted list of items.
struct RandomGroupTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(RandomGroupTable);

    std::int32_t itemID = 0;
    Tarnwick::EItemType itemType{};
    std::int32_t grade = 0;
    std::int32_t count = 0;
    std::int32_t weight = 0;
};
ENGINE_RECORD(RandomGroupTable);
