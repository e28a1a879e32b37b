/*
 * Builds small screens from JSON templates, plays taps, drags and keys on them, and checks the
 * states, texts and events that the controls give back. The fixture's constructor sets the font
 * and registers the component types before Show instantiates a template that names them. Players
 * run on the fixture's clock, so input and frames share one time. Handlers append to a list, and
 * comparing the whole list also proves that nothing else was reported. InputFieldTests builds its
 * field on top of this, and GoogleTest makes a new fixture for each test, so no text or focus is
 * carried over by the fixture.
 */
#include "engine/Device.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/scene/Template.h"
#include "engine/text/Utf16.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/InputRouter.h"
#include "engine/ui/Label.h"
#include "engine/ui/OpacityGroup.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/UiComponents.h"
#include "support/FixedFont.h"
#include "support/TestLog.h"
#include "support/TestPlayer.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace {

// Notes its states by name, holds two references for a template to fill in, and offers an
// operation that throws, so that tests can watch a button from the inside.
class WatchedButton : public Button
{
public:
    std::vector<std::string> states;
    Ref<Transform> screen;
    Ref<LayoutRect> icon;

    void Fail() { throw std::runtime_error("no"); }

protected:
    void OnStateChanged(ESelectionState state) override
    {
        // The base reacts first, so a state is noted only once the button itself has dealt with
        // it.
        Button::OnStateChanged(state);
        states.push_back(EnumerationText(state));
    }
};
ENGINE_RECORD(WatchedButton);
ENGINE_DESCRIBE(WatchedButton, "WatchedButton")
{
    // Without the base's description a template could not set onClick on a WatchedButton, as only
    // screen, icon and Fail are described here. The text "Fail" is the name that a template gives
    // as its operation.
    record.Base<Button>();
    ENGINE_MEMBERS(screen, icon);
    record.AddOperation<&WatchedButton::Fail>("Fail");
}

class ControlTests : public testing::Test
{
protected:
    ControlTests()
    {
        Font::SetDefault(std::make_shared<FixedFont>());
        RegisterUiComponents();
        ComponentRegister::Add<WatchedButton>();
    }

    // On a screen of its own.
    SceneObject& Show(const std::string& children)
    {
        // The children are pasted in as they stand, so they must be the text of a JSON array. The
        // result is the root with the canvas, and paths such as "Slider/Bar" begin below it.
        return Template(R"({"components": [{"engine.Canvas": {}}], "children": )" + children + "}", "Screen")
            .Instantiate();
    }

    template <class T>
    auto NoteInto(std::vector<T>& values)
    {
        // Holds the list by reference, so the list has to outlive the subscription. Tests declare
        // the list first, which destroys it last.
        return [&values](const T& value) { values.push_back(value); };
    }

    // Must stay above player, which is constructed with a reference to it.
    ManualClock clock;
    TestPlayer player{clock};
};

TEST_F(ControlTests, ButtonStates)
{
    const SceneObject& screen = Show(R"([{"name": "Group", "components": [{"engine.OpacityGroup": {}}], "children": [
        {"name": "Button", "components": [{"engine.Image": {}}, {"WatchedButton": {}}]}]}])");
    auto& button = *screen.GetComponentInChildren<WatchedButton>();
    // Empties the list as it reads it, so each expectation covers only what happened since the one
    // before.
    const auto take = [&button] { return std::exchange(button.states, {}); };
    EXPECT_THAT(take(), ElementsAre("Normal"));

    const Vector2 middle = TestPlayer::MiddleOf(button.Object());
    // A second player with a pointer of its own, since hovering needs one that can move without
    // pressing.
    TestPlayer mouse(clock, MousePointer);
    mouse.MoveTo(middle);
    EXPECT_THAT(take(), ElementsAre("Highlighted"));
    mouse.Press(middle);
    // Leaving while held ends Pressed, but the press has already selected the button, so it falls
    // back to Selected and not to Normal.
    mouse.MoveTo({0, 0});
    EXPECT_THAT(take(), ElementsAre("Pressed", "Selected"));
    mouse.MoveTo(middle);
    // The pointer is still on the button here, yet no Highlighted is noted below: being selected
    // outranks being hovered.
    mouse.Release();
    mouse.MoveTo({0, 0});
    EXPECT_THAT(take(), ElementsAre("Pressed", "Selected")) << "until something else is pressed";
    EXPECT_EQ(InputRouter::Selected(), &button);
    player.Tap(Vector2{0, 0});
    EXPECT_THAT(take(), ElementsAre("Normal"));

    int clicks = 0;
    const Subscription subscription = button.Clicked().Subscribe([&clicks] { ++clicks; });
    auto& group = *screen.GetComponentInChildren<OpacityGroup>();
    // The group and the button can each disable it. Switching the group off and on gives Disabled
    // and Normal, the button's own switch gives the second Disabled, and neither tap in between
    // counts as a click.
    group.SetInteractable(false);
    player.Tap(button);
    group.SetInteractable(true);
    button.SetInteractable(false);
    player.Tap(button);
    EXPECT_EQ(clicks, 0);
    EXPECT_THAT(take(), ElementsAre("Disabled", "Normal", "Disabled"));
    button.SetInteractable(true);
    player.Tap(button);
    EXPECT_EQ(clicks, 1);
}

TEST_F(ControlTests, FailingHandlersAreOneErrorLineEach)
{
    // Three handlers fail in different ways: an operation that throws "no", an operation name that
    // is not found, and a subscriber that throws "never". Each must leave one fault, and the
    // counting handler, subscribed after the throwing one, must still run.
    const SceneObject& screen = Show(R"([{"name": "Button", "components": [{"engine.Image": {}},
        {"WatchedButton": {"onClick": [{"target": "Button", "operation": "Fail"},
                                       {"target": "Button", "operation": "Missing"}]}}]}])");
    auto& button = *screen.GetComponentInChildren<WatchedButton>();
    int clicks = 0;
    const Subscription failing = button.Clicked().Subscribe([] { throw std::runtime_error("never"); });
    const Subscription counting = button.Clicked().Subscribe([&clicks] { ++clicks; });
    player.Tap(button);
    EXPECT_EQ(clicks, 1);
    EXPECT_FAULTS("no", "Missing", "never");
}

TEST_F(ControlTests, ReferencesReachRectanglesThatNobodyListed)
{
    // Neither the root nor the icon lists a LayoutRect, and the icon is inactive as well, yet both
    // references must resolve; "." means the root itself. The button lists its rectangle after
    // WatchedButton, and GetRect must still return that one with its 30 by 20.
    const SceneObject& screen = Show(R"([
        {"name": "Button", "components": [{"WatchedButton": {"screen": ".", "icon": "Icon"}},
                                          {"engine.LayoutRect": {"sizeDelta": {"x": 30, "y": 20}}}]},
        {"name": "Icon", "active": false, "components": [{"engine.Image": {}}]}])");
    const auto& button = *screen.GetComponentInChildren<WatchedButton>();
    EXPECT_EQ(button.screen, &screen.GetTransform());
    EXPECT_TRUE(button.icon);
    EXPECT_EQ(button.GetRect().Size(), (Vector2{30, 20}));
    EXPECT_NO_FAULTS();
}

TEST_F(ControlTests, ToggleTellsOfChangesOnly)
{
    const SceneObject& screen = Show(R"([{"name": "Toggle", "components": [{"engine.Image": {}},
        {"engine.Toggle": {"mark": "Toggle/Mark"}}], "children": [{"name": "Mark", "components": [{"engine.Image": {}}]}]}])");
    auto& toggle = *screen.GetComponentInChildren<Toggle>();
    const auto& mark = *screen.FindBelow("Toggle/Mark")->GetComponent<Image>();
    EXPECT_FALSE(mark.IsEnabled());
    std::vector<bool> values;
    const Subscription subscription = toggle.Changed().Subscribe([&](bool value) { values.push_back(value); });
    // The tap turns it on and reports true, so SetOn(true) changes nothing. The quiet call turns
    // it off unheard, which makes SetOn(false) no change either, and the last call reports the
    // second true.
    player.Tap(toggle);
    toggle.SetOn(true);
    EXPECT_TRUE(mark.IsEnabled());
    toggle.SetOnQuietly(false);
    toggle.SetOn(false);
    toggle.SetOn(true);
    EXPECT_THAT(values, ElementsAre(true, true));
}

TEST_F(ControlTests, SliderKeepsTheValueAsItWasSet)
{
    const SceneObject& screen =
        Show(R"([{"name": "Slider", "components": [{"engine.LayoutRect": {"sizeDelta": {"x": 200, "y": 20}}},
        {"engine.Image": {}}, {"engine.Slider": {"bar": "Slider/Bar"}}],
        "children": [{"name": "Bar", "components": [{"engine.LayoutRect":
            {"anchorMin": {"x": 0, "y": 0}, "anchorMax": {"x": 1, "y": 1}, "sizeDelta": {"x": 0, "y": 0}}}]}]}])");
    auto& slider = *screen.GetComponentInChildren<Slider>();
    const LayoutRect& bar = *LayoutRect::Of(*screen.FindBelow("Slider/Bar"));
    std::vector<float> values;
    const Subscription subscription = slider.Changed().Subscribe(NoteInto(values));
    // The value as set is kept and only limited when read: 5 reads as 1 at first, and as 5 again
    // once the range is 1 to 9. The bar then covers (5 - 1) / (9 - 1), half of 200.
    slider.SetValue(5);
    EXPECT_EQ(slider.Value(), 1);
    slider.SetRange(1, 9);
    EXPECT_EQ(slider.Value(), 5);
    EXPECT_EQ(bar.Size().x, 100);
    // Setting 5 again is no change, and 3 is set quietly. 20 is limited to 9 and reported, while
    // 30 is limited to 9 as well and so stays silent.
    slider.SetValue(5);
    slider.SetValueQuietly(3);
    slider.SetValue(20);
    slider.SetValue(30);
    EXPECT_THAT(std::exchange(values, {}), ElementsAre(1, 5, 9));

    const Vector2 middle = TestPlayer::MiddleOf(slider.Object());
    // The middle of 1 to 9 is 5. Moving 50 of 200 to the left takes off a quarter of the range, 2,
    // and the 300 downwards do not matter. Beyond the left end the value stops at 1 and the bar
    // has no width.
    player.Press(middle);
    player.MoveTo(middle - Vector2{50, 300});
    player.MoveTo(middle - Vector2{500, 0});
    player.Release();
    EXPECT_THAT(values, ElementsAre(5, 3, 1));
    EXPECT_EQ(bar.Size().x, 0);
}

TEST_F(ControlTests, DropDownPicksAndKeepsItsIndex)
{
    // The list and its item start inactive, the item being the pattern that is copied for each
    // option. Cover comes after Drop and is as large as the screen, so while active it would lie
    // over the control.
    const SceneObject& screen = Show(R"([
        {"name": "Drop", "components": [{"engine.Image": {}},
            {"engine.DropDown": {"options": ["a", "b", "c"], "index": 1, "caption": "Drop/Caption", "list": "Drop/List", "item": "Drop/List/Item"}}],
        "children": [{"name": "Caption", "components": [{"engine.Label": {}}]},
            {"name": "List", "active": false, "components": [{"engine.VerticalGroup": {}}],
             "children": [{"name": "Item", "active": false, "components": [{"engine.Image": {}}, {"engine.Button": {}}],
                "children": [{"name": "Label", "components": [{"engine.Label": {}}]}]}]}]},
        {"name": "Cover", "components": [{"engine.LayoutRect": {"sizeDelta": {"x": 720, "y": 1280}}}, {"engine.Image": {}}]}])");
    // Hidden for now, or the first tap would land on it instead of the control.
    screen.FindBelow("Cover")->SetActive(false);
    auto& drop = *screen.GetComponentInChildren<DropDown>();
    const auto& caption = *screen.FindBelow("Drop/Caption")->GetComponent<Label>();
    const SceneObject& list = *screen.FindBelow("Drop/List");
    EXPECT_EQ(caption.Text(), "b");
    std::vector<int> values;
    const Subscription subscription = drop.Changed().Subscribe(NoteInto(values));

    player.Tap(drop);
    clock.RunFrame();
    // Three copies and the pattern itself, which stays the first child. Child 3 is therefore the
    // option with index 2, "c".
    ASSERT_EQ(list.ChildCount(), 4u);
    // The open list has to lie in front of a later sibling, or this tap would not reach the item.
    screen.FindBelow("Cover")->SetActive(true);
    player.Tap(list.Child(3));
    EXPECT_EQ(caption.Text(), "c");
    EXPECT_THAT(values, ElementsAre(2));
    EXPECT_FALSE(list.IsActive());
    EXPECT_EQ(list.ChildCount(), 1u);
    screen.FindBelow("Cover")->SetActive(false);

    player.Tap(drop);
    EXPECT_TRUE(drop.IsOpen());
    player.Tap(Vector2{10, 10});
    EXPECT_FALSE(drop.IsOpen()) << "by a touch beside it";
    drop.Open();
    // Index 2 no longer exists among two options, so it drops to 1, "y". With no options at all it
    // becomes 0. Neither move is reported, which is why the values at the end still hold only the
    // 2 that was picked.
    drop.SetOptions({"x", "y"});
    EXPECT_FALSE(drop.IsOpen()) << "its items were those of the former options";
    EXPECT_EQ(caption.Text(), "y");
    drop.SetIndex(7);
    drop.SetOptions({});
    EXPECT_EQ(drop.Index(), 0);
    EXPECT_THAT(values, ElementsAre(2));
}

class InputFieldTests : public ControlTests
{
protected:
    // Show can be called here because the base constructor has already run and registered the
    // components. The order of the children matters too: a test reaches the hint as child 1.
    InputFieldTests()
        : field(*Show(R"([{"name": "Field", "components": [{"engine.Image": {}},
              {"engine.InputField": {"limit": 6, "label": "Field/Label", "placeholder": "Field/Hint"}}], "children": [
              {"name": "Label", "components": [{"engine.Label": {"fontSize": 20, "alignment": "Left"}}]},
              {"name": "Hint", "components": [{"engine.Label": {"text": "Name"}}]}]}])")
                     .GetComponentInChildren<InputField>())
    {
    }

    InputField& field;
};

TEST_F(InputFieldTests, TypingObeysTheLimit)
{
    std::vector<std::string> texts;
    const Subscription subscription = field.Changed().Subscribe(NoteInto(texts));
    // Nothing has the focus yet, so this must leave no trace in the texts.
    player.Type("unseen");
    player.Tap(field);
    player.Type("äb");
    // The line break is dropped and the rest is kept. The limit of 6 counts UTF-16 units: "äbc"
    // takes 3 and the emoji 2, so of "de" only the "d" still fits.
    player.Type("c\n😀");
    player.Type("de");
    EXPECT_EQ(field.Text(), "äbc😀d");
    player.Press(EKey::Backspace);
    // Takes away the whole emoji, both of its units, and never half of it.
    player.Press(EKey::Backspace);
    EXPECT_EQ(field.Text(), "äbc");
    player.Press(EKey::Home);
    // The caret now stands behind "ä", so Delete removes "b", and "xy" goes in at the same place.
    player.Press(EKey::Right);
    player.Press(EKey::Delete);
    player.Type("xy");
    EXPECT_THAT(texts, ElementsAre("äb", "äbc😀", "äbc😀d", "äbc😀", "äbc", "äc", "äxyc"));

    // The limit holds for typing, not for SetText. A text that is already too long takes no more
    // letters, but can still be shortened.
    field.SetText("A longer stored name");
    EXPECT_EQ(field.Text(), "A longer stored name");
    EXPECT_EQ(field.GetComponentInChildren<Label>()->PreferredSize(EAxis::Vertical), 20) << "on one line";
    player.Type("!");
    EXPECT_EQ(field.Text(), "A longer stored name");
    player.Press(EKey::Backspace);
    EXPECT_EQ(field.Text(), "A longer stored nam");
}

TEST_F(InputFieldTests, MarksJoinTheLetterBeforeThem)
{
    player.Tap(field);
    // The mark joins its "e" into one unit, so this is 5 long and the next "e" fills the field.
    // The two marks after it are still accepted, since "ê" and then "ệ" stay one unit each. They
    // compose although Unicode's canonical order puts the dot below before the circumflex.
    player.Type("Cafe\u0301s"); // as copied from some systems
    player.Type("e");
    player.Type("\u0302"); // Vietnamese keyboards have the marks on keys of their own
    player.Type("\u0323");
    EXPECT_EQ(field.Text(), "Cafésệ") << "which is full";
    player.Press(EKey::Home);
    player.Press(EKey::Right);
    player.Type("\u0327");
    player.Press(EKey::Delete);
    EXPECT_EQ(field.Text(), "Çfésệ");

    field.SetText("A longer stored name");
    // Joining would not make the text longer, but it is already over the limit, so even a mark is
    // refused.
    player.Type("\u0301");
    EXPECT_EQ(field.Text(), "A longer stored name");
}

TEST_F(InputFieldTests, TheCaretStopsAtWholeLetters)
{
    player.Tap(field);
    player.Type("नमस्ते"); // three letters
    // One step passes the whole last letter, four of the six units, and Delete then removes all of
    // it. Backspace is finer: after "ति" it takes only the vowel sign and leaves the consonant.
    player.Press(EKey::Left);
    player.Type("x");
    EXPECT_EQ(field.Text(), "नमस्ते") << "is full";
    player.Press(EKey::Delete);
    EXPECT_EQ(field.Text(), "नम");
    player.Type("ति");
    player.Press(EKey::Backspace);
    EXPECT_EQ(field.Text(), "नमत") << "the sign that was typed last";

    field.SetText("سلام"); // from right to left
    // Arrows go by what is seen. SetText leaves the caret at the end, which is the left edge here,
    // so Right steps back over the last letter and Delete removes that one.
    player.Press(EKey::Right);
    player.Press(EKey::Delete);
    EXPECT_EQ(field.Text(), "سلا");
}

TEST_F(InputFieldTests, TheCaretPassesEveryLetterOfMixedTexts)
{
    for (const std::string text : {"ab سلام cd", "سلام", "سلام2024", "سل 24 ام x", "x سلام"}) {
        field.SetLimit(0);
        field.SetText(text);
        field.Activate();
        const auto walk = [&](EKey key) {
            std::vector<float> places;
            // The size in UTF-8 bytes is at least the number of letters, so the walk surely
            // reaches the edge. Presses beyond it repeat the same place.
            for (std::size_t step = 0; step <= text.size(); ++step) {
                player.Press(key);
                places.push_back(Device::Requests().caret->x);
            }
            places.erase(std::unique(places.begin(), places.end()), places.end()); // at the end it stays
            return places;
        };
        // Brings the caret to the left edge. A walk notes places only after a press, so the one to
        // the right has one place per letter without the edge it began at.
        walk(EKey::Left);
        std::vector<float> places = walk(EKey::Right);
        EXPECT_EQ(places.size(), Utf16Length(text)) << text;
        EXPECT_TRUE(std::ranges::is_sorted(places)) << text;
        std::ranges::reverse(places);
        const std::vector<float> back = walk(EKey::Left);
        // The walk back begins at the right edge and does not note it, so it is compared from the
        // second place on. Its own last place, the left edge, has no partner.
        EXPECT_TRUE(std::equal(places.begin() + 1, places.end(), back.begin())) << text;
    }
}

TEST_F(InputFieldTests, FocusSelectionAndSubmission)
{
    std::vector<std::string> calls;
    const Subscription subscriptions[] = {
        field.FocusGained().Subscribe([&] { calls.emplace_back("focus"); }),
        field.FocusLost().Subscribe([&] { calls.emplace_back("lost"); }),
        field.Submitted().Subscribe([&](const std::string& text) { calls.push_back("submit " + text); }),
        field.Changed().Subscribe([&](const std::string& text) {
            calls.push_back("changed " + text);
            // This sets the text from within the change it is told of, and must not call the
            // handler again, or "!" would be added without end.
            field.SetText(text + "!");
        }),
    };
    const auto& label = *field.GetComponentInChildren<Label>();
    const auto& hint = *field.Object().Child(1).GetComponent<Label>();
    EXPECT_TRUE(hint.IsEnabled());
    field.SetTextQuietly("old");
    EXPECT_FALSE(hint.IsEnabled());
    field.ActivateAndSelectAll();
    player.Type("new");
    EXPECT_EQ(label.Text(), "new!") << "a handler may correct the text without hearing of it again";
    field.SetMasked(true);
    EXPECT_EQ(label.Text(), "****");
    player.Press(EKey::Return);
    EXPECT_FALSE(field.IsFocused());
    EXPECT_THAT(calls, ElementsAre("focus", "changed new", "submit new!", "lost"));

    // The label is 100 wide and begins in the middle of the screen less 50.
    calls.clear();
    field.SetMasked(false);
    // A letter is 10 wide at font size 20, so 21 from the label's left edge is nearest to the gap
    // after the second one. "-" makes "ne-w!", and the handler adds the last "!".
    player.Tap(Vector2{360 - 50 + 21, 640});
    player.Type("-");
    EXPECT_EQ(field.Text(), "ne-w!!");
    // Control is up again by the end of the frame, so A and X must be judged by the keys held when
    // each event came, not by the state after the frame.
    Input::Queue(KeyEvent{EKey::Control, true});
    Input::Queue(KeyEvent{EKey::A, true});
    Input::Queue(KeyEvent{EKey::X, true});
    Input::Queue(KeyEvent{EKey::Control, false}); // in the same frame
    clock.RunFrame();
    EXPECT_EQ(Device::Requests().clipboard, "ne-w!!");
    // Hiding the field takes the focus away, and that reports "lost" without a submission.
    field.Object().SetActive(false);
    EXPECT_THAT(calls, ElementsAre("focus", "changed ne-w!", "changed ", "lost"));
}

}
