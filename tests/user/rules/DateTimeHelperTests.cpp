/*
 * Checks the calendar rules around a game day that begins at five: time left until a reset, the
 * next reset, whether two times share a period, and authored start and end times. The fixture
 * registers a stub server whose time SetNow() sets, so calls that read the present see exactly
 * that minute. Boundaries belong to the period they open, which is why many cases sit on five
 * o'clock or just before it.
 */
#include "engine/Global.h"
#include "engine/text/DateTimeText.h"
#include "support/ManualClock.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/IServerTime.h"

#include <gtest/gtest.h>

using namespace Tarnwick;
using engine::DateTime;
using engine::TimeSpan;

namespace {

struct ServerTimeStub : IServerTime
{
    DateTime now;
    DateTime ServerTime() const override { return now; }
};

class DateTimeHelperTest : public testing::Test
{
protected:
    DateTimeHelperTest()
    {
        engine::ResetGlobals();
        DateTimeHelper::RegisterNet(&server, TimeSpan::FromHours(5));
    }
    // The registered server is a member of this fixture, so the globals are cleared before it is
    // destroyed.
    ~DateTimeHelperTest() override { engine::ResetGlobals(); }

    void SetNow(const char* text) { server.now = Time(text); }
    // The text is dereferenced unchecked and must have the form with minutes, such as "2024-01-01
    // 05:00".
    static DateTime Time(const char* text) { return *engine::ParseDateTime(text, engine::EDateTimeForm::Minutes); }

    ServerTimeStub server;
};

TEST_F(DateTimeHelperTest, RemainingTimesEndWithTheGameDayWeekAndMonth)
{
    SetNow("2024-01-01 02:00"); // a Monday
    // On the first of a month that is a Monday, the day, week and month all end at the same five
    // o'clock.
    EXPECT_EQ(DateTimeHelper::GetResetRemainTimeDaily(5), TimeSpan::FromHours(3));
    EXPECT_EQ(DateTimeHelper::GetResetRemainTimeWeekly(5), TimeSpan::FromHours(3));
    EXPECT_EQ(DateTimeHelper::GetResetRemainTimeMonthly(5), TimeSpan::FromHours(3));
    SetNow("2024-01-01 05:00");
    // At five exactly the new periods have begun, so full lengths remain; January gives 31 days.
    EXPECT_EQ(DateTimeHelper::GetResetRemainTimeDaily(5), TimeSpan::FromHours(24));
    EXPECT_EQ(DateTimeHelper::GetResetRemainTimeWeekly(5), TimeSpan::FromDays(7));
    EXPECT_EQ(DateTimeHelper::GetResetRemainTimeMonthly(5), TimeSpan::FromDays(31));
    // A missing rule is midnight.
    EXPECT_EQ(DateTimeHelper::GetResetRemainTimeDaily(-1), TimeSpan::FromHours(19));

    // Given a time instead of an hour, the daily end is the midnight after it: December 31, 00:00,
    // is 29 hours before now. The monthly end is one month later, January 31, 05:00.
    EXPECT_EQ(DateTimeHelper::GetResetRemainTimeDaily(Time("2023-12-30 05:00")), TimeSpan::FromHours(-29));
    EXPECT_EQ(DateTimeHelper::GetResetRemainTimeMonthly(Time("2023-12-31 05:00")), TimeSpan::FromDays(30));
}

TEST_F(DateTimeHelperTest, NextReset)
{
    const DateTime reset = Time("2024-01-01 05:00");
    const DateTime nextReset = Time("2024-01-02 05:00");
    EXPECT_EQ(DateTimeHelper::CalcNextResetTime(reset), nextReset);
    // One tick before the reset still leads to that same reset, not the one after it.
    EXPECT_EQ(DateTimeHelper::CalcNextResetTime(reset - TimeSpan(1)), reset);
    EXPECT_EQ(DateTimeHelper::GetEventDailyQuestStartTime(reset, 1), reset);
    // Day 1 is the game day in progress. One tick before five that day began on December 31, so
    // day 3 begins on January 2.
    EXPECT_EQ(DateTimeHelper::GetEventDailyQuestStartTime(reset - TimeSpan(1), 3), nextReset);
}

TEST_F(DateTimeHelperTest, SamePeriods)
{
    struct Case
    {
        const char* now;
        const char* time;
        bool isSameDay;
        bool isSameGameDay;
        bool isSameGameWeek;
        bool isSameGameMonth;
    };
    for (const Case& expected : {
             // At 04:59 on Monday, July 1, the game still counts Sunday, June 30, and with it the
             // old week and month. A minute later all three have changed.
             Case{"2024-07-01 04:59", "2024-06-30 23:00", false, true, true, true}, // Monday, Sunday
             Case{"2024-07-01 05:00", "2024-06-30 23:00", false, false, false, false},
             Case{"2024-07-07 23:59", "2024-07-01 05:00", false, false, true, true},
             Case{"2024-07-07 05:00", "2024-07-07 04:59", true, false, true, true},
         }) {
        SetNow(expected.now);
        const DateTime time = Time(expected.time);
        EXPECT_EQ(DateTimeHelper::CheckSameDay(time), expected.isSameDay) << expected.now;
        EXPECT_EQ(DateTimeHelper::CheckSameDayFromResetHour(time), expected.isSameGameDay) << expected.now;
        EXPECT_EQ(DateTimeHelper::CheckSameWeekFromResetHour(time), expected.isSameGameWeek) << expected.now;
        EXPECT_EQ(DateTimeHelper::CheckSameMonthFromResetHour(time), expected.isSameGameMonth) << expected.now;
    }
    // "Never" stays at the calendar's beginning.
    EXPECT_FALSE(DateTimeHelper::CheckSameWeekFromResetHour(DateTime::Smallest()));
    // Returns the Monday midnight that began the week, not a duration, and the five o'clock rule
    // plays no part.
    EXPECT_EQ(DateTimeHelper::CalculateRemainTimeWeek(Time("2024-06-30 23:59")), Time("2024-06-24 00:00"));
}

TEST_F(DateTimeHelperTest, AuthoredPeriods)
{
    SetNow("2024-01-01 10:00");
    // 0 means the time is still ahead, -1 that it has been reached, and 1 that the text cannot be
    // read.
    EXPECT_EQ(DateTimeHelper::CheckTimeNow("2024-01-01 10:01"), 0);
    EXPECT_EQ(DateTimeHelper::CheckTimeNow("2024-01-01 10:00"), -1);
    EXPECT_EQ(DateTimeHelper::CheckTimeNow("soon"), 1);

    const auto checkNow = [&](const char* start, const char* end) {
        return DateTimeHelper::CheckTimeInBetween(start, end, server.now);
    };
    // The start is included and the end is not. Here -1 means before the start, and 1 covers both
    // a period that is over and unreadable text.
    EXPECT_EQ(checkNow("2024-01-01 10:00", "2024-01-01 10:01"), 0);
    EXPECT_EQ(checkNow("2024-01-01 10:01", "2024-01-01 10:02"), -1);
    EXPECT_EQ(checkNow("2024-01-01 09:00", "2024-01-01 10:00"), 1);
    EXPECT_EQ(checkNow("soon", "2024-01-01 10:01"), 1);
}

TEST_F(DateTimeHelperTest, RunsOnTheDeviceUntilAServerIsKnown)
{
    // Once this clock is made, neither the fixture's server nor its five o'clock rule applies: the
    // time comes from the clock and the next reset is at midnight.
    ManualClock clock;
    clock.SetUtcNow(Time("2024-01-01 02:00"));
    EXPECT_EQ(DateTimeHelper::Now(), Time("2024-01-01 02:00"));
    EXPECT_EQ(DateTimeHelper::NextResetTime(), Time("2024-01-02 00:00"));
}

}
