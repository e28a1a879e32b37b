/*
 * Does calendar and clock arithmetic on 64-bit tick counts. Lengths are built from fractional
 * units through one rounding helper, and sums stop at the ends of the integer instead of
 * overflowing. The constructor of a moment then clamps such a sum again, to the narrower range of
 * the calendar. Years, months and days are not stored but worked out from the ticks with
 * std::chrono.
 */
#include "engine/DateTime.h"

#include "engine/Error.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <string>

namespace engine {

namespace {

constexpr std::int64_t SmallestTicks = std::numeric_limits<std::int64_t>::min();
constexpr std::int64_t LargestTicks = std::numeric_limits<std::int64_t>::max();

constexpr std::chrono::sys_days FirstDay = std::chrono::year{1} / 1 / 1;
constexpr std::int64_t FirstYear = 1;
constexpr std::int64_t LastYear = 9999;

// On overflow both operands have the same sign, so the sign of one tells which end was passed.
std::int64_t Add(std::int64_t left, std::int64_t right)
{
    std::int64_t sum = 0;
    if (__builtin_add_overflow(left, right, &sum))
        return right < 0 ? SmallestTicks : LargestTicks;
    return sum;
}

// Overflow follows the sign of the right operand: taking away a positive number passes the lower
// end, a negative one the upper.
std::int64_t Subtract(std::int64_t left, std::int64_t right)
{
    std::int64_t difference = 0;
    if (__builtin_sub_overflow(left, right, &difference))
        return right > 0 ? SmallestTicks : LargestTicks;
    return difference;
}

// To the nearest tick; not-a-number gives no time at all.
TimeSpan FromUnits(double count, std::int64_t ticksPerUnit)
{
    // The checks below come before the cast, which is undefined for not-a-number and for values
    // out of range. FromSeconds(1.5) gives 15,000,000 ticks; infinities end at Smallest or
    // Largest.
    const double ticks = std::round(count * static_cast<double>(ticksPerUnit));
    if (std::isnan(ticks))
        return TimeSpan();
    if (ticks <= static_cast<double>(SmallestTicks))
        return TimeSpan::Smallest();
    if (ticks >= static_cast<double>(LargestTicks)) // the double is one more than the integer
        return TimeSpan::Largest();
    return TimeSpan(static_cast<std::int64_t>(ticks));
}

// Expects ticks that are not negative, as a DateTime has them, so the division rounds down to
// whole days: tick 0 and the last tick before the next midnight both give 0001-01-01.
std::chrono::year_month_day CalendarDay(std::int64_t ticks)
{
    return FirstDay + std::chrono::days(ticks / TimeSpan::TicksPerDay);
}

std::int64_t MidnightTicks(std::chrono::year_month_day day)
{
    return (std::chrono::sys_days(day) - FirstDay).count() * TimeSpan::TicksPerDay;
}

bool IsMonth(int year, int month)
{
    return year >= FirstYear && year <= LastYear && month >= 1 && month <= 12;
}

}

TimeSpan TimeSpan::FromDays(double days)
{
    return FromUnits(days, TicksPerDay);
}

TimeSpan TimeSpan::FromHours(double hours)
{
    return FromUnits(hours, TicksPerHour);
}

TimeSpan TimeSpan::FromMinutes(double minutes)
{
    return FromUnits(minutes, TicksPerMinute);
}

TimeSpan TimeSpan::FromSeconds(double seconds)
{
    return FromUnits(seconds, TicksPerSecond);
}

TimeSpan operator+(TimeSpan left, TimeSpan right)
{
    return TimeSpan(Add(left.Ticks(), right.Ticks()));
}

TimeSpan operator-(TimeSpan left, TimeSpan right)
{
    return TimeSpan(Subtract(left.Ticks(), right.Ticks()));
}

// Uses the saturating subtraction because the smallest integer has no positive counterpart: the
// negative of Smallest is Largest.
TimeSpan operator-(TimeSpan span)
{
    return TimeSpan() - span;
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, int millisecond)
{
    const auto isWithin = [](int value, int end) { return value >= 0 && value < end; };
    // The month is checked before DaysInMonth is called, which would otherwise throw with its own
    // shorter text. 29 February 2023 fails here, as that month has 28 days.
    if (!IsMonth(year, month) || day < 1 || day > DaysInMonth(year, month) || !isWithin(hour, 24) ||
        !isWithin(minute, 60) || !isWithin(second, 60) || !isWithin(millisecond, 1000)) {
        std::string text = "No such date or time:";
        for (const int part : {year, month, day, hour, minute, second, millisecond})
            text += ' ' + std::to_string(part);
        throw Error(text);
    }
    const std::chrono::year_month_day date = std::chrono::year(year) / month / day;
    m_ticks = MidnightTicks(date) + hour * TimeSpan::TicksPerHour + minute * TimeSpan::TicksPerMinute +
              second * TimeSpan::TicksPerSecond + millisecond * TimeSpan::TicksPerMillisecond;
}

int DateTime::DaysInMonth(int year, int month)
{
    if (!IsMonth(year, month))
        throw Error("No such month: " + std::to_string(year) + ' ' + std::to_string(month));
    const std::chrono::year_month_day_last last = std::chrono::year(year) / month / std::chrono::last;
    return static_cast<int>(static_cast<unsigned>(last.day()));
}

int DateTime::Year() const
{
    return static_cast<int>(CalendarDay(m_ticks).year());
}

int DateTime::Month() const
{
    return static_cast<int>(static_cast<unsigned>(CalendarDay(m_ticks).month()));
}

int DateTime::Day() const
{
    return static_cast<int>(static_cast<unsigned>(CalendarDay(m_ticks).day()));
}

DateTime DateTime::AddDays(double days) const
{
    return *this + TimeSpan::FromDays(days);
}

DateTime DateTime::AddHours(double hours) const
{
    return *this + TimeSpan::FromHours(hours);
}

DateTime DateTime::AddMinutes(double minutes) const
{
    return *this + TimeSpan::FromMinutes(minutes);
}

DateTime DateTime::AddSeconds(double seconds) const
{
    return *this + TimeSpan::FromSeconds(seconds);
}

DateTime DateTime::AddMonths(int months) const
{
    const std::chrono::year_month_day date = CalendarDay(m_ticks);
    // Counts months from year 0 with January as 0, in 64 bits so that a large argument cannot
    // overflow. 31 January 2024 plus one month is 24289, which splits into year 2024 and month 2;
    // the day then drops from 31 to 29.
    const std::int64_t monthCount = std::int64_t{12} * Year() + Month() - 1 + months;
    if (monthCount < 12 * FirstYear)
        return Smallest();
    if (monthCount >= 12 * (LastYear + 1))
        return Largest();
    const auto month = std::chrono::year(static_cast<int>(monthCount / 12)) / static_cast<int>(monthCount % 12 + 1);
    const std::chrono::day day = std::min(date.day(), (month / std::chrono::last).day());
    return DateTime(MidnightTicks(month / day)) + TimeOfDay();
}

DateTime operator+(DateTime moment, TimeSpan span)
{
    // Add saturates first: a wrapped sum could turn negative and be clamped to the wrong end.
    return DateTime(Add(moment.Ticks(), span.Ticks()));
}

DateTime operator-(DateTime moment, TimeSpan span)
{
    return DateTime(Subtract(moment.Ticks(), span.Ticks()));
}

TimeSpan operator-(DateTime left, DateTime right)
{
    // Plain subtraction is enough: both counts lie between 0 and the last tick of the calendar, so
    // the difference fits in 64 bits.
    return TimeSpan(left.Ticks() - right.Ticks());
}

}
