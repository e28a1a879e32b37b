#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <array>
#include <cstdint>

// A group is the rewards of one event dungeon, by its DungeonTable ID. The first row says which counters the result
// shows: those that are not 0.
struct EventDungeonModeRewardRuleTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(EventDungeonModeRewardRuleTable);

    std::int32_t waveStep = 0;
    std::int32_t countPerWave = 0;
    float ratePerKillNormal = 0;
    float ratePerKillElite = 0;
    float ratePerKillBoss = 0;
    float ratePerKillGold = 0;
    std::int32_t countPerHP1Percent = 0; // for each percent of HP left
    std::int32_t rewardID = 0;

    std::array<std::int32_t, 1> countPerHPPercents() const { return {countPerHP1Percent}; }
};
ENGINE_RECORD(EventDungeonModeRewardRuleTable);
