/*
 * Measures the heap use of battles after a warm-up, once by counting allocations during combat and
 * once by comparing the bytes in use after whole battles.
 */
#include "battle/flow/CrowdedBattle.h"
#include "support/AllocationCounter.h"

#include <gtest/gtest.h>

namespace {

TEST(BattleMemory, ChasingFiringAndHittingAllocateNothing)
{
    CrowdedBattle crowd(30, 60);
    crowd.battle.Step(CrowdedBattle::FlightSteps); // the pools make room for all to come back
    for (int step = 0; step < CrowdedBattle::FlightSteps; ++step)
        crowd.FireAndStep();
    // Hits of the warm-up don't count; the final check needs new ones to prove that the measured
    // steps really fought.
    crowd.hits = 0;
    const AllocationCounter allocations;
    for (int step = 0; step < 3 * CrowdedBattle::FlightSteps; ++step)
        crowd.FireAndStep();
    EXPECT_EQ(allocations.Count(), 0u);
    EXPECT_GT(crowd.hits, 30);
}

TEST(BattleMemory, FurtherBattlesLeaveNothingBehind)
{
    if (!AllocationCounter::BytesInUse())
        GTEST_SKIP() << "only the address sanitizer counts the heap's bytes";
    SampleBattle battle;
    const auto bytesAfter = [&](int battles) {
        for (int played = 0; played < battles; ++played) {
            battle.Start();
            battle.PlayToEnd();
            battle.Leave();
            // The reports are the test's own growing list and would look like a leak.
            battle.master.reports.clear();
        }
        return *AllocationCounter::BytesInUse();
    };
    const std::size_t warm = bytesAfter(4);
    EXPECT_LE(bytesAfter(6), warm + 1024) << "the queue of free clocks takes up to two blocks more or less";
}

}
