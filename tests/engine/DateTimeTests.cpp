#include "engine/DateTime.h"
#include "engine/Error.h"

#include <gtest/gtest.h>

#include <limits>

namespace engine {
namespace {

TEST(DateTime, CalendarAndClock)
{
    const DateTime moment(2024, 2, 29, 23, 59, 58, 999);
    EXPECT_EQ(moment.Ticks(), 638'448'479'989'990'000);
    EXPECT_EQ(moment.Year(), 2024);
    EXPECT_EQ(moment.Month(), 2);
    EXPECT_EQ(moment.Day(), 29);
    EXPECT_EQ(moment.Hour(), 23);
    EXPECT_EQ(moment.Minute(), 59);
    EXPECT_EQ(moment.Second(), 58);
    EXPECT_EQ(moment.Millisecond(), 999);
    EXPECT_EQ(moment.DayOfWeek(), EDayOfWeek::Thursday);
    EXPECT_EQ(moment.Date(), DateTime(2024, 2, 29));

    EXPECT_EQ(DateTime(1970, 1, 1), DateTime::UnixEpoch());
    EXPECT_EQ(DateTime(1, 1, 1), DateTime::Smallest());
    EXPECT_EQ(DateTime::Largest().Year(), 9999);
    EXPECT_EQ(DateTime::Largest().Date(), DateTime(9999, 12, 31));

    EXPECT_THROW(DateTime(2023, 2, 29), Error);
    EXPECT_THROW(DateTime(2024, 13, 1), Error);
    EXPECT_THROW(DateTime(2024, 1, 1, 24), Error);
    EXPECT_THROW(DateTime(10000, 1, 1), Error);
}

TEST(DateTime, MonthsKeepTheDayAndClampIt)
{
    const struct
    {
        DateTime from;
        int months;
        DateTime to;
    } cases[] = {
        {{2024, 1, 31, 5}, 1, {2024, 2, 29, 5}},
        {{2024, 1, 31}, 13, {2025, 2, 28}},
        {{2024, 3, 31}, -1, {2024, 2, 29}},
        {{2024, 1, 15}, -1, {2023, 12, 15}},
        {{2024, 1, 15}, -12, {2023, 1, 15}},
        {DateTime::Smallest(), -1, DateTime::Smallest()},
        {DateTime::Largest(), 1, DateTime::Largest()},
        {{2024, 1, 1}, std::numeric_limits<int>::max(), DateTime::Largest()},
        {{2024, 1, 1}, std::numeric_limits<int>::min(), DateTime::Smallest()},
    };
    for (const auto& [from, months, to] : cases)
        EXPECT_EQ(from.AddMonths(months).Ticks(), to.Ticks()) << months;
}

TEST(DateTime, ArithmeticSaturates)
{
    const DateTime never = DateTime::Smallest();
    const DateTime noEnd = DateTime::Largest();
    EXPECT_EQ(never - TimeSpan::FromHours(5), never);
    EXPECT_EQ(never - TimeSpan::Largest(), never);
    EXPECT_EQ(never - TimeSpan::Smallest(), noEnd);
    EXPECT_EQ(never.AddDays(-1), never);
    EXPECT_EQ(noEnd + TimeSpan::Largest(), noEnd);
    EXPECT_EQ(noEnd.AddSeconds(std::numeric_limits<double>::infinity()), noEnd);
    EXPECT_EQ(never - noEnd, TimeSpan(-noEnd.Ticks()));

    EXPECT_EQ(TimeSpan::Largest() + TimeSpan(1), TimeSpan::Largest());
    EXPECT_EQ(TimeSpan::Smallest() - TimeSpan(1), TimeSpan::Smallest());
    EXPECT_EQ(-TimeSpan::Smallest(), TimeSpan::Largest());
    EXPECT_EQ(TimeSpan::FromDays(1e300), TimeSpan::Largest());
    EXPECT_EQ(TimeSpan::FromDays(-1e300), TimeSpan::Smallest());
    EXPECT_EQ(TimeSpan::FromSeconds(std::numeric_limits<double>::quiet_NaN()), TimeSpan());
}

TEST(TimeSpan, ComponentsAndTotals)
{
    const TimeSpan span = TimeSpan::FromDays(400) + TimeSpan::FromHours(5) + TimeSpan::FromSeconds(367.25);
    EXPECT_EQ(span.Days(), 400);
    EXPECT_EQ(span.Hours(), 5);
    EXPECT_EQ(span.Minutes(), 6);
    EXPECT_EQ(span.Seconds(), 7);
    EXPECT_EQ(span.Milliseconds(), 250);
    EXPECT_DOUBLE_EQ(TimeSpan::FromMinutes(90).TotalHours(), 1.5);
    EXPECT_EQ(TimeSpan::FromSeconds(0.3f).Ticks(), 3'000'000);
    EXPECT_EQ((-TimeSpan::FromMinutes(61)).Minutes(), -1);
}

}
}
