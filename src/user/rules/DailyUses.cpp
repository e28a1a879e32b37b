/*
 * Judges a stored last use against the current day. Once that day is over, the count reads as zero
 * and the pause as finished, though the stored values stay unchanged.
 */
#include "user/rules/DailyUses.h"

#include "user/rules/DateTimeHelper.h"

#include <algorithm>

namespace Tarnwick {

bool DailyUses::IsOfToday() const
{
    return m_day == EDay::Date ? DateTimeHelper::CheckSameDay(m_last.first)
                               : DateTimeHelper::CheckSameDayFromResetHour(m_last.first);
}

std::int32_t DailyUses::Today() const
{
    return IsOfToday() ? std::max(m_last.second, 0) : 0;
}

std::int32_t DailyUses::Left(std::int32_t dailyLimit) const
{
    return std::max(dailyLimit - Today(), 0);
}

engine::DateTime DailyUses::ReadyTime(std::int32_t pauseSeconds) const
{
    if (!IsOfToday())
        return engine::DateTime::Smallest();
    const engine::DateTime last = m_last.first;
    const engine::DateTime nextDay =
        m_day == EDay::Date ? last.Date().AddDays(1) : DateTimeHelper::CalcNextResetTime(last);
    // A calendar use at 23:50 with a pause of 1800 seconds is ready at 00:00, not at 00:20.
    return std::min(last.AddSeconds(pauseSeconds), nextDay);
}

bool DailyUses::IsReady(std::int32_t pauseSeconds) const
{
    return ReadyTime(pauseSeconds) <= DateTimeHelper::Now();
}

}
