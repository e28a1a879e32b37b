#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

// A group is the step rewards of one kind of points, by its PointTable ID.
struct PointStepTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(PointStepTable);

    std::int32_t step = 0;      // from 1, without gaps
    std::int32_t needPoint = 0; // total
    std::int32_t rewardID = 0;
};
ENGINE_RECORD(PointStepTable);
