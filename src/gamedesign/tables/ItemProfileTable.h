#pragma once

#include "gamedesign/tables/ItemTable.h"

#include <cstdint>
#include <string>

namespace Tarnwick {

ENGINE_ENUM(EProfileItemSlotType, std::int32_t, "Tarnwick.EProfileItemSlotType", None, Portrait, PortraitEdge, Title,
            TitleEdge, TitleBackground);

}

// Decorations of the player's profile.
struct ItemProfileTable : ItemTable
{
    GAME_DESIGN_LOOKUPS(ItemProfileTable);

    std::int32_t questID = 0; // its reward unlocks the decoration; 0 or less: none
    Tarnwick::EProfileItemSlotType subType{};
    std::int32_t order = 0; // ascending, owned ones first
    std::string description;
};
ENGINE_RECORD(ItemProfileTable);
