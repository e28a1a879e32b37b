/*
 * Taps and drags simulated fingers over canvases, images and buttons, and checks which element is
 * told of each touch. The fixture builds objects that fill their parent, so that several always
 * lie under the same point, and its buttons write their names into a shared list of clicks. A tap
 * goes from the simulated player to the routing and from there to a button's subscriber, which
 * adds to that list. The later tests follow a press that has begun while the scene, the focus or a
 * scroll area changes, and they feed raw events to the queue where the timing within one frame
 * matters.
 */
#include "engine/Application.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ClipArea.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputRouter.h"
#include "engine/ui/OpacityGroup.h"
#include "engine/ui/PointerTrigger.h"
#include "engine/ui/ScrollArea.h"
#include "support/TestPlayer.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Buttons that fill the screen one above the other and tell of their clicks by name.
class InputRoutingTests : public testing::Test
{
protected:
    // No sorting order is set here, so two canvases made this way compete by the order of their
    // making alone.
    SceneObject& AddCanvas(const std::string& name)
    {
        SceneObject& object = SceneObject::Create(name);
        object.AddComponent<Canvas>();
        return object;
    }

    // Stretched over its parent, so siblings overlap completely and only the drawing order decides
    // who is touched.
    SceneObject& AddImage(const std::string& name, SceneObject& parent)
    {
        SceneObject& object = SceneObject::Create(name, &parent);
        object.AddComponent<Image>().GetRect().StretchOverParent();
        return object;
    }

    // The handler captures the name by value, because the parameter is gone by the time a click
    // arrives.
    SceneObject& AddButton(const std::string& name, SceneObject& parent)
    {
        SceneObject& object = AddImage(name, parent);
        subscriptions.push_back(
            object.AddComponent<Button>().Clicked().Subscribe([this, name] { clicks.push_back(name); }));
        return object;
    }

    // Forgets earlier clicks first, so the answer is about this tap alone. An empty string means
    // that no button was clicked. The point is the middle of a screen of 720 by 1280.
    std::string TapMiddle()
    {
        clicks.clear();
        player.Tap({360, 640});
        return clicks.empty() ? "" : clicks.front();
    }

    // Has to stand before the player, which is built from it: members are initialized in the order
    // of their declaration.
    ManualClock clock;
    TestPlayer player{clock};
    std::vector<std::string> clicks;
    // Declared after the clicks and thus destroyed before them, since the handlers write into that
    // list.
    std::vector<Subscription> subscriptions;
};

TEST_F(InputRoutingTests, TouchesGoToWhatIsDrawnLast)
{
    SceneObject& first = AddCanvas("First");
    SceneObject& second = AddCanvas("Second");
    AddButton("A", second);
    SceneObject& b = AddButton("B", second);
    AddButton("Behind", first);
    EXPECT_EQ(TapMiddle(), "B");

    // As the first child B is drawn before A, which now lies on top.
    b.SetSiblingIndex(0);
    EXPECT_EQ(TapMiddle(), "A");
    // Order 1 beats the 0 of the second canvas, although the first was made earlier.
    first.GetComponent<Canvas>()->SetSortingOrder(1);
    EXPECT_EQ(TapMiddle(), "Behind");

    // Without an order of its own a nested canvas is sorted with the one around it, here at 0 and
    // so under "Behind" at 1. Only its own order of 2 lifts it above both.
    SceneObject& nested = SceneObject::Create("Nested", &second);
    nested.AddComponent<Canvas>().GetRect().StretchOverParent();
    AddButton("Nested", nested);
    EXPECT_EQ(TapMiddle(), "Behind") << "in the place of the canvas around it";
    EXPECT_EQ(nested.GetComponent<Canvas>()->SortingOrder(), 0);
    nested.GetComponent<Canvas>()->SetSortingOrder(2);
    EXPECT_EQ(TapMiddle(), "Nested");
    nested.SetActive(false);
    EXPECT_EQ(TapMiddle(), "Behind");
}

// "Above" and its icon lie in a group over "Below". The settings of the group change step by step
// and build on each other, so the order of the checks matters.
TEST_F(InputRoutingTests, WhatStopsTouchesAndWhatDoesNot)
{
    SceneObject& canvas = AddCanvas("Canvas");
    AddButton("Below", canvas);
    SceneObject& group = AddImage("Group", canvas);
    AddImage("Icon", AddButton("Above", group));
    EXPECT_EQ(TapMiddle(), "Above") << "a touch on the icon is one on its button";

    auto& opacity = group.AddComponent<OpacityGroup>();
    opacity.SetAlpha(0);
    EXPECT_EQ(TapMiddle(), "Above") << "transparent";
    // Not interactable still means in the way: the group swallows the touch. Only
    // SetTakesTouches(false) lets it through to what lies behind.
    opacity.SetInteractable(false);
    EXPECT_EQ(TapMiddle(), "") << "neither it nor what is behind";
    opacity.SetTakesTouches(false);
    EXPECT_EQ(TapMiddle(), "Below");
    // A disabled group has no effect, though both of its settings are still false.
    opacity.SetEnabled(false);
    EXPECT_EQ(TapMiddle(), "Above");

    // The group shrinks to a strip at the top, from 1180 to 1280, while its button grows to 3000
    // around the strip's middle at 1230, thus from -270 to 2730. The tap at 640 is inside the
    // button but outside the strip, so it counts only once the clipping is off.
    group.AddComponent<ClipArea>().GetRect().SetInset(EEdge::Top, 0, 100);
    LayoutRect::Of(group.Child(0))->SetSize({720, 3000});
    EXPECT_EQ(TapMiddle(), "Below");
    group.GetComponent<ClipArea>()->SetEnabled(false);
    EXPECT_EQ(TapMiddle(), "Above");
    LayoutRect::Of(group)->SetLocalScale({0, 1, 1});
    EXPECT_EQ(TapMiddle(), "Below") << "without any width there is nothing to touch";
}

// The pad covers the lowest 200 pixels, and the button fills the whole screen behind it. A point
// at 100 is therefore on the pad and one at 900 on the button.
TEST_F(InputRoutingTests, APressedElementKeepsItsPointer)
{
    SceneObject& canvas = AddCanvas("Canvas");
    SceneObject& button = AddButton("Button", canvas);
    SceneObject& pad = AddImage("Pad", canvas);
    LayoutRect::Of(pad)->SetInset(EEdge::Bottom, 0, 200);
    auto& trigger = pad.AddComponent<PointerTrigger>();
    std::vector<std::string> calls;
    // Makes a handler that writes down the kind of call, the pointer's id and the height cut to a
    // whole number, as in "drag 1 101".
    const auto note = [&calls](const std::string& name) {
        return [&calls, name](const PointerTouch& touch) {
            calls.push_back(name + std::to_string(touch.id) + " " + std::to_string(static_cast<int>(touch.position.y)));
        };
    };
    subscriptions.push_back(trigger.Pressed().Subscribe(note("down ")));
    subscriptions.push_back(trigger.Dragged().Subscribe(note("drag ")));
    subscriptions.push_back(trigger.Released().Subscribe(note("up ")));

    player.Press({100, 100});
    player.MoveTo({100, 101});
    TestPlayer other(clock, 2);
    other.Tap(Vector2{300, 900});
    // The finger is over the button now, yet the pad that got the press still gets the drag and
    // the release, and the button gets no click from it.
    player.MoveTo({100, 900});
    player.Release();
    EXPECT_THAT(calls, ElementsAre("down 1 100", "drag 1 101", "drag 1 900", "up 1 900"));
    EXPECT_THAT(clicks, ElementsAre("Button")) << "only the second finger's";

    player.Press({100, 900});
    player.MoveTo({100, 100});
    player.Release();
    EXPECT_THAT(clicks, ElementsAre("Button")) << "went up elsewhere";

    player.Press({100, 900});
    // Id 1 is that of the player's own finger, so this cancels the press just made, and a
    // cancelled press gives no click.
    Input::Queue(PointerEvent{EPointerAction::Cancel, 1, {100, 900}});
    clock.RunFrame();
    EXPECT_THAT(clicks, ElementsAre("Button"));
    player.Press({100, 900});
    // The pressed element vanishes while the finger is down. The release must neither reach it nor
    // count for something else.
    button.Destroy();
    clock.RunFrame();
    player.Release();
    EXPECT_THAT(clicks, ElementsAre("Button"));
}

// The question covers the opener and appears on its click. Taps queued together were made before
// the player could see it, so they must not answer it.
TEST_F(InputRoutingTests, TapsDuringAStallDoNotReachWhatTheFirstOneOpens)
{
    SceneObject& canvas = AddCanvas("Canvas");
    SceneObject& opener = AddButton("Opener", canvas);
    SceneObject& question = AddButton("Question", canvas);
    question.SetActive(false);
    subscriptions.push_back(opener.GetComponent<Button>()->Clicked().Subscribe([&] { question.SetActive(true); }));
    const auto queue = [](std::initializer_list<EPointerAction> actions) {
        for (const EPointerAction action : actions)
            Input::Queue(PointerEvent{action, 1, {360, 640}});
    };
    using enum EPointerAction;
    // Three whole taps arrive in one frame. The first opens the question and the other two are
    // dropped, even with a second frame to run.
    queue({Down, Up, Down, Up, Down, Up});
    clock.RunFrames(2);
    EXPECT_THAT(clicks, ElementsAre("Opener"));

    queue({Down});
    clock.RunFrame();
    // The up ends the press of the frame before and clicks once. The down after it has no up in
    // this batch, so it is kept for the next frame, and its later up gives the second click.
    queue({Up, Down, Move});
    clock.RunFrames(2);
    queue({Up});
    clock.RunFrame();
    EXPECT_THAT(clicks, ElementsAre("Opener", "Question", "Question")) << "who holds on presses in the next frame";
}

TEST_F(InputRoutingTests, WhoeverGotTheDownGetsTheUp)
{
    SceneObject& canvas = AddCanvas("Canvas");
    SceneObject& pad = AddImage("Pad", canvas);
    auto& trigger = pad.AddComponent<PointerTrigger>();
    std::string calls;
    subscriptions.push_back(trigger.Released().Subscribe([&](const PointerTouch&) { calls += "up"; }));
    // Notes how many touches there are during the click: the finger that is just going up is still
    // counted, hence 1 and not 0.
    subscriptions.push_back(trigger.Clicked().Subscribe(
        [&](const PointerTouch&) { calls += " click of " + std::to_string(Input::TouchCount()); }));
    // Presses the pad, lets something happen, lifts the finger and returns a copy of the calls.
    // The pad is switched on each time because one of the cases leaves it off.
    const auto callsAfter = [&](const std::function<void()>& meanwhile) {
        calls.clear();
        pad.SetActive(true);
        player.Press({100, 100});
        meanwhile();
        player.Release();
        return calls;
    };

    EXPECT_EQ(callsAfter([] {}), "up click of 1");
    // The second finger taps the same pad while the first is down, so its click sees 2 touches.
    // The first finger still gets its own up and click afterwards.
    EXPECT_EQ(callsAfter([&] { TestPlayer(clock, 2).Tap({200, 200}); }), "up click of 2up click of 1");
    // An inactive pad is still told of the release, so that it can end what the press began, but
    // this is no click.
    EXPECT_EQ(callsAfter([&] { pad.SetActive(false); }), "up");
    // Losing the focus ends the press within the next frame. Lifting the finger later adds no
    // second "up".
    EXPECT_EQ(callsAfter([&] {
                  Application::SetFocused(false);
                  clock.RunFrame();
                  EXPECT_EQ(calls, "up") << "before the finger is lifted";
              }),
              "up");
    // Comes last, since the cover stays over the pad. The finger goes up over another element,
    // which makes it a release without a click.
    EXPECT_EQ(callsAfter([&] { AddButton("Cover", canvas); }), "up");
}

// A tall list of buttons behind a window of 400 pixels.
TEST_F(InputRoutingTests, ScrollingTakesThePointerFromButtons)
{
    SceneObject& area = AddImage("Area", AddCanvas("Canvas"));
    LayoutRect::Of(area)->SetInset(EEdge::Bottom, 0, 400);
    SceneObject& content = AddButton("Entry", area);
    LayoutRect* contentRect = LayoutRect::Of(content);
    // The window reaches from 0 to 400. The content hangs from its upper edge and so lies from
    // -600 to 400, which leaves 600 to scroll. A vertical position of 1 stands for the top.
    contentRect->SetInset(EEdge::Top, 0, 1000);
    auto& scroll = area.AddComponent<ScrollArea>();
    scroll.SetContent(contentRect);
    std::vector<float> positions;
    subscriptions.push_back(scroll.Scrolled().Subscribe([&](Vector2 position) { positions.push_back(position.y); }));
    EXPECT_EQ(scroll.NormalizedPosition(), (Vector2{0, 1}));

    // A move of 5 and 6 pixels is too short for a scroll, so the button keeps the press and no
    // position is reported.
    player.Press({360, 100});
    player.MoveTo({365, 106});
    player.Release();
    EXPECT_THAT(clicks, ElementsAre("Entry")) << "a trembling finger still clicks";

    player.Press({360, 100});
    // 150 of the 600 pixels are a quarter of the way, so the position falls from 1 to 0.75.
    player.MoveTo({360, 250});
    EXPECT_EQ(scroll.NormalizedPosition(), (Vector2{0, 0.75f}));
    player.MoveTo({600, 2000});
    EXPECT_EQ(scroll.NormalizedPosition(), (Vector2{0, 0})) << "not beyond the end, and not sideways";
    EXPECT_EQ(contentRect->WorldBounds(), (Rect{0, 0, 720, 1000}));
    player.Release();
    // Still the one click from before: once scrolling began, the button lost the press.
    EXPECT_THAT(clicks, ElementsAre("Entry"));
    EXPECT_THAT(positions, ElementsAre(0.75f, 0.0f));

    // One step of the wheel moves the content down by 80, from 0 to -80, back towards its top.
    Input::Queue(WheelEvent{{360, 200}, {0, 1}});
    clock.RunFrame();
    EXPECT_EQ(contentRect->WorldBounds().y, -80);
    scroll.SetNormalizedPosition({0, 1});
    EXPECT_EQ(contentRect->WorldBounds().y, -600);
    // With 300 in a window of 400 there is nothing to scroll, so even position 0 leaves the upper
    // edge at 400.
    contentRect->SetSize({720, 300});
    scroll.SetNormalizedPosition({0, 0});
    EXPECT_EQ(contentRect->WorldBounds().YMax(), 400) << "short contents stay at the top";
}

}
