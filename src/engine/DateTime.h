#pragma once

#include <compare>
#include <cstdint>
#include <limits>

namespace engine {

// A length of time in ticks of 100 ns. Arithmetic saturates at both ends.
class TimeSpan
{
public:
    static constexpr std::int64_t TicksPerMillisecond = 10'000;
    static constexpr std::int64_t TicksPerSecond = 1'000 * TicksPerMillisecond;
    static constexpr std::int64_t TicksPerMinute = 60 * TicksPerSecond;
    static constexpr std::int64_t TicksPerHour = 60 * TicksPerMinute;
    static constexpr std::int64_t TicksPerDay = 24 * TicksPerHour;

    constexpr TimeSpan() = default;
    constexpr explicit TimeSpan(std::int64_t ticks) : m_ticks(ticks) {}

    static constexpr TimeSpan Smallest() { return TimeSpan(std::numeric_limits<std::int64_t>::min()); }
    static constexpr TimeSpan Largest() { return TimeSpan(std::numeric_limits<std::int64_t>::max()); }
    static TimeSpan FromDays(double days);
    static TimeSpan FromHours(double hours);
    static TimeSpan FromMinutes(double minutes);
    static TimeSpan FromSeconds(double seconds);

    constexpr std::int64_t Ticks() const { return m_ticks; }

    // Components: the part of the length that a clock face would show. Days is not limited.
    constexpr int Days() const { return static_cast<int>(m_ticks / TicksPerDay); }
    constexpr int Hours() const { return static_cast<int>(m_ticks / TicksPerHour % 24); }
    constexpr int Minutes() const { return static_cast<int>(m_ticks / TicksPerMinute % 60); }
    constexpr int Seconds() const { return static_cast<int>(m_ticks / TicksPerSecond % 60); }
    constexpr int Milliseconds() const { return static_cast<int>(m_ticks / TicksPerMillisecond % 1000); }

    // Totals: the whole length in one unit.
    constexpr double TotalDays() const { return static_cast<double>(m_ticks) / TicksPerDay; }
    constexpr double TotalHours() const { return static_cast<double>(m_ticks) / TicksPerHour; }
    constexpr double TotalMinutes() const { return static_cast<double>(m_ticks) / TicksPerMinute; }
    constexpr double TotalSeconds() const { return static_cast<double>(m_ticks) / TicksPerSecond; }
    constexpr double TotalMilliseconds() const { return static_cast<double>(m_ticks) / TicksPerMillisecond; }

    constexpr auto operator<=>(const TimeSpan&) const = default;

private:
    std::int64_t m_ticks = 0;
};

TimeSpan operator+(TimeSpan left, TimeSpan right);
TimeSpan operator-(TimeSpan left, TimeSpan right);
TimeSpan operator-(TimeSpan span);

enum class EDayOfWeek : std::uint8_t
{
    Sunday,
    Monday,
    Tuesday,
    Wednesday,
    Thursday,
    Friday,
    Saturday
};

// A moment in ticks of 100 ns since 0001-01-01, without zone. Arithmetic saturates: the smallest value means "never"
// and the largest "no end", and both stay what they are when something is added or taken away beyond the ends.
class DateTime
{
public:
    constexpr DateTime() = default;
    // Values outside the calendar are clamped to its ends.
    constexpr explicit DateTime(std::int64_t ticks)
        : m_ticks(ticks < 0              ? 0
                  : ticks > LargestTicks ? LargestTicks
                                         : ticks)
    {
    }
    // Month 1 to 12, day 1 to the month's length; throws Error for what the calendar does not have.
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, int millisecond = 0);

    static constexpr DateTime Smallest() { return DateTime(0); }
    static constexpr DateTime Largest() { return DateTime(LargestTicks); }
    static constexpr DateTime UnixEpoch() { return DateTime(621'355'968'000'000'000); }
    static int DaysInMonth(int year, int month);

    constexpr std::int64_t Ticks() const { return m_ticks; }

    int Year() const;
    int Month() const;
    int Day() const;
    constexpr int Hour() const { return static_cast<int>(m_ticks / TimeSpan::TicksPerHour % 24); }
    constexpr int Minute() const { return static_cast<int>(m_ticks / TimeSpan::TicksPerMinute % 60); }
    constexpr int Second() const { return static_cast<int>(m_ticks / TimeSpan::TicksPerSecond % 60); }
    constexpr int Millisecond() const { return static_cast<int>(m_ticks / TimeSpan::TicksPerMillisecond % 1000); }
    constexpr EDayOfWeek DayOfWeek() const
    {
        return static_cast<EDayOfWeek>((m_ticks / TimeSpan::TicksPerDay + 1) % 7);
    }
    constexpr DateTime Date() const { return DateTime(m_ticks - m_ticks % TimeSpan::TicksPerDay); }
    constexpr TimeSpan TimeOfDay() const { return TimeSpan(m_ticks % TimeSpan::TicksPerDay); }

    DateTime AddDays(double days) const;
    DateTime AddHours(double hours) const;
    DateTime AddMinutes(double minutes) const;
    DateTime AddSeconds(double seconds) const;
    // Keeps the day and clamps it to the new month's length.
    DateTime AddMonths(int months) const;

    constexpr auto operator<=>(const DateTime&) const = default;

private:
    static constexpr std::int64_t LargestTicks = 3'155'378'975'999'999'999;

    std::int64_t m_ticks = 0;
};

DateTime operator+(DateTime moment, TimeSpan span);
DateTime operator-(DateTime moment, TimeSpan span);
TimeSpan operator-(DateTime left, DateTime right);

}
