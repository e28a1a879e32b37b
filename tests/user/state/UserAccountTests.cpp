/*
 * Checks stamina that grows back with time, and the account level that experience gives.
 * StaminaState is first tried on its own with chosen numbers, then through a UserCache, where the
 * maximum follows the account level and the growth follows the global rules. The clock stands
 * still during a test, so results can be compared to the second. Tables are written, then
 * assembled, and then the user is created.
 */
#include "support/ManualClock.h"
#include "support/TestLog.h"
#include "support/game/GameResources.h"
#include "user/records/UserCacheInitData.h"
#include "user/state/UserCache.h"

#include <gmock/gmock.h>

#include <limits>

using namespace Tarnwick;
using engine::DateTime;
using engine::TimeSpan;
using testing::Pair;
using testing::SizeIs;

namespace {

// A default DateTime, used as a last charge that lies far in the past.
constexpr DateTime Never;

class UserAccount : public testing::Test
{
protected:
    // A negative elapsed puts the last charge into the future.
    StaminaState Stamina(std::int32_t lastValue, std::int32_t maxValue, std::int32_t chargeValue, int gap, int elapsed)
    {
        const DateTime lastTime = engine::Clock::UtcNow() - TimeSpan::FromSeconds(elapsed);
        return StaminaState::New({.LastValue = lastValue, .LastTime = lastTime}, chargeValue,
                                 TimeSpan::FromSeconds(gap), maxValue);
    }

    ManualClock clock;
    GameResources resources;
};

TEST_F(UserAccount, StaminaGrowsBackUpToItsMaximum)
{
    // Growing: 899 s hold two whole gaps of 300, so 5 becomes 7 and the next charge is 1 s away;
    // the missing 23 take 1 + 22 * 300 = 6601 s. Cut short: 5 missing at 2 a charge take three
    // charges, 900 s. Stamina above the maximum is kept but does not grow, and a last charge in
    // the future counts as no time passed.
    const struct
    {
        const char* name;
        StaminaState stamina;
        int now;
        int next;
        int full;
    } cases[] = {
        {"growing", Stamina(5, 30, 1, 300, 899), 7, 1, 6601},
        {"just charged", Stamina(5, 30, 1, 300, 900), 8, 300, 6600},
        {"last charge is cut short", Stamina(25, 30, 2, 300, 0), 25, 300, 900},
        {"full", Stamina(5, 30, 1, 300, 99999), 30, 300, 0},
        {"bought more", Stamina(80, 30, 1, 300, 600), 80, 300, 0},
        {"the device's clock is slow", Stamina(5, 30, 1, 300, -4000), 5, 300, 7500},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_EQ(c.stamina.NowStamina(), c.now);
        EXPECT_EQ(c.stamina.NextChargeTime(), TimeSpan::FromSeconds(c.next));
        EXPECT_EQ(c.stamina.FullChargeTime(), TimeSpan::FromSeconds(c.full));
    }

    const StaminaState growing = cases[0].stamina;
    EXPECT_THAT(growing.GetTimeUntilCharged(7), Pair(true, TimeSpan()));
    // Three charges lead from 7 to 10: 1 + 2 * 300 = 601.
    EXPECT_THAT(growing.GetTimeUntilCharged(10), Pair(false, TimeSpan::FromSeconds(601)));
    // Adding keeps the progress towards the next charge; a sum above the maximum is cut down to
    // it.
    EXPECT_THAT(growing.SimulateAfterAdd(5), Pair(12, TimeSpan::FromSeconds(1)));
    EXPECT_THAT(growing.SimulateAfterAdd(50), Pair(30, TimeSpan()));
    EXPECT_THAT(cases[4].stamina.SimulateAfterConsume(5), Pair(75, TimeSpan::FromSeconds(300)));
}

TEST_F(UserAccount, StaminaStandsTheEndsOfItsNumbers)
{
    constexpr std::int32_t Largest = std::numeric_limits<std::int32_t>::max();
    // The growth since Never goes far beyond 32 bits and has to stop at the maximum instead of
    // wrapping round. The same holds for 80 + Largest below.
    EXPECT_EQ(StaminaState::New({.LastTime = Never}, Largest, TimeSpan::FromSeconds(1), Largest).NowStamina(), Largest);
    EXPECT_EQ(Stamina(0, Largest, 1, Largest, 0).FullChargeTime(), TimeSpan::Largest());
    EXPECT_THAT(Stamina(80, 30, 1, 300, 0).SimulateAfterAdd(Largest), Pair(30, TimeSpan()));

    // Without the rules, nothing grows back, and the log says so once.
    resources.WriteTable("GlobalRuleTable/Rules", "ID,value\nSTAMINA_MAX,30\n");
    resources.WriteTable("AccountLevelTable", "ID,needAccountExp,maxStamina\n");
    resources.Assemble();
    const auto user = UserCache::Create({.staminaState = {.LastValue = 5, .LastTime = Never}});
    const StaminaState stamina = user->GetStamina();
    EXPECT_EQ(stamina.NowStamina(), 5);
    EXPECT_EQ(stamina.FullChargeTime(), TimeSpan());
    // 6 is out of reach without growth, which the largest span stands for.
    EXPECT_THAT(stamina.GetTimeUntilCharged(6), Pair(false, TimeSpan::Largest()));
    EXPECT_THAT(TakeFaults(), SizeIs(2));
    user->GetStamina();
    EXPECT_NO_FAULTS();
}

TEST_F(UserAccount, ExperienceGivesTheLevelAndItsStamina)
{
    // needAccountExp is the cost of one level, not a running total: level 2 starts at 100, level 3
    // at 100 + 250 = 350.
    resources.WriteTable("AccountLevelTable", "ID,needAccountExp,maxStamina\n1,0,30\n2,100,32\n3,250,40\n");
    resources.WriteTable("GlobalRuleTable/Rules", "ID,value\nSTAMINA_REGEN_INTERVAL,300\nSTAMINA_REGEN_GET,1\n");
    resources.Assemble();
    const auto user = UserCache::Create({.accountExp = 99});

    AccountExpState state = user->GetAccountExp();
    EXPECT_EQ(state.NowLevel, 1);
    EXPECT_EQ(state.ToNextLevelExp, 100);
    EXPECT_FLOAT_EQ(state.ExpRatio(), 0.99F);

    // The argument is the new total. Added to the 99 held, it would leave 99 within level 2, not
    // 0.
    user->UpdateAccountExp(100);
    state = user->GetAccountExp();
    EXPECT_EQ(state.NowLevel, 2);
    EXPECT_EQ(state.NowLevelExp, 0);
    EXPECT_EQ(user->GetStamina().MaxStamina(), 32);

    user->UpdateAccountExp(1000);
    state = user->GetAccountExp();
    EXPECT_EQ(state.NowLevel, 3);
    // 1000 - 350 = 650. On the last level -1 says that no next one exists, and the ratio is fixed
    // at 1.
    EXPECT_EQ(state.NowLevelExp, 650);
    EXPECT_EQ(state.ToNextLevelExp, -1);
    EXPECT_EQ(state.ExpRatio(), 1);
}

}
