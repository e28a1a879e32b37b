/*
 * Drives one item slot widget, alone and inside lists, reward rows and a flying icon, through the
 * calls that screens make, then reads back its texts, sprites, visibility and place. Control
 * mostly runs from building an item, through an update of the view, to a few clock frames and a
 * tap, because positions and taps are checked after frames have passed. Cells are refilled again
 * and again, so several tests are about what the next item must clear and what it must leave
 * alone.
 */
#include "engine/ui/lists/ListView.h"
#include "screens/core/RecordedSounds.h"
#include "screens/widgets/WidgetTest.h"
#include "screens/widgets/items/ItemExperienceGuideSlotUI.h"
#include "screens/widgets/items/ItemSlotLists.h"
#include "screens/widgets/items/PurchaseCurrencyUISlot.h"
#include "support/game/UserStateTest.h"
#include "user/records/ItemCellData.h"

namespace {

using namespace Tarnwick;
using namespace Tarnwick::UI;

class ItemSlot : public WidgetTest
{
protected:
    // Built anew for each test, as the test library constructs the fixture once per test body.
    ItemSlotUI& slot = Add<ItemSlotUI>("ItemSlotUI");

    template <class Cell>
    const Cell& CellAs() const
    {
        // The reference cast throws when the slot holds another kind of cell, so reading a field
        // also checks the cell's type. The slot must have been given an item before.
        return dynamic_cast<const Cell&>(*slot.ItemCellData);
    }
};

// A missing sprite is a warning.
TEST_F(ItemSlot, HasAPictureForEveryItemAndMark)
{
    slot.SetOff();
    engine::SceneObject& tiles = Add(R"({"Tiles": "", "columns": 6})");
    const auto next = [&]() -> ItemSlotUI& { return Add<ItemSlotUI>("ItemSlotUI", &tiles); };
    std::int32_t count = 1;
    const auto showAll = [&](EItemType type, const auto& rows) {
        // Equipment gets level 1. Other rows get the next number of 7, 49, 343, 2401 and so on, so
        // texts of many lengths appear in the picture. The remainder keeps the count below
        // 2,000,003, and seven times that still fits 32 bits.
        for (const auto* row : rows)
            next().UpdateView(*Item(type, row->ID, type == EItemType::Equip ? 1 : count = count * 7 % 2'000'003));
    };
    showAll(EItemType::Equip, ItemEquipTable::FindAll());
    showAll(EItemType::Material, ItemMatTable::FindAll());
    showAll(EItemType::Ticket, ItemTicketTable::FindAll());
    showAll(EItemType::Package, ItemPackageTable::FindAll());
    showAll(EItemType::IdleReward, ItemIdleRewardTable::FindAll());
    showAll(EItemType::Point, PointTable::FindAll());
    showAll(EItemType::Profile, ItemProfileTable::FindAll());
    showAll(EItemType::Player, ItemPlayerTable::FindAll());
    showAll(EItemType::Currency, CurrencyTable::FindAll());
    showAll(EItemType::Key, ItemKeyTable::FindAll());
    showAll(EItemType::Etc, ItemETCTable::FindAll());
    for (const EEquipFilter place : EquipSlots)
        next().SetEmpty(place);
    TakePicture("items");

    // The grid is emptied so that the second picture holds the marked slots and none of the items.
    for (engine::SceneObject* child : tiles.Children())
        child->DestroyNow();
    using S = ItemSlotState;
    std::int32_t grade = 0;
    // Each pointer to member picks one flag, so a slot in the picture carries a single mark. The
    // grade goes from 1 to 10 and starts again at 1 for the eleventh mark.
    for (bool S::* mark : {&S::canMorePower, &S::installed, &S::canLevelUp, &S::canUpgrade, &S::canMerge, &S::completed,
                           &S::selectedTarget, &S::selectedMat, &S::redDot, &S::selectedPure, &S::highlight,
                           &S::buffCount, &S::hideValue, &S::rewardable, &S::lockState}) {
        ItemSlotUI& marked = next();
        marked.UpdateView(Equip(1, 100, grade++ % 10 + 1, 12));
        S state;
        state.*mark = true;
        marked.AddOnExState(state);
    }
    TakePicture("item-marks");
}

TEST_F(ItemSlot, TellsWhichItemItShows)
{
    // For equipment the two numbers are level and then grade, so 3, 2 gives level 3 of grade 2.
    // For a stack the first of them is the count.
    slot.UpdateView(*Item(EItemType::Equip, 100, 3, 2));
    const auto& equip = CellAs<ItemCellPureEquip>();
    EXPECT_EQ(std::tuple(equip.EquipID, equip.Grade, equip.Level), std::tuple(100, 2, 3));
    EXPECT_EQ(Text(slot, "textLevel"), "Lv. 3");
    slot.UpdateViewHideLevel(*Item(EItemType::Equip, 100));
    EXPECT_EQ(Text(slot, "textLevel"), "");

    slot.UpdateView(*Item(EItemType::Key, 7002, 12345));
    EXPECT_EQ(CellAs<ItemCellPureStackItem>().ItemID, 7002);
    EXPECT_EQ(CellAs<ItemCellPureStackItem>().Count, 12345);
    EXPECT_EQ(Text(slot, "textLevel"), "12,345");
    slot.UpdateView(*Item(EItemType::Player, 6001));
    EXPECT_EQ(Text(slot, "textLevel"), "");
    slot.UpdateView(*Item(EItemType::Currency, 3, 20));
    EXPECT_EQ(CellAs<ItemCellPureCurrency>().CurrencyID, 3);
    slot.UpdateView(*Item(EItemType::Profile, 8002));
    EXPECT_EQ(CellAs<ItemCellProfileItem>().ItemID, 8002);
    EXPECT_TRUE(Shows(slot, "m_objProfileTitleCommon") && !Shows(slot, "textLevel"));

    // An owned stack takes its count from the user's record and its picture from the table row, so
    // both must be set before the update.
    auto count = std::make_shared<UserItemStackData>();
    count->Count = 7;
    UserStackItemInfo stack;
    stack.user = count;
    stack.itemTable = ItemMatTable::Find(2003);
    slot.UpdateView(stack);
    EXPECT_EQ(CellAs<ItemCellUserStackItem>().ItemID, 2003);
    EXPECT_EQ(Sprite(slot, "imgBgSlot") + " " + Text(slot, "textLevel"), "frame_item_3 7");

    // The identifier needs more than 32 bits, so it would not survive being narrowed on its way to
    // the cell.
    const UserItemEquipData owned = Equip(1LL << 40, 100, 8, 5, true);
    slot.UpdateView(owned);
    EXPECT_EQ(CellAs<ItemCellUserEquip>().EquipUID, 1LL << 40);
    EXPECT_EQ(Sprite(slot, "imgBgSlot") + " " + Sprite(slot, "imgGrade"), "frame_item_6 icon_item_grade_level_2");
    EXPECT_TRUE(Shows(slot, "imgGrade") && Shows(slot, "goLockState"));
    // Hiding the level takes the lock mark away too, although the item is still locked.
    slot.UpdateViewHideLevel(owned);
    EXPECT_FALSE(Shows(slot, "goLockState"));
    // An unknown equipment must end in a reported fault that names its id, not in an exception,
    // which would fail the test here.
    slot.UpdateView(Equip(2, 999, 1, 1));
    EXPECT_FAULTS("999");
}

TEST_F(ItemSlot, TheNextItemEndsTheMarksButNotAHiddenTextOrTheBonusLook)
{
    // Reads the label at each call, so the same expression gives the colour before and after a
    // change.
    const auto colour = [&] { return Part(slot, "textLevel").GetComponent<engine::Label>()->GetColor(); };
    slot.UpdateView(*Item(EItemType::Currency, 2));
    const engine::Color normal = colour();
    slot.AddOnExState({.completed = true, .selectedTarget = true, .buffCount = true, .hideValue = true});
    EXPECT_NE(colour(), normal);
    // Marks add up: the target mark comes from the first call and must outlive this one. The count
    // is coloured a second time as well, and a slot that took the present colour for its normal
    // one would fail to return to it below.
    slot.AddOnExState({.selectedMat = true, .buffCount = true, .hideValue = true});
    EXPECT_TRUE(Shows(slot, "goDimmed") && Shows(slot, "imgSelectedMat") && Shows(slot, "imgSelectedTarget"));
    // A new item resets the colour and the marks, but a text hidden by hideValue stays hidden.
    slot.UpdateView(*Item(EItemType::Currency, 2));
    EXPECT_EQ(colour(), normal);
    EXPECT_FALSE(Shows(slot, "goDimmed") || Shows(slot, "imgSelectedTarget") || Shows(slot, "textLevel"));

    slot.UpdateView(*Item(EItemType::Etc, 9001));
    EXPECT_TRUE(Shows(slot, "imgIconBonus"));
    // The bonus look outlasts the item that brought it: a plain currency still has no background.
    // Leaving the roulette look restores the background and also the text hidden earlier.
    slot.UpdateView(*Item(EItemType::Currency, 2));
    EXPECT_FALSE(Shows(slot, "imgBgSlot") || Shows(slot, "imgIconEquip"));
    slot.SetActiveRouletteSlot(false);
    EXPECT_TRUE(Shows(slot, "imgBgSlot") && Shows(slot, "textLevel") && !Shows(slot, "imgIconBonus"));
}

TEST_F(ItemSlot, AppearingTwiceEndsAtItsOwnScale)
{
    const RecordedSounds sounds;
    slot.ChangeScale(0.8f);
    slot.PlayAppearAnimation();
    clock.RunFrames(3);
    EXPECT_GT(slot.GetTransform().LocalScale().x, 1);
    // The second start comes while the slot is larger than 1. If it took that scale as its goal,
    // the slot would not end at exactly 0.8.
    slot.PlayAppearAnimation();
    clock.RunFrames(10);
    EXPECT_EQ(slot.GetTransform().LocalScale().x, 0.8f);
    EXPECT_THAT(sounds.played, testing::ElementsAre("ItemAppear", "ItemAppear"));
}

TEST_F(ItemSlot, AClickMayRefillItsList)
{
    auto& list = Add<ItemSlotUIListBaseExInfo>(
        R"({"Grid": "", "cell": "ItemSlotUI", "components": [{"Tarnwick.UI.ItemSlotUIListBaseExInfo": {}}]})");
    std::string told;
    // The callback replaces itself while it runs and then still reads its captured word and the
    // click. Forty letters are too long for the usual in-place string storage, so a callback
    // destroyed too early would lose them.
    list.InitList([&, word = std::string(40, 'x')](const CellClickData& click) {
        list.InitList(nullptr);
        list.UpdateModel(std::vector<ItemInfoEx>(7, {Item(EItemType::Currency, 2), {}}));
        // Read after the refill, the click must still describe material 2001 and not the currency
        // that now fills the cell.
        told = word + std::to_string(dynamic_cast<const ItemCellPureStackItem&>(*click.ItemCellData).ItemID);
    });
    list.UpdateModel({{Item(EItemType::Material, 2001), {.redDot = true}}});
    clock.RunFrames(2);
    EXPECT_TRUE(Shows(*list.WidgetAt(0), "goRedDot"));
    EXPECT_NEAR(list.WidgetAt(0)->GetTransform().Position().x, 360, 0.5f) << "one alone stands in the middle";

    player.Tap(*list.WidgetAt(0));
    clock.RunFrames(2);
    EXPECT_THAT(told, testing::EndsWith("x2001"));
    // The same cell now shows an entry without marks, so the old dot must be gone.
    EXPECT_FALSE(Shows(*list.WidgetAt(0), "goRedDot"));
    // Seven entries stand in rows of five, so the one at index 5 starts the second row below the
    // first entry.
    EXPECT_EQ(list.WidgetAt(5)->GetTransform().Position().x, list.WidgetAt(0)->GetTransform().Position().x);
}

TEST_F(ItemSlot, AnInventoryShowsOwnedItemsFromTheLeftWithTheirDots)
{
    auto& list = Add<UserItemSlotUIList>(
        R"({"Grid": "", "cell": "ItemSlotUI", "components": [{"Tarnwick.UI.UserItemSlotUIList": {}}]})");
    ItemSlotCategoryModel materials(EItemType::Material);
    for (const std::int32_t id : {2001, 2003}) {
        auto stack = std::make_shared<UserStackItemInfo>();
        stack->user = std::make_shared<UserItemStackData>();
        stack->itemTable = ItemMatTable::Find(id);
        // The flag asks for a dot, which 2001 gets and 2003 does not.
        materials.Insert(stack, id == 2001);
    }
    std::int32_t clicked = 0;
    list.InitList([&clicked](const CellClickData& click) {
        clicked = dynamic_cast<const ItemCellUserStackItem&>(*click.ItemCellData).ItemID;
    });
    list.UpdateModel(materials.items);
    clock.RunFrames(2);
    EXPECT_TRUE(Shows(*list.WidgetAt(0), "goRedDot") && !Shows(*list.WidgetAt(1), "goRedDot"));
    EXPECT_LT(list.WidgetAt(1)->GetTransform().Position().x, 300);

    // The first cell changes from 2001 to 2003, so both its click and its dot must follow the new
    // item.
    list.UpdateModel({materials.Item(1)});
    clock.RunFrames(2);
    player.Tap(*list.WidgetAt(0));
    EXPECT_EQ(clicked, 2003);
    EXPECT_FALSE(Shows(*list.WidgetAt(0), "goRedDot"));
}

TEST_F(ItemSlot, AsARewardRowItReportsItsEntryWithTheClick)
{
    auto& row = Add<PurchaseCurrencyUISlot>("PurchaseCurrencyUISlot");
    const auto entry = std::make_shared<PurchaseCurrencyUIListData>();
    entry->RewardItem = Item(EItemType::Currency, 3);
    BaseScrollListSlotUI::Entry reported;
    // Data of another type is refused with false. The next call is asserted, since the later
    // checks need a filled row.
    EXPECT_FALSE(row.ShowUI(std::make_shared<BaseScrollListData>(), nullptr, false));
    ASSERT_TRUE(row.ShowUI(entry, [&](const auto& selected) { reported = selected; }, false));
    clock.RunFrame();
    player.Tap(row);
    EXPECT_EQ(reported, entry);
    EXPECT_EQ(entry->ClickData.CellExtraInfo.CellSizeHeight, 100);
    // Showing an entry again clears the data its last click left in it.
    row.ShowUI(entry, nullptr, false);
    EXPECT_EQ(entry->ClickData.ItemCellData, nullptr);
}

TEST_F(ItemSlot, AFlyingIconBurstsAndThenLeavesAfterItsDelay)
{
    auto& icon = Add<ItemExperienceGuideSlotUI>("ItemExperienceGuideSlotUI");
    const engine::Vector3 start{300, 400, 0}, end{600, 1200, 0};
    // Progress is asked for out of order below, 0.4 before 0, so the place must follow from the
    // ratio and not from the calls before it.
    const auto at = [&icon](float ratio) {
        icon.Progress(ratio);
        return icon.GetTransform().Position();
    };
    // The second leg runs from 0.4 to 1.
    for (const auto& [delay, leaves, arrives] : {std::tuple(0, 0.7f, 1.0f), {4, 0.46f, 0.76f}, {9, 0.4f, 1.0f}}) {
        SCOPED_TRACE(delay);
        icon.Init(start, end, delay);
        const engine::Vector3 burst = at(0.4f);
        // The burst moves 50 to 150 units along each axis, in either direction, so the size of the
        // offset is compared.
        for (const float offset : {burst.x - start.x, burst.y - start.y})
            EXPECT_NEAR(std::abs(offset), 100, 50.01f);
        EXPECT_NEAR(at(0).y, start.y, 0.01f);
        // The icon waits at its burst point until it leaves. With delay 4 it is still there at
        // 0.46, on its way at 0.51, more than 100 units short at 0.74 and at the end just after
        // 0.76. With delay 9 there is no wait.
        EXPECT_NEAR(at(leaves).y, burst.y, 0.01f);
        EXPECT_GT(at(leaves + 0.05f).y, burst.y + 1);
        EXPECT_LT(at(arrives - 0.02f).y, end.y - 100);
        EXPECT_NEAR(at(arrives + 0.0001f).y, end.y, 0.01f);
    }
}

}
