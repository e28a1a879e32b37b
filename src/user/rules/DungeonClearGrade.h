#pragma once

#include "gamedesign/tables/DungeonTable.h"

#include <cstdint>
#include <span>

namespace Tarnwick {

// The star grades of a stage, 0 to 3, by its starMissionCondition. What the list lacks reads as 0, so a short list
// gives the highest grade to every time.
class DungeonClearGrade
{
public:
    explicit DungeonClearGrade(std::span<const DungeonTable::StarValue> dataList) : m_dataList(dataList) {}

    // The time in seconds, at least, that earns the grade.
    std::int32_t GradeSec(std::int32_t grade) const;
    std::int32_t GetRewardID(std::int32_t grade) const;
    std::int32_t CheckGrade(double clearTime) const;
    std::int32_t CheckRewardID(double clearTime) const { return GetRewardID(CheckGrade(clearTime)); }

private:
    DungeonTable::StarValue Entry(std::int32_t grade) const;

    std::span<const DungeonTable::StarValue> m_dataList;
};

// The clear reward of a stage, by its clearRewardID: the first one, whatever the time.
class DungeonClearReward
{
public:
    explicit DungeonClearReward(std::span<const DungeonTable::ClearRewardValue> dataList) : m_dataList(dataList) {}

    // 0: none.
    std::int32_t CheckRewardID(double clearTime) const;
    std::int32_t CheckRewardIDIndex(double clearTime) const;

private:
    std::span<const DungeonTable::ClearRewardValue> m_dataList;
};

}
