#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>
#include <vector>

// A group is one growth module: its levels in ascending order, the first being 0 or 1.
struct ModuleTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(ModuleTable);

    ENGINE_NESTED_ENUM(EModuleType, std::int32_t, "ModuleTable+EModuleType", Active, Passive, Evolve, Core, Supply);

    std::string skillId; // weapon key, "_", skill name; empty: passives only
    std::vector<std::string> addPassiveID;
    std::int32_t level = 0;
    EModuleType moduleType{};
    std::string name;
    std::string description;
    std::string shortDescription;
    std::string icon;
    std::int32_t evolveCondition = 0;   // module to own so that this one, at its highest level, evolves
    std::int32_t evolveChangeSkill = 0; // module that it becomes
    std::int32_t originSkillId = 0;     // module that an Evolve module replaces
    std::int32_t cost = 0;              // module points of a request
    std::string evolveCombination;      // "[5][6,7]": modules that combine into this one
    bool freeSlot = false;              // takes no slot of its kind
};
ENGINE_RECORD(ModuleTable);
