#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

// A group is one reward: the draws of all its rows.
struct RewardTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(RewardTable);

    std::int32_t rewardGroupID = 0;
    float count_Prob = 0;          // draws; the fraction is the chance of one more
    bool checkDuplication = false; // true: an entry may be drawn again
};
ENGINE_RECORD(RewardTable);
