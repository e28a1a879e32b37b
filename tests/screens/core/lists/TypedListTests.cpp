/*
 * Drives the typed list adapters through a real list view: plain filling, timed insertion, tabs,
 * selection and dragging. Small cells and lists defined here record what they are shown, and the
 * fixture builds a fresh layer for the list under test. Entries go from the list's model through
 * Show into cells that are reused, so many checks ask what a cell or a choice looks like after a
 * refill, a scroll or a hiding. Time moves only when a test runs frames, which makes the insertion
 * steps countable.
 */
#include "engine/assets/Theme.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/ui/Button.h"
#include "screens/core/lists/BaseGridScrollViewList.h"
#include "screens/core/lists/DragWatch.h"
#include "screens/core/lists/GridScrollViewBase.h"
#include "screens/core/lists/InsertingList.h"
#include "screens/core/lists/TabGrid.h"
#include "support/TestLog.h"
#include "support/game/GameScreen.h"

#include <gmock/gmock.h>

#include <numeric>

namespace {

using namespace Tarnwick::UI;
using testing::ElementsAre;
using testing::IsEmpty;

struct Tab
{
    int key = 0;
    bool isFocus = false;
};

// The cell of the plain lists.
struct NumberCell : engine::Component
{
    // -1 marks a cell that shows nothing; SetOff returns to it, so a test can tell a switched-off
    // cell from one with a stale number.
    int number = -1;
    bool isFocus = false;
    std::function<void(int)> onClick;

    void SetOff() { number = -1; }
    void SetFocus() { isFocus = true; }
    void SetUnFocus() { isFocus = false; }
};

// Makes the insertion controls public for the tests and notes in appeared the numbers shown for
// the first time.
struct Numbers : InsertingList<SlotGrid<int, NumberCell>>
{
    using InsertingList::InitInsertion;
    using InsertingList::pace;
    using InsertingList::ShowAtOnce;

    std::function<void(int)> onClick;
    std::vector<int> appeared;

    bool CentersFirstGroup() const override { return true; }
    // Runs when the cell is set up, while tests assign onClick later, so the relay has to look up
    // the action at the click and not copy it here.
    void SetUp(NumberCell& cell) override { cell.onClick = Relay(onClick); }
    void Show(NumberCell& cell, const int& number, std::int32_t index) override
    {
        cell.number = number;
        // Without this condition a redraw or a scroll back would enter the same number again.
        if (TakeFirstShowing(index))
            appeared.push_back(number);
    }
};

struct Heights : SlotList<int, NumberCell>
{
    void Show(NumberCell&, const int&, std::int32_t) override {}
    // The number is the row's height. A 0 gives no size of its own, and the row then takes the
    // cell's 100.
    float SizeOf(std::int32_t line) const override { return static_cast<float>(At(line)); }
};

// Finds tabs by key, not by index, and copies the focus flag from the data into whichever cell
// shows the tab.
struct Tabs : TabGrid<Tab, NumberCell>
{
    std::int32_t KeyOf(const Tab& tab) const override { return tab.key; }
    void Show(NumberCell& cell, const Tab& tab, std::int32_t) override { cell.isFocus = tab.isFocus; }
};

struct ValueCell : ScrollViewItemBase<int>
{
    // Shared and not copied, so that a click hands back the very object the list was given.
    std::shared_ptr<int> value;
    bool isSelected = false;

    void SetItemValue(const std::shared_ptr<int>& shown) override { value = shown; }
    void OnClickItem() override { OnClick(value); }
    void OnSelectStateChanged(bool selected) override { isSelected = selected; }
};

struct Values : GridScrollViewBase<int>
{
};

// Registers a test type under its own name, which lets a cell template name the class as text.
#define DESCRIBE(Type, BaseType)                                                                                       \
    ENGINE_RECORD(Type);                                                                                               \
    ENGINE_DESCRIBE(Type, #Type)                                                                                       \
    {                                                                                                                  \
        record.Base<BaseType>();                                                                                       \
    }
DESCRIBE(NumberCell, engine::Component)
DESCRIBE(ValueCell, engine::Component)
DESCRIBE(Numbers, ListAdapter)
DESCRIBE(Heights, ListAdapter)
DESCRIBE(Tabs, ListAdapter)
DESCRIBE(Values, ListAdapter)

std::vector<int> UpTo(int count)
{
    std::vector<int> numbers(static_cast<std::size_t>(count));
    std::iota(numbers.begin(), numbers.end(), 0);
    return numbers;
}

class TypedList : public testing::Test
{
protected:
    const TemporaryDevice device;
    GameScreen screen{device};
    engine::SceneObject* root = nullptr;
    std::vector<float> completions;

    TypedList()
    {
        FailOnWarnings();
        // Cell classes must be known before Make instantiates templates that name them.
        engine::ComponentRegister::Add<NumberCell, ValueCell, BaseScrollListSlotUI>();
    }

    // 400 high with 20 of padding, for cells of 100; no columns: rows.
    template <class List>
    List& Make(const std::string& cellClass, int columns)
    {
        const engine::Template layer(
            R"({"Layer": [{"Grid": "", "at": "Center", "size": [600, 400], "pad": [0, 0, 20, 0], "gap": 0}]})",
            "Screen", engine::LoadPartOrTemplate);
        // Kept so that a test can hide, show or destroy the whole layer.
        root = &layer.Instantiate();
        engine::ListView& view = *root->GetComponentInChildren<engine::ListView>();
        view.SetGroups(
            std::make_shared<engine::Template>(R"({"Slot": "", "components": [{")" + cellClass + R"(": {}}]})", "Cell",
                                               engine::LoadPartOrTemplate),
            columns);
        screen.clock.RunFrame();
        return view.Object().AddComponent<List>();
    }
    // Every finished insertion adds its delay to completions, so the size counts the endings and
    // the entries tell the waits.
    Numbers& MakeNumbers()
    {
        Numbers& list = Make<Numbers>("NumberCell", 5);
        list.InitInsertion([this](float delay) { completions.push_back(delay); });
        return list;
    }
    // Rounds to whole frames of 0.011 seconds: 1.05 becomes 95 frames, or 1.045 seconds, and 0.15
    // becomes 14 frames, or 0.154.
    void Run(double seconds) { screen.clock.RunFrames(static_cast<int>(std::lround(seconds / 0.011)), 0.011); }
    static float LeftOf(engine::Component* cell) { return engine::LayoutRect::Of(cell->Object())->WorldBounds().x; }
};

TEST_F(TypedList, CentresOnlyAFirstGroupAndSwitchesOffWhatIsLeftOver)
{
    Numbers& list = MakeNumbers();
    list.ShowAtOnce(UpTo(7));
    const float start = LeftOf(list.WidgetAt(0));
    // Seven entries fill the first line of five, so nothing is centred and entry 5 begins the
    // second line at the same left edge.
    EXPECT_EQ(LeftOf(list.WidgetAt(5)), start);

    NumberCell* last = list.WidgetAt(6);
    list.ShowAtOnce(UpTo(3));
    // Three cells of 100 leave 200 of the five columns free, and half of that moves the first cell
    // by 100.
    EXPECT_FLOAT_EQ(LeftOf(list.WidgetAt(0)), start + 100);
    EXPECT_EQ(last->number, -1);
    EXPECT_EQ(list.WidgetAt(3), nullptr);
}

TEST_F(TypedList, SurvivesAClickThatRefillsItAndReplacesItsAction)
{
    Numbers& list = MakeNumbers();
    list.ShowAtOnce(UpTo(7));
    std::vector<std::string> heard;
    // The action replaces itself while running, yet reads its captured name afterwards. The call
    // must therefore keep the closure alive until it returns. The refill to one entry also takes
    // away the cell that was clicked.
    list.onClick = [&, name = std::string(40, 'a')](int) {
        list.onClick = [&](int) { heard.push_back("second"); };
        list.ShowAtOnce({9});
        heard.push_back(name);
    };
    list.WidgetAt(6)->onClick(6);
    list.WidgetAt(0)->onClick(9);
    EXPECT_THAT(heard, ElementsAre(std::string(40, 'a'), "second"));
}

TEST_F(TypedList, GivesRowsTheirOwnSizes)
{
    Heights& list = Make<Heights>("NumberCell", 0);
    list.UpdateModel({50, 0, 230});
    // The 20 is padding and the 100 stands in for the height of 0.
    EXPECT_EQ(list.View().ContentLength(), 20 + 50 + 100 + 230);
}

TEST_F(TypedList, InsertsFasterAboveItsCountAndWaitsAfterTheLastEntry)
{
    Numbers& list = MakeNumbers();
    list.UpdateModel(UpTo(10));
    // The first entry comes at once and the others follow with time.
    EXPECT_EQ(list.Count(), 1);
    Run(1.05);
    EXPECT_EQ(list.Count(), 10);
    // All ten are there, but the ending is reported only after a further wait.
    EXPECT_THAT(completions, IsEmpty());
    Run(0.1);
    EXPECT_THAT(completions, ElementsAre(0.3f));
    EXPECT_EQ(list.appeared, UpTo(10));

    // One entry more than before switches to the faster pace: all eleven are in and reported
    // within 0.4 seconds.
    list.UpdateModel(UpTo(11));
    Run(0.4);
    EXPECT_EQ(completions.size(), 2u);
    // An empty model has nothing to wait for and completes inside the call.
    list.UpdateModel({});
    EXPECT_EQ(completions.size(), 3u);
}

TEST_F(TypedList, ATapBringsTheRestAndAllThatIsAddedLater)
{
    Numbers& list = MakeNumbers();
    list.pace.useSkip = false;
    list.UpdateModel(UpTo(8));
    // With skipping turned off the tap must leave the insertion running at its pace.
    screen.player.Tap({10, 10});
    EXPECT_FALSE(list.IsSkip());

    list.pace.useSkip = true;
    screen.player.Tap({10, 10});
    Run(0.11);
    EXPECT_EQ(list.Count(), 8);
    // After a skip, added entries are in the data at once instead of one by one. They still bring
    // a completion of their own, the second.
    list.AddModelAtLast({8, 9});
    EXPECT_EQ(list.Data(), UpTo(10));
    Run(1);
    EXPECT_EQ(completions.size(), 2u);
}

TEST_F(TypedList, TheTapThatStartsAnInsertionDoesNotSkipIt)
{
    Numbers& list = MakeNumbers();
    // The button sits on the list itself, so a single tap both starts the insertion and lands
    // where a skipping tap would. Were it taken as a skip, all five entries would be there instead
    // of two.
    list.View().Object().AddComponent<engine::Button>();
    const engine::Subscription click =
        list.GetComponent<engine::Button>()->Clicked().Subscribe([&list] { list.UpdateModel(UpTo(5)); });
    screen.player.Tap(list);
    Run(0.15);
    EXPECT_EQ(list.Count(), 2);
}

TEST_F(TypedList, AddedEntriesJoinTheInsertionAndTheListFollowsThem)
{
    Numbers& list = MakeNumbers();
    list.pace.followsLast = true;
    list.UpdateModel(UpTo(30));
    // Added while the first thirty are still coming in: the two join the running insertion, which
    // ends once for all 32.
    list.AddModelAtLast({30, 31});
    Run(1.2);
    EXPECT_EQ(list.Data(), UpTo(32));
    EXPECT_EQ(completions.size(), 1u);
    EXPECT_EQ(list.View().OffsetFromEnd(), 0);
    // Scrolling back shows the first entries again, and appeared must not grow by it.
    list.View().ScrollTo(0);
    EXPECT_EQ(list.appeared, UpTo(32));

    list.AddModelAtLast({32, 33});
    // With the insertion over, an addition starts a new one: the first of the two entries comes at
    // once and the second waits.
    EXPECT_EQ(list.Count(), 33);
}

TEST_F(TypedList, AnInsertionStartsAnewEndsWhenHiddenAndWaitsToBeShown)
{
    Numbers& list = MakeNumbers();
    list.UpdateModel(UpTo(5));
    Run(0.25);
    // Replaces a running insertion. The former one neither adds its remaining entries nor reports
    // an ending, hence the single completion.
    list.UpdateModel({7, 8});
    Run(1);
    EXPECT_THAT(list.Data(), ElementsAre(7, 8));
    EXPECT_EQ(completions.size(), 1u);

    list.UpdateModel(UpTo(5));
    // Hiding ends the insertion for good: showing the list again does not resume it, and no
    // completion follows.
    root->SetActive(false);
    root->SetActive(true);
    Run(1);
    EXPECT_EQ(list.Count(), 1);

    root->SetActive(false);
    // Filled while hidden, the list holds the insertion back until it is shown.
    list.UpdateModel(UpTo(3));
    Run(1);
    EXPECT_EQ(completions.size(), 1u);
    root->SetActive(true);
    Run(0.4);
    EXPECT_EQ(list.WidgetAt(2)->number, 2);
    EXPECT_EQ(completions.size(), 2u);
}

TEST_F(TypedList, OneTabHasTheFocusWhereverTheStripIsScrolled)
{
    Tabs& list = Make<Tabs>("NumberCell", 1);
    std::vector<Tab> tabs;
    for (const int number : UpTo(30))
        tabs.push_back({100 + number, number == 0});
    list.UpdateModel(tabs);
    list.View().ScrollTo(20);
    // Key 121 belongs to index 21, which has a cell after the scroll to 20.
    list.UpdateFocus(121);
    NumberCell* tab = nullptr;
    ASSERT_TRUE(list.TryFindTab(121, tab));
    EXPECT_TRUE(tab == list.WidgetAt(21) && tab->isFocus);
    // No tab has key 1, so the focus leaves the old tab and goes to none.
    list.UpdateFocus(1);
    EXPECT_FALSE(tab->isFocus);
    EXPECT_FALSE(list.TryFindTab(1, tab));

    list.UpdateFocus(102);
    // The tab exists but is scrolled out of view: the search succeeds and the cell is null.
    EXPECT_TRUE(list.TryFindTab(102, tab) && tab == nullptr);
    list.View().ScrollTo(0);
    // The focus moved while these cells were out of view, so they must take it from the data when
    // shown again.
    EXPECT_FALSE(list.WidgetAt(0)->isFocus);
    EXPECT_TRUE(list.WidgetAt(2)->isFocus);
}

TEST_F(TypedList, TheSelectingGridKeepsItsChoiceOverScrollingAndHiding)
{
    auto& list = Make<BaseGridScrollViewList>("Tarnwick.UI.BaseScrollListSlotUI", 2);
    const auto fill = [&list] {
        std::vector<BaseScrollListSlotUI::Entry> entries(40);
        for (BaseScrollListSlotUI::Entry& entry : entries)
            entry = std::make_shared<BaseScrollListData>();
        list.SetItems(entries);
    };
    std::vector<int> chosen;
    // Refills the list in the middle of a selection and then reads the entry, so the list must
    // keep the old entry alive until the callback returns.
    list.SetSelectCallback([&](const auto& entry) {
        fill();
        chosen.push_back(entry->RealIndex);
    });
    fill();
    list.WidgetAt(1)->OnClickSlotCallback();
    list.WidgetAt(3)->OnClickSlotCallback();
    EXPECT_THAT(chosen, ElementsAre(1, 3));
    EXPECT_FALSE(list.WidgetAt(1)->IsSelected());

    list.SetSelectSlotUI(30, false); // has no cell
    // Ten lines of 100 lie before group 10, which makes the 1000.
    list.MoveScrollToGroup(10, true);
    EXPECT_NEAR(list.View().OffsetFromStart(), -1000, 0.01);
    list.MoveScrollTo(0, false);
    EXPECT_EQ(list.View().OffsetFromStart(), -20);
    root->SetActive(false);
    root->SetActive(true);
    // Still entry 3: the call for 30 with false changed nothing, and the choice outlived the
    // rebuilt entries and the hiding.
    EXPECT_TRUE(list.WidgetAt(3)->IsSelected());

    // With true, the same index without a cell ends in no choice at all, given as -1.
    list.SetSelectSlotUI(30, true);
    EXPECT_EQ(list.SelectSlotUIRealIndex(), -1);
    root->DestroyNow();
}

TEST_F(TypedList, TheValueGridSelectsByIdentityAndEveryCellClicks)
{
    Values& list = Make<Values>("ValueCell", 3);
    // Both hold the value 1, so a comparison by value would confuse them.
    const auto first = std::make_shared<int>(1);
    const auto second = std::make_shared<int>(1);
    std::vector<std::shared_ptr<int>> clicked;
    list.SetItems({first}, [&](std::shared_ptr<int> value) { clicked.push_back(value); });
    EXPECT_TRUE(list.SelectItemFromValue(first));
    // Fails because second is not in the list yet, but the grid remembers the wish: once second is
    // added, its cell is the selected one.
    EXPECT_FALSE(list.SelectItemFromValue(second));

    list.AddItemsAt(1, {second}); // into a cell that was made empty
    const auto isSelected = [&list](int index) { return static_cast<ValueCell*>(list.WidgetAt(index))->isSelected; };
    EXPECT_TRUE(!isSelected(0) && isSelected(1));
    EXPECT_TRUE(list.SelectItemFromValue(second));
    // A successful selection also clicks; the failed one left no entry.
    EXPECT_THAT(clicked, ElementsAre(first, second));

    list.RemoveItemsFrom(0, 1);
    // The selection follows the item, which moved from index 1 to 0.
    EXPECT_TRUE(isSelected(0));
    // One item is left, so index 1 lies past the end.
    EXPECT_THROW(list.RemoveItemsFrom(1, 1), engine::Error);
}

TEST_F(TypedList, ADragComesToRestOnlyAfterItsSnapping)
{
    Heights& list = Make<Heights>("NumberCell", 0);
    list.UpdateModel(std::vector<int>(50, 100));
    list.View().SetSnaps(true);
    DragWatch watch;
    std::vector<DragWatch::EChange> changes;
    double offsetAtRest = 0;
    // Polls the watch as a screen would every frame, and keeps the offset at the moment of the
    // latest change.
    const auto look = [&] {
        if (const DragWatch::EChange change = watch.Update(list.View()); change != DragWatch::EChange::None) {
            changes.push_back(change);
            offsetAtRest = list.View().OffsetFromStart();
        }
    };
    list.View().SmoothScrollTo(3, 0.1f); // not the player's doing
    screen.player.Press({360, 500});
    for (const float y : {540.0f, 600.0f, 690.0f}) {
        look();
        screen.player.MoveTo({360, y});
    }
    screen.player.Release();
    for (int frame = 0; frame < 300; ++frame) {
        look();
        screen.clock.RunFrame();
    }
    EXPECT_THAT(changes, ElementsAre(DragWatch::EChange::Began, DragWatch::EChange::CameToRest));
    // If rest were reported at the release, the snapping would still move the list and the two
    // offsets would differ.
    EXPECT_NEAR(offsetAtRest, list.View().OffsetFromStart(), 0.01);
}

}
