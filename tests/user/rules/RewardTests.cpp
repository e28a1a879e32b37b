/*
 * Checks how RewardHelper turns a reward ID into items, from plain weighted rolls through nested
 * packages and gacha bonuses to rewards for idle time. A reward's rows name groups, a group's rows
 * name items with weights, and the kind of parameter passed decides how they are drawn. Tables are
 * written first and taken over by Assemble() or Login(). Failures come back as a Response code in
 * the result. Rolls made through the fixture share one seeded generator, so their order decides
 * what they yield.
 */
#include "gamedesign/tables/RewardTable.h"
#include "kit/core/Well512.h"
#include "resources/items/RewardParam.h"
#include "resources/items/RewardResult.h"
#include "support/game/UserStateTest.h"
#include "user/convert/StackedItem.h"
#include "user/rules/RewardHelper.h"

#include <gmock/gmock.h>

#include <limits>
#include <utility>
#include <vector>

using namespace Tarnwick;
using CorvexSDK::Well512;
using engine::DateTime;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

std::vector<std::int32_t> IDs(const RewardHelper::Result& result)
{
    std::vector<std::int32_t> ids;
    for (const auto& item : result->ResultItems)
        ids.push_back(GetStackedItem(std::as_const(*item)).id);
    return ids;
}

std::vector<std::int32_t> Counts(const RewardHelper::Result& result)
{
    std::vector<std::int32_t> counts;
    for (const auto& item : result->ResultItems)
        counts.push_back(*GetStackedItem(*item).count);
    return counts;
}

class Rewards : public UserStateTest
{
protected:
    Rewards()
    {
        // The grades 1 to 3 of 101 to 103 matter to the gacha test, where a grade decides whether
        // the bonus is charged.
        resources.WriteTable("ItemTable/ItemMatTable", "ID,grade\n101,1\n102,2\n103,3\n201,1\n202,1\n203,1\n");
        resources.WriteTable("CurrencyTable/Currencies", "ID,type\n1,Gold\n");
        resources.WriteTable("PointTable/Points", "ID,type\n2,AccountExp\n");
    }

    template <class Param>
    RewardHelper::Result Roll(std::int32_t rewardID, std::int32_t count)
    {
        Param param;
        // Points to the fixture's generator, so each roll continues where the last one stopped.
        // Inserting a roll changes the results of those after it.
        param.random = &random;
        param.GetCount = count;
        return RewardHelper::ProcessResultReward(rewardID, param);
    }

    Well512 random{7};
};

TEST_F(Rewards, OneSeedGivesOneRoll)
{
    // A count's whole part is certain and its fraction is the chance of one more: 2.25 gives two
    // or three items, 1.5 one or two.
    resources.WriteTable("RewardTable/Rewards", "ID,rewardGroupID,count_Prob,checkDuplication\n"
                                                "5,1,2.25,true\n5,2,1.5,false\n"
                                                "6,2,9,false\n");
    resources.WriteTable("RewardGroupTable/Groups", "ID,itemType,value_1,count,weight\n"
                                                    "1,Material,101,1,3\n1,Material,102,1,1\n1,Material,103,1,6\n"
                                                    "2,Material,201,1,5\n2,Material,202,1,2\n2,Material,203,1,4\n");
    resources.Assemble();
    // Two rounds, each going through both groups in order: three and two items, then two and two.
    EXPECT_THAT(IDs(Roll<RewardPureRateParam>(5, 2)), ElementsAre(103, 103, 103, 201, 203, 101, 103, 201, 203));
    Well512 sameDraws(7);
    // 13 draws are four decisions on the counts plus nine picks. The next number must match, which
    // shows that the roll used no more and no fewer.
    for (int draw = 0; draw < 13; ++draw)
        sameDraws.NextDouble();
    EXPECT_EQ(random.NextDouble(), sameDraws.NextDouble());

    // Without repeats a group gives no more than it has.
    EXPECT_THAT(IDs(Roll<RewardPureRateParam>(6, 1)), testing::UnorderedElementsAre(201, 202, 203));
    EXPECT_THAT(Roll<RewardPureRateParam>(5, 0)->ResultItems, IsEmpty());
}

TEST_F(Rewards, PackagesOpenWithinRolls)
{
    // 31 holds two materials and package 32, which holds one; 33 holds itself.
    resources.WriteTable("ItemTable/ItemPackageTable", "ID,subType,rewardID,itemType\n31,RandomPackage,31,Package\n"
                                                       "32,RandomPackage,32,Package\n33,RandomPackage,33,Package\n"
                                                       "34,AllPackage,404,Package\n35,RandomPackage,404,Package\n");
    // The rows of 31 and 32 have a count of 0 and still give their item once when the package
    // opens. Opening 31 thus yields 101 and, through package 32, 102.
    resources.WriteTable("RewardTable/Rewards", "ID,rewardGroupID,count_Prob,checkDuplication\n"
                                                "1,31,1,true\n31,101,0,true\n31,32,0,true\n32,102,0,true\n"
                                                "33,33,1,true\n2,34,1,true\n3,35,1,true\n4,404,1,true\n");
    resources.WriteTable("RewardGroupTable/Groups", "ID,itemType,value_1,count,weight\n"
                                                    "31,Package,31,2,1\n32,Package,32,1,1\n33,Package,33,1,1\n"
                                                    "34,Package,34,1,1\n35,Package,35,1,1\n"
                                                    "101,Material,101,1,1\n102,Material,102,1,1\n");
    resources.Assemble();
    // Group 31 gives package 31 twice, so its contents appear twice, in the same order for all
    // three kinds of parameter.
    for (const RewardHelper::Result& result :
         {Roll<RewardPureRateParam>(1, 1), Roll<RewardGetRandomPackParam>(1, 1), Roll<RewardGetAllParam>(1, 1)})
        EXPECT_THAT(IDs(result), ElementsAre(101, 102, 101, 102));
    RewardGetSelectParam select;
    // Pairs of a row's index and an amount: row 1, package 32, twice and then row 0 once. The
    // results keep the order of the choices.
    select.selectValues = {{1, 2}, {0, 1}};
    EXPECT_THAT(IDs(RewardHelper::ProcessResultReward(31, select)), ElementsAre(102, 102, 101));
    // Reward 31 has rows 0 and 1, so index 2 is refused.
    select.selectValues = {{2, 1}};
    EXPECT_EQ(RewardHelper::ProcessResultReward(31, select)->Response, EOrderResponse::REWARD_FAIL_SELECT_ERROR_INDEX);

    // An AllPackage is handed over closed, so its unknown reward 404 is not looked up. A
    // RandomPackage is opened at once, and 35 below fails on the same ID.
    EXPECT_THAT(IDs(Roll<RewardPureRateParam>(2, 1)), ElementsAre(34));
    // A package that contains itself must end in an error and not recurse without end.
    EXPECT_EQ(Roll<RewardPureRateParam>(33, 1)->Response, EOrderResponse::REWARD_FAIL_UNDEFINED);
    EXPECT_EQ(Roll<RewardPureRateParam>(3, 1)->Response, EOrderResponse::REWARD_FAIL_NOT_EXIST);
    EXPECT_EQ(Roll<RewardPureRateParam>(4, 1)->Response, EOrderResponse::REWARD_FAIL_GROUP_NOT_EXIST);

    RewardPureRateParam closed;
    closed.GetCount = 1;
    // For display the package itself is listed, unopened and once, though its row gives two.
    EXPECT_THAT(IDs(RewardHelper::SubProcessResultReward_PureRate_Display1Demension(RewardTable::FindGroup(1), closed)),
                ElementsAre(31));
}

TEST_F(Rewards, LowDrawsChargeTheBonus)
{
    // Each group has a single row, so the picks are fixed and only the counters decide the
    // outcome.
    resources.WriteTable("RewardTable/Rewards", "ID,rewardGroupID\n1,1\n2,2\n");
    resources.WriteTable("RewardGroupTable/Groups",
                         "ID,itemType,value_1,count,weight\n1,Material,101,1,1\n2,Material,103,1,1\n");
    resources.Assemble();
    RewardGachaParam param;
    param.GetCount = 3;
    param.totalCount = 40;
    param.bonus1ChargeCount = 8;
    param.bonus1Grade = 3;
    param.bonus1Count = 10;
    param.bonus1RewardID = 2;
    const auto roll = [&] {
        // The cast is unchecked and relies on gacha parameters giving a gacha result. The new
        // counters are only in that result; param stays the same, so each roll starts from the
        // same state.
        return std::static_pointer_cast<RewardGachaResult>(RewardHelper::ProcessResultReward(1, param));
    };
    // 101 is below grade 3, so it charges: 8 becomes 9, then 10, where the bonus reward 103 takes
    // the second place and the charge returns to 0. The third draw leaves it at 1.
    EXPECT_THAT(IDs(roll()), ElementsAre(101, 103, 101));
    EXPECT_EQ(roll()->totalCnt, 43);
    EXPECT_EQ(roll()->bonus1Cnt, 1);
    param.totalCount = param.bonus1ChargeCount = std::numeric_limits<std::int32_t>::max();
    // The total stops at the largest value instead of overflowing.
    EXPECT_EQ(roll()->totalCnt, std::numeric_limits<std::int32_t>::max());
    param.bonus1Grade = 1; // every draw reaches it
    // A draw that reaches the bonus grade by itself clears the charge, so even a full one brings
    // no bonus reward.
    EXPECT_THAT(IDs(roll()), ElementsAre(101, 101, 101));
    EXPECT_EQ(roll()->bonus1Cnt, 0);
}

class IdleRewards : public Rewards
{
protected:
    IdleRewards()
    {
        resources.WriteTable("DungeonTable", "ID,type,groupLevel,stepLevel\n1,MainStage,1,1\n2,MainStage,1,2\n");
        // Clearing dungeon 1 gives 132 gold and 2 experience a minute. Reward 404 of the second
        // row does not exist, but only dungeon 1 is cleared in these tests.
        resources.WriteTable("StageIdleTable", "ID,clearDungeonID,idleGold,idleAccountExp,addRewardID\n"
                                               "1,1,132,2,1\n2,2,200,3,404\n");
        resources.WriteTable("GlobalRuleTable/Rules", "ID,value\nIDLE_REWARD_INTERVAL,10\n"
                                                      "IDLE_ADD_REWARD_INTERVAL,30\nIDLE_REWARD_MAXTIME,100\n");
        // Item 41 stands for 60 minutes of idle gold, 60 * 132 = 7920 at this stage.
        resources.WriteTable("ItemTable/ItemIdleRewardTable", "ID,subType,idleTime\n41,Gold,60\n");
        resources.WriteTable("RewardTable/Rewards", "ID,rewardGroupID,count_Prob\n1,1,1\n");
        resources.WriteTable("RewardGroupTable/Groups", "ID,itemType,value_1,count,weight\n1,IdleReward,41,1,1\n");
        notices.mainStageData[{1, 1}] = {.groupLv = 1, .stepLv = 1, .clearCnt = 1};
    }
};

TEST_F(IdleRewards, ItemsShowWhatTheyWouldGive)
{
    resources.WriteTable("SubscriptionTable", "ID,buffList\n1,[1]\n");
    resources.WriteTable("BuffBenefitTable", "ID,type,value\n1,AddStageIdleGoldRate,50\n");
    notices.UserSubscriptionData = {{1, {.subscriptionId = 1, .endTime = DateTime::Largest()}}};
    Login();
    const auto expected = [](const UserCache& state, EIdleRewardType type, std::int32_t minutes) {
        const ExpectedIdleReward reward = state.GetCheckerExpectedIdleReward()->Check(type, minutes);
        return std::pair(reward.count, reward.bonus);
    };
    // The count is the plain 60 * 132; the buff's share is kept apart as the bonus. It concerns
    // gold only, so experience gets none.
    EXPECT_EQ(expected(*user, EIdleRewardType::Gold, 60), std::pair(7920, 395));
    EXPECT_EQ(expected(*user, EIdleRewardType::AccountExp, 60), std::pair(120, 0));
    EXPECT_EQ(expected(*user, EIdleRewardType::None, 60), std::pair(0, 0));
    // 132 times 100 million does not fit in 32 bits, so the count is capped.
    EXPECT_EQ(expected(*user, EIdleRewardType::Gold, 100'000'000).first, std::numeric_limits<std::int32_t>::max());
    // A user without a cleared stage has no idle income.
    EXPECT_EQ(expected(*UserCache::Create({}), EIdleRewardType::Gold, 60), std::pair(0, 0));
}

TEST_F(IdleRewards, QuickOnesRollOnceForEachInterval)
{
    resources.Assemble();
    RewardStageIdleFixParam param;
    param.RewardType = EIdleRewardType::Rapid;
    param.lastDungenGroupLv = 1;
    param.lastDungeonStepLv = 1;
    param.RewardTimeMinutes = 29;
    // 29 minutes are paid by the minute but fall short of the 30 needed for an additional roll.
    EXPECT_THAT(Counts(RewardHelper::ProcessResultReward_StageIdle(param)), ElementsAre(29 * 132, 29 * 2));
    param.RewardTimeMinutes = 89;
    EXPECT_THAT(Counts(RewardHelper::ProcessResultReward_StageIdle(param)),
                ElementsAre(89 * 132, 89 * 2, 60 * 132, 60 * 132));
    EXPECT_EQ(RewardHelper::ProcessResultReward_StageIdle(RewardGetAllParam())->Response,
              EOrderResponse::REWARD_FAIL_UNDEFINED);
}

TEST_F(IdleRewards, GrowUpToTheirCap)
{
    Login();
    const DateTime start(2024, 1, 1);
    RewardStageIdleParam param;
    param.Steps = {{.pointTime = start, .reachedMainStageGroup = 1, .reachedMainStageStep = 1}};
    param.lastDungenGroupLv = 1;
    param.lastDungeonStepLv = 1;
    param.lastDungeonUserData = user->GetDungeonState(DungeonTable::DungeonType::MainStage, 1, 1);
    // One tick short of the ten-minute interval there is nothing to collect yet.
    clock.SetUtcNow(start.AddMinutes(10) - engine::TimeSpan(1));
    EXPECT_EQ(RewardHelper::ProcessResultReward_StageIdle(param)->Response, EOrderResponse::STAGEIDLE_STACK_NOT_ENOUGH);
    clock.SetUtcNow(start.AddMinutes(10));
    EXPECT_THAT(Counts(RewardHelper::ProcessResultReward_StageIdle(param)), ElementsAre(1320, 20));
    // The time is capped at 100 minutes: 100 * 132 gold, 100 * 2 experience and 100 / 30 = 3
    // additional rolls.
    clock.SetUtcNow(start.AddDays(5000));
    EXPECT_THAT(Counts(RewardHelper::ProcessResultReward_StageIdle(param)), ElementsAre(13200, 200, 7920, 7920, 7920));
    // The display keeps the rolled items as item 41, where the real result shows them as gold.
    EXPECT_THAT(IDs(RewardHelper::ProcessResultReward_StageIdle_Display(param)), ElementsAre(1, 2, 41, 41, 41));
}

}
