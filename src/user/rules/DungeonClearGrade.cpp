/*
 * Grades a clear time against a list of thresholds and finds the reward of that grade. Each lookup
 * goes through one bounds-checked read of the list, which the object only views, so the table's
 * data must outlive it.
 */
#include "user/rules/DungeonClearGrade.h"

namespace Tarnwick {

DungeonTable::StarValue DungeonClearGrade::Entry(std::int32_t grade) const
{
    const bool isGrade = grade >= 0 && grade <= 3;
    return isGrade && static_cast<std::size_t>(grade) < m_dataList.size() ? m_dataList[grade]
                                                                          : DungeonTable::StarValue();
}

std::int32_t DungeonClearGrade::GradeSec(std::int32_t grade) const
{
    return Entry(grade).Time;
}

std::int32_t DungeonClearGrade::GetRewardID(std::int32_t grade) const
{
    return Entry(grade).RewardID;
}

std::int32_t DungeonClearGrade::CheckGrade(double clearTime) const
{
    std::int32_t grade = 3;
    // The negated comparison also sends a NaN time down to grade 0. With thresholds 0, 30, 60 and
    // 90, a time of 70 misses 90, meets 60 and stops at grade 2.
    while (grade > 0 && !(clearTime >= GradeSec(grade)))
        --grade;
    return grade;
}

std::int32_t DungeonClearReward::CheckRewardID([[maybe_unused]] double clearTime) const
{
    return m_dataList.empty() ? 0 : m_dataList.front().RewardID;
}

std::int32_t DungeonClearReward::CheckRewardIDIndex([[maybe_unused]] double clearTime) const
{
    return 0;
}

}
