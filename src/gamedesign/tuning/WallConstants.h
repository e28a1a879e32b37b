/*
 * Holds reactions to a push into a wall by name, and groups that list several strings under one
 * name. A reaction has fields for its base value, knock-out and hit stop, whichever type it is.
 */
#pragma once

#include "engine/OrderedMap.h"
#include "gamedesign/battle/combat/Hit.h"

#include <cstdint>
#include <string>
#include <vector>

// What happens to an actor that is pushed into a wall.
struct WallConstants
{
    ENGINE_NESTED_ENUM(EDynamicWallType, std::int32_t, "WallConstants+EDynamicWallType", None = 0, Reflect = 1,
                       Push = 2, KnockOut = 3);

    struct DynamicWallData
    {
        // Value-initialised to 0, which is None.
        EDynamicWallType type{};
        float baseValue = 0;
        Hit::KnockOutInfo knockOutInfo;
        float hitStopDuration = 0; // seconds
        float hitStopTimeScale = 0;
    };

    engine::OrderedMap<std::string, DynamicWallData> WallDataDict;
    engine::OrderedMap<std::string, std::vector<std::string>> WallDataGroupDict;
};
ENGINE_RECORD(WallConstants::DynamicWallData);
ENGINE_RECORD(WallConstants);
