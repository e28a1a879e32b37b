/*
 * Checks the shop state of a user and the rules that turn purchase counts into offers, limits and
 * labels. A shop lists a group of products, and one total count decides which of them is on offer
 * and how much of its limit is used. Stored counts are kept with a time, and reading them through
 * the rules sets them to zero once their period is over. Notices are merged into the stored slots
 * by shop ID. The user hands out its shop state as a copy, so changes to that copy stay in it.
 */
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "support/TestLog.h"
#include "support/game/UserStateTest.h"
#include "user/rules/ShopProductHelper.h"

#include <gmock/gmock.h>

#include <tuple>
#include <vector>

using namespace Tarnwick;
using engine::DateTime;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

class Shops : public UserStateTest
{
protected:
    Shops()
    {
        // The order inside a group is the order of sale. Shop 4 names a product that does not
        // exist, and shop 5 has an empty group.
        resources.WriteTable("ShopTable/Shops", "ID,shopType,buyLimitType,visible,groupShopProductID\n"
                                                "1,ShopCurrency,Monthly,true,[11][13][10]\n"
                                                "2,DailyHotPackage,Daily,true,[12][12]\n"
                                                "3,EventRelay,None,true,[10]\n"
                                                "4,ShopCurrency,None,true,[11][404]\n"
                                                "5,ShopCurrency,None,true,\n");
        // 10 without a limit, the others by their last digit.
        resources.WriteTable("ShopProductTable/Products",
                             "ID,buyLimitCount,costType\n10,0,IAP\n11,1,IAP\n12,2,Free\n13,3,IAP\n");
    }
};

TEST_F(Shops, PurchasesDecideWhichProductIsOnOffer)
{
    // This test has no user and does not log in, so it assembles the tables itself.
    resources.Assemble();
    struct Case
    {
        std::int32_t shopID;
        std::int32_t count;
        std::size_t focus;
        std::int32_t groupCount;
        bool isSoldOut;
    };
    // The count is spent on the products in turn. In shop 1, product 11 takes 1 and product 13
    // takes 3, so 4 purchases lead to the third product with none used, and 100 leave 96 there.
    // Shop 2 sells product 12 twice with a limit of 2: at 4 the last entry is used up, and the
    // index stays on it.
    for (const Case& expected : std::vector<Case>{{1, 0, 0, 0, false},
                                                  {1, 1, 1, 0, false},
                                                  {1, 4, 2, 0, false},
                                                  {1, 100, 2, 96, false},
                                                  {2, 3, 1, 1, false},
                                                  {2, 4, 1, 2, true},
                                                  {2, 5, 1, 3, true}}) {
        const auto offer = ShopProductHelper::GetShopDetailInfo(expected.shopID, expected.count, DateTime());
        EXPECT_EQ(std::tuple(offer->NowGroupIndex, offer->NowGroupCount, offer->IsSoldOut()),
                  std::tuple(expected.focus, expected.groupCount, expected.isSoldOut))
            << "shop " << expected.shopID << ", count " << expected.count;
    }
    // One missing product spoils the whole offer of shop 4, although product 11 exists.
    for (const std::int32_t withoutProduct : {4, 5, 404}) {
        EXPECT_EQ(ShopProductHelper::GetShopDetailInfo(withoutProduct, 0, DateTime()), nullptr);
        // The faults are taken inside the loop, so that each shop is shown to leave exactly one.
        EXPECT_THAT(TakeFaults(), SizeIs(1)) << withoutProduct;
    }
}

TEST_F(Shops, LimitsBeginAnewWithTheGameDay)
{
    const DateTime evening(2024, 1, 31, 23, 30);
    // Four purchases sell out shop 2, whose product is free, so nothing free is left until the
    // daily limit begins anew.
    notices.shopPackageState.validList = {{.ShopID = 2, .TotalBuyCount = 4, .UpdateTime = evening}};
    Login();
    const ShopTable& monthly = *ShopTable::Find(1);
    const UserShopCurrencyState bought{.ShopID = 1, .SetTime = evening, .TotalBuyCount = 3, .LastAdTime = evening};

    // The date is already in February, but the game day turns at 05:00, and the monthly limit
    // waits for that too.
    clock.SetUtcNow({2024, 2, 1, 4, 59});
    EXPECT_FALSE(user->CheckHotDealPackageAnyPurchasableFreeAndAdView());
    EXPECT_EQ(ShopProductHelper::Convert2Real(&monthly, bought).TotalBuyCount, 3);
    clock.SetUtcNow({2024, 2, 1, 5, 0});
    EXPECT_TRUE(user->CheckHotDealPackageAnyPurchasableFreeAndAdView());
    EXPECT_EQ(ShopProductHelper::Convert2Real(&monthly, bought).TotalBuyCount, 0);
    // The reset clears the count and leaves the time of the last advert.
    EXPECT_EQ(ShopProductHelper::Convert2Real(&monthly, bought).LastAdTime, evening);

    EXPECT_EQ(ShopProductHelper::GetRealCount(EBuyLimitType::AccountLimit, evening, 3), 3);
    // An account limit does not run out with time, yet a count without a time reads as zero.
    EXPECT_EQ(ShopProductHelper::GetRealCount(EBuyLimitType::AccountLimit, DateTime(), 3), 0);
    TakeFaults("ShopTable");
}

TEST_F(Shops, LabelsShowWhatIsLeftOfALimit)
{
    resources.SetPhrase("[UI_SHOP_BUYLIMIT_DAILY_TEXT]", "{0} of {1}");
    // The brace is not closed, so formatting fails: the label is emptied and one fault is left.
    resources.SetPhrase("[UI_SHOP_BUYLIMIT_WEEKLY_TEXT]", "{0 of");
    resources.Assemble();
    auto& label = engine::SceneObject::Create("Limit").AddComponent<engine::Label>();
    // Daily comes again after the failed text to show that the label recovers, and None comes last
    // to show that it clears a text already there.
    for (const auto& [type, text] : {std::pair(EBuyLimitType::Daily, "2 of 3"), std::pair(EBuyLimitType::Weekly, ""),
                                     std::pair(EBuyLimitType::Daily, "2 of 3"), std::pair(EBuyLimitType::None, "")}) {
        ShopProductHelper::SetTextLimit(&label, type, 2, 3);
        EXPECT_EQ(label.Text(), text);
    }
    EXPECT_THAT(TakeFaults("SafeStringFormat"), testing::SizeIs(1));
}

TEST_F(Shops, NoticesChangeTheSlotsTheyName)
{
    const DateTime noon(2024, 1, 1, 12);
    const DateTime later(2024, 1, 1, 13);
    notices.shopPackageState.validList = {{.ShopID = 2, .TotalBuyCount = 1, .UpdateTime = noon},
                                          {.ShopID = 3, .TotalBuyCount = 1, .UpdateTime = later},
                                          {.ShopID = 4, .TotalBuyCount = 1}};
    notices.shopDailyShopState = {.SetTime = noon,
                                  .ValidList = {{.ShopID = 5, .PickShopProductID = 10, .NowGroupCount = 7},
                                                {.ShopID = 6, .PickShopProductID = 11}}};
    Login();
    // Shop 2 is sent with the same time as the stored one and is taken over. Shop 4 is not named
    // and stays as it was, and shop 7 is new and is added at the end.
    user->UpdateShopPackage({.SetTimeDaily = later,
                             .validList = {{.ShopID = 2, .TotalBuyCount = 5, .UpdateTime = noon},
                                           {.ShopID = 3, .TotalBuyCount = 5, .LastAdTime = noon, .UpdateTime = noon},
                                           {.ShopID = 7, .TotalBuyCount = 5}}});
    user->UpdateShopDailyMarket(
        {.SetTime = later, .ResetCount = 2, .ValidList = {{.ShopID = 5, .TotalBuyCount = 1, .PickShopProductID = 12}}});
    const UserShopState shop = user->GetUserShop();

    std::vector<std::pair<std::int32_t, std::int32_t>> counts;
    for (const UserPackageShopEachState& slot : shop.shopPackageState.validList)
        counts.emplace_back(slot.ShopID, slot.TotalBuyCount);
    // The notice on shop 3 is older than what is known.
    EXPECT_THAT(counts, ElementsAre(std::pair(2, 5), std::pair(3, 0), std::pair(4, 1), std::pair(7, 5)));
    // Even from the older notice the advert time is taken over, while the count of that slot reads
    // 0.
    EXPECT_EQ(shop.shopPackageState.validList[1].LastAdTime, noon);
    EXPECT_EQ(shop.shopPackageState.SetTimeDaily, later);

    const std::vector<UserShopDailyShopEachState>& market = shop.shopDailyMarket.ValidList;
    ASSERT_THAT(market, SizeIs(2));
    // The named slot takes the new product and total but keeps its group count of 7, which the
    // notice did not give.
    EXPECT_EQ(std::tuple(market[0].PickShopProductID, market[0].TotalBuyCount, market[0].NowGroupCount),
              std::tuple(12, 1, 7));
    EXPECT_EQ(market[1].PickShopProductID, 11);
    EXPECT_EQ(shop.shopDailyMarket.ResetCount, 2);
}

TEST_F(Shops, OnlyTheLookUpsMeantToAddRecords)
{
    // Event 1 leads to an existing shop, event 2 to one without a row, and event 3 is not a relay
    // event.
    resources.WriteTable("EventTable/Events",
                         "ID,eventType,eventValue\n1,RelayShop,3\n2,RelayShop,404\n3,LuckyDraw,3\n");
    clock.SetUtcNow({2024, 1, 1});
    Login();

    UserShopState snapshot = user->GetUserShop();
    // Looking up an unknown shop adds a record to the snapshot, here with an end time that is
    // never reached. The user's own list stays empty.
    EXPECT_EQ(snapshot.GetHotDealState(8).EndTime, DateTime::Largest());
    EXPECT_EQ(snapshot.GetPackageShopState(8).Select1ProductID, -1);
    EXPECT_THAT(snapshot.shopHotDealData, SizeIs(1));
    EXPECT_THAT(snapshot.shopPackageState.validList, SizeIs(1));
    EXPECT_THAT(user->GetUserShop().shopHotDealData, IsEmpty());

    UserShopCurrencyState relay;
    EXPECT_FALSE(user->TryGetEventShopRelay(2, relay));
    EXPECT_FALSE(user->TryGetEventShopRelay(3, relay));
    // This lookup answers with a fresh record dated now but does not store it, which is why the
    // next one is dated 2 January.
    EXPECT_TRUE(user->TryGetEventShopRelay(1, relay));
    EXPECT_EQ(relay.SetTime, DateTime(2024, 1, 1));
    clock.SetUtcNow({2024, 1, 2});
    // This lookup does store its record, so on 3 January the event still finds the date of the day
    // before.
    EXPECT_EQ(user->GetRelayShopState(3).SetTime, DateTime(2024, 1, 2));
    clock.SetUtcNow({2024, 1, 3});
    EXPECT_TRUE(user->TryGetEventShopRelay(1, relay));
    EXPECT_EQ(relay.SetTime, DateTime(2024, 1, 2));
}

// The shop asks for a new market when its date is not today's.
TEST_F(Shops, OnlyAMarketThatWasNotSentIsDatedNow)
{
    clock.SetUtcNow({2024, 1, 1});
    Login();
    EXPECT_EQ(user->GetUserShop().shopDailyMarket.SetTime, DateTime(2024, 1, 1));
    notices.shopDailyShopState = UserShopDailyShopState{.SetTime = DateTime::Smallest()};
    // A market that was sent keeps its date, even the smallest one. A second user is built
    // straight from the changed notices, since the first one was made without a market.
    EXPECT_EQ(UserCache::Create(notices)->GetUserShop().shopDailyMarket.SetTime, DateTime::Smallest());
}

TEST_F(Shops, WishListsLackWhatIsEmpty)
{
    resources.WriteTable("ShopRandomBoxTable", "ID\n1\n2\n");
    notices.pickRandomBoxData = {{1, UserPickRandomBox::New(1)}};
    Login();
    // Box 1 has a blank record and box 2 has none; both lack a wish. Box 404 is not in the table
    // and so lacks nothing.
    EXPECT_TRUE(user->CheckLackWishList(1));
    EXPECT_TRUE(user->CheckLackWishList(2));
    EXPECT_FALSE(user->CheckLackWishList(404));
    // A slot counts as filled by its item ID or by its value, so neither of these two is empty.
    user->UpdatePickRandomBox({{1, {1, {{.ItemID = 5}, {.Value = 1}}}}});
    EXPECT_FALSE(user->CheckLackWishList(1));
}

}
