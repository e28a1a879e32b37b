#pragma once

#include "gamedesign/tables/EItemType.h"
#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

// A group is one price: all of its rows are paid together.
struct ConsumeTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(ConsumeTable);

    Tarnwick::EItemType itemType{};
    std::int32_t value_1 = 0; // item ID
    std::int32_t value_2 = 0; // grade, of equipment only
    std::int32_t value_3 = 0; // level, of equipment only
    std::int32_t count = 0;
};
ENGINE_RECORD(ConsumeTable);
