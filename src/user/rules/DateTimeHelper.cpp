/*
 * Supplies the game clock and the arithmetic of days, weeks and months on it. Now is the source of
 * the current time for the other functions, and RegisterNet decides where it comes from. Periods
 * that begin at the reset hour are found by moving times back by that hour, comparing or rounding
 * them by the calendar, and moving the result forward again where a time is needed.
 */
#include "user/rules/DateTimeHelper.h"

#include "engine/Clock.h"
#include "engine/Global.h"
#include "engine/Log.h"
#include "user/convert/StringConvert.h"
#include "user/rules/IServerTime.h"

#include <algorithm>
#include <optional>

namespace Tarnwick::DateTimeHelper {
namespace {

constexpr engine::TimeSpan Day(engine::TimeSpan::TicksPerDay);

struct State
{
    // Not owned, so it must stay valid while it is registered. While it is null, Now falls back to
    // the device's UTC clock.
    const IServerTime* serverNet = nullptr;
    engine::TimeSpan resetHour;
};

engine::Global<State> state;

// A negative hour counts as midnight.
engine::TimeSpan ResetOffset(std::int32_t resetHour)
{
    return engine::TimeSpan::FromHours(std::max(resetHour, 0));
}

}

engine::DateTime Now()
{
    return state->serverNet != nullptr ? state->serverNet->ServerTime() : engine::Clock::UtcNow();
}

// Replaces the source and the reset hour together. A negative hour is logged and becomes zero.
void RegisterNet(const IServerTime* serverNet, engine::TimeSpan resetHour)
{
    if (resetHour < engine::TimeSpan())
        engine::Log::Error("[DateTimeHelper] There is no reset hour; the game day begins at midnight.");
    *state = {serverNet, std::max(resetHour, engine::TimeSpan())};
}

// The result is later than the given time. With a reset at 05:00, 04:59 gives 05:00 of that day,
// but 05:00 itself gives the next day's.
engine::DateTime CalcNextResetTime(engine::DateTime time)
{
    const engine::DateTime reset = time.Date() + state->resetHour;
    return reset <= time ? reset + Day : reset;
}

engine::DateTime NextResetTime()
{
    return CalcNextResetTime(Now());
}

// With a reset at 05:00, 1 May 03:00 still belongs to April, so the result is 1 May 05:00.
engine::DateTime NextMonthlyResetTime()
{
    return CalculateRemainTimeMonth(Now() - state->resetHour).AddMonths(1) + state->resetHour;
}

bool CheckSameDay(engine::DateTime a, engine::DateTime b)
{
    return a.Date() == b.Date();
}

bool CheckSameDay(engine::DateTime time)
{
    return CheckSameDay(time, Now());
}

// Comparing the Mondays also works for a week that spans two years.
bool CheckSameWeek(engine::DateTime a, engine::DateTime b)
{
    return CalculateRemainTimeWeek(a) == CalculateRemainTimeWeek(b);
}

bool CheckSameWeek(engine::DateTime time)
{
    return CheckSameWeek(time, Now());
}

bool CheckSameMonth(engine::DateTime a, engine::DateTime b)
{
    return CalculateRemainTimeMonth(a) == CalculateRemainTimeMonth(b);
}

bool CheckSameMonth(engine::DateTime time)
{
    return CheckSameMonth(time, Now());
}

bool CheckSameDayFromResetHour(engine::DateTime time)
{
    return CheckSameDay(time - state->resetHour, Now() - state->resetHour);
}

bool CheckSameWeekFromResetHour(engine::DateTime time)
{
    return CheckSameWeek(time - state->resetHour, Now() - state->resetHour);
}

bool CheckSameMonthFromResetHour(engine::DateTime time)
{
    return CheckSameMonth(time - state->resetHour, Now() - state->resetHour);
}

// Returns the Monday, at midnight, of the week that holds the time, not a remaining span.
engine::DateTime CalculateRemainTimeWeek(engine::DateTime time)
{
    // Sunday is 0 and becomes 6; Monday is 1 and becomes 0.
    const int daysSinceMonday = (static_cast<int>(time.DayOfWeek()) + 6) % 7;
    return time.Date() - engine::TimeSpan(daysSinceMonday * engine::TimeSpan::TicksPerDay);
}

// Returns the first of the month at midnight.
engine::DateTime CalculateRemainTimeMonth(engine::DateTime time)
{
    return engine::DateTime(time.Year(), time.Month(), 1);
}

// Uses the hour it is given, not the registered one. At 03:00 with hour 5, the shifted date is
// yesterday, which leads to 05:00 today and leaves two hours.
engine::TimeSpan GetResetRemainTimeDaily(std::int32_t resetHour)
{
    const engine::TimeSpan offset = ResetOffset(resetHour);
    const engine::DateTime now = Now();
    return (now - offset).Date() + Day + offset - now;
}

engine::TimeSpan GetResetRemainTimeWeekly(std::int32_t resetHour)
{
    const engine::TimeSpan offset = ResetOffset(resetHour);
    const engine::DateTime now = Now();
    return CalculateRemainTimeWeek(now - offset).AddDays(7) + offset - now;
}

engine::TimeSpan GetResetRemainTimeMonthly(std::int32_t resetHour)
{
    const engine::TimeSpan offset = ResetOffset(resetHour);
    const engine::DateTime now = Now();
    return CalculateRemainTimeMonth(now - offset).AddMonths(1) + offset - now;
}

// Counts to the midnight after the last reset, and is negative once that has passed.
engine::TimeSpan GetResetRemainTimeDaily(engine::DateTime lastResetTime)
{
    return lastResetTime.Date() + Day - Now();
}

// Keeps the time of day of the last reset, unlike the form that takes an hour and counts to a
// Monday.
engine::TimeSpan GetResetRemainTimeWeekly(engine::DateTime lastResetTime)
{
    return lastResetTime.AddDays(7) - Now();
}

engine::TimeSpan GetResetRemainTimeMonthly(engine::DateTime lastResetTime)
{
    return lastResetTime.AddMonths(1) - Now();
}

// Day 1 begins with the event itself and day 2 at the first reset after it. For an event from
// 12:00 with a reset at 05:00, day 3 begins at 05:00 two dates later.
engine::DateTime GetEventDailyQuestStartTime(engine::DateTime eventStartTime, std::int32_t dayOrder)
{
    return dayOrder < 2 ? eventStartTime : CalcNextResetTime(eventStartTime).AddDays(dayOrder - 2);
}

// Gives -1 once the end is reached, 0 before it, and 1 for text that is not a time.
std::int32_t CheckTimeNow(std::string_view endTime)
{
    const std::optional<engine::DateTime> end = StringConvert::GetDateTime(endTime);
    return end ? CheckTimeNow(*end) : 1;
}

std::int32_t CheckTimeNow(engine::DateTime endTime)
{
    return endTime <= Now() ? -1 : 0;
}

std::int32_t CheckTimeInBetween(std::string_view startTime, std::string_view endTime, engine::DateTime time)
{
    const std::optional<engine::DateTime> start = StringConvert::GetDateTime(startTime);
    const std::optional<engine::DateTime> end = StringConvert::GetDateTime(endTime);
    // Unreadable text gives the same 1 as a period that is over.
    return start && end ? CheckTimeInBetween(*start, *end, time) : 1;
}

// The start belongs to the period and the end does not. Here -1 means not yet begun, whereas in
// CheckTimeNow it means over.
std::int32_t CheckTimeInBetween(engine::DateTime startTime, engine::DateTime endTime, engine::DateTime time)
{
    if (time < startTime)
        return -1;
    return endTime <= time ? 1 : 0;
}

}
