/*
 * Builds small trees of rectangles under a canvas and compares their places and sizes with numbers
 * worked out by hand. The first tests cover the geometry of anchors and of the canvas itself, the
 * later ones the groups and fitters that arrange children. Changes that concern a layout take
 * effect when the clock runs a frame or a rebuild is asked for, so the tests run one before they
 * measure. A font with fixed widths makes the sizes of texts predictable.
 */
#include "engine/render/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/LayoutOptions.h"
#include "engine/ui/SizeFitter.h"
#include "support/FixedFont.h"
#include "support/ManualClock.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace engine {

// GoogleTest finds this by the namespace of its argument, so it has to stand in engine. Failures
// then show the four numbers of a rectangle.
void PrintTo(const Rect& rect, std::ostream* stream)
{
    *stream << rect.x << ", " << rect.y << ", " << rect.width << ", " << rect.height;
}

}

namespace {

class LayoutTests : public testing::Test
{
protected:
    // The default font is set before any label exists, so that all the texts here are measured
    // with fixed widths.
    LayoutTests()
    {
        Font::SetDefault(std::make_shared<FixedFont>());
        canvas = &SceneObject::Create("Canvas").AddComponent<Canvas>();
    }

    // A new rectangle has its pivot in its middle, which the numbers below rely on wherever
    // BoundsIn is used.
    static LayoutRect& AddRect(SceneObject& parent, Vector2 size = {100, 100})
    {
        LayoutRect& rect = SceneObject::Create("Rect", &parent).AddComponent<LayoutRect>();
        rect.SetSize(size);
        return rect;
    }

    static LayoutRect& AddLabel(SceneObject& parent, const std::string& text)
    {
        Label& label = AddRect(parent).Object().AddComponent<Label>();
        label.SetFontSize(20);
        label.SetText(text);
        return label.GetRect();
    }

    // Shares its name with the engine's class. Screen::SetWindow further down still means the
    // class, because functions are ignored in the lookup of a name before "::".
    SceneObject& Screen() const { return canvas->Object(); }

    ManualClock clock;
    Canvas* canvas;
};

TEST_F(LayoutTests, AnchorsTieRectanglesToTheirParent)
{
    LayoutRect& parent = AddRect(Screen(), {200, 100});
    // With its pivot in the lower left corner the parent covers 100 to 300 across and 300 to 400
    // upwards.
    parent.SetPivot({0, 0});
    parent.SetPosition({100, 300, 0});
    LayoutRect& rect = AddRect(parent.Object());

    // The anchors are fractions of the parent, and the size delta is added to the span between
    // them. In the last case they span 200 by 50, the delta of -20 leaves a width of 180, and the
    // position of 10 moves the left pivot to 110. In the third the pivot is at 300 - 5, 400 - 7,
    // so the rectangle begins at 275, 383.
    struct
    {
        Vector2 anchorMin, anchorMax, pivot, position, sizeDelta;
        Rect expected; // on the screen
    } const cases[] = {
        {{0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, 0.5f}, {0, 0}, {20, 10}, {190, 345, 20, 10}},
        {{0, 0}, {0, 0}, {0, 0}, {5, 7}, {20, 10}, {105, 307, 20, 10}},
        {{1, 1}, {1, 1}, {1, 1}, {-5, -7}, {20, 10}, {275, 383, 20, 10}},
        {{0, 0}, {1, 1}, {0.5f, 0.5f}, {0, 0}, {0, 0}, {100, 300, 200, 100}},
        {{0, 0}, {1, 0.5f}, {0, 1}, {10, 0}, {-20, 0}, {110, 300, 180, 50}},
    };
    for (const auto& test : cases) {
        rect.SetAnchors(test.anchorMin, test.anchorMax);
        rect.SetPivot(test.pivot);
        rect.SetAnchoredPosition(test.position);
        rect.SetSizeDelta(test.sizeDelta);
        EXPECT_EQ(rect.WorldBounds(), test.expected);
    }

    rect.StretchOverParent();
    parent.SetSizeAlong(EAxis::Vertical, 60);
    EXPECT_EQ(rect.WorldBounds(), (Rect{100, 300, 200, 60})) << "follows its parent";
    // The pivot is still the {0, 1} of the last case, so the left edge stays where it is. The size
    // changes through the delta and leaves the anchors alone.
    rect.SetSizeAlong(EAxis::Horizontal, 50);
    EXPECT_EQ(rect.WorldBounds(), (Rect{100, 300, 50, 60}));
    EXPECT_EQ(rect.AnchorMax(), (Vector2{1, 1}));
    // The parent's upper right corner is at 300, 360. An inset of 5 from the top with height 10
    // gives 345 to 355, and one of 2 from the right with width 30 gives 268 to 298.
    rect.SetInset(EEdge::Top, 5, 10);
    rect.SetInset(EEdge::Right, 2, 30);
    EXPECT_EQ(rect.WorldBounds(), (Rect{268, 345, 30, 10}));

    parent.SetScale({2, 2, 1});
    // Corner 2 is the upper right one. It was 198 and 55 away from the parent's pivot, which
    // doubles to 396 and 110.
    EXPECT_EQ(rect.WorldCorners()[2], (Vector3{496, 410, 0}));
    EXPECT_EQ(rect.Rect().width, 30) << "without scale";

    rect.SetPosition({400, 350, 0});
    const Vector2 anchored = rect.AnchoredPosition();
    // The right inset tied the rectangle to the parent's right edge. This edge moves by 200 units
    // at scale 2, so the rectangle goes from 400 to 800.
    parent.SetSize({400, 60});
    EXPECT_EQ(rect.AnchoredPosition(), anchored) << "moved by hand, it still keeps its distance to the anchor";
    EXPECT_EQ(rect.Position(), (Vector3{800, 350, 0}));
}

TEST_F(LayoutTests, CanvasCoversTheScreenInItsOwnUnits)
{
    // The canvas matches either a width of 720 or a height of 1280, and the other side follows
    // from the shape of the window. For 1080 by 2400 matched by height this is 1280 * 1080 / 2400
    // = 576. The screen itself stays 720 wide and is 1600 high here, hence the scale of 1600 /
    // 1280 = 1.25.
    struct
    {
        Vector2 window;
        ECanvasMatch match;
        Vector2 expectedSize;
        float expectedScale;
    } const cases[] = {
        {{720, 1280}, ECanvasMatch::Width, {720, 1280}, 1},
        {{1080, 2400}, ECanvasMatch::Width, {720, 1600}, 1},
        {{1080, 2400}, ECanvasMatch::Height, {576, 1280}, 1.25f},
        {{1440, 1280}, ECanvasMatch::Height, {1440, 1280}, 0.5f},
    };
    for (const auto& test : cases) {
        Screen::SetWindow(test.window);
        canvas->SetMatch(test.match);
        clock.RunFrame();
        EXPECT_EQ(canvas->GetRect().Size(), test.expectedSize);
        EXPECT_FLOAT_EQ(canvas->GetRect().Scale().x, test.expectedScale);
        // Size times scale has to come out as the screen, whichever side is matched.
        const Vector2 screen = Screen::Size();
        EXPECT_EQ(canvas->GetRect().WorldCorners()[2], (Vector3{screen.x, screen.y, 0}));
    }
}

TEST_F(LayoutTests, LinesArrangeTheirChildren)
{
    // The line is 310 wide, and 290 remain within the padding. In the middle, two children of 50
    // with a gap of 20 take 120, so they begin at 10 + 85 = 95. For the shared rest, 270 - 30 =
    // 240 is split 3 to 1 into 180 and 60, and the second adds its own 30. When too narrow, the
    // 810 asked for shrink to 270, a third each.
    struct
    {
        const char* name;
        EAlignment alignment;
        bool sizesWidths;
        std::vector<float> preferred;
        std::vector<float> flexible;
        std::vector<float> begins;
        std::vector<float> widths;
    } const cases[] = {
        {"own sizes", EAlignment::Left, false, {0, 0}, {0, 0}, {10, 80}, {50, 50}},
        {"in the middle", EAlignment::Center, false, {0, 0}, {0, 0}, {95, 165}, {50, 50}},
        {"at the end", EAlignment::BottomRight, false, {0, 0}, {0, 0}, {180, 250}, {50, 50}},
        {"as asked for", EAlignment::Left, true, {100, 40}, {0, 0}, {10, 130}, {100, 40}},
        {"one takes the rest", EAlignment::Center, true, {100, 40}, {0, 1}, {10, 130}, {100, 170}},
        {"shared rest", EAlignment::Left, true, {0, 30}, {3, 1}, {10, 210}, {180, 90}},
        {"too narrow", EAlignment::Center, true, {540, 270}, {0, 1}, {10, 210}, {180, 90}},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.name);
        LayoutRect& line = AddRect(Screen(), {310, 80});
        auto& group = line.Object().AddComponent<HorizontalGroup>();
        // Left, right, top and bottom. The last two differ so that a mix-up would show in the
        // distance from the top.
        group.SetPadding({10, 10, 5, 15});
        group.SetSpacing(20);
        group.SetAlignment(test.alignment);
        group.SetSizesChildren(EAxis::Horizontal, test.sizesWidths);
        // Neither an ignored nor an inactive child may take up room. They come first, where any
        // room for them would shift all the others.
        AddRect(line.Object()).Object().AddComponent<LayoutOptions>().SetIgnored(true);
        AddRect(line.Object()).Object().SetActive(false);
        std::vector<LayoutRect*> children;
        for (std::size_t index = 0; index < test.preferred.size(); ++index) {
            children.push_back(&AddRect(line.Object(), {50, 20}));
            auto& options = children.back()->Object().AddComponent<LayoutOptions>();
            options.SetPreferred(EAxis::Horizontal, test.preferred[index]);
            options.SetFlexible(EAxis::Horizontal, test.flexible[index]);
        }
        clock.RunFrame();
        for (std::size_t index = 0; index < children.size(); ++index) {
            // The bounds are measured from the middle of the line, so half its width is added to
            // count from the left edge.
            EXPECT_FLOAT_EQ(children[index]->BoundsIn(line).x + 155, test.begins[index]);
            EXPECT_FLOAT_EQ(children[index]->Size().x, test.widths[index]);
        }
        // Centred upwards, a child of 20 has 5 + (60 - 20) / 2 = 25 above it. At the bottom it has
        // 80 - 15 - 20 = 45.
        const float fromTop = 40 - children[0]->BoundsIn(line).YMax();
        EXPECT_FLOAT_EQ(fromTop, test.alignment == EAlignment::BottomRight ? 45 : 25);
    }
}

TEST_F(LayoutTests, GridsFillRowAfterRow)
{
    LayoutRect& grid = AddRect(Screen(), {250, 200});
    auto& group = grid.Object().AddComponent<GridGroup>();
    // Three cells and two gaps take 230 of the 250, and a fourth would need 310. Five children
    // thus fill two rows, which are 40 + 5 + 40 = 85 high.
    group.SetCellSize({70, 40});
    group.SetSpacing({10, 5});
    grid.Object().AddComponent<SizeFitter>().SetFits(EAxis::Vertical, true);
    for (int child = 0; child < 5; ++child)
        AddRect(grid.Object());
    clock.RunFrame();
    EXPECT_EQ(grid.Size(), (Vector2{250, 85}));
    // The fifth child is the second of the lower row. It begins at 80 from the left, which is -45
    // from the middle of the grid.
    EXPECT_EQ(LayoutRect::Of(grid.Object().Child(4))->BoundsIn(grid), (Rect{-45, -42.5f, 70, 40}));

    // A fixed number of columns overrules what would fit: five rows and four gaps are 200 + 20.
    group.SetColumns(1);
    clock.RunFrame();
    EXPECT_EQ(grid.Size().y, 220);
}

// A list of entries, each as high as its wrapped text, in a panel that fits the list.
TEST_F(LayoutTests, SizesFollowTextsFromTheInsideOut)
{
    LayoutRect& panel = AddRect(Screen(), {200, 10});
    auto& group = panel.Object().AddComponent<VerticalGroup>();
    group.SetSpacing(4);
    group.SetSizesChildren(EAxis::Horizontal, true);
    // The panel's height depends on its entries, theirs on how the text wraps, and this on the
    // width that the panel gives them. Widths therefore have to be settled before heights.
    panel.Object().AddComponent<SizeFitter>().SetFits(EAxis::Vertical, true);
    const auto addEntry = [&](const std::string& text) -> LayoutRect& {
        LayoutRect& entry = AddLabel(panel.Object(), text);
        entry.Object().AddComponent<SizeFitter>().SetFits(EAxis::Vertical, true);
        return entry;
    };
    addEntry("One line");
    LayoutRect& entry = addEntry("This text needs two lines");
    // The 25 characters on a single line, asked for without running a frame.
    EXPECT_EQ(Layout::PreferredSize(entry, EAxis::Horizontal), 250) << "at once";
    clock.RunFrame();
    EXPECT_EQ(panel.Size().y, 20 + 4 + 40);
    EXPECT_EQ(entry.Size(), (Vector2{200, 40}));

    // A new text alone leaves the sizes as they are until a frame or a rebuild: 20 + 4 + 20 is
    // seen only after RebuildNow.
    entry.Object().GetComponent<Label>()->SetText("One now");
    EXPECT_EQ(panel.Size().y, 64);
    Layout::RebuildNow(panel);
    EXPECT_EQ(panel.Size().y, 44);

    // An inactive entry loses its gap as well as its height.
    entry.Object().SetActive(false);
    clock.RunFrame();
    EXPECT_EQ(panel.Size().y, 20);
    panel.Object().GetComponent<SizeFitter>()->SetEnabled(false);
    entry.Object().SetActive(true);
    clock.RunFrame();
    EXPECT_EQ(panel.Size().y, 20) << "stays as it was left";
}

// The folder between the panel and the text has no LayoutRect, yet the fitter below it must still
// run and narrow the text from 100 to 40.
TEST_F(LayoutTests, ObjectsWithoutARectangleHideNothingFromTheLayout)
{
    LayoutRect& panel = AddRect(Screen());
    panel.Object().AddComponent<VerticalGroup>();
    LayoutRect& text = AddLabel(SceneObject::Create("Folder", &panel.Object()), "Text");
    text.Object().AddComponent<SizeFitter>().SetFits(EAxis::Horizontal, true);
    clock.RunFrame();
    EXPECT_EQ(text.Size().x, 40);
}

// Counts the calls of Arrange, which come separately for each axis, and otherwise arranges as its
// base does.
class CountingGroup : public VerticalGroup
{
public:
    int count = 0;
    void Arrange(EAxis axis) override
    {
        ++count;
        VerticalGroup::Arrange(axis);
    }
};
ENGINE_RECORD(CountingGroup);
ENGINE_DESCRIBE(CountingGroup, "CountingGroup")
{
    record.Base<VerticalGroup>();
}

// Moving the group, scaling its child and changing a text inside a child that does not arrange its
// contents all leave the group's layout as it is. Only the child's size matters to it, and that
// costs one pass, however many frames follow.
TEST_F(LayoutTests, OnlyChangesCostLayout)
{
    LayoutRect& outer = AddRect(Screen());
    auto& group = outer.Object().AddComponent<CountingGroup>();
    LayoutRect& child = AddRect(outer.Object());
    LayoutRect& inner = AddLabel(child.Object(), "Text");
    clock.RunFrame();
    // The first layout is not what is measured, so the count starts anew after it.
    group.count = 0;
    outer.SetPosition({3, 4, 0});
    child.SetScale({2, 2, 2});
    inner.Object().GetComponent<Label>()->SetText("Other text");
    clock.RunFrames(3);
    EXPECT_EQ(group.count, 0);
    child.SetSize({5, 5});
    clock.RunFrames(3);
    EXPECT_EQ(group.count, 2) << "once for each axis";
}

}
