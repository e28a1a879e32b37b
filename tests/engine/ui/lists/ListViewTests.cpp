/*
 * Checks ListView through its public face: where entries lie, which are filled again, and how it
 * answers fingers, wheels and timed scrolls. The fixture builds a list on a canvas and records
 * what it creates and fills; a test then changes the list, runs frames on the manual clock and
 * compares world bounds and offsets. World coordinates grow upwards, so the first row has the
 * highest y. Offsets are zero or negative, and a position of 1 is the start and 0 the end.
 */
#include "engine/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/LayoutOptions.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/UiComponents.h"
#include "engine/ui/lists/ListView.h"
#include "support/TestPlayer.h"

#include <gmock/gmock.h>

#include <random>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Puts the middle of an entry on the middle of the viewport.
constexpr ListAim Middle{0.5f, 0.5f};

std::shared_ptr<const Template> MakeTemplate(std::string_view text)
{
    return std::make_shared<const Template>(text, "Test");
}

// A cell with a picture and a button, with its preferred size written into the JSON. For a side of
// -1 the tests expect the cell to take the room the list has: 720 for a row, 360 in two columns.
std::shared_ptr<const Template> Slot(int width, int height)
{
    return MakeTemplate(R"({"components": [{"engine.Image": {}}, {"engine.Button": {}},
                            {"engine.LayoutOptions": {"preferred": {"x": )" +
                        std::to_string(width) + R"(, "y": )" + std::to_string(height) + "}}}]}");
}

// A viewport of 720 x 500 at the bottom of the screen, with rows of 100 that are named after their entries.
class ListViewTests : public testing::Test
{
protected:
    ListViewTests()
    {
        RegisterUiComponents();
        screen.AddComponent<Canvas>();
        list.Object().AddComponent<Image>();
        list.GetRect().StretchOverParent();
        list.GetRect().SetInset(EEdge::Bottom, 0, 500);
        list.SetRows(Slot(-1, 100));
        // Subscribed before a test sets a count, so that the first holders are counted too.
        Keep(list.Created().Subscribe([this](ListHolder&) { ++created; }));
        Keep(list.Filled().Subscribe([this](ListHolder& holder) {
            EXPECT_TRUE(holder.Root().IsActiveInHierarchy());
            EXPECT_LT(holder.Entry(), list.Count());
            // The name stays on the object until the next fill, so a test can later tell for which
            // entry a cell was last filled.
            holder.Root().SetName(std::to_string(holder.Entry()));
            filled.push_back(holder.Entry());
        }));
        // Turns each line written to the log into a failure of the running test.
        Keep(Log::Written().Subscribe([](const LogLine& line) { ADD_FAILURE() << line.text; }));
    }

    void Keep(Subscription subscription) { subscriptions.push_back(std::move(subscription)); }
    // Hands over the entries filled since the last call and empties the record, so that a check
    // sees just what one step has filled.
    std::vector<int> TakeFilled() { return std::exchange(filled, {}); }
    Rect BoundsOf(int entry) const
    {
        // An entry without a holder gives an empty Rect, so a comparison with real bounds fails
        // instead of reading through null.
        const ListHolder* holder = list.HolderOf(entry);
        return holder != nullptr ? holder->GetRect().WorldBounds() : Rect();
    }

    // Steps of a frame each; the finger stays down.
    void Swipe(Vector2 from, Vector2 step, int steps)
    {
        player.Press(from);
        for (int done = 0; done < steps; ++done)
            player.MoveTo(from += step);
    }

    ManualClock clock;
    TestPlayer player{clock};
    SceneObject& screen = SceneObject::Create("Screen");
    ListView& list = SceneObject::Create("List", &screen).AddComponent<ListView>();
    int created = 0;
    std::vector<int> filled;
    // Declared last and so destroyed first, while the counters and vectors that the handlers write
    // to still exist.
    std::vector<Subscription> subscriptions;
};

TEST_F(ListViewTests, ARefillKeepsThePositionAsFarAsItCan)
{
    std::vector<double> positions;
    Keep(list.Scrolled().Subscribe([&](double position) { positions.push_back(position); }));
    list.SetPadding({.top = 20, .bottom = 16});
    list.SetCount(10);
    // 20 + 10 * 100 + 16 = 1036.
    EXPECT_EQ(list.ContentLength(), 1036);
    EXPECT_EQ(list.Panel().Size(), (Vector2{720, 500}));
    // The top of the viewport is at 500; less the padding of 20, the first row reaches from 480
    // down to 380.
    EXPECT_EQ(BoundsOf(0), (Rect{0, 380, 720, 100}));

    list.SetPosition(0.5);
    // 1036 - 500 = 536 can be scrolled, and half of it is 268 from either end.
    EXPECT_EQ(list.OffsetFromStart(), -268);
    EXPECT_EQ(list.OffsetFromEnd(), -268);
    TakeFilled();
    list.SetCount(10);
    EXPECT_EQ(list.OffsetFromStart(), -268);
    // The view covers 268 to 768 of the content. Row 2 begins at 220 and row 7 ends at 820, so 2
    // to 7 are seen, and one more row is kept ready on each side.
    EXPECT_THAT(TakeFilled(), ElementsAre(1, 2, 3, 4, 5, 6, 7, 8)) << "six are seen";
    list.SetCount(3);
    EXPECT_EQ(list.OffsetFromStart(), 0);
    EXPECT_EQ(list.VisibleCount(), 3);
    // Three rows are shorter than the viewport, which sends the list back to its start, position
    // 1. The refill with the same count moved nothing and so told nothing.
    EXPECT_THAT(positions, ElementsAre(0.5, 1));
}

TEST_F(ListViewTests, ALongListReusesItsFewHolders)
{
    list.SetCount(10'000);
    list.ScrollTo(9000, Middle);
    // The middle of the viewport is at 250, so a row of 100 lies from 200 to 300.
    EXPECT_EQ(BoundsOf(9000), (Rect{0, 200, 720, 100}));
    EXPECT_EQ(list.NearestToMiddle()->Entry(), 9000);
    // Five rows fill the view, 8998 to 9002. The index counts the spare rows as well, so the seven
    // holders begin at 8997 and index 7 is past the last.
    EXPECT_EQ(list.Visible(0)->Entry(), 8997);
    EXPECT_EQ(list.Visible(7), nullptr);
    TakeFilled();
    list.ScrollTo(9001, Middle);
    // One row further, the holder of 8997 is free for 9004, and the other six keep their entries
    // without a fill.
    EXPECT_THAT(TakeFilled(), ElementsAre(9004));
    list.ScrollTo(9999);
    EXPECT_EQ(list.Position(), 0);
    list.ScrollTo(-1);
    // Entry -1 does not lead back to the start: the last row still lies at the bottom.
    EXPECT_EQ(BoundsOf(9999), (Rect{0, 0, 720, 100}));
    // Five seen and one spare on each side; no jump over thousands of rows has made another.
    EXPECT_EQ(created, 7);
}

TEST_F(ListViewTests, EntriesComeAndGoWithTheirSizes)
{
    Keep(list.SizesAsked().Subscribe([this](EListChange change, int line, int count) {
        // The test on the kind of change stands in the loop condition, so for other changes the
        // loop does not run and the rows keep their 100.
        for (int next = line; change == EListChange::Insert && next < line + count; ++next)
            list.Resize(next, 200);
    }));
    list.SetCount(4);
    TakeFilled();
    list.Insert(4, 1, EListEdge::End);
    EXPECT_THAT(TakeFilled(), ElementsAre(4));
    // The content is now 4 * 100 + 200 = 600 long. As the end is held in place, the new row lies
    // at the bottom and the list has moved by 100.
    EXPECT_EQ(BoundsOf(4), (Rect{0, 0, 720, 200}));
    list.Insert(5, 1);
    // Without an edge named, the distance from the start is kept, and the content grows to 800.
    EXPECT_EQ(list.OffsetFromStart(), -100);
    list.Remove(0, 1, EListEdge::End);
    // Before the removal, 800 - 500 - 100 = 200 lay beyond the lower edge. Holding the end keeps
    // that distance, while the one from the start shrinks to 0.
    EXPECT_EQ(list.OffsetFromEnd(), -200);
    EXPECT_EQ(BoundsOf(3), (Rect{0, 0, 720, 200})) << "the size moved with its entry";
    list.Resize(3, 50);
    // Three rows of 100 lie above, so its top stays at 200 and it shrinks upwards from below.
    EXPECT_EQ(BoundsOf(3), (Rect{0, 150, 720, 50}));
    // Five entries are left, 0 to 4, so removing two from 4 on would go past the end.
    EXPECT_ANY_THROW(list.Remove(4, 2));
}

TEST_F(ListViewTests, AGridSwitchesOffWhatItDoesNotNeed)
{
    list.SetGroups(Slot(100, 120), 4);
    int hidden = 0;
    Keep(list.Hidden().Subscribe([&](ListHolder&) { ++hidden; }));
    // Just the first group is centred. While it is full, this makes no difference to where its
    // cells lie.
    Keep(list.GroupFilled().Subscribe([](ListHolder& group) { group.SetCentered(group.Entry() == 0); }));

    list.SetCount(5);
    // Five entries need two groups of four cells. All eight cells are created, though three of
    // them have no entry.
    EXPECT_EQ(created, 8);
    EXPECT_THAT(TakeFilled(), ElementsAre(0, 1, 2, 3, 4));
    // Four cells of 100 leave 320 of the 720, half of it on the left. Entry 4 starts the second
    // group at the same x, as that group is not centred.
    EXPECT_EQ(BoundsOf(0), (Rect{160, 380, 100, 120}));
    EXPECT_EQ(BoundsOf(4), (Rect{160, 260, 100, 120}));
    EXPECT_EQ(list.Object().GetComponentsInChildren<Button>().size(), 5u);

    list.SetCount(2);
    // Entries 2, 3 and 4 have lost their cells. The two left are 200 wide and now centred, so they
    // begin at (720 - 200) / 2 = 260.
    EXPECT_EQ(hidden, 3);
    EXPECT_EQ(BoundsOf(0), (Rect{260, 380, 100, 120}));
    EXPECT_EQ(list.Object().GetComponentsInChildren<Button>().size(), 2u);

    // Switched off from outside, without the list knowing; after the Redraw below its button must
    // be counted again.
    list.HolderOf(0)->Root().SetActive(false);
    TakeFilled();
    list.Insert(2, 1);
    EXPECT_THAT(TakeFilled(), ElementsAre(2));
    list.Redraw();
    EXPECT_EQ(list.Object().GetComponentsInChildren<Button>().size(), 3u);
}

TEST_F(ListViewTests, GroupsAreMeasuredByTheirHeaders)
{
    list.SetGroups(Slot(-1, 100), 2, MakeTemplate(R"({"children": [{"name": "Header", "components": [
        {"engine.LayoutOptions": {"preferred": {"x": -1, "y": 40}}}]}]})"));
    // Every third group has a header, and the first nothing else.
    Keep(list.GroupFilled().Subscribe([this](ListHolder& group) {
        group.Header()->SetActive(group.Entry() % 3 == 0);
        for (const ListHolder& cell : group.Cells())
            cell.Root().SetActive(group.Entry() > 0);
        // The handler has just changed what the group contains, so its length can be known only
        // once the layout has run.
        list.MeasureAfterLayout();
    }));
    list.SetCount(100);
    clock.RunFrame();
    // Group 0 is a header of 40, and group 1 follows without one: 500 - 40 - 100 = 360.
    EXPECT_EQ(BoundsOf(3), (Rect{360, 360, 360, 100}));
    // Groups 0 to 2 take 40 + 100 + 100 = 240, and the header of group 3 another 40, so its cells
    // lie between 220 and 120.
    EXPECT_EQ(BoundsOf(6), (Rect{0, 120, 360, 100}));

    list.ScrollToGroup(32);
    clock.RunFrames(2);
    // Entry 64 opens group 32, which has no header, so the cell touches the upper edge itself.
    EXPECT_EQ(BoundsOf(64).YMax(), 500);
    Swipe({360, 400}, {0, -50}, 4);
    // The finger moved down by 4 * 50 = 200. The groups that came in above are measured on the
    // way, and their true lengths must not add to that.
    EXPECT_EQ(BoundsOf(64).YMax(), 300) << "what is measured above does not push what is seen";
    // Group 31 takes 300 to 400, so the cells of group 30 end at 500, with their header out of
    // sight above.
    EXPECT_EQ(BoundsOf(60).YMax(), 500);
}

TEST_F(ListViewTests, FilledWhileHiddenItIsRightWhenItAppears)
{
    screen.SetActive(false);
    auto& column = screen.AddComponent<VerticalGroup>();
    column.SetSizesChildren(EAxis::Vertical, true);
    // The column will make the list 900 high once it lays out, in place of the 500 from the
    // fixture.
    list.Object().AddComponent<LayoutOptions>().SetPreferred(EAxis::Vertical, 900);
    list.SetCount(50);
    list.ScrollTo(20, Middle);
    clock.RunFrames(2);
    EXPECT_THAT(TakeFilled(), IsEmpty());

    screen.SetActive(true);
    // The holders are there at once when the screen appears, before a frame has run; the final
    // height comes with the frame after it.
    EXPECT_NE(list.HolderOf(20), nullptr);
    clock.RunFrame();
    // Nine rows fit into 900, and there is a spare one on each side.
    EXPECT_EQ(list.VisibleCount(), 11);
    EXPECT_EQ(BoundsOf(20).Center().y, 1280 - 450);
}

TEST_F(ListViewTests, AFlingSlowsDownAndEndsHardAtTheEdge)
{
    int clicks = 0;
    Keep(list.Created().Subscribe(
        [&](ListHolder& row) { Keep(row.Root().GetComponent<Button>()->Clicked().Subscribe([&] { ++clicks; })); }));
    // Scrolling has to go on while the game's time stands still, so what follows runs at a scale
    // of 0.
    Time::SetScale(0);
    list.SetCount(100);
    Swipe({360, 50}, {0, 40}, 10);
    EXPECT_TRUE(list.IsDragged());
    EXPECT_EQ(list.OffsetFromStart(), -400);
    player.Release();
    const float speed = list.Speed();
    EXPECT_GT(speed, 1000);
    clock.RunFrames(50);
    // Fifty frames of 0.02 s make one second, in which the speed falls to a tenth.
    EXPECT_NEAR(list.Speed(), speed / 10, 0.1);
    clock.RunFrames(150);
    EXPECT_EQ(list.Speed(), 0);
    // At v * 0.1^t the whole way is v / ln 10, so a speed of 2,000 would run on for about 869
    // beyond the 400 dragged.
    EXPECT_NEAR(list.OffsetFromStart(), -400 - speed / std::log(10), 1);
    // Each press began on a row's button, but a press that turns into a drag is no click.
    EXPECT_EQ(clicks, 0);

    list.ScrollTo(5);
    Swipe({360, 450}, {0, -40}, 10);
    player.Release();
    clock.RunFrames(10);
    // The drag takes 400 of the 500 above, and the fling has more than the remaining 100 in it.
    // The list stops at the start, without running over or springing back.
    EXPECT_EQ(list.Position(), 1);
    EXPECT_EQ(list.Speed(), 0);

    for (const bool stops : {false, true}) {
        list.SetStopsOnTouch(stops);
        Swipe({360, 50}, {0, 40}, 5);
        player.Release();
        player.Tap({360, 250});
        // A tap during a fling ends it just when the list is set to stop on touch.
        EXPECT_EQ(list.Speed() == 0, stops);
    }

    // The last pass of the loop stopped the list, so a difference below could come only from the
    // wheel or the finger.
    const double offset = list.OffsetFromStart();
    list.SetDrags(false);
    list.SetScrolls(false);
    Input::Queue(WheelEvent{{360, 250}, {0, -1}});
    Swipe({360, 50}, {0, 40}, 5);
    EXPECT_EQ(list.OffsetFromStart(), offset);
}

TEST_F(ListViewTests, APagerMovesUntilItHasSnapped)
{
    list.SetAxis(EAxis::Horizontal);
    list.SetGroups(Slot(720, -1), 1);
    list.SetSnaps(true);
    list.SetCount(10);
    // Waits until the list is neither held nor moving, at most 100 frames so that a pager that
    // never settles fails instead of hanging. A page at rest must fill the viewport exactly.
    const auto restingPage = [this] {
        for (int frame = 0; frame < 100 && (list.IsDragged() || list.Speed() >= 0.1f); ++frame)
            clock.RunFrame();
        EXPECT_EQ(list.NearestToMiddle()->GetRect().WorldBounds(), (Rect{0, 0, 720, 500}));
        return list.NearestToMiddle()->Entry();
    };

    Swipe({700, 250}, {-40, 0}, 5);
    // The finger rests until the swing is gone. The 200 moved are less than half a page of 720, so
    // the list goes back.
    clock.RunFrames(30);
    player.Release();
    EXPECT_EQ(restingPage(), 0) << "too short, and no swing";
    Swipe({700, 250}, {-40, 0}, 5);
    player.Release();
    clock.RunFrames(3);
    player.Tap({360, 250});
    EXPECT_EQ(restingPage(), 1) << "flung, and stopped beyond the half";
    Input::Queue(WheelEvent{{360, 250}, {0, -1}});
    clock.RunFrame();
    EXPECT_EQ(restingPage(), 2);

    for (const float direction : {-1.0f, 1.0f}) { // of a touchpad, which tells of all the way; slower than the page
        for (int frame = 0; frame < 50; ++frame) {
            // The steps add up to 49 * 0.1 + 1 = 5.9, and still the whole gesture turns one page,
            // also when a full step comes in its midst.
            Input::Queue(WheelEvent{{360, 250}, {0, direction * (frame == 20 ? 1.0f : 0.1f)}});
            clock.RunFrame();
        }
        EXPECT_FALSE(list.IsDragged());
        EXPECT_EQ(restingPage(), direction < 0 ? 3 : 2);
        clock.RunFrames(10);
    }
}

TEST_F(ListViewTests, SmoothScrollsEndOnTimeAndTellOnce)
{
    std::string done;
    const auto note = [&done](char name) { return [&done, name] { done += name; }; };
    list.SetCount(100);
    list.SmoothScrollTo(10, 0.19f, {}, note('a'));
    clock.RunFrames(3);
    // The last argument forbids replacing a scroll that is under way, so this one is refused and
    // its callback never runs.
    EXPECT_FALSE(list.SmoothScrollTo(50, 0.19f, {}, note('b'), false));
    EXPECT_TRUE(list.SmoothScrollTo(20, 0.19f, {}, note('c')));
    clock.RunFrames(9);
    // 0.19 s are nine and a half frames of 0.02 s, counted from the scroll that replaced the
    // first: nine are too few, and the tenth ends it.
    EXPECT_EQ(done, "");
    EXPECT_GT(list.Speed(), 0);
    clock.RunFrame();
    // A replaced scroll does not tell, so there is no a.
    EXPECT_EQ(done, "c");
    EXPECT_EQ(list.OffsetFromStart(), -2000);

    list.SmoothScrollTo(90, 1, {}, note('d'));
    player.Tap({360, 250});
    list.SmoothScrollTo(90, 0.1f, {}, note('e'));
    list.SetCount(0);
    clock.RunFrames(10);
    // The scroll that the tap cut short has told, unlike the replaced one, and emptying the list
    // does not swallow the callback of the last.
    EXPECT_EQ(done, "cde");
}

TEST_F(ListViewTests, TheInnermostScrollerOfTheAxisTakesThePointer)
{
    auto& area = SceneObject::Create("Area", &screen).AddComponent<ScrollArea>();
    area.GetRect().StretchOverParent();
    auto& page = SceneObject::Create("Page", &area.Object()).AddComponent<LayoutRect>();
    page.StretchOverParent();
    page.SetInset(EEdge::Top, 0, 3000);
    area.SetContent(&page);
    list.Object().SetParent(&page.Object(), false);
    list.GetRect().SetInset(EEdge::Top, 0, 1280);
    list.SetAxis(EAxis::Horizontal);
    list.SetDefaultSize(300);
    list.SetCount(10);

    // Mostly sideways, so the list takes it: 5 * 20 = 100, and the area stays at its top, which is
    // 1. The slight rise of the finger is dropped.
    Swipe({600, 900}, {-20, 6}, 5);
    EXPECT_EQ(list.OffsetFromStart(), -100);
    EXPECT_EQ(area.NormalizedPosition().y, 1);
    player.Release();
    list.ScrollTo(0);

    Swipe({600, 900}, {-6, 20}, 5);
    player.Release();
    EXPECT_EQ(list.OffsetFromStart(), 0);
    const float released = area.NormalizedPosition().y;
    EXPECT_LT(released, 1);
    clock.RunFrames(5);
    EXPECT_LT(area.NormalizedPosition().y, released) << "it runs on as a list does";

    area.SetNormalizedPosition({0, 1});
    Input::Queue(WheelEvent{{600, 900}, {-0.1f, -0.5f}}); // of a touchpad
    clock.RunFrame();
    // The larger part of the wheel step decides, and it is vertical, so the whole step goes to the
    // area.
    EXPECT_EQ(list.OffsetFromStart(), 0);
    EXPECT_LT(area.NormalizedPosition().y, 1);

    area.SetNormalizedPosition({0, 1});
    // Two entries of 300 fit into 720.
    list.SetCount(2);
    Swipe({600, 900}, {-20, 20}, 5);
    EXPECT_TRUE(area.IsDragged()) << "the list has nothing to scroll";
}

TEST_F(ListViewTests, EventsMayChangeHideAndDestroyTheList)
{
    list.SetGroups(Slot(-1, 100), 3);
    // A fixed seed makes the same sequence in each run, so a failing round can be repeated.
    std::minstd_rand random(7);
    // A number from 0 to limit - 1. The limit must be above zero, hence the Count() + 1 for an
    // empty list.
    const auto below = [&random](int limit) { return static_cast<int>(random() % static_cast<unsigned>(limit)); };
    const auto meddle = [&] {
        switch (below(6)) {
        case 0:
            return list.SetCount(below(60));
        case 1:
            return list.Insert(below(list.Count() + 1), below(5), EListEdge::End);
        case 2:
            return list.Remove(0, below(list.Count() + 1));
        case 3:
            return list.ScrollTo(below(60));
        case 4:
            return list.Redraw();
        default:
            return screen.SetActive(false);
        }
    };
    int meddlings = 0;
    for (Event<ListHolder&>* event : {&list.Created(), &list.Filled(), &list.GroupFilled(), &list.Hidden()}) {
        Keep(event->Subscribe([&](ListHolder&) {
            // The budget lets a round make at most three changes from inside handlers. Such a
            // change raises events of its own, and without the budget they could nest without end.
            if (below(8) == 0 && meddlings-- > 0)
                meddle();
        }));
    }
    for (int round = 0; round < 500; ++round) {
        meddlings = 3;
        meddle();
        // From here the handlers stay quiet, so that showing the screen again leaves the list in a
        // settled state to check.
        meddlings = 0;
        screen.SetActive(true);
        ASSERT_EQ(list.VisibleCount() > 0, list.Count() > 0) << round;
        // The buttons found are those of active cells, so a cell left on without an entry would
        // show here.
        ASSERT_EQ(std::ssize(screen.GetComponentsInChildren<Button>()), list.VisibleCount()) << round;
        for (int index = 0; index < list.VisibleCount(); ++index) {
            const ListHolder* cell = list.Visible(index);
            ASSERT_NE(cell, nullptr) << round;
            // The name comes from the last fill, so this proves that each cell was filled for the
            // entry that it holds now.
            ASSERT_EQ(cell->Root().Name(), std::to_string(cell->Entry())) << round;
        }
    }

    // Destroys the list from inside its own fill. Afterwards list and screen refer to destroyed
    // objects, so the test runs one more frame and touches neither.
    Keep(list.Filled().Subscribe([this](ListHolder&) { screen.DestroyNow(); }));
    list.SetCount(30);
    clock.RunFrame();
}

}
