#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

// Idle rewards: ascending tiers in file order.
struct StageIdleTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(StageIdleTable);

    std::int32_t clearDungeonID = 0; // stage from which the tier applies
    std::int32_t idleGold = 0;       // per minute, like idleAccountExp
    std::int32_t idleAccountExp = 0;
    std::int32_t addRewardID = 0; // further rewards, drawn at intervals
};
ENGINE_RECORD(StageIdleTable);
