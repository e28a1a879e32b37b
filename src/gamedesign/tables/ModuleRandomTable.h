#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

// A group is a weighted pool of modules.
struct ModuleRandomTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(ModuleRandomTable);

    std::int32_t moduleID = 0;
    std::int32_t weight = 0;
    std::int32_t playerLevel = 0; // lowest battle level at which the entry counts
};
ENGINE_RECORD(ModuleRandomTable);
