#include "lobby/rewards/BattlePassInfo.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"
#include "support/game/GameResources.h"

#include <gmock/gmock.h>

namespace {

using namespace Tarnwick;
using engine::TimeSpan;
using testing::Pair;

class Pass : public testing::Test
{
protected:
    const ManualClock clock;
    GameResources resources;
    BattlePassInfo pass;

    Pass()
    {
        const std::string times = "2030-01-01 00:00,2030-01-10 00:00,2030-01-12 00:00";
        resources.WriteTable("BattlePassTable/Passes",
                             "ID,pointID,startTime,closeTime,endTime,bonusNeedPoint,bonusMaxCount\n1,5," + times +
                                 ",50,3\n2,5," + times + ",0,0\n3,6," + times + ",0,0\n4,5,soon,later,never,0,0\n5,5," +
                                 times + ",0,3\n");
        resources.WriteTable("BattlePassStepTable/Steps",
                             "ID,step,needPoint\n1,1,100\n1,2,250\n1,3,450\n3,1,10\n4,1,10\n5,1,10\n");
        resources.WriteTable("PointTable/Points", "ID\n5\n");
        resources.WriteTable("GlobalRuleTable/Rules", "ID,value\nBATTLE_PASS_ADVIEW_CLOSETIME,3600\n");
        resources.Assemble();
        pass = BattlePassInfo::Create(1);
    }
};

TEST_F(Pass, NeedsItsRowsAndReadableTimes)
{
    ASSERT_TRUE(pass.Valid);
    EXPECT_EQ(pass.TotalEndPoint, 600);
    EXPECT_EQ(pass.CloseTime - pass.AdEndTime, TimeSpan::FromSeconds(3600));
    EXPECT_EQ(pass.FinalNormalStep(), 3);
    for (const int passID : {2, 3, 4, 9}) // without steps, point, times, row
        EXPECT_EQ(BattlePassInfo::Create(passID).SourcePointID(), -1) << passID;
    TakeFaults("pass 4");
}

TEST_F(Pass, EachPeriodBeginsAtItsTime)
{
    using enum BattlePassInfo::EPeriodState;
    const TimeSpan second = TimeSpan::FromSeconds(1);
    EXPECT_THAT(pass.CheckTimeValid(pass.StartTime - second), Pair(BeforeStart, second));
    EXPECT_THAT(pass.CheckTimeValid(pass.StartTime), Pair(StartBetweenClose, TimeSpan::FromDays(9)));
    EXPECT_THAT(pass.CheckTimeValid(pass.CloseTime), Pair(CloseBetweenEnd, TimeSpan::FromDays(2)));
    EXPECT_THAT(pass.CheckTimeValid(pass.EndTime), Pair(AfterEnd, TimeSpan::Largest()));
}

TEST_F(Pass, PointsReachStepsAndThenBonusUnits)
{
    EXPECT_EQ(pass.CheckStepState(0), (BattlePassNormalState{true, 0, 1, 0, 100, 100}));
    EXPECT_EQ(pass.CheckStepState(250), (BattlePassNormalState{true, 2, 3, 0, 200, 450}));
    EXPECT_EQ(pass.CheckStepState(450), (BattlePassNormalState{false, 3, -1, -1, -1, 0}));

    const std::tuple<int, int, BattlePassBonusState> cases[] = {
        {449, 0, {false, false, false, 0, 50, false}}, {520, 0, {true, true, true, 50, 50, false}},
        {520, 1, {true, false, true, 20, 50, false}},  {620, 2, {true, true, false, 50, 50, true}},
        {620, 3, {true, false, false, 170, 50, true}},
    };
    for (const auto& [points, rewarded, state] : cases)
        EXPECT_EQ(pass.CheckBonusStepState(points, rewarded), state) << points << ", " << rewarded;
    EXPECT_EQ(BattlePassInfo::Create(5).CheckBonusStepState(17, 0),
              (BattlePassBonusState{true, false, true, 7, 0, false}));
}

TEST_F(Pass, TellsWhatCanBeAndWhatWasClaimed)
{
    UserBattlePassData user{.nowValue = 450, .rewardedStep = 3, .rewardedGoldStep = 1};
    EXPECT_FALSE(pass.CheckAnyCanReward(user));
    user.activateGoldPass = true;
    EXPECT_TRUE(pass.CheckAnyCanReward(user));
    EXPECT_TRUE(pass.CheckAnyCanReward({.nowValue = 500, .rewardedStep = 3}));

    const UserBattlePassData after{.rewardedStep = 5, .rewardedGoldStep = 5};
    EXPECT_THAT(BattlePassInfo::CalcRewardSoonStepRange(&user, after), Pair(1, 5));
    EXPECT_THAT(BattlePassInfo::CalcRewardSoonStepRange(nullptr, after), Pair(0, 0));
    EXPECT_THAT(BattlePassInfo::CalcRewardSoonStepRange(&after, after), Pair(INT32_MAX, INT32_MIN));
}

}
