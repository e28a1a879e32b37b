/*
 * Checks how lists of items are sorted, merged, split by kind and added up. The fixture builds
 * item infos over table rows that it owns, so a test can pick ids, levels and grades without
 * loading tables; the merge test also loads small tables, because merged entries take their rows
 * from there. Comparisons return a value below, equal to or above zero, and the sorts use "below
 * zero" as less. Pairs that can't be compared count as equal and leave a fault in the log, which
 * the tests collect with TakeFaults.
 */
#include "kit/core/Well512.h"
#include "resources/items/ItemInfo.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"
#include "support/game/GameResources.h"
#include "user/convert/ItemConvert.h"
#include "user/convert/ItemSort.h"
#include "user/records/UserItemInfo.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <memory>
#include <vector>

using namespace Tarnwick;
using testing::ElementsAre;

namespace {

// Items over rows of their own.
class ItemList : public testing::Test
{
protected:
    // The row is kept by the fixture until the test ends. The reference stays valid when m_rows
    // grows, since the vector moves its pointers and not the rows.
    template <class Row>
    Row& AddRow()
    {
        auto row = std::make_shared<Row>();
        m_rows.push_back(row);
        return *row;
    }

    // The member pointer names the field of Info that points to its row, and both template types
    // are deduced from it. The info keeps a plain pointer to the row, so it must not outlive the
    // fixture.
    template <class Info, class Row>
    std::shared_ptr<ItemInfo> Item(const Row* Info::* member, std::int32_t id, std::int32_t count = 1)
    {
        Row& row = AddRow<Row>();
        row.ID = id;
        auto info = std::make_shared<Info>();
        info.get()->*member = &row;
        info->count = count;
        return info;
    }

    std::shared_ptr<ItemInfo> Currency(std::int32_t id, std::int32_t count = 1)
    {
        return Item(&ItemCurrencyInfo::currencyTable, id, count);
    }
    std::shared_ptr<ItemInfo> Material(std::int32_t id) { return Item(&ItemMatInfo::matTable, id); }
    std::shared_ptr<ItemInfo> Character(std::int32_t id) { return Item(&ItemPlayerInfo::PlayerTable, id); }
    std::shared_ptr<ItemInfo> Etc(std::int32_t id) { return Item(&ItemEtcInfo::EtcTable, id); }

    // Type, grade and level sit in three different tables, so a piece needs three rows. Only the
    // fields that the orders look at are filled in.
    std::shared_ptr<ItemInfo> Equip(std::int32_t id, std::int32_t level, EEquipType type = EEquipType::Sword,
                                    std::int32_t grade = 1)
    {
        auto& equip = AddRow<ItemEquipTable>();
        equip.ID = id;
        equip.equipType = type;
        auto& gradeRow = AddRow<ItemEquipGradeTable>();
        gradeRow.grade = grade;
        auto& levelRow = AddRow<ItemEquipLevelTable>();
        levelRow.level = level;
        auto info = std::make_shared<ItemEquipInfo>();
        info->equipTable = &equip;
        info->gradeTable = &gradeRow;
        info->levelTable = &levelRow;
        return info;
    }

private:
    // A shared_ptr<void> made from a shared_ptr<Row> still destroys the row as its real type, so
    // rows of different tables can share one list.
    std::vector<std::shared_ptr<void>> m_rows;
};

// Reduces each info to its kind and id, so that an expected order can be written as plain pairs.
std::vector<std::pair<EItemType, std::int32_t>> Contents(const ItemConvert::ItemInfoList& infos)
{
    std::vector<std::pair<EItemType, std::int32_t>> contents;
    for (const std::shared_ptr<ItemInfo>& info : infos)
        contents.emplace_back(info->ItemType(), ItemConvert::GetItemID(*info));
    return contents;
}

TEST_F(ItemList, SortsByKindThenWithinTheKind)
{
    ItemConvert::ItemInfoList infos{Etc(1),      Equip(10, 5), Currency(3), Equip(9, 9),
                                    Material(7), Character(2), Currency(1)};
    ItemConvert::Sort(infos);
    EXPECT_THAT(Contents(infos), ElementsAre(std::pair(EItemType::Player, 2), std::pair(EItemType::Currency, 1),
                                             std::pair(EItemType::Currency, 3), std::pair(EItemType::Equip, 9),
                                             std::pair(EItemType::Equip, 10), std::pair(EItemType::Material, 7),
                                             std::pair(EItemType::Etc, 1)));
    // A whole sort leaves one fault, not one for each comparison. Taking the faults also empties
    // the log, so the count of 4 further down covers only the four comparisons before it.
    EXPECT_EQ(TakeFaults().size(), 1u);

    // What can't be compared is a line in the log each.
    const auto currency = Currency(1);
    const auto material = Material(7);
    EXPECT_TRUE(ItemConvert::CompareType(currency.get(), Etc(1).get()) == 0);
    EXPECT_TRUE(ItemConvert::CompareID(currency.get(), material.get()) == 0);
    EXPECT_TRUE(ItemConvert::CompareLevel(Equip(1, 1).get(), material.get()) == 0);
    // A null item is reported like an item of the wrong kind and is not dereferenced.
    EXPECT_TRUE(ItemConvert::CompareGrade(currency.get(), nullptr) == 0);
    EXPECT_EQ(TakeFaults().size(), 4u);
    EXPECT_TRUE(ItemConvert::CompareSubType(Equip(1, 1, EEquipType::Boots).get(), Equip(1, 1).get()) < 0);
}

// An order that contradicts itself makes sorts read beyond the list.
TEST_F(ItemList, OrdersAreConsistent)
{
    // The fixed seed gives the same list on each run, so a failure can be repeated.
    CorvexSDK::Well512 random(7);
    ItemConvert::ItemInfoList infos;
    for (int index = 0; index < 10'000; ++index) {
        // Ids from a small range give many equal items among the 10,000, which is where an order
        // is most likely to contradict itself.
        const std::int32_t id = random.Next(0, 50);
        switch (random.Next(0, 5)) {
        case 0:
            infos.push_back(Currency(id));
            break;
        case 1:
            infos.push_back(Material(id));
            break;
        case 2:
            infos.push_back(Character(id));
            break;
        case 3:
            infos.push_back(Etc(id));
            break;
        default:
            infos.push_back(Equip(id, random.Next(1, 9), EEquipType::Sword, random.Next(1, 5)));
        }
    }
    const auto isLess = [](const auto& left, const auto& right) { return ItemSort::Normal_UI(*left, *right) < 0; };
    std::ranges::sort(infos, isLess);
    // Sorting alone would not show a broken order. Checking the neighbours again with the same
    // comparison does, when two of them stand the wrong way round.
    EXPECT_TRUE(std::ranges::is_sorted(infos, isLess));
    ItemConvert::Sort(infos);
    EXPECT_EQ(infos.front()->ItemType(), EItemType::Player);
    EXPECT_EQ(infos.back()->ItemType(), EItemType::Etc);
    // The list holds a great many Etc items, and the message still appears just once.
    EXPECT_THAT(TakeFaults("타입이 정의되지 않았습니다"), testing::SizeIs(1));
}

TEST_F(ItemList, NormalOrder)
{
    using ItemSort::SortDiffItemType;
    EXPECT_TRUE(SortDiffItemType(EItemType::Currency, EItemType::Equip) < 0);
    EXPECT_TRUE(SortDiffItemType(EItemType::Equip, EItemType::Point) > 0);
    // Kinds may share a rank, in which case the comparison gives 0 and the kind does not decide.
    EXPECT_TRUE(SortDiffItemType(EItemType::Key, EItemType::Profile) == 0);
    EXPECT_TRUE(ItemSort::Normal_UI(*Currency(1), *Currency(2)) < 0);
    CurrencyTable rare;
    rare.ID = 2;
    rare.grade = 3;
    // Grade goes before id for currencies: this row has the higher grade and comes first, while
    // the two currencies above, equal in grade, go by rising id.
    EXPECT_TRUE(ItemSort::SortCurrency(rare, CurrencyTable()) < 0);
    // By type, then the highest grade first.
    EXPECT_TRUE(ItemSort::Normal_UI(*Equip(2, 1, EEquipType::Sword), *Equip(1, 9, EEquipType::Glove)) < 0);
    // Grade 3 beats grade 2 although the other piece has the lower id and level 9 against 1.
    EXPECT_TRUE(ItemSort::Normal_UI(*Equip(2, 1, EEquipType::Sword, 3), *Equip(1, 9, EEquipType::Sword, 2)) < 0);
}

TEST_F(ItemList, InventoryOrders)
{
    struct Piece
    {
        EquipmentUid uid;
        bool isLocked;
        std::int32_t level;
        std::int32_t grade;
    };
    // All pieces share this row, so only the lock, level, grade and UID of the user's own data can
    // tell them apart.
    const ItemEquipTable row;
    ItemTable material;
    material.itemType = EItemType::Material;
    ItemTable ticket;
    ticket.itemType = EItemType::Ticket;

    std::vector<std::shared_ptr<UserItemInfo>> infos;
    // The info keeps the address of the table row, so a later change to that row also shows in the
    // infos already in the list.
    const auto addStack = [&](const ItemTable& table, std::int32_t id) {
        auto info = std::make_shared<UserStackItemInfo>();
        auto stack = std::make_shared<UserItemStackData>();
        stack->ItemID = id;
        info->user = stack;
        info->itemTable = &table;
        infos.push_back(info);
    };
    addStack(ticket, 1);
    addStack(material, 2);
    for (const Piece& piece :
         {Piece{4, false, 9, 1}, Piece{3, false, 1, 3}, Piece{2, false, 1, 3}, Piece{1, true, 1, 1}}) {
        auto info = std::make_shared<UserEquipInfo>();
        auto equip = std::make_shared<UserItemEquipData>();
        equip->UID = piece.uid;
        equip->LockState = piece.isLocked;
        equip->Level = piece.level;
        equip->Grade = piece.grade;
        info->user = equip;
        info->equipTable = &row;
        infos.push_back(info);
    }

    // Sorts the shared list in place, so each call starts from the order that the one before it
    // left. The sort is stable, and items that compare equal keep that order.
    const auto sorted = [&](auto compare) {
        std::ranges::stable_sort(infos,
                                 [&](const auto& left, const auto& right) { return compare(*left, *right) < 0; });
        std::vector<EquipmentUid> numbers;
        for (const auto& info : infos) {
            const auto* equip = dynamic_cast<const UserEquipInfo*>(info.get());
            // Equipment shows up by its UID and stacks by their negated id, so one list of numbers
            // can hold both without a clash.
            numbers.push_back(equip != nullptr ? equip->user->UID
                                               : -static_cast<const UserStackItemInfo&>(*info).user->ItemID);
        }
        return numbers;
    };
    // The locked piece 1 leads, then level 9 puts piece 4 ahead of 2 and 3, which are equal in
    // level and grade and go by UID. Stacks follow the equipment.
    EXPECT_THAT(sorted(ItemSort::LobbyEquipInvenUI_Profile), ElementsAre(1, 4, 2, 3, -1, -2));
    // Here grade outweighs level: pieces 2 and 3 with grade 3 pass piece 4, which has level 9 but
    // grade 1. The locked piece still leads.
    EXPECT_THAT(sorted(ItemSort::LobbyEquipInvenUI_GradeUp), ElementsAre(1, 2, 3, 4, -1, -2));
    // This order puts the stacks first, with the material ahead of the ticket.
    EXPECT_THAT(sorted(ItemSort::GoodsInventoryUI), ElementsAre(-2, -1, 1, 2, 3, 4));

    // A row that names the wrong kind does not make a piece of equipment.
    material.itemType = EItemType::Equip;
    // Stack 2 now points to a row that says Equip, yet it stays behind the equipment. The sort has
    // to go by the class of the info, since a stack has no equipment data to read.
    EXPECT_THAT(sorted(ItemSort::LobbyEquipInvenUI_Profile), ElementsAre(1, 4, 2, 3, -1, -2));
}

TEST_F(ItemList, MergesByID)
{
    const ManualClock clock;
    GameResources resources;
    // Only material 7 and currencies 2 and 3 exist in the loaded tables. The sword has no row
    // there.
    resources.WriteTable("ItemTable/ItemMatTable", "ID,itemType,grade\n7,Material,4\n");
    resources.WriteTable("CurrencyTable/CurrencyTable", "ID,type,grade\n2,Gold,1\n3,Gem,2\n");
    resources.Assemble();

    const std::shared_ptr<ItemInfo> sword = Equip(9, 1);
    // There is no material 8.
    const ItemConvert::ItemInfoList merged =
        ItemConvert::Merge({Currency(2, 2'000'000'000), sword, nullptr, Material(8), Currency(3), Material(7),
                            Currency(2, 2'000'000'000)});
    // The null entry and material 8, which has no row, are left out. The two entries of currency 2
    // become one.
    EXPECT_THAT(Contents(merged), ElementsAre(std::pair(EItemType::Equip, 9), std::pair(EItemType::Material, 7),
                                              std::pair(EItemType::Currency, 2), std::pair(EItemType::Currency, 3)));
    // Equipment is passed on as the same object and not rebuilt. The material is rebuilt, as its
    // grade 4 can only come from the loaded table: the row made by the fixture sets just the id.
    EXPECT_EQ(merged[0], sword);
    EXPECT_EQ(merged[1]->Grade(), 4);
    // Two times 2,000,000,000 does not fit in 32 bits, so the sum stops at the largest value
    // instead of turning negative.
    EXPECT_EQ(merged[2]->Count(), 2'147'483'647);
}

TEST_F(ItemList, UnpacksOneKind)
{
    const ItemConvert::ItemInfoList infos{Character(4), nullptr, Material(7)};
    ItemConvert::ItemInfoList remain;
    // Items of the wanted kind come back with their own type, others are added to the remaining
    // list, and a null entry ends up in neither.
    const auto characters = ItemConvert::UnpackItem<ItemPlayerInfo>(infos, EItemType::Player, remain);
    ASSERT_EQ(characters.size(), 1u);
    EXPECT_EQ(characters[0]->ItemID(), 4);
    EXPECT_THAT(Contents(remain), ElementsAre(std::pair(EItemType::Material, 7)));
}

TEST_F(ItemList, AddsEntriesOfTheSameItem)
{
    engine::OrderedMap<EItemType, PureItemList> items;
    // Returns the item that was passed in, so the test can see whether a later entry was added
    // onto that same object.
    const auto add = [&](std::int32_t id, std::int32_t count) {
        auto item = std::make_shared<PureItemMatData>();
        item->ItemMatID = id;
        item->Count = count;
        ItemConvert::AddPureItem(item, items);
        return item;
    };
    const auto first = add(1, 5);
    add(2, 1);
    // Id 1 is already there with 5, so no third entry appears. The first item takes the sum, which
    // stops at the 32-bit limit.
    add(1, 2'147'483'647);
    EXPECT_EQ(items.at(EItemType::Material).size(), 2u);
    EXPECT_EQ(first->Count, 2'147'483'647);

    // Equipment is never stacked: two pieces with equal data stay two entries.
    ItemConvert::AddPureItem(std::make_shared<PureItemEquipData>(), items);
    ItemConvert::AddPureItem(std::make_shared<PureItemEquipData>(), items);
    EXPECT_EQ(items.at(EItemType::Equip).size(), 2u);
}

}
