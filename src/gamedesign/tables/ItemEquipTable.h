#pragma once

#include "gamedesign/tables/ItemTable.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace Tarnwick {

// Weapons are below Glove, armour starts there.
ENGINE_ENUM(EEquipType, std::int16_t, "Tarnwick.EEquipType", Sword, Bow, ChainScythe, Gauntlet, Nunchaku, DualBlade,
            FumaBlade, AccelHammer, Broom, Crossbow, Staff, Glove = 1001, Amulet, Armor, Pants, Boots);

}

// Weapons and armour.
struct ItemEquipTable : ItemTable
{
    GAME_DESIGN_LOOKUPS(ItemEquipTable);

    // A level of a ModuleTable group.
    struct Module
    {
        std::int32_t ID = 0;
        std::int32_t Level = 0;
    };

    static constexpr std::string_view ConstructionOrder = "ID name itemType equipType icon templateNameL templateNameR "
                                                          "equipLevelID boneNameL boneNameR actionName originGrade";

    Tarnwick::EEquipType equipType{};
    std::string templateNameL; // model in the left hand
    std::string templateNameR;
    std::int32_t equipLevelID = 0; // ItemEquipLevelTable group
    std::string boneNameL;         // bone of the player's model that holds it
    std::string boneNameR;
    std::string actionName;       // prefix of the player's actions with this weapon; empty: the default actions
    std::int32_t originGrade = 0; // at creation
};
ENGINE_RECORD(ItemEquipTable::Module);
ENGINE_RECORD(ItemEquipTable);
