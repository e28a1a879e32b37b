/*
 * Defines the row of material items, told apart by subType.
 */
#pragma once

#include "gamedesign/tables/ItemTable.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace Tarnwick {

ENGINE_ENUM(EMaterialType, std::int32_t, "Tarnwick.EMaterialType", EnhanceMaterial, CoreMaterial, PlayerPiece,
            PlayerUpgrade);

}

// Materials.
struct ItemMatTable : ItemTable
{
    GAME_DESIGN_LOOKUPS(ItemMatTable);

    // Needed because subType stands before the inherited icon here, while the description lists
    // icon first.
    static constexpr std::string_view ConstructionOrder = "ID name itemType subType icon description grade";

    Tarnwick::EMaterialType subType{};
    std::string description;
    std::int32_t grade = 0;
};
ENGINE_RECORD(ItemMatTable);
