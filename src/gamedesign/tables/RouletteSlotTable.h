#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

// A group is the slots of one roulette.
struct RouletteSlotTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(RouletteSlotTable);

    std::int32_t slotNumber = 0; // 0: the wheel's centre
    std::int32_t weight = 0;
    std::int32_t rewardLimit = 0; // times that the slot can be won
    std::int32_t rewardID = 0;
    std::int32_t slotBGType = 0; // slots of one value are listed together
};
ENGINE_RECORD(RouletteSlotTable);
