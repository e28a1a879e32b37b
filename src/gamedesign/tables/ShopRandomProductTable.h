#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

// Weighted products of the daily market. The server draws them.
struct ShopRandomProductTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(ShopRandomProductTable);

    std::int32_t shopProductID = 0;
    std::int32_t weight = 0;
};
ENGINE_RECORD(ShopRandomProductTable);
