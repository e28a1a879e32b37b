#pragma once

#include "gamedesign/tables/ItemTable.h"

#include <cstdint>
#include <string>

namespace Tarnwick {

ENGINE_ENUM(EKeyType, std::int32_t, "Tarnwick.EKeyType", None, DungeonKey);
ENGINE_ENUM(EResetPeriodType, std::int32_t, "Tarnwick.EResetPeriodType", None, Daily, Weekly, Monthly);

}

// Keys for event dungeons and boss challenges.
struct ItemKeyTable : ItemTable
{
    GAME_DESIGN_LOOKUPS(ItemKeyTable);

    Tarnwick::EKeyType subType{};
    std::string description;
    std::int32_t grade = 0;
    Tarnwick::EResetPeriodType keyResetType{};
    std::int32_t resetKeyCount = 0; // keys that the player has at least after a reset
};
ENGINE_RECORD(ItemKeyTable);
