/*
 * Drives the reward popups through the lobby: the item grid with its details, the level-up popup,
 * and the model that gathers several draws. A grid fills slot by slot and stays locked for a
 * while, then a tap or the back key closes it, the items fly, and the close action has run by the
 * end. The tests step the clock to points just before and after these changes. Waits between cases
 * let a flight finish before the next popup is asked for.
 */
#include "lobby/rewards/ItemResultGridUI.h"
#include "lobby/rewards/MultipleOpenResultUIModel.h"
#include "lobby/rewards/RewardFixture.h"
#include "screens/core/RecordedSounds.h"

namespace {

using namespace Tarnwick;
using testing::ElementsAre;

class RewardPopups : public RewardFixture
{
protected:
    static constexpr EUIType Grid = EUIType::ItemResultGridUI;

    // Counts how often the grid's close action ran.
    int closings = 0;

    RewardPopups() { lobby.Start(); }

    // Repeats five kinds in turn, so item 21 is gold again. Equal items keep slots of their own:
    // ten items fill ten slots.
    void OpenGrid(int count, EResultGirdType type = EResultGirdType::Reward)
    {
        const Item kinds[] = {Gold(2460), Build(EItemType::Material, 2001, 12), Build(EItemType::Currency, 3, 20),
                              Build(EItemType::Material, 2003, 4), Build(EItemType::Point, 1, 615)};
        std::vector<Item> items;
        for (int index = 0; index < count; ++index)
            items.push_back(kinds[index % 5]);
        lobby->PopupItemGrid(items, type, [this] { ++closings; });
    }
    UI::ItemSlotUIPopupList& List() const { return *Part(Grid, "m_list").GetComponent<UI::ItemSlotUIPopupList>(); }
};

TEST_F(RewardPopups, TheGridGrowsWithItsItemsAndDragsAboveTwenty)
{
    // Item count, popup height, space above the list, space below it, and whether it drags. The
    // list gets what is left: 405 - 140 - 102 = 163 for up to five items, 645 - 65 - 5 = 575 for
    // twenty. With 21 the popup stops growing and the list drags instead.
    const std::tuple<int, float, float, float, bool> cases[] = {
        {3, 405, 140, 102, false}, {5, 405, 140, 102, false}, {6, 485, 125, 55, false},
        {15, 595, 115, 40, false}, {20, 645, 65, 5, false},   {21, 645, 65, 5, true},
    };
    for (const auto& [count, height, top, bottom, drags] : cases) {
        SCOPED_TRACE(count);
        OpenGrid(count, count == 3 ? EResultGirdType::MergeResult : EResultGirdType::Reward);
        // Dragging is off while items are still being inserted, even with 21 of them.
        EXPECT_FALSE(List().View().Drags());
        lobby.RunSeconds(1.2);
        const engine::Rect popup = engine::LayoutRect::Of(Part(Grid, "m_popup"))->WorldBounds();
        const engine::Rect list = List().View().GetRect().WorldBounds();
        EXPECT_NEAR(popup.height, height, 0.01);
        EXPECT_NEAR(popup.YMax() - list.YMax(), top, 0.01);
        EXPECT_NEAR(list.y - popup.y, bottom, 0.01);
        EXPECT_EQ(List().View().Drags(), drags);
        // Dragging must go together with content taller than the list, not just with the count.
        EXPECT_EQ(List().View().ContentLength() > list.height, drags);
        Check(Grid, "items-" + std::to_string(count));
        TapBeside();
        lobby.RunSeconds(1.1); // the fly-in
    }
}

TEST_F(RewardPopups, TheGridClosesOnlyOnceItIsFullAndThenRunsItsActionOnce)
{
    for (const bool byKey : {false, true}) {
        const auto close = [&] { byKey ? lobby.PressBackKey() : TapBeside(); };
        closings = 0;
        OpenGrid(10);
        lobby.RunFrames(2);
        close();
        lobby.RunSeconds(0.15);
        // After a tap all ten items are there at once. The back key skips nothing, so after the
        // same 0.15 s the list is still filling.
        EXPECT_EQ(List().Count() == 10, !byKey) << "a tap skips";
        // A full list is not enough: after the skip the grid is still locked and ignores this
        // second try.
        close();
        ASSERT_TRUE(lobby.IsOpen(Grid));
        lobby.RunSeconds(1.3);
        close();
        EXPECT_FALSE(lobby.IsOpen(Grid));
        EXPECT_TRUE(lobby.IsOpen(EUIType::ItemExperienceGuideUI));
        lobby.RunSeconds(1.1);
        // The tries that were refused must not have run the action.
        EXPECT_EQ(closings, 1);
    }
}

TEST_F(RewardPopups, TheDetailsOfAnItemOpenAboveItsGridAndTakeTheBackKeyFirst)
{
    const std::tuple<EItemType, int, EUIType> cases[] = {
        {EItemType::Equip, 1501, EUIType::LobbyEquipDisplayPopupUI},
        {EItemType::Package, 4001, EUIType::PackageItemDisplayPopupUI},
        {EItemType::Package, 4002, EUIType::BoxProbabilityNewUI}, // of what it holds one comes
    };
    for (const auto& [kind, id, details] : cases) {
        SCOPED_TRACE(id);
        // No close action is given, which the grid has to accept when it closes.
        lobby->PopupItemGrid({Build(kind, id, 1)}, EResultGirdType::Reward, nullptr);
        lobby.RunSeconds(1.3);
        // The details are opened twice over the same grid, once to be closed by the back key and
        // once by their button. Either way only the details may go.
        for (const bool byKey : {true, false}) {
            lobby.player.Tap(*List().WidgetAt(0));
            lobby.RunSeconds(0.5);
            ASSERT_TRUE(lobby.IsOpen(details));
            if (byKey)
                lobby.PressBackKey();
            else
                lobby.Tap(details, "m_btnClose");
            EXPECT_FALSE(lobby.IsOpen(details)) << byKey;
            ASSERT_TRUE(lobby.IsOpen(Grid)) << byKey;
        }
        TapBeside();
        lobby.RunSeconds(1.1); // the fly-in
    }
}

TEST_F(RewardPopups, TheWaitOfOneGridDoesNotUnlockTheNext)
{
    OpenGrid(1);
    lobby.RunSeconds(0.2);
    // Opened directly with its own model, so that the lock can be read from it.
    const auto next = std::make_shared<UI::ItemResultGridUIModel>();
    // Eight slots that share one item.
    next->itemDataList.assign(8, Gold(1));
    lobby->OpenUI(Grid, next);
    lobby.RunSeconds(0.6);
    // 0.8 s after the first opening but only 0.6 s after the second: if the first grid's wait
    // still ran, it could release this lock too early. By 1.4 s its own wait has ended.
    EXPECT_TRUE(next->IsCloseLocked);
    lobby.RunSeconds(0.8);
    EXPECT_FALSE(next->IsCloseLocked);
}

TEST_F(RewardPopups, AnItemOfTheGridHasItsTooltipAndAProductNoTitle)
{
    OpenGrid(2, EResultGirdType::ShopProduct);
    lobby.RunSeconds(0.7);
    EXPECT_FALSE(Part(Grid, "m_ribbon").IsActive());
    lobby.player.Tap(*List().WidgetAt(1));
    EXPECT_TRUE(lobby.IsOpen(EUIType::TooltipPopupUI));
    EXPECT_TRUE(lobby.IsOpen(Grid));
}

TEST_F(RewardPopups, TheRewardListRefusesToShowAtOnceWhileItInserts)
{
    OpenGrid(5);
    // Ignored while the five items are being inserted; the same call replaces the list once that
    // is done.
    List().UpdateModelWithoutAnimation({Gold(1)});
    lobby.RunSeconds(1);
    EXPECT_EQ(List().Count(), 5);
    List().UpdateModelWithoutAnimation({Gold(1), Gold(2)});
    EXPECT_EQ(List().Count(), 2);
}

TEST_F(RewardPopups, LevelUpsComeOneAfterTheOtherEachWithItsFlyIn)
{
    constexpr EUIType LevelUp = EUIType::AccountLevelUpUI;
    // Made before the first popup so that the sounds of both level-ups are caught.
    const RecordedSounds sounds;
    lobby->ResultDeltaAccountLevel(11, 12,
                                   {Gold(1000)->PureData(), Build(EItemType::Material, 2002, 2)->PureData(),
                                    Gold(2000)->PureData(), Build(EItemType::Currency, 3, 30)->PureData()});
    // Arrives while the first level-up is open and has to queue behind it.
    lobby->ResultDeltaAccountLevel(12, 13, {});
    lobby.PressBackKey();
    EXPECT_TRUE(lobby.IsOpen(LevelUp)) << "it still appears";
    lobby.RunSeconds(0.5);
    TapBeside();
    lobby.RunSeconds(0.5);
    EXPECT_EQ(TextOf(LevelUp, "m_textLevel"), "12");
    const auto& list = *Part(LevelUp, "m_scrollView").GetComponent<engine::ListView>();
    // Four rewards make three entries, because the two amounts of gold are merged.
    EXPECT_EQ(list.Count(), 3);
    Check(LevelUp, "rewards");

    // This tap closes the popup. The next level-up opens by itself once the flight has ended.
    TapBeside();
    EXPECT_TRUE(lobby.IsOpen(EUIType::ItemExperienceGuideUI) && !lobby.IsOpen(LevelUp));
    lobby.RunSeconds(1.1);
    EXPECT_TRUE(lobby.IsOpen(LevelUp));
    EXPECT_EQ(TextOf(LevelUp, "m_textLevel"), "13");
    // The same list, reached through the reference from above, must have dropped the earlier
    // rewards.
    EXPECT_EQ(list.Count(), 0);
    EXPECT_EQ(std::ranges::count(sounds.played, "LevelUp"), 2);
}

TEST_F(RewardPopups, AFurtherBatchOfDrawsIsMergedBeforeTheViewHearsOfIt)
{
    UI::MultipleOpenResultUIModel model;
    // ShowAdded is not set yet, so the first batch is taken in without telling a view.
    model.AddList({{.DisplayName = "first"}}, {Gold(10)});
    std::vector<std::int32_t> totals;
    model.ShowAdded = [&](const auto&) { totals.push_back(model.totalList.at(0)->Count()); };
    model.AddList({{.DisplayName = "second"}}, {Gold(5)});
    // The callback already reads 10 + 5 = 15, and it came once. The batches themselves stay apart
    // in openList.
    EXPECT_THAT(totals, ElementsAre(15));
    EXPECT_EQ(model.openList.size(), 2u);
}

}
