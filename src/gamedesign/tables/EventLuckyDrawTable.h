#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>

// Events with a board of lots.
struct EventLuckyDrawTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(EventLuckyDrawTable);

    std::int32_t pointID = 0; // total of draws, with its step rewards
    std::string templateName;
    std::int32_t size = 0; // slots along each side of the square board
    std::int32_t resetCurrencyID = 0;
    std::int32_t consumeID = 0; // price of one draw
    float luckyProbability = 0;
    std::int32_t luckyRewardID = 0;
    std::int32_t normalRewardID = 0;
    std::string luckyRewardRateName;
    std::string luckyRewardRateDesc;
    std::string luckyDrawIcon;
    std::string luckyDrawSuccessIcon;
    std::string luckyDrawSuccessName;
    std::string luckyDrawFailIcon;
    std::string luckyDrawFailName;
    std::int32_t helpCenterID = 0;
    std::int32_t firstTimeRewardID = 0;
};
ENGINE_RECORD(EventLuckyDrawTable);
