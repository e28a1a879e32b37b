/*
 * Holds one preset as flat numbers, so each level and grade is a column of its own, and offers the
 * five core levels as an array for code that goes through them by index.
 */
#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <array>
#include <cstdint>

// Levels of a character, its equipment and its cores. Not registered as a table.
struct ActorPresetTable : CorvexSDK::GameDesignData_String
{
    GAME_DESIGN_LOOKUPS(ActorPresetTable);

    std::int32_t actorLevel = 0;
    std::int32_t weaponLevel = 0;
    std::int32_t weaponGrade = 0;
    std::int32_t gloveLevel = 0;
    std::int32_t gloveGrade = 0;
    std::int32_t amuletLevel = 0;
    std::int32_t amuletGrade = 0;
    std::int32_t armorLevel = 0;
    std::int32_t armorGrade = 0;
    std::int32_t pantsLevel = 0;
    std::int32_t pantsGrade = 0;
    std::int32_t bootsLevel = 0;
    std::int32_t bootsGrade = 0;
    std::int32_t core1Level = 0;
    std::int32_t core2Level = 0;
    std::int32_t core3Level = 0;
    std::int32_t core4Level = 0;
    std::int32_t core5Level = 0;

    // Built anew on each call, so changing the result does not change the row. Index 0 is
    // core1Level, index 4 core5Level.
    std::array<std::int32_t, 5> coreLevels() const
    {
        return {core1Level, core2Level, core3Level, core4Level, core5Level};
    }
};
ENGINE_RECORD(ActorPresetTable);
