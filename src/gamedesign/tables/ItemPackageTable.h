/*
 * Defines the row of items that hold others, with the contents kept as a reward group.
 */
#pragma once

#include "gamedesign/tables/ItemTable.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace Tarnwick {

ENGINE_ENUM(EPackageType, std::int32_t, "Tarnwick.EPackageType", RandomPackage, AllPackage, SelectPackage);

}

// Packages with further items.
struct ItemPackageTable : ItemTable
{
    GAME_DESIGN_LOOKUPS(ItemPackageTable);

    static constexpr std::string_view ConstructionOrder = "ID name itemType subType icon description grade rewardID";

    // There is no None here: an unfilled row counts as RandomPackage, the value zero.
    Tarnwick::EPackageType subType{};
    std::string description;
    std::int32_t grade = 0;
    std::int32_t rewardID = 0; // the contents
};
ENGINE_RECORD(ItemPackageTable);
