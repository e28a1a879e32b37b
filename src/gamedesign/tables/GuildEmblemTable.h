/*
 * Defines the row of an emblem part: its kind, place in the order, unlock condition and icon.
 */
#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>

namespace Tarnwick {

ENGINE_ENUM(EEmblemType, std::int32_t, "Tarnwick.EEmblemType", None, Icon, Background);
ENGINE_ENUM(EEmblemConditionType, std::int32_t, "Tarnwick.EEmblemConditionType", None, GuildLevel);

}

// The parts of guild emblems.
struct GuildEmblemTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(GuildEmblemTable);

    // Starts as None, so an unfilled row is neither icon nor background.
    Tarnwick::EEmblemType emblemType{};
    std::int32_t order = 0;
    Tarnwick::EEmblemConditionType conditionType{};
    std::int32_t value = 0; // guild level that unlocks the part
    std::string icon;
};
ENGINE_RECORD(GuildEmblemTable);
