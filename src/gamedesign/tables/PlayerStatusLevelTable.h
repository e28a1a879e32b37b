#pragma once

#include "gamedesign/tables/EActorStatusType.h"
#include "gamedesign/tables/GameDesignData.h"

#include <array>
#include <cstdint>

// A group is the upgrade levels of one character, by its statusID.
struct PlayerStatusLevelTable : CorvexSDK::GameDesignData_String
{
    GAME_DESIGN_LOOKUPS(PlayerStatusLevelTable);

    std::int32_t level = 0;
    std::int32_t maxHP = 0; // gained at this level, like atkPower
    std::int32_t atkPower = 0;
    Tarnwick::EActorStatusType ownStatusType{}; // bonus for owning the character at this level or above
    std::int32_t ownStatusValue = 0;            // 0: none
    std::int32_t module1ID = 0;                 // ModuleTable group of the first skill slot; 0 or less: none
    std::int32_t module1Lv = 0;                 // below 0: not unlocked yet
    std::int32_t module2ID = 0;
    std::int32_t module2Lv = 0;
    std::int32_t module3ID = 0;
    std::int32_t module3Lv = 0;
    std::int32_t module4ID = 0;
    std::int32_t module4Lv = 0;

    std::array<std::int32_t, 4> moduleIDs() const { return {module1ID, module2ID, module3ID, module4ID}; }
    std::array<std::int32_t, 4> moduleLvs() const { return {module1Lv, module2Lv, module3Lv, module4Lv}; }
};
ENGINE_RECORD(PlayerStatusLevelTable);
