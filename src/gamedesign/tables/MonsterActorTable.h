#pragma once

#include "gamedesign/tables/ActorTable.h"

#include <cstdint>
#include <string_view>
#include <vector>

// One row per kind of monster.
struct MonsterActorTable : ActorTable
{
    GAME_DESIGN_LOOKUPS(MonsterActorTable);

    ENGINE_NESTED_ENUM(EMonsterType, std::int32_t, "MonsterActorTable+EMonsterType", Normal, Elite, Boss, Chest,
                       Product, Gold, Exp, EOE);
    ENGINE_NESTED_ENUM(EMaterialType, std::int32_t, "MonsterActorTable+EMaterialType", Material01, Material02,
                       Material03, EOE);

    static constexpr std::string_view ConstructionOrder =
        "ID name monsterType templateName constantsName actionName statusID scale colliderCenter_x colliderCenter_y "
        "colliderCenter_z colliderRadius colliderHeight baseMoveSpeed rotateSpeed pushRotateSpeed baseMoveActionSpeed "
        "sightRange roaming dropTableID hitDropTableID deadSkillPoint skillTokenType skillTokenRegenTime "
        "skillTokenRegenCount mass monsterAreaRadius effectRule materialType";

    EMonsterType monsterType{};
    float sightRange = 0;            // in Defence stages also the distance beyond which it takes a new position
    bool roaming = false;            // wanders while it has no target
    std::int32_t dropTableID = 0;    // InGameItemDropTable group rolled at death; 0: none
    std::int32_t hitDropTableID = 0; // rolled at every hit; 0: none
    std::int32_t deadSkillPoint = 0;
    std::int32_t skillTokenType = 0; // size of the pool shared by this ID; 0: needs no tokens; below 0: the wave's pool
    float skillTokenRegenTime = 0;   // seconds
    std::int32_t skillTokenRegenCount = 0;
    float monsterAreaRadius = 0;             // above 0: sphere on the "MonsterArea" layer
    bool effectRule = false;                 // effects obey the quality setting's limits
    std::vector<EMaterialType> materialType; // by material slot of the renderers
};
ENGINE_RECORD(MonsterActorTable);
