#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>
#include <vector>

// Events that sell for a currency of their own.
struct EventCurrencyShopTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(EventCurrencyShopTable);

    std::vector<std::int32_t> shopID;
    std::string shopDesc;
    std::int32_t resetCurrencyID = 0;
    std::string templateName;
};
ENGINE_RECORD(EventCurrencyShopTable);
