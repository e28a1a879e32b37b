#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

// A group is the drops of one monster.
struct InGameItemDropTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(InGameItemDropTable);

    std::int32_t gold = 0;   // of a gold roll; 0: nothing
    std::int32_t itemID = 0; // InGameItemTable, of an item roll; 0: nothing
    std::int32_t weight = 0; // 0: the entry always applies
    bool showGoldText = false;
};
ENGINE_RECORD(InGameItemDropTable);
