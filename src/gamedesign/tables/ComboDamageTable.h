#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

// The bonus of a hit on a stunned monster; the ID is the combo count, and the last row's is the highest.
struct ComboDamageTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(ComboDamageTable);

    float baseComboDmgRate = 0; // 1.0 is the whole damage
    std::int32_t baseAddComboDmg = 0;
    float hitStopDuration = 0; // seconds that the stage clock runs at hitStopTimeScale
    float hitStopTimeScale = 0;
};
ENGINE_RECORD(ComboDamageTable);
