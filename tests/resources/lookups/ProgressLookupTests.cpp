/*
 * Each test writes small tables as comma-separated text, assembles the lookups from them and
 * compares the answers with rows picked by hand. The tables go in before Assemble(), and lookups
 * that depend on the time are asked after the manual clock has been set. Many rows are there to be
 * left out: dangling IDs, wrong grades, missing first steps or periods that have not begun. Output
 * containers are reused between calls, so the checks also show that a failed lookup empties what
 * an earlier one filled.
 */
#include "gamedesign/tables/BossChallengeModeTable.h"
#include "gamedesign/tables/NoticeEventTable.h"
#include "gamedesign/tables/RewardGroupTable.h"
#include "gamedesign/tables/ShopProductTable.h"
#include "resources/items/IStoreProductInfo.h"
#include "resources/lookups/IUtilFunction.h"
#include "support/ManualClock.h"
#include "support/game/GameResources.h"

#include <gmock/gmock.h>

using namespace Tarnwick;
using engine::DateTime;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class ProgressLookups : public testing::Test
{
protected:
    ManualClock clock;
    GameResources resources;
};

TEST_F(ProgressLookups, StoreProductsLeadBackToTheirOffer)
{
    // Product 11 stands in all three shops, and shop 3 also names product 404, which has no row.
    resources.WriteTable("ShopTable/Shops",
                         "ID,shopType,groupShopProductID\n"
                         "1,DailyShop,[11]\n2,ShopCurrency,[12][11]\n3,StageHotDealPackage,[11][404]\n");
    resources.WriteTable("ShopProductTable/Products",
                         "ID,costType,storeProductID\n11,IAP,gems\n12,Free,gems\n13,IAP,gems\n14,IAP,hero\n");
    resources.WriteTable("PlayerActorTable/Players", "ID,unlockStoreProduckID\n1,\n2,hero\n");
    const IUtilFunction& lookups = resources.Assemble();

    // gems comes once although the IAP rows 11 and 13 both name it. hero comes twice, since
    // product 14 and player 2 each name it.
    EXPECT_THAT(lookups.GetIAP_ProductList(), ElementsAre("gems", "hero", "hero"));
    std::shared_ptr<IStoreProductInfo> info;
    ASSERT_TRUE(lookups.TryFindStoreProducts("gems", info));
    // Three shops list product 11, and the answer is the second: neither the first match nor shop
    // 3, whose list is broken.
    EXPECT_EQ(static_cast<ShopProductStoreProductInfo&>(*info).ShopID, 2);
    // Row 12 shares the store ID but is Free, and row 13 stands in no shop, so 11 is the only row
    // that leads to an offer.
    EXPECT_EQ(static_cast<ShopProductStoreProductInfo&>(*info).ShopProductID, 11);
    IUtilFunction::Rows<ShopProductTable> products;
    EXPECT_TRUE(lookups.TryFIndShopProductByShopID(2, products));
    // The rows keep the order of the shop's list, [12][11], and not that of the IDs.
    EXPECT_EQ(products.front()->ID, 12);
    // One missing product fails the whole shop: 11 exists, yet nothing is returned and the two
    // rows of shop 2 are gone.
    EXPECT_FALSE(lookups.TryFIndShopProductByShopID(3, products));
    EXPECT_THAT(products, IsEmpty());
}

TEST_F(ProgressLookups, WishesNeedAListedItemOfTheBoxsGrade)
{
    resources.WriteTable("ShopRandomBoxTable", "ID,rewardID,bonus2Grade,pickUpItemList\n1,5,3,[7][8]\n2,6,0,[7]\n");
    resources.WriteTable("RewardTable/Rewards", "ID,rewardGroupID\n5,50\n6,50\n6,404\n");
    resources.WriteTable("RewardGroupTable/Groups", "ID,value_1,value_2\n50,7,2\n50,7,3\n50,9,4\n50,8,4\n");
    const IUtilFunction& lookups = resources.Assemble();
    IUtilFunction::Rows<RewardGroupTable> rows;
    // Box 1 leads by reward 5 to group 50 and keeps the rows whose value_1 is 7 or 8 and whose
    // value_2 is at least 3. That leaves (7,3) and (8,4); (7,2) is too low and 9 is not listed.
    EXPECT_TRUE(lookups.TryFindPickUpList(1, rows));
    ASSERT_EQ(rows.size(), 2U);
    EXPECT_EQ(rows.front()->value_2, 3);
    // Box 2 has grade 0 and a reward row that points to the absent group 404. The two rows of box
    // 1 must not survive the failure.
    EXPECT_FALSE(lookups.TryFindPickUpList(2, rows));
    EXPECT_THAT(rows, IsEmpty());
}

TEST_F(ProgressLookups, QuestsHaveStepsAndNoticesAPeriod)
{
    resources.WriteTable("QuestTable/Quests", "ID,questType,step\n1,Daily,1\n1,Daily,2\n2,Weekly,2\n3,Daily,1\n");
    resources.WriteTable("EventDailyQuestTable", "ID,questID\n9,2\n9,3\n9,1\n");
    resources.WriteTable("NoticeEventTable", "ID,startTime,endTime\n1,2024-05-01 00:00,2024-05-02 00:00\n"
                                             "2,2024-05-02 00:01,2024-05-03 00:00\n");
    const IUtilFunction& lookups = resources.Assemble();

    const QuestTable* quest = nullptr;
    EXPECT_TRUE(lookups.TryFindQuestNextStepTable(1, 1, quest));
    // Step 2 is the last of quest 1, so nothing follows it.
    EXPECT_FALSE(lookups.TryFindQuestNextStepTable(1, 2, quest));
    std::pair<std::int32_t, std::int32_t> range;
    EXPECT_TRUE(lookups.TryFindQuestStepRange(1, range));
    EXPECT_EQ(range, std::pair(1, 2));
    IUtilFunction::Rows<QuestTable> quests;
    EXPECT_TRUE(lookups.TryFindQuestStep1Table(EQuestType::Daily, quests));
    EXPECT_EQ(quests.size(), 2U);
    // The one Weekly quest begins at step 2, and a type without any step 1 row counts as not
    // found.
    EXPECT_FALSE(lookups.TryFindQuestStep1Table(EQuestType::Weekly, quests));
    engine::OrderedMap<std::int32_t, const QuestTable*> ofEvent;
    EXPECT_TRUE(lookups.TryFindEventQuestTable(9, ofEvent));
    // The event names quests 2, 3 and 1. Quest 2 drops out for want of a step 1, and the others
    // keep the event's order, not that of their IDs.
    EXPECT_THAT(ofEvent, ElementsAre(testing::Key(3), testing::Key(1)));

    // This is the very minute at which notice 1 ends, and one minute before notice 2 starts. The
    // end belongs to the period.
    clock.SetUtcNow(DateTime(2024, 5, 2));
    IUtilFunction::Rows<NoticeEventTable> notices;
    EXPECT_TRUE(lookups.TryFindAllValidNoticeEventTable(notices));
    ASSERT_EQ(notices.size(), 1U);
    EXPECT_EQ(notices.front()->ID, 1);
}

TEST_F(ProgressLookups, RoundsOfTheLeagueFollowTheClock)
{
    resources.WriteTable("BossChallengeModeTable", "ID,round,startTime,endTime\n"
                                                   "1,1,2024-05-01 00:00:00,2024-05-08 00:00:00\n"
                                                   "1,2,2024-05-08 00:00:00,2024-05-15 00:00:00\n"
                                                   "2,1,2024-05-21 00:00:00,2024-05-28 00:00:00\n"
                                                   "2,2,2024-05-28 00:00:00,2024-06-04 00:00:00\n");
    const IUtilFunction& lookups = resources.Assemble();
    struct Case
    {
        int day;
        std::pair<int, int> now;
        std::pair<int, int> previous;
        std::pair<int, int> next;
        int season;
        int nextSeason;
    };
    constexpr std::pair None(0, 0);
    const auto find = [&](bool (IUtilFunction::*lookup)(const BossChallengeModeTable*&) const) {
        const BossChallengeModeTable* row = nullptr;
        // A failed lookup becomes (0, 0), so a miss can be compared like any other expected pair.
        return (lookups.*lookup)(row) ? std::pair(row->ID, row->round) : None;
    };
    // Day 15 is the exact end of round 2 and still belongs to it; day 18 lies between the seasons;
    // day 30 is in the last round, with nothing to follow. The previous round is not simply the
    // row above: on day 18 it is (1, 1), and on day 30 it is (1, 2).
    for (const Case& expected : {Case{15, {1, 2}, None, {2, 1}, 1, 2}, Case{18, None, {1, 1}, {2, 1}, 0, 2},
                                 Case{30, {2, 2}, {1, 2}, None, 2, 0}}) {
        clock.SetUtcNow(DateTime(2024, 5, expected.day));
        EXPECT_EQ(find(&IUtilFunction::TryFindBossChallengeNowSeasonRound), expected.now) << expected.day;
        EXPECT_EQ(find(&IUtilFunction::TryFindBossChallengePrevSeasonRound), expected.previous) << expected.day;
        EXPECT_EQ(find(&IUtilFunction::TryFindBossChallengeNextSeasonRound), expected.next) << expected.day;
        IUtilFunction::RowList<BossChallengeModeTable> season;
        // 0 stands for no season, as on day 18, when a next season is known but none is running.
        EXPECT_EQ(lookups.TryFindBossChallengeNowSeason(season) ? season.front()->ID : 0, expected.season);
        EXPECT_EQ(lookups.TryFindBossChallengeNextSeason(season) ? season.front()->ID : 0, expected.nextSeason);
    }
}

TEST_F(ProgressLookups, GuildExperienceGivesTheLevel)
{
    resources.WriteTable("GuildLevelTable", "ID,needGuildEXP,maxMember\n1,50,10\n2,100,20\n3,300,30\n");
    const IUtilFunction& lookups = resources.Assemble();
    struct Case
    {
        std::int64_t total;
        std::int16_t level;
        std::int32_t maxMember;
        std::int64_t levelExp;
        std::int32_t nextExp;
    };
    // needGuildEXP counts from zero, not from the level before. A total of 250 is past 100 but
    // short of 300, which gives level 2 with 250 - 100 = 150 earned of 300 - 100 = 200. At the
    // last level both numbers are 0.
    for (const Case& expected : {Case{20, 0, 0, 20, 50}, Case{250, 2, 20, 150, 200}, Case{300, 3, 30, 0, 0}}) {
        // The other members start at zero.
        Case result{expected.total};
        // Below the first level the lookup returns false but still fills in the progress: 20 of
        // 50.
        EXPECT_EQ(lookups.TryGetGuildLevelExp(expected.total, result.level, result.maxMember, result.levelExp,
                                              result.nextExp),
                  expected.level > 0);
        EXPECT_EQ(std::tie(result.level, result.maxMember, result.levelExp, result.nextExp),
                  std::tie(expected.level, expected.maxMember, expected.levelExp, expected.nextExp));
    }
}

}
