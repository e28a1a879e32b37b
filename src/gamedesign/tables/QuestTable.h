#pragma once

#include "gamedesign/tables/EConditionType.h"
#include "gamedesign/tables/GameDesignData.h"

#include <array>
#include <cstdint>
#include <string>

namespace Tarnwick {

ENGINE_ENUM(EQuestType, std::int32_t, "Tarnwick.EQuestType", Daily, Weekly, Achievement, DailyProgress, WeeklyProgress,
            Guide, EventQuest, EventRelayQuest, ProfileQuest, GuildQuest, GuildProgress);

}

// A group is one quest: its steps in ascending order.
struct QuestTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(QuestTable);

    Tarnwick::EQuestType questType{};
    std::int32_t step = 0;   // from 1
    std::string description; // text key; {0} receives goalCount
    Tarnwick::EConditionType conditionType{};
    std::int32_t conditionValue = 0;
    std::int32_t conditionValue2 = 0;
    std::int32_t conditionValue3 = 0;
    std::int32_t goalCount = 0; // progress that completes the step
    std::int32_t rewardID = 0;
    bool highlight = false;

    std::array<std::int32_t, 2> conditionValues() const { return {conditionValue2, conditionValue3}; }
};
ENGINE_RECORD(QuestTable);
