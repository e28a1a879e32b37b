/*
 * Holds the kinds of currency and the design row that gives a kind its name, icon, grade and reset
 * columns.
 */
#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>

namespace Tarnwick {

// No entry has a number of its own, so one inserted in the middle would shift the values of those
// after it.
ENGINE_ENUM(ECurrencyType, std::uint8_t, "Tarnwick.ECurrencyType", None, Stamina, Gold, Gem, Ads, EventDungeonCoin,
            HalloweenCandle, HalloweenCandy, ChristmasLeaf, EventBilliardsCoin, EventBilliardsSnowball, ResetCurrency,
            Trophy, GuildCoin);

}

// One row per currency.
struct CurrencyTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(CurrencyTable);

    // Starts as 0, which is None.
    Tarnwick::ECurrencyType type{};
    std::string name;
    std::string icon;
    std::int32_t grade = 0;
    std::string description;
    bool reset = false;
    std::int32_t resetCurrencyID = 0;
    std::int32_t resetRate = 0;
};
ENGINE_RECORD(CurrencyTable);
