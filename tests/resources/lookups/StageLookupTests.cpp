/*
 * These tests ask the lookups about main stages, idle rewards, event dungeons and account levels.
 * The fixture writes the tables that the stage tests share; a test adds what else it needs and
 * then calls Assemble(). Lookups hand back a pointer to a row, which the ID helper turns into a
 * number, with 0 for no row. The manual clock decides which event is running and how much idle
 * time has passed.
 */
#include "gamedesign/tables/AccountLevelTable.h"
#include "gamedesign/tables/EventDungeonModeTable.h"
#include "gamedesign/tables/StageIdleTable.h"
#include "resources/lookups/IUtilFunction.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"
#include "support/game/GameResources.h"

#include <gmock/gmock.h>

using namespace Tarnwick;
using engine::DateTime;
using engine::TimeSpan;
using testing::ElementsAre;
using testing::Pair;

namespace {

class StageLookups : public testing::Test
{
protected:
    StageLookups()
    {
        // Group 1 has no step 4, so step 5 lies behind a gap. The rows of other types must not mix
        // with the main stages.
        resources.WriteTable("DungeonTable",
                             "ID,type,groupLevel,stepLevel\n"
                             "90,HardStage,1,2\n91,CandyDrop,1,4\n92,TempType1,1,1\n"
                             "101,MainStage,1,1\n102,MainStage,1,2\n103,MainStage,1,3\n105,MainStage,1,5\n"
                             "201,MainStage,2,1\n202,MainStage,2,2\n");
        // Only some stages have a tier of their own; 102 and 202 fall back on the tier below them.
        resources.WriteTable("StageIdleTable", "ID,clearDungeonID\n1,101\n2,103\n3,201\n");
        resources.WriteTable("GlobalRuleTable/Rules",
                             "ID,value\nIDLE_ADD_REWARD_INTERVAL,60\nIDLE_REWARD_MAXTIME,300\n");
    }

    static std::int32_t ID(const auto* row) { return row != nullptr ? row->ID : 0; }

    ManualClock clock;
    GameResources resources;
};

TEST_F(StageLookups, MainStagesFollowOneAnotherUpToAGap)
{
    const IUtilFunction& lookups = resources.Assemble();
    const DungeonTable* row = nullptr;
    // The comma runs the lookup first and then reads the row it wrote. Since row is shared by the
    // calls, a 0 after a hit shows that a miss resets it to null.
    const auto next = [&](int group, int step) { return lookups.TryFindNextMainDungeon(group, step, row), ID(row); };
    const auto previous = [&](int group, int step) {
        return lookups.TryFindPrevMainDungeon(group, step, row), ID(row);
    };
    // Counting stops at the gap: the last step is 3, although a row for step 5 exists.
    EXPECT_EQ(lookups.GetFindLastStep(1), 3);
    EXPECT_EQ(next(1, 1), 102);
    // After the last step before the gap comes the first stage of the next group.
    EXPECT_EQ(next(1, 3), 201);
    EXPECT_EQ(next(2, 2), 0);
    EXPECT_EQ(previous(2, 2), 201);
    EXPECT_EQ(previous(2, 1), 103);
    EXPECT_EQ(previous(1, 1), 0);

    using Type = DungeonTable::DungeonType;
    EXPECT_TRUE(lookups.TryFindDungeon(Type::CandyDrop, 1, 4, row));
    // Row 92 matches group and step exactly, yet its type is not to be found.
    EXPECT_FALSE(lookups.TryFindDungeon(Type::TempType1, 1, 1, row));
    IUtilFunction::Rows<DungeonTable> rows;
    EXPECT_TRUE(lookups.TryFindDungeonGroup(2, rows));
    EXPECT_EQ(rows.size(), 2U);
}

TEST_F(StageLookups, ThePlayersStageGivesTheIdleTier)
{
    const IUtilFunction& lookups = resources.Assemble();
    UserDungeonData stage;
    const StageIdleTable* row = nullptr;
    const auto tier = [&](int group, int step) {
        return lookups.TryGetStageIdleTarget(group, step, stage, row), ID(row);
    };
    EXPECT_EQ(tier(1, 1), 1);
    // Stage 201 is not cleared yet, so the stage before it counts: 103, which gives tier 2. With
    // clearCnt at 1 the same stage gives its own tier, 3.
    EXPECT_EQ(tier(2, 1), 2);
    EXPECT_EQ(tier(9, 9), 0);
    stage.clearCnt = 1;
    EXPECT_EQ(tier(2, 1), 3);
    // This overload falls back on the first tier for an unknown stage, where the one above finds
    // nothing.
    EXPECT_TRUE(lookups.TryGetStageIdleTarget({9, 9}, row));
    EXPECT_EQ(ID(row), 1);
}

TEST_F(StageLookups, IdleTimeEarnsFurtherRewardsByTheStageAtItsEnd)
{
    const IUtilFunction& lookups = resources.Assemble();
    const DateTime start(2024, 5, 1);
    const auto minute = [start](double minutes) { return start + TimeSpan::FromMinutes(minutes); };
    const StageIdleStateStep steps[]{{start, 1, 1}, {minute(100), 1, 3}, {minute(130), 2, 1}};
    engine::OrderedMap<std::int32_t, std::int32_t> counts;

    clock.SetUtcNow(minute(1000));
    EXPECT_TRUE(lookups.TryGetStageIdleAddRewardTargets(steps, {2, 2}, counts));
    // Of the 1000 minutes only 300 count, one reward per 60. The span to minute 100 gives one and
    // leaves 40; it ends at stage (1, 3), hence tier 2. The next has 40 + 30 = 70, one reward and
    // 10 left; the last has 10 + 170 = 180, three rewards. Both end in tier 3, which makes four.
    EXPECT_THAT(counts, ElementsAre(Pair(2, 1), Pair(3, 4)));

    // What is left of one span counts in the next.
    clock.SetUtcNow(minute(149));
    EXPECT_TRUE(lookups.TryGetStageIdleAddRewardTargets(std::span(steps).first(2), {2, 2}, counts));
    // The second span lasts 49 minutes, too short alone; with the 40 left over it reaches 89 and
    // earns one reward. The counts of the call before are replaced, not added to.
    EXPECT_THAT(counts, ElementsAre(Pair(2, 1), Pair(3, 1)));
    EXPECT_FALSE(lookups.TryGetStageIdleAddRewardTargets({}, {2, 2}, counts));
}

TEST_F(StageLookups, EventDungeonsRunUntilTheirLastMinute)
{
    resources.WriteTable("EventDungeonModeTable",
                         "ID,season,startTime,endTime\n7,1,soon,2024-05-02 00:00\n"
                         "7,2,2024-05-01 00:00,2024-05-02 00:00\n7,3,2024-05-01 00:00,2024-05-09 00:00\n");
    const IUtilFunction& lookups = resources.Assemble();
    const EventDungeonModeTable* row = nullptr;
    clock.SetUtcNow(DateTime(2024, 5, 2));
    ASSERT_TRUE(lookups.TryFindEventDungeonModeNow(7, row));
    // Seasons 2 and 3 both run at this moment, season 2 in its last minute, and the earlier row
    // wins.
    EXPECT_EQ(row->season, 2);
    // The fault comes from the row whose start, "soon", is not a time. That row is passed over and
    // does not end the search.
    EXPECT_EQ(TakeFaults().size(), 1U);
    clock.SetUtcNow(DateTime(2024, 5, 10));
    EXPECT_FALSE(lookups.TryFindEventDungeonModeNow(7, row));
    EXPECT_NO_FAULTS() << "each row is reported once";

    // No time at all means open, while a time equal to the present does not.
    EXPECT_TRUE(lookups.IsDungeonOpen(std::nullopt));
    EXPECT_FALSE(lookups.IsDungeonOpen(DateTime(2024, 5, 10)));
}

TEST_F(StageLookups, AccountLevelsUseUpTheTotalExperience)
{
    resources.WriteTable("AccountLevelTable", "ID,needAccountExp\n1,9999\n2,100\n3,200\n");
    const IUtilFunction& lookups = resources.Assemble();
    struct Case
    {
        std::int64_t total;
        std::int32_t level;
        std::int64_t remaining;
    };
    // Here each level's need is subtracted in turn, and the 9999 of level 1 is not used. From 250,
    // level 2 takes 100 and leaves 150, too little for the 200 of level 3. Beyond the last level
    // the rest is kept whole, even where it no longer fits 32 bits.
    for (const Case& expected :
         {Case{0, 1, 0}, Case{250, 2, 150}, Case{300, 3, 0}, Case{5'000'000'000, 3, 4'999'999'700}}) {
        std::int64_t remaining = 0;
        const AccountLevelTable* row = nullptr;
        EXPECT_TRUE(lookups.TryFindAccountLevelTableByTotalExp(expected.total, remaining, row));
        EXPECT_EQ(ID(row), expected.level);
        EXPECT_EQ(remaining, expected.remaining);
    }
}

}
