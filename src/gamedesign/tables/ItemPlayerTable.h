/*
 * Defines the item row that stands for a character.
 */
#pragma once

#include "gamedesign/tables/ItemTable.h"

#include <cstdint>
#include <string>
#include <string_view>

// Characters as items.
struct ItemPlayerTable : ItemTable
{
    GAME_DESIGN_LOOKUPS(ItemPlayerTable);

    // Values for MakeRow come in this order, with playerID before the inherited icon.
    static constexpr std::string_view ConstructionOrder = "ID name itemType playerID icon description grade";

    std::int32_t playerID = 0; // PlayerActorTable
    std::string description;
    std::int32_t grade = 0;
};
ENGINE_RECORD(ItemPlayerTable);
