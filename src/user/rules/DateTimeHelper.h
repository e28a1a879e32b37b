#pragma once

#include "engine/DateTime.h"

#include <cstdint>
#include <string_view>

namespace Tarnwick {

class IServerTime;

// The game's clock and calendar. All times are UTC. The game day begins at the reset hour, a week on Monday.
namespace DateTimeHelper {

// The server's time, or the device's until a source is registered.
engine::DateTime Now();
// The source must last as long as the process, or until another one takes its place. A reset hour below zero, which is
// what a missing rule reads as, counts as midnight.
void RegisterNet(const IServerTime* serverNet, engine::TimeSpan resetHour);

// The first reset after that time.
engine::DateTime CalcNextResetTime(engine::DateTime time);
engine::DateTime NextResetTime();
// The reset that begins the next month.
engine::DateTime NextMonthlyResetTime();

// By the calendar; with one time, compared with now.
bool CheckSameDay(engine::DateTime a, engine::DateTime b);
bool CheckSameDay(engine::DateTime time);
bool CheckSameWeek(engine::DateTime a, engine::DateTime b);
bool CheckSameWeek(engine::DateTime time);
bool CheckSameMonth(engine::DateTime a, engine::DateTime b);
bool CheckSameMonth(engine::DateTime time);
// By game days, compared with now.
bool CheckSameDayFromResetHour(engine::DateTime time);
bool CheckSameWeekFromResetHour(engine::DateTime time);
bool CheckSameMonthFromResetHour(engine::DateTime time);

// The beginning of the calendar week or month that holds the time.
engine::DateTime CalculateRemainTimeWeek(engine::DateTime time);
engine::DateTime CalculateRemainTimeMonth(engine::DateTime time);

// From now to the end of the present day, week or month, which begin at that hour.
engine::TimeSpan GetResetRemainTimeDaily(std::int32_t resetHour);
engine::TimeSpan GetResetRemainTimeWeekly(std::int32_t resetHour);
engine::TimeSpan GetResetRemainTimeMonthly(std::int32_t resetHour);
// From now to the end of the period that began with that reset; negative once it is over.
engine::TimeSpan GetResetRemainTimeDaily(engine::DateTime lastResetTime);
engine::TimeSpan GetResetRemainTimeWeekly(engine::DateTime lastResetTime);
engine::TimeSpan GetResetRemainTimeMonthly(engine::DateTime lastResetTime);

// The quests of an event's first day start with it, those of later days with a reset each.
engine::DateTime GetEventDailyQuestStartTime(engine::DateTime eventStartTime, std::int32_t dayOrder);

// -1: the end has come; 0: still running; 1: the text is no time ("yyyy-MM-dd HH:mm").
std::int32_t CheckTimeNow(std::string_view endTime);
std::int32_t CheckTimeNow(engine::DateTime endTime);
// -1: not begun; 0: running; 1: ended, or a text is no time.
std::int32_t CheckTimeInBetween(std::string_view startTime, std::string_view endTime, engine::DateTime time);
std::int32_t CheckTimeInBetween(engine::DateTime startTime, engine::DateTime endTime, engine::DateTime time);

}
}
