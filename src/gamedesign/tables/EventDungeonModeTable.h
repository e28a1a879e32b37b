#pragma once

#include "gamedesign/tables/EConditionType.h"
#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>

// A group is the seasons of one event dungeon, by its DungeonTable ID. The first row that holds the present moment
// counts.
struct EventDungeonModeTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(EventDungeonModeTable);

    std::string startTime; // "yyyy-MM-dd HH:mm", as endTime, which is included
    std::string endTime;
    std::int32_t season = 0;
    std::string dungeonModeImageName;
    Tarnwick::EConditionType conditionType{};
    std::int32_t conditionValue = 0;
    std::string title;
    std::int32_t adMaxCount = 0; // entries by advert a day
    std::int32_t adCoolTime = 0; // seconds
    bool newHighlight = false;   // the slot announces the new season
};
ENGINE_RECORD(EventDungeonModeTable);
