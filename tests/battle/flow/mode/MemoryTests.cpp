#include "battle/flow/CrowdedBattle.h"
#include "support/AllocationCounter.h"

#include <gtest/gtest.h>
#include <sanitizer/allocator_interface.h>

namespace {

TEST(BattleMemory, ChasingFlyingAndHittingAllocateNothing)
{
    CrowdedBattle crowd(30, 60);
    crowd.hits = 0;
    const AllocationCounter allocations;
    crowd.battle.Step(3 * CrowdedBattle::FlightSteps);
    EXPECT_EQ(allocations.Count(), 0u);
    EXPECT_GT(crowd.hits, 30);
}

TEST(BattleMemory, FurtherBattlesLeaveNothingBehind)
{
    SampleBattle battle;
    const auto bytesAfter = [&](int battles) {
        for (int played = 0; played < battles; ++played) {
            battle.Start();
            battle.PlayToEnd();
            battle.Leave();
            battle.master.reports.clear();
        }
        return __sanitizer_get_current_allocated_bytes();
    };
    const std::size_t warm = bytesAfter(3);
    EXPECT_LE(bytesAfter(3), warm);
}

}
