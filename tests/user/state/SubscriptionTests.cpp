/*
 * Checks what a logged-in user's subscriptions and shop deals grant at a given moment. Tests fill
 * design tables and login notices, call Login(), then question the user and send updates shaped
 * like the notices. The clock starts at Noon and is moved by hand, so the exact end of a period
 * can be told from the moment after it. Tables and notices have to be in place before Login(),
 * since the user's state comes from them.
 */
#include "support/TestLog.h"
#include "support/game/UserStateTest.h"

#include <gmock/gmock.h>

using namespace Tarnwick;
using engine::DateTime;
using engine::TimeSpan;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;
using testing::SizeIs;

namespace {

const DateTime Noon(2024, 1, 10, 12);

class Subscriptions : public UserStateTest
{
protected:
    Subscriptions() { clock.SetUtcNow(Noon); }
};

TEST_F(Subscriptions, RunningOnesGrantTheirBuffs)
{
    // Row 2 names buff 404, which BuffBenefitTable lacks: it is left out of the buffs and leaves
    // one fault.
    resources.WriteTable("SubscriptionTable",
                         "ID,bundleIncluded,buffList\n1,true,[1][3]\n2,false,[2][404]\n3,true,[4]\n");
    resources.WriteTable("BuffBenefitTable", "ID,type,value\n1,AddStageIdleGoldRate,100\n2,AddStageIdleGoldRate,50\n"
                                             "3,Status_AddResurrection,1\n4,AdViewSkip,1\n");
    // Ends at, after and before the current time. Subscription 1 ends exactly now and still
    // counts, while 3 ended an hour ago and does not.
    for (const auto& [id, end] : {std::pair(1, Noon), std::pair(2, Noon.AddHours(2)), std::pair(3, Noon.AddHours(-1))})
        notices.UserSubscriptionData[id] = {.subscriptionId = id, .endTime = end};
    Login();
    const auto buffs = user->GetEntryBuffState();
    ASSERT_THAT(buffs, SizeIs(2));
    // 100 from subscription 1 plus 50 from subscription 2: buffs of one type are summed into one
    // entry. The other entry is buff 3.
    EXPECT_EQ(buffs.at(EEntryBuffType::AddStageIdleGoldRate).Value, 150);
    EXPECT_THAT(TakeFaults(), SizeIs(1));
    EXPECT_FALSE(user->CheckAdSkipAccess());
    // Subscription 1 has the nearest end, with zero time left.
    EXPECT_THAT(user->CheckFastestExpiredSubscription(), Pair(true, TimeSpan()));

    // Renewing 3 brings in its buff 4, AdViewSkip, without a new login.
    user->UpdateSubscriptionInfo({{3, {.subscriptionId = 3, .endTime = Noon.AddHours(1)}}});
    EXPECT_TRUE(user->CheckAdSkipAccess());
    // By now the latest end, Noon plus two hours, has passed. With nothing running the span is the
    // largest one, because zero already means "ends now".
    clock.SetUtcNow(Noon.AddHours(3));
    EXPECT_THAT(user->CheckFastestExpiredSubscription(), Pair(false, TimeSpan::Largest()));
    TakeFaults("존재하지 않는 버프");
}

TEST_F(Subscriptions, CanBeExtendedAroundTheirEnd)
{
    resources.WriteTable("SubscriptionTable", "ID,bundleIncluded\n1,true\n2,true\n3,false\n");
    resources.WriteTable("GlobalRuleTable/Rules", "ID,value\nEXTENSION_HOURS_BEFORE_SUBSCRIPTION_ENDTIME,24\n"
                                                  "EXTENSION_HOURS_AFTER_SUBSCRIPTION_ENDTIME,72\n");
    notices.UserSubscriptionData = {{1, {.subscriptionId = 1, .endTime = Noon}}};
    Login();
    const TimeSpan instant(1);
    // The window runs from 24 hours before the end to 72 hours after it, both limits included; one
    // instant beyond either is too far.
    for (const auto& [now, isExtendable] :
         {std::pair(Noon.AddHours(-24) - instant, false), std::pair(Noon.AddHours(-24), true),
          std::pair(Noon.AddHours(72), true), std::pair(Noon.AddHours(72) + instant, false)}) {
        clock.SetUtcNow(now);
        EXPECT_EQ(user->CheckExtendableSubscription(1), isExtendable);
        EXPECT_EQ(user->CheckExtendableAnySubscription(), isExtendable);
    }
    clock.SetUtcNow(Noon);
    EXPECT_FALSE(user->CheckExtendableBundleSubscription());
    // The bundle takes both rows marked bundleIncluded. Subscription 1 alone was not enough, and 3
    // is not needed.
    user->UpdateSubscriptionInfo({{2, {.subscriptionId = 2, .endTime = Noon}}});
    EXPECT_TRUE(user->CheckExtendableBundleSubscription());
}

TEST_F(Subscriptions, LoginAlertsAreHandedOverOnce)
{
    notices.alertShopProductInfo = {7, 8};
    notices.alertSubscriptionRewardsByLogin = {{1, {}}};
    Login();
    // Reading the alerts also empties them, so a second reader gets nothing.
    EXPECT_THAT(user->GetClearAlertShopInfo(), ElementsAre(7, 8));
    EXPECT_THAT(user->GetClearAlertShopInfo(), IsEmpty());
    EXPECT_THAT(user->GetClearAlertSubscriptionRewards(), SizeIs(1));
    EXPECT_THAT(user->GetClearAlertSubscriptionRewards(), IsEmpty());
}

// Shops 1 to 3 sell product 10, which can be bought once; shop 4 sells product 11, up to nine
// times, for an advert. The constructor writes the tables, so they are ready when a test calls
// Login().
class HotDeals : public Subscriptions
{
protected:
    HotDeals()
    {
        resources.WriteTable("ShopTable/Shops",
                             "ID,shopType,visible,groupShopProductID,repeatCooltime_Buy,repeatCooltime_PeriodEnd\n"
                             "1,PeriodHotDeal,true,[10],0,0\n"
                             "2,RepeatPeriodHotDeal,true,[10],0,60\n"
                             "3,PeriodHotDeal,false,[10],0,0\n"
                             "4,WeeklyHotPackage,true,[11],0,0\n");
        resources.WriteTable("ShopProductTable/Products",
                             "ID,buyLimitCount,costType,adCoolTime\n10,1,IAP,0\n11,9,AdView,60\n");
    }
};

TEST_F(HotDeals, CanBeBoughtUntilTheyEndOrSellOut)
{
    const DateTime last = Noon.AddHours(6);
    // Shop 3 is not visible and 404 has no row, so neither may count. Shop 3 has the latest end:
    // counting it would move lastAbleTime from six hours to eight.
    notices.shopHotDealData = {{1, {.ShopID = 1, .EndTime = last}},
                               {2, {.ShopID = 2, .EndTime = Noon}},
                               {3, {.ShopID = 3, .EndTime = Noon.AddHours(8)}},
                               {404, {.ShopID = 404, .EndTime = last}}};
    Login();
    HotDealInfo deals = user->CheckAnyPurchasableShopHotDeal();
    EXPECT_EQ(deals.ableCount, 2);
    // A deal that ends exactly now can still be bought.
    EXPECT_EQ(deals.firstAbleTime, Noon);
    EXPECT_EQ(deals.lastAbleTime, last);

    // One purchase uses up the buyLimitCount of 1, so shop 1 is closed before its end and yields
    // an empty time.
    user->UpdateShopHotDeal({{.ShopID = 1, .TotalBuyCount = 1, .EndTime = last}});
    EXPECT_THAT(user->CheckShopHotDealPurchaseable(1), Pair(false, DateTime()));
    EXPECT_THAT(user->CheckShopHotDealPurchaseable(2), Pair(true, Noon));
    // Now shop 2 has ended as well. With no deal left, firstAbleTime is the largest date, so it
    // means something only while able is true.
    clock.Advance(1);
    deals = user->CheckAnyPurchasableShopHotDeal();
    EXPECT_FALSE(deals.able);
    EXPECT_EQ(deals.firstAbleTime, DateTime::Largest());
    TakeFaults("404");
}

TEST_F(HotDeals, RepeatedOnesReturnAfterTheirCoolDown)
{
    notices.shopHotDealData = {{1, {.ShopID = 1, .EndTime = Noon}}, {2, {.ShopID = 2, .EndTime = Noon}}};
    Login();
    clock.SetUtcNow(Noon.AddHours(1));
    // The cool-down of 60 counts from the end at Noon and must be exceeded: exactly one hour later
    // is still too early.
    EXPECT_FALSE(user->CheckAnyRevivableShopRepeatHotDeal());
    clock.Advance(1);
    EXPECT_TRUE(user->CheckAnyRevivableShopRepeatHotDeal());
    // One that sold out never does.
    user->UpdateShopHotDeal({{.ShopID = 2, .TotalBuyCount = 1, .EndTime = Noon}});
    // Shop 1 ended at Noon too, but its type does not repeat, so it cannot make this true.
    EXPECT_FALSE(user->CheckAnyRevivableShopRepeatHotDeal());
}

TEST_F(HotDeals, PackagesForAnAdvertWaitForItsCoolDown)
{
    notices.shopPackageState.validList = {{.ShopID = 4, .TotalBuyCount = 1, .LastAdTime = Noon, .UpdateTime = Noon}};
    Login();
    clock.Advance(59);
    EXPECT_FALSE(user->CheckHotDealPackageAnyPurchasableFreeAndAdView());
    // 59 + 1 = 60: reaching the advert's cool-down is enough, unlike the one of repeated deals,
    // which must be exceeded.
    clock.Advance(1);
    EXPECT_TRUE(user->CheckHotDealPackageAnyPurchasableFreeAndAdView());
    TakeFaults("ShopTable");
}

TEST_F(HotDeals, ReachedPointStepsWaitForTheirReward)
{
    resources.WriteTable("PointTable/Points", "ID,type\n4,HotPackage\n");
    resources.WriteTable("PointStepTable/Steps", "ID,step,needPoint,rewardID\n4,1,10,5\n4,2,20,5\n4,3,30,5\n");
    resources.WriteTable("RewardTable/Rewards", "ID\n5\n");
    Login();
    struct Case
    {
        std::int32_t points;
        std::int32_t rewardedStep;
        bool isWaiting;
    };
    // A step waits when its needPoint is reached and it lies above RewardedStep. 25 points reach
    // steps 1 and 2 (10 and 20): with step 1 rewarded, 2 still waits; with 2 rewarded nothing
    // does, as step 3 needs 30.
    for (const Case& expected :
         {Case{9, 0, false}, Case{25, 1, true}, Case{25, 2, false}, Case{30, 2, true}, Case{30, 3, false}}) {
        user->UpdatePointStep(
            {{4, {.PointID = 4, .NowValue = expected.points, .RewardedStep = expected.rewardedStep}}});
        EXPECT_EQ(user->CheckHotDealPackageRewardableProgress(), expected.isWaiting)
            << expected.points << " points, step " << expected.rewardedStep;
    }
}

}
