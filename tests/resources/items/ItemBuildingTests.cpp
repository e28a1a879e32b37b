/*
 * Tests how items, prices, rewards, upgrades and statistics are built from the rows of the design
 * tables. The fixture writes small tables with one row for most kinds of item, and a test writes
 * further tables or replaces some of them. Tables are written before Assemble is called, which
 * returns the lookups that the test then questions. Besides the results, the tests fix which
 * failures empty a list, which leave it partly filled and which faults are logged.
 */
#include "gamedesign/tables/RandomGroupTable.h"
#include "resources/items/ItemInfo.h"
#include "resources/lookups/IUtilFunction.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"
#include "support/game/GameResources.h"
#include "user/records/ItemCellData.h"
#include "user/records/UserItemInfo.h"

#include <gmock/gmock.h>

#include <array>
#include <functional>
#include <limits>

using namespace Tarnwick;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr std::int32_t Largest = std::numeric_limits<std::int32_t>::max();

// One row of every kind: kind n has the ID 10 + n, and a grade of 4.
class ItemBuilding : public testing::Test
{
protected:
    // IDs 19 and 20, those of PassPort and Subscription, get no row, so these two kinds cannot be
    // looked up.
    ItemBuilding()
    {
        resources.WriteTable("ItemTable/ItemEquipTable", "ID,name,icon,equipType,equipLevelID,originGrade\n"
                                                         "10,bow,bow_icon,Bow,3,2\n");
        // The four grades carry different rates and status types on purpose: the statistics tests
        // tell from them which rows count for a given grade.
        resources.WriteTable("ItemEquipGradeTable",
                             "ID,grade,enhanceStatusRate,statusType,statusValue\n"
                             "10,1,0,Defence,5\n10,2,0,MaxHP,7\n10,3,50,MaxHP,0\n10,4,300,Defence,9\n");
        resources.WriteTable("ItemEquipLevelTable", "ID,level,status,value\n3,1,AtkPower,60\n3,2,AtkPower,90\n");
        resources.WriteTable("ItemTable/ItemMatTable",
                             "ID,name,icon,description,grade,itemType\n11,ore,ore_icon,ore_desc,4,1\n");
        resources.WriteTable("ItemTable/ItemTicketTable", "ID,grade\n12,4\n");
        resources.WriteTable("ItemTable/ItemPackageTable", "ID,grade,itemType\n13,4,3\n");
        resources.WriteTable("ItemTable/ItemIdleRewardTable", "ID,grade\n14,4\n");
        resources.WriteTable("PointTable/Points", "ID,grade,type\n15,4,AccountExp\n50,1,MiragePoint\n51,1,PassPoint\n");
        resources.WriteTable("ItemTable/ItemProfileTable", "ID,subType\n16,Title\n");
        resources.WriteTable("ItemTable/ItemPlayerTable", "ID,grade,playerID\n17,4,1001\n");
        resources.WriteTable("CurrencyTable/Currencies", "ID,grade,type\n18,4,Gem\n");
        resources.WriteTable("ItemTable/ItemKeyTable", "ID,grade,subType\n21,4,DungeonKey\n");
        resources.WriteTable("ItemTable/ItemETCTable", "ID,grade,subType\n22,4,EventRouletteBonus\n");
    }

    // Tries each kind from 0 to Etc and sets the bit of its number when the lookup accepts it. A
    // result of 0xF therefore means kinds 0 to 3 and no other.
    static std::uint32_t Accepted(const std::function<bool(EItemType)>& accepts)
    {
        std::uint32_t kinds = 0;
        for (int kind = 0; kind <= static_cast<int>(EItemType::Etc); ++kind)
            kinds |= accepts(static_cast<EItemType>(kind)) ? 1U << kind : 0;
        return kinds;
    }
    // The 4 and the 2 are the grade and the level that MakeEntry gives to equipment as well.
    static ItemReference Item(EItemType kind, std::int32_t count = 1)
    {
        return {kind, 10 + static_cast<std::int32_t>(kind), 4, 2, count};
    }

    ManualClock clock;
    GameResources resources;
};

// Builds an entry of the given kind that carries the ID of the fixture's row. The callers
// dereference the result unchecked, so a new kind needs a case here before Accepted can reach it.
std::shared_ptr<IPureItemData> MakeEntry(EItemType kind)
{
    // The type of entry is deduced from the member pointer, so naming the ID field is enough to
    // create the right class. The call to get is needed because shared_ptr has no ->* operator.
    const auto with = []<class Data>(std::int32_t Data::* idField, std::int32_t id) -> std::shared_ptr<IPureItemData> {
        auto data = std::make_shared<Data>();
        data.get()->*idField = id;
        return data;
    };
    switch (kind) {
    // Equipment needs a grade and a level besides its ID, as its values come from the rows for
    // both.
    case EItemType::Equip: {
        auto data = std::make_shared<PureItemEquipData>();
        data->ItemEquipID = 10;
        data->Grade = 4;
        data->Level = 2;
        return data;
    }
    case EItemType::Material:
        return with(&PureItemMatData::ItemMatID, 11);
    case EItemType::Ticket:
        return with(&PureItemTicketData::ItemTicketID, 12);
    case EItemType::Package:
        return with(&PureItemPackageData::ItemPackID, 13);
    case EItemType::IdleReward:
        return with(&PureItemIdleRewardData::ItemIdleRewardID, 14);
    case EItemType::Point:
        return with(&PureItemPointData::PointID, 15);
    case EItemType::Profile:
        return with(&PureItemProfileItem::ProfileID, 16);
    case EItemType::Player:
        return with(&PureItemPlayerData::ItemPlayerID, 17);
    case EItemType::Currency:
        return with(&PureItemCurrencyData::CurrencyID, 18);
    case EItemType::PassPort:
        return with(&PureItemPassPortData::BattlePassID, 19);
    case EItemType::Subscription:
        return with(&PureItemSubscriptionData::SubscriptionID, 20);
    case EItemType::Key:
        return with(&PureItemKeyData::KeyID, 21);
    case EItemType::Etc:
        return with(&PureItemEtcData::ID, 22);
    }
    return nullptr;
}

// Bit n stands for kind n.
TEST_F(ItemBuilding, EachWayAcceptsItsOwnKinds)
{
    const IUtilFunction& lookups = resources.Assemble();
    std::shared_ptr<IPureItemData> data;
    std::shared_ptr<ItemInfo> info;
    // 0x9BF lacks bits 6, 9, 10 and 12: Profile, PassPort, Subscription and Etc.
    EXPECT_EQ(Accepted([&](EItemType kind) { return lookups.TryBuildPureItemData(Item(kind), data); }), 0x9BFU);
    // 0x9FF has Profile in addition but still lacks Etc, which BuildItemInfo on the next line
    // accepts with 0x19FF.
    EXPECT_EQ(Accepted([&](EItemType kind) { return lookups.TryBuildItemInfo(*MakeEntry(kind), info); }), 0x9FFU);
    EXPECT_EQ(Accepted([&](EItemType kind) { return lookups.BuildItemInfo(*MakeEntry(kind)) != nullptr; }), 0x19FFU);
    EXPECT_NO_FAULTS();
    EXPECT_EQ(Accepted([&](EItemType kind) { return lookups.TryBuildItemInfo(Item(kind), info); }), 0x19FFU);
    // As many faults as there are refused kinds, PassPort and Subscription. The same refusal of a
    // ready entry was silent above.
    EXPECT_EQ(TakeFaults().size(), 2U);
    const auto byID = [](EItemType kind) { return 10 + static_cast<std::int32_t>(kind); };
    EXPECT_EQ(Accepted([&](EItemType kind) { return lookups.TryBuildItemInfo(kind, byID(kind), 1, 4, info); }),
              0x19FFU);
    // By table, of the items only equipment, materials, tickets and packages.
    EXPECT_EQ(
        Accepted([&](EItemType kind) { return lookups.TryBuildItemInfo(ETableType::ItemID, byID(kind), 1, info); }),
        0xFU);
    // A currency is found when its own table type is named instead of that of the items.
    EXPECT_TRUE(lookups.TryBuildPureItemData(ETableType::CurrencyID, 18, 1, data));
}

TEST_F(ItemBuilding, InfosAnswerFromTheirRows)
{
    const IUtilFunction& lookups = resources.Assemble();
    struct Case
    {
        EItemType kind;
        std::int32_t grade;
        std::int32_t count;
        std::int32_t entryGrade;
    };
    // Each item is asked for with a count of 6, yet equipment and profiles always count 1. The
    // last number is the grade stored in the entry, which can be 0 while the info answers 4 from
    // its row, as for materials. A profile has no grade column and answers 1.
    for (const Case& expected :
         {Case{EItemType::Equip, 4, 1, 4}, Case{EItemType::Material, 4, 6, 0}, Case{EItemType::Package, 4, 6, 0},
          Case{EItemType::Profile, 1, 1, 0}, Case{EItemType::Player, 4, 6, 4}, Case{EItemType::Key, 4, 6, 4},
          Case{EItemType::Etc, 4, 6, 4}}) {
        std::shared_ptr<ItemInfo> info;
        ASSERT_TRUE(lookups.TryBuildItemInfo(Item(expected.kind, 6), info));
        EXPECT_EQ(info->ItemType(), expected.kind);
        EXPECT_EQ(info->Grade(), expected.grade);
        EXPECT_EQ(info->Count(), expected.count);
        EXPECT_EQ(info->PureData()->ItemType(), expected.kind);
        EXPECT_EQ(info->PureData()->Grade, expected.entryGrade);
    }
    // The cast is unchecked and relies on the entry being equipment.
    const auto equip = std::static_pointer_cast<ItemEquipInfo>(lookups.BuildItemInfo(*MakeEntry(EItemType::Equip)));
    EXPECT_EQ(equip->Pos(), EEquipFilter::Weapon);
    EXPECT_EQ(equip->Level(), 2);
    EXPECT_EQ(equip->NameKeyword(), "bow");

    std::shared_ptr<PureItemKeyData> key;
    std::shared_ptr<PureItemPlayerData> player;
    ASSERT_TRUE(lookups.TryBuildPureItemKeyData(21, 3, key));
    ASSERT_TRUE(lookups.TryBuildPureItemPlayerData(17, 3, player));
    // Built directly, the key has grade 0, although the entry built from a reference carried 4.
    // The player entry has 4 either way.
    EXPECT_EQ(key->Grade, 0);
    EXPECT_EQ(key->KeyType, EKeyType::DungeonKey);
    EXPECT_EQ(player->Grade, 4);
    EXPECT_EQ(player->PlayerID, 1001);
}

// As a point or a piece of equipment it would be read as one.
TEST_F(ItemBuilding, APackageThatCallsItselfAnotherKindIsNoItem)
{
    // Takes the place of the fixture's row, whose itemType of 3 is the number of Package.
    resources.WriteTable("ItemTable/ItemPackageTable", "ID,itemType\n13,Point\n");
    resources.WriteTable("RewardTable/Rewards", "ID,rewardGroupID\n1,7\n");
    resources.WriteTable("RewardGroupTable/Groups", "ID,itemType,value_1,count\n7,Package,13,1\n");
    IUtilFunction::ItemInfoList list;
    EXPECT_FALSE(resources.Assemble().TryBuildRewardItemInfoList(1, list));
    EXPECT_THAT(TakeFaults(), testing::Contains("ItemPackageTable 13 is not of the item type Package"));
}

TEST_F(ItemBuilding, RandomGroupsGiveARowByWeight)
{
    // Only item 6 has a weight in group 1, so the draw has one possible outcome. The 9 belongs to
    // group 2 and must not take part.
    resources.WriteTable("RandomGroupTable", "ID,itemID,weight\n1,5,0\n1,6,3\n1,7,0\n2,8,9\n");
    EXPECT_EQ(resources.Assemble().CalculateRandomGroupTableResult(1)->itemID, 6);
}

TEST_F(ItemBuilding, SlotsAndOwnedItemsGiveInfos)
{
    const IUtilFunction& lookups = resources.Assemble();
    ItemCellPureStackItem cell;
    // The cell holds no kind, so the lookup has to find it from the ID. Idle rewards and player
    // items are found that way; equipment and keys give null.
    const auto show = [&](std::int32_t itemID) {
        cell.ItemID = itemID;
        const std::shared_ptr<ItemInfo> info = lookups.BuildItemInfo(cell);
        return info != nullptr ? std::optional(info->ItemType()) : std::nullopt;
    };
    EXPECT_EQ(show(14), EItemType::IdleReward);
    EXPECT_EQ(show(17), EItemType::Player);
    EXPECT_EQ(show(10), std::nullopt);
    EXPECT_EQ(show(21), std::nullopt);
    EXPECT_EQ(lookups.BuildItemInfo(ItemCellEmpty()), nullptr);

    auto owned = std::make_shared<UserItemEquipData>();
    owned->ItemEquipID = 10;
    owned->Grade = 4;
    owned->Level = 2;
    std::shared_ptr<UserItemInfo> info;
    ASSERT_TRUE(lookups.TryBuildUserItemInfo(owned, info));
    // 90 is the value in the row for level 2, which shows that the level of the owned item selects
    // the row.
    EXPECT_EQ(static_cast<UserEquipInfo&>(*info).levelTable->value, 90);
    // There is no row for level 3. The call fails and clears info, which still held the result of
    // the call before.
    owned->Level = 3;
    EXPECT_FALSE(lookups.TryBuildUserItemInfo(owned, info));
    EXPECT_EQ(info, nullptr);
    EXPECT_FALSE(lookups.TryBuildUserItemInfo(std::make_shared<UserItemPointData>(), info));
}

TEST_F(ItemBuilding, PricesMultiplyWithoutOverflow)
{
    resources.WriteTable("ConsumeTable/Prices",
                         "ID,itemType,value_1,count\n"
                         "1,Currency,18,100000\n1,Material,11,2\n2,Currency,18,1\n2,PassPort,1,1\n");
    const IUtilFunction& lookups = resources.Assemble();
    IUtilFunction::ItemInfoList list;
    ASSERT_TRUE(lookups.TryBuildConsumeItemInfoList(1, 50000, list));
    // 100,000 times 50,000 is 5,000,000,000, beyond the 2,147,483,647 that fit, so the count stops
    // there. The material comes to 2 times 50,000 and stays exact.
    EXPECT_EQ(list.front()->Count(), Largest);
    EXPECT_EQ(list.back()->Count(), 100000);
    std::shared_ptr<IPureItemData> data;
    ASSERT_TRUE(lookups.TryBuildPureItemData(Item(EItemType::Currency, 100000), 50000, data));
    EXPECT_EQ(static_cast<PureItemCurrencyData&>(*data).Count, Largest);

    // The currency of price 2 could be built, but the pass beside it cannot, and a price is listed
    // whole or not at all.
    EXPECT_FALSE(lookups.TryBuildConsumeItemInfoList(2, list));
    EXPECT_THAT(list, IsEmpty());
    std::shared_ptr<ItemInfo> first;
    // Only the first row is needed here, so the one that cannot be built does no harm.
    EXPECT_TRUE(lookups.TryBuildConsumeFirstItemInfo(2, first));
}

TEST_F(ItemBuilding, RewardsListWhatCanBeShownNow)
{
    // Reward 1 names a group that does not exist and two that do. Reward 2 has only group 8, whose
    // content depends on the time.
    resources.WriteTable("RewardTable/Rewards", "ID,rewardGroupID\n1,404\n1,7\n1,8\n2,8\n");
    resources.WriteTable("RewardGroupTable/Groups", "ID,itemType,value_1,count\n"
                                                    "7,Material,11,3\n7,Material,99,1\n7,Currency,18,5\n"
                                                    "8,Point,50,1\n8,Point,51,1\n");
    resources.WriteTable("BattlePassTable/Passes", "ID,startTime,closeTime\n1,never,2024-05-01 00:00\n"
                                                   "2,2024-05-01 00:00,2024-05-02 00:00\n");
    const IUtilFunction& lookups = resources.Assemble();
    IUtilFunction::ItemInfoList list;
    // Exactly the closing time written for pass 2, which still counts as running.
    clock.SetUtcNow(engine::DateTime(2024, 5, 2));
    EXPECT_TRUE(lookups.TryBuildRewardItemInfoList(1, list));
    EXPECT_EQ(list.size(), 3U); // the material, the currency and the points of the running pass
    // One fault each for the unknown group, for material 99 in group 7 and for the pass whose
    // start cannot be read. None of them stops the rest from being listed.
    EXPECT_THAT(TakeFaults(), ElementsAre("보상 그룹 테이블을 찾을 수 없습니다. (404)",
                                          "아이템을 빌드할 수 없습니다. (7)", "BattlePassTable 1 has no valid period"));

    // A day later no pass is running, so group 8 has nothing to show and the reward fails with an
    // empty list.
    clock.SetUtcNow(engine::DateTime(2024, 5, 3));
    EXPECT_FALSE(lookups.TryBuildRewardItemInfoList(2, list));
    EXPECT_THAT(list, IsEmpty());
}

TEST_F(ItemBuilding, CharacterUpgradesAndReplacementsNameWhatIsMissing)
{
    resources.WriteTable("PlayerActorTable/Players", "ID,unlockConsumeID,replaceRewardID\n1,5,6\n");
    // Level 1 costs price 5, which holds an item that cannot be built, level 2 a price that is
    // whole, level 3 one that does not exist, and level 4 has none because it is the last.
    resources.WriteTable("PlayerUpgradeLevelTable", "ID,level,upgradeConsumeID\n1,1,5\n1,2,4\n1,3,404\n1,4,0\n");
    resources.WriteTable("ConsumeTable/Prices",
                         "ID,itemType,value_1,count\n4,Material,11,2\n5,Material,11,2\n5,PassPort,1,1\n");
    resources.WriteTable("RewardTable/Rewards", "ID,rewardGroupID\n6,7\n");
    resources.WriteTable("RewardGroupTable/Groups", "ID,itemType,value_1,count\n7,Material,11,3\n7,Currency,99,1\n");
    const IUtilFunction& lookups = resources.Assemble();
    struct Case
    {
        std::int32_t level;
        bool isMaxLevel;
        bool isFailed;
        std::size_t listed;
    };
    IUtilFunction::ItemInfoList list;
    // Level 1 fails but keeps the material that could be built, unlike the consume list, which is
    // emptied. The highest level counts as failed too, so a caller has to look at isMaxLevel to
    // tell the two apart.
    for (const Case& expected :
         {Case{1, false, true, 1}, Case{2, false, false, 1}, Case{3, false, true, 0}, Case{4, true, true, 0}}) {
        const UpgradeConsumeState state = lookups.TryBuildPlayerUpgradeConsumeList(1, expected.level, list);
        EXPECT_EQ(state.isMaxLevel, expected.isMaxLevel) << expected.level;
        EXPECT_EQ(state.isFailed, expected.isFailed) << expected.level;
        EXPECT_EQ(list.size(), expected.listed) << expected.level;
    }
    // Drops the faults of the loop, so that the last check sees only those of the calls below.
    TakeFaults();
    EXPECT_FALSE(lookups.TryBuildPlayerUnlockConsumeList(1, list));
    // Unlocking uses price 5 as well, and again the buildable material stays in the list.
    EXPECT_EQ(list.size(), 1U);
    EXPECT_FALSE(lookups.TryBuildPlayerReplaceRewardList(1, list));
    // A replacement reward is all or nothing: currency 99 is unknown, so the material is not
    // listed either.
    EXPECT_THAT(list, IsEmpty());
    EXPECT_THAT(TakeFaults(), testing::Contains("RewardGroupTable 7로 ItemInfo을 찾을 수 없습니다."));
}

TEST_F(ItemBuilding, StatisticsEndAtTheHighestValue)
{
    resources.WriteTable("ItemEquipGradeTable", "ID,grade,enhanceStatusRate,statusType,statusValue\n"
                                                "10,1,1000,Defence,2000000000\n10,2,0,Defence,2000000000\n");
    resources.WriteTable("ItemEquipLevelTable", "ID,level,status,value\n3,1,AtkPower,1100000000\n");
    const IUtilFunction& lookups = resources.Assemble();
    // A rate of 1000 doubles the value, and 2,200,000,000 is cut to the highest 32-bit number.
    EXPECT_EQ(lookups.CalculateStatusValue(EActorStatusType::AtkPower, 10, 1, 1).second, INT32_MAX);
    // Here it is the sum that grows too large: grades 1 and 2 give 2,000,000,000 each.
    EXPECT_EQ(lookups.CalculateStatusValue(EActorStatusType::Defence, 10, 2, 1).second, INT32_MAX);
}

TEST_F(ItemBuilding, StatisticsAddUpOverGradesInSinglePrecision)
{
    const IUtilFunction& lookups = resources.Assemble();
    const auto value = [&](EActorStatusType type, std::int32_t grade, std::int32_t level) {
        return lookups.CalculateStatusValue(type, 10, grade, level).second;
    };
    // The rate counts in thousandths, so 50 makes 60 times 1.05. In single precision 1.05 is a
    // little too small, the product lies just below 63, and cutting it off gives 62. Double
    // precision or rounding would change the result.
    EXPECT_EQ(value(EActorStatusType::AtkPower, 3, 1), 62);
    // Only the rate of the item's own grade is used: 90 times 1.3 lies just below 117 and becomes
    // 116. With the 50 of grade 3 added it would be 121.
    EXPECT_EQ(value(EActorStatusType::AtkPower, 4, 2), 116);
    // Status values add up over the grades reached, 5 from grade 1 and 9 from grade 4. Grades 2
    // and 3 name another status and add nothing.
    EXPECT_EQ(value(EActorStatusType::Defence, 4, 1), 14);
    EXPECT_EQ(value(EActorStatusType::Defence, 3, 1), 5);
    // Grade 5 has no row, so the result is 0 and not the sum of the grades below.
    EXPECT_EQ(value(EActorStatusType::Defence, 5, 1), 0);
}

}
