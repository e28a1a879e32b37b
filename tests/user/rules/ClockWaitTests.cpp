/*
 * Drives the waits and daily limits with a clock set by hand. Waits advance only when a frame
 * runs, so the tests move the time and then run one, while DailyUses is asked directly after the
 * time is set. Small steps and large jumps, forwards and back, must lead to the same rules: act on
 * the time now, not on the frames counted.
 */
#include "support/ManualClock.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DailyUses.h"
#include "user/rules/DateTimeHelper.h"

#include <gmock/gmock.h>

using namespace Tarnwick;
using engine::DateTime;
using engine::TimeSpan;
using testing::ElementsAre;

namespace {

// Noon, and the game day begins at five.
class ClockWaitTests : public testing::Test
{
protected:
    // No server is registered, so the time comes from the clock. The body runs after the members
    // are built, so the clock already exists here.
    ClockWaitTests() { DateTimeHelper::RegisterNet(nullptr, TimeSpan::FromHours(5)); }

    // One frame follows: the window was hidden, or the clock was set.
    void JumpTo(DateTime time)
    {
        clock.SetUtcNow(time);
        clock.RunFrame(0.01);
    }

    const DateTime noon{2030, 6, 15, 12};
    ManualClock clock;
    engine::CancellationSource source;
};

TEST_F(ClockWaitTests, ACountdownFollowsTheGameClockWhateverTheFramesDo)
{
    JumpTo(noon);
    std::vector<double> shown;
    const engine::Task<> countdown = CountDown(
        noon.AddSeconds(60), [&](TimeSpan left) { shown.push_back(std::ceil(left.TotalSeconds())); }, source.Token());
    // 1.5 seconds in steps of 0.01. About 58.5 seconds remain, which rounds up to 59, so 58 is not
    // due yet.
    for (int frame = 0; frame < 150; ++frame)
        clock.RunFrame(0.01);
    EXPECT_THAT(shown, ElementsAre(60, 59)) << "at once, and with each second";
    shown.clear();
    JumpTo(noon.AddSeconds(50));
    JumpTo(noon.AddSeconds(20));
    EXPECT_THAT(shown, ElementsAre(10, 40)) << "the clock was corrected";
    EXPECT_FALSE(countdown.IsDone());
    JumpTo(noon.AddSeconds(61));
    EXPECT_TRUE(countdown.IsDone());
    // Running past the end completes the task without a further call.
    EXPECT_EQ(shown.size(), 2U);
}

TEST_F(ClockWaitTests, NoResetIsMissedAndNoneComesTwice)
{
    JumpTo(noon);
    int resets = 0;
    CallAtResets([&] { ++resets; }, source.Token()).Forget();
    // The first reset is at five the next morning, 17 hours after noon.
    JumpTo(noon.AddHours(16.99));
    EXPECT_EQ(resets, 0);
    JumpTo(noon.AddHours(20)); // hidden since
    // A second frame after the late reset must not report it again.
    clock.RunFrame(0.01);
    EXPECT_EQ(resets, 1);
    // 17 + 24 hours: the second reset fires right on its time.
    JumpTo(noon.AddHours(41));
    EXPECT_EQ(resets, 2);
    source.Cancel();
    JumpTo(noon.AddHours(66));
    EXPECT_EQ(resets, 2);
}

TEST_F(ClockWaitTests, UsesAndTheirPauseBeginAnewWithEitherDay)
{
    struct Case
    {
        DateTime now;
        EDay day;
        std::int32_t today;
        bool isReady; // after an hour
    };
    const DateTime last(2030, 6, 15, 23, 30);
    const DateTime midnight(2030, 6, 16);
    for (const Case& expected : {
             // The last use was at 23:30. At midnight the date is new, so the hour's pause is
             // dropped after 30 minutes, but the game day runs on until five.
             Case{last.AddMinutes(29), EDay::Date, 2, false}, Case{midnight, EDay::Date, 0, true},
             Case{midnight, EDay::GameDay, 2, false}, Case{last.AddHours(1), EDay::GameDay, 2, true},
             Case{midnight.AddHours(5), EDay::GameDay, 0, true},
             Case{last.AddDays(-1), EDay::Date, 0, true}, // the clock was ahead
         }) {
        clock.SetUtcNow(expected.now);
        const DailyUses uses(expected.day, {last, 2});
        EXPECT_EQ(uses.Today(), expected.today) << expected.now.Ticks();
        // Two uses against a limit of one leave 0, not -1.
        EXPECT_EQ(uses.Left(1), expected.today == 0 ? 1 : 0);
        EXPECT_EQ(uses.IsReady(3600), expected.isReady) << expected.now.Ticks();
    }
}

}
