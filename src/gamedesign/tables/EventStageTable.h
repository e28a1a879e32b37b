#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>

// Events with stages of their own.
struct EventStageTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(EventStageTable);

    std::int32_t groupLevel = 0; // of their DungeonTable rows
    std::string title;
};
ENGINE_RECORD(EventStageTable);
