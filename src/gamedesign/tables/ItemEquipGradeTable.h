#pragma once

#include "gamedesign/tables/EActorStatusType.h"
#include "gamedesign/tables/GameDesignData.h"
#include "gamedesign/tables/ItemEquipTable.h"

#include <cstdint>
#include <vector>

namespace Tarnwick {

// How a piece of equipment reaches its next grade: merged with others of a kind, or paid.
ENGINE_ENUM(EUpCostType, std::uint8_t, "Tarnwick.EUpCostType", None, Weapon, Glove, Amulet, Armor, Pants, Boots,
            UniqueItem, ConsumeID);

}

// A group is the grades of one piece of equipment, by its item ID.
struct ItemEquipGradeTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(ItemEquipGradeTable);

    // A level of a ModuleTable group.
    struct Module
    {
        std::int32_t ID = 0;
        std::int32_t Level = 0;
    };

    std::int32_t grade = 0;
    std::int32_t enhanceStatusRate = 0;      // per mille added to the level's value
    Tarnwick::EActorStatusType statusType{}; // bonus of this grade; those of all grades reached add up
    std::int32_t statusValue = 0;
    std::vector<ItemEquipTable::Module> modules; // of all grades reached
    Tarnwick::EUpCostType upCostType{};
    std::int32_t upCostValue = 0;     // grade or, for UniqueItem, item ID of the materials; or ConsumeTable group
    std::int32_t upCostAmount = 0;    // materials of a merge
    std::int32_t equipLevelLimit = 0; // highest level at this grade
    std::vector<Module> startModule;  // given first; the first one names the weapon's skill
    std::int32_t moduleRandomID = 0;  // ModuleRandomTable group added to the battle's picks
};
ENGINE_RECORD(ItemEquipGradeTable::Module);
ENGINE_RECORD(ItemEquipGradeTable);
