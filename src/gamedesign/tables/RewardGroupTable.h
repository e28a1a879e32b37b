#pragma once

#include "gamedesign/tables/GameDesignData.h"
#include "gamedesign/tables/ItemReference.h"

// A group is a weighted list of items.
struct RewardGroupTable : CorvexSDK::GameDesignData, ItemReference
{
    GAME_DESIGN_LOOKUPS(RewardGroupTable);

    std::int32_t weight = 0;
};
ENGINE_RECORD(RewardGroupTable);
