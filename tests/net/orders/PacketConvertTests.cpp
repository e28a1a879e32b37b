/*
 * Checks how records sent by the server become the client's own items, equipment, stages, quests,
 * shop products and roulettes. A test whose conversions look rows up first writes small tables,
 * then assembles them, and only then converts. The inputs mix ordinary records with ones that have
 * an unknown type, no table row, a level beyond the table or a repeated key. The expectations
 * therefore show which records are dropped, which are clamped and which raise an error.
 */
#include "engine/Error.h"
#include "net/orders/convert/PacketConvert.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"
#include "support/game/GameResources.h"

#include <gmock/gmock.h>

using namespace Tarnwick;
using engine::DateTime;
using engine::TimeSpan;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

struct ServerRecords : testing::Test
{
    ManualClock clock;
    GameResources resources;
};

TEST_F(ServerRecords, GrantsBecomeItems)
{
    // Four grants give three items: type 99 is unknown and is dropped without disturbing the order
    // of the others.
    const auto items = PacketConvert::FromNotifyItemInfo({{EItemType::Currency, 1, 0, 0, 5'000'000'000},
                                                          {EItemType{99}, 1},
                                                          {EItemType::Profile, 3, 4, 0, 9},
                                                          {EItemType::Equip, 100, 2, 7}});
    ASSERT_THAT(items, SizeIs(3));
    // 5,000,000,000 does not fit a 32-bit count, so it is clamped to the largest value; plain
    // wrapping would give 705,032,704.
    EXPECT_EQ(dynamic_cast<PureItemCurrencyData&>(*items[0]).Count, 2'147'483'647);
    // The casts are to references, so an item of the wrong class throws instead of passing. The 4
    // and the 9 sent with the profile are not taken over: its grade is 0 and its count 1.
    EXPECT_EQ(dynamic_cast<PureItemProfileItem&>(*items[1]).Count, 1);
    EXPECT_EQ(items[1]->Grade, 0);
    EXPECT_EQ(dynamic_cast<PureItemEquipData&>(*items[2]).Level, 7);

    // The count covers all four materials, but the UID list holds just the first three.
    const auto mats = PacketConvert::FromEquipGradeUpResultMats({{1}, {2}, {3}, {4}});
    EXPECT_EQ(mats.Count, 4);
    EXPECT_THAT(mats.GetUIDList(), ElementsAre(1, 2, 3));
    // A repeated key is an error; neither record wins silently.
    EXPECT_THROW(PacketConvert::FromItemKeyInfo({{1}, {1}}), engine::Error);

    const auto [before, after] = PacketConvert::FromAttachedDeltaList({{Shared::EEquipSlot::Armor, 5, 6}});
    EXPECT_EQ(before.ArmorUID, 5);
    EXPECT_EQ(after.ArmorUID, 6);
    // A slot that the delta list does not mention stays at 0.
    EXPECT_EQ(after.WeaponUID, 0);
}

TEST_F(ServerRecords, StagesAndQuestsAreSortedByTheirRows)
{
    resources.WriteTable("DungeonTable", "ID,type,groupLevel,stepLevel\n1,BossChallenge,1,1\n2,HardStage,3,4\n");
    resources.WriteTable("QuestTable/Quests",
                         "ID,questType,step\n1,Guide,1\n2,Guide,1\n3,DailyProgress,1\n4,Weekly,1\n4,Weekly,2\n");
    resources.Assemble();
    // Stage 1 is a BossChallenge and stage 9 has no row, so neither is filed. Stage 2 lands under
    // its row's group and step, {3, 4}.
    const auto stages = PacketConvert::FromStageInfoList({{.StageID = 1}, {.StageID = 2, .BestClearSec = 90}, {9}});
    EXPECT_THAT(stages[0], IsEmpty());
    ASSERT_THAT(stages[1], SizeIs(1));
    EXPECT_EQ(stages[1].at({3, 4}).bestPlayTime, TimeSpan::FromSeconds(90));

    // Both guide quests are on step 1 and the later one, 2, is kept. DailyProgress does not count
    // as daily. Quest 4 has rows for steps 1 and 2, so its step 3 is reported and just one weekly
    // entry remains.
    const auto quests = PacketConvert::FromQuestList({{1, 1}, {2, 1}, {3, 1}, {4, 2}, {4, 3}});
    EXPECT_EQ(quests.guide->questId, 2);
    EXPECT_THAT(quests.daily, IsEmpty());
    EXPECT_THAT(quests.weekly, SizeIs(1));
    EXPECT_THAT(TakeFaults(), ElementsAre("QuestTable...not find!!! : 4"));
}

TEST_F(ServerRecords, ALevelThatTheTablesLackCountsAsTheirHighest)
{
    resources.WriteTable("ItemTable/ItemEquipTable", "ID,itemType,equipLevelID\n100,Equip,1\n");
    resources.WriteTable("ItemEquipLevelTable", "ID,level\n1,1\n1,2\n");
    resources.WriteTable("PlayerActorTable/Players", "ID,statusID\n1,HERO\n");
    resources.WriteTable("PlayerStatusLevelTable/Heroes", "ID,level\nHERO,1\nHERO,2\nHERO,3\n");
    resources.WriteTable("CoreTable", "ID,coreLevelID\n1,1\n");
    // The gap between 1 and 4 shows that the highest level is the largest value, not the number of
    // rows.
    resources.WriteTable("CoreLevelTable", "ID,level\n1,1\n1,4\n");
    resources.Assemble();
    EXPECT_EQ(PacketConvert::FromItemEquipInfo({.ItemTableID = 100, .Level = 9}).Level, 2);
    EXPECT_EQ(PacketConvert::FromItemEquipInfo({.ItemTableID = 100, .Level = 1}).Level, 1);
    // The level before is clamped first: 9 counts as 2, so the change is 1 - 2 = -1 and not 1 - 9
    // = -8.
    EXPECT_EQ(PacketConvert::FromEquipUpdateInfo({.ItemTableID = 100, .PrevLevel = 9, .AfterLevel = 1}).deltaLevel, -1);
    EXPECT_EQ(PacketConvert::FromCharacters({{.CharacterID = 1, .Level = 9}}).at(1).Level, 3);
    EXPECT_EQ(PacketConvert::FromCore({.CoreTableID = 1, .CoreLevel = 9}).coreLevel, 4);
}

TEST_F(ServerRecords, ProductsGoToTheirShops)
{
    resources.WriteTable("ShopTable/Shops", "ID,shopType\n1,ShopCurrency\n2,RepeatPeriodHotDeal\n3,DailyShop\n");
    resources.Assemble();
    const DateTime day(2024, 1, 1);
    const auto products = PacketConvert::FromNotifyShopProductList(
        {{.ShopTableID = 1, .UpdateTime = day}, {.ShopTableID = 2, .SelectedRewardGroupList = {7, 8}}, {3}, {4}});
    EXPECT_EQ(products.currency.at(0).SetTime, day);
    const UserShopHotDealState& deal = products.hotdeal.at(0);
    // This hot deal came without times: its last advert lies at the smallest date and its end at
    // the largest.
    EXPECT_EQ(deal.LastAdTime, DateTime::Smallest());
    EXPECT_EQ(deal.EndTime, DateTime::Largest());
    // The reward groups {7, 8} fill the choices in order, and the missing third one becomes -1.
    EXPECT_EQ(deal.Select2ProductID, 8);
    EXPECT_EQ(deal.Select3ProductID, -1);
    EXPECT_THAT(products.stage, IsEmpty());
    EXPECT_THAT(PacketConvert::FromAlertShopProudctInfo({1, 2, 4}).hotdeal, ElementsAre(2));
}

TEST_F(ServerRecords, RoulettesTellWhenTheyBeginAnew)
{
    resources.WriteTable("EventTable/Events",
                         "ID,eventType,eventValue\n"
                         "1,EventRoulette,1\n2,EventRoulette,2\n3,NormalRoulette,2\n4,Billiards,9\n");
    resources.WriteTable("RouletteTable", "ID,resetType,coolTime\n1,Daily,60\n2,Weekly,0\n");
    resources.Assemble();
    // Converts a single event, so the first entry of the result is the one asked for.
    const auto nextReset = [](std::int32_t event, DateTime updated) {
        return PacketConvert::FromRouletteInfo({{.EventID = event, .UpdateTime = updated}}).begin()->second.UpdateTime;
    };
    // A daily wheel begins anew at the next midnight, a weekly one at the next Monday's midnight.
    // Half an hour into a Monday the next reset is therefore a full week on, at the 15th.
    EXPECT_EQ(nextReset(1, DateTime(2024, 1, 3, 23, 59)), DateTime(2024, 1, 4));
    EXPECT_EQ(nextReset(3, DateTime(2024, 1, 7, 12)), DateTime(2024, 1, 8));     // a Sunday
    EXPECT_EQ(nextReset(3, DateTime(2024, 1, 8, 0, 30)), DateTime(2024, 1, 15)); // a Monday

    // Events 1 and 2 are both of type EventRoulette and share one entry, whatever their order in
    // the list; event 4 is no roulette and is left out.
    const auto roulettes = PacketConvert::FromRouletteInfo(
        {{.EventID = 2}, {.EventID = 1, .UpdateTime = DateTime::Smallest().AddDays(1)}, {.EventID = 4}});
    ASSERT_THAT(roulettes, SizeIs(1));
    EXPECT_EQ(roulettes.begin()->second.EventID, 1); // the one that was spun last
    // The 60 seconds of cool time count from the smallest date, not from UpdateTime, which lies a
    // day later.
    EXPECT_EQ(roulettes.begin()->second.FreeCoolTime, DateTime::Smallest().AddSeconds(60));
}

}
