/*
 * Holds the design row of a billiards event: what a shot costs, and the IDs of its points, rewards
 * and help.
 */
#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>

// Events with the billiards game.
struct EventBilliardsTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(EventBilliardsTable);

    std::int32_t resetCurrencyID = 0; // ticket
    // With 3 here, 7 tickets pay for two shots and leave one over.
    std::int32_t value = 0;           // tickets for one shot
    std::int32_t pointID = 0;
    std::string templateName;
    std::int32_t helpCenterID = 0;
    std::string bulletIcon;
    std::int32_t nomalRewardID = 0;
    std::int32_t consumeID = 0;
    std::int32_t normalRewardRoutineCount = 0;
    std::int32_t nomalPointRewardID = 0;
    std::int32_t baseRewardID = 0;
    std::int32_t scoreEfficient = 0;
};
ENGINE_RECORD(EventBilliardsTable);
