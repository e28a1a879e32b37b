#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

// A group is the steps of one pass, ascending.
struct BattlePassStepTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(BattlePassStepTable);

    std::int32_t step = 0;
    std::int32_t needPoint = 0; // total
    std::int32_t rewardID = 0;
    std::int32_t goldRewardID = 0;
    std::int32_t prismRewardID = 0;
    bool highlight = false; // its prism reward is featured
};
ENGINE_RECORD(BattlePassStepTable);
