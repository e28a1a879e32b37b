#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

// A group is the quests of one event.
struct EventDailyQuestTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(EventDailyQuestTable);

    std::int32_t eventDate = 0; // day of the event, from 1
    std::int32_t partPos = 0;   // 0: the day's featured quest
    std::int32_t questID = 0;
};
ENGINE_RECORD(EventDailyQuestTable);
