#pragma once

#include "engine/DateTime.h"
#include "engine/OrderedMap.h"

#include <cstdint>
#include <utility>

namespace Tarnwick {

// One opened stage.
struct UserDungeonData
{
    std::int32_t groupLv = 0;
    std::int32_t stepLv = 0;
    std::int32_t playCnt = 0;
    std::int32_t clearCnt = 0;
    std::int32_t clearGrade = 0;
    std::int32_t rewardedGrade = 0;
    engine::TimeSpan bestPlayTime; // the largest span: never cleared
    std::int32_t nonClearWaveValue = 0;
    std::int32_t recordValue = 0;

    bool isClear() const { return clearCnt != 0; }
    static UserDungeonData Open(std::int32_t groupLv, std::int32_t stepLv)
    {
        return {.groupLv = groupLv, .stepLv = stepLv, .bestPlayTime = engine::TimeSpan::Largest()};
    }
};

// Group level and step level.
using DungeonKey = std::pair<std::int32_t, std::int32_t>;
using DungeonMap = engine::OrderedMap<DungeonKey, UserDungeonData>;

// When the running idle reward began to grow; the earliest time: it does not.
struct UserStageIdleSimpleState
{
    engine::DateTime StartTime;
};

// Use of the quick idle reward. The counts are those of the date of their time.
struct UserStageIdleRapidState
{
    engine::DateTime LastAdsTime;
    std::int32_t LastAdsDayCount = 0;
    engine::DateTime LastConsumeTime;
    std::int32_t LastConsumeCount = 0;
    bool IsNotFree = false; // the free one was used
};

}
