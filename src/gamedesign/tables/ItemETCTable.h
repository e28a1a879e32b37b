/*
 * Defines the row of miscellaneous items, which adds a kind, a limit and a substitute to the
 * shared item part.
 */
#pragma once

#include "gamedesign/tables/ItemTable.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace Tarnwick {

ENGINE_ENUM(EEtcSubType, std::int32_t, "Tarnwick.EEtcSubType", NormalRouletteBonus, EventRouletteBonus);

}

// Miscellaneous items.
struct ItemETCTable : ItemTable
{
    GAME_DESIGN_LOOKUPS(ItemETCTable);

    // MakeRow follows this order, not the described one: subType comes before the inherited icon.
    static constexpr std::string_view ConstructionOrder =
        "ID name itemType subType icon grade description maxCount substituteRewardID substitute";

    Tarnwick::EEtcSubType subType{};
    std::int32_t grade = 0;
    std::string description;
    std::int32_t maxCount = 0;
    std::int32_t substituteRewardID = 0;
    bool substitute = false;
};
ENGINE_RECORD(ItemETCTable);
