/*
 * Feeds key and window events through bindings read from the content folder and checks which
 * action phases come out, and on which screen. AddScreen makes a canvas, loads its bindings and
 * subscribes to the named actions, whose handlers write into heard. After queues events, runs one
 * frame and returns what was heard, so each expectation covers one frame.
 */
#include "engine/Files.h"
#include "engine/render/Window.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputActions.h"
#include "engine/ui/PointerTrigger.h"
#include "engine/ui/UiComponents.h"
#include "support/Folders.h"
#include "support/TestPlayer.h"
#include "support/WindowSystem.h"

#include <gmock/gmock.h>

#include <cmath>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// The battle with the game's own bindings, and the pick ready to open above it.
class InputActionsTests : public testing::Test
{
protected:
    // The name serves for the object, the file and the template alike. Only actions given in names
    // are heard.
    SceneObject& AddScreen(const std::string& keys, std::int32_t order, const std::vector<std::string>& names)
    {
        RegisterUiComponents();
        SceneObject& screen = SceneObject::Create(keys);
        screen.AddComponent<Canvas>().SetSortingOrder(order);
        const Template bindings(ReadTextFile(ContentFolder() / "ui/controls" / (keys + ".json")), keys);
        auto* actions = bindings.Instantiate(&screen).GetComponent<InputActions>();
        for (const std::string& name : names) {
            // Copies the name, as the handler outlives the loop.
            subscriptions.push_back(actions->Action(name).Subscribe([this, name](const ActionContext& context) {
                // Whole tenths keep rounding errors out of the comparison: a diagonal of 0.707
                // reads as 7.
                const auto tenths = [](float value) { return " " + std::to_string(std::lround(value * 10)); };
                heard.push_back(name + (context.phase == EActionPhase::Started ? " started"
                                        : context.phase == EActionPhase::Cancelled
                                            ? " cancelled"
                                            : tenths(context.value.x) + tenths(context.value.y)));
            }));
        }
        return screen;
    }

    std::vector<std::string> After(const std::vector<KeyEvent>& events)
    {
        for (const KeyEvent& event : events)
            Input::Queue(event);
        clock.RunFrame();
        return std::exchange(heard, {});
    }

    ManualClock clock;
    WindowSystem system;
    std::vector<std::string> heard;
    std::vector<Subscription> subscriptions;
    // Must stay last: AddScreen fills subscriptions, and its handlers write into heard, so both
    // have to be constructed before it.
    SceneObject& battle = AddScreen("BattleKeys", 1, {"Move", "Skill2"});
};

TEST_F(InputActionsTests, KeysBecomePhases)
{
    EXPECT_THAT(After({{EKey::W, true}}), ElementsAre("Move started", "Move 0 10"));
    EXPECT_THAT(After({{EKey::W, true}, {EKey::Up, true}}), IsEmpty()) << "repeated, and the same direction";
    EXPECT_THAT(After({{EKey::Left, true}}), ElementsAre("Move -7 7"));
    // Releasing W changes nothing while Up is held. Without Up only Left remains, and D then
    // cancels it out to zero, which ends the action.
    EXPECT_THAT(After({{EKey::W, false}, {EKey::Up, false}, {EKey::D, true}}),
                ElementsAre("Move -10 0", "Move cancelled"));
    EXPECT_THAT(After({{EKey::Digit2, true}, {EKey::Digit2, false}}),
                ElementsAre("Skill2 started", "Skill2 10 0", "Skill2 cancelled"));
    // The third value is W as the key's place on the board, and it decides over the letter Z. The
    // release names only Z and still ends the move.
    EXPECT_THAT(After({{EKey::Z, true, EKey::W}}), ElementsAre("Move started", "Move 0 10")) << "on a French keyboard";
    EXPECT_THAT(After({{EKey::Z, false}}), ElementsAre("Move cancelled"));
    EXPECT_ANY_THROW(battle.GetComponentInChildren<InputActions>()->Action("Jump"));
}

TEST_F(InputActionsTests, OnlyTheFrontScreenHears)
{
    // Both keys stay held while the next screen opens.
    After({{EKey::D, true}, {EKey::Return, true}});
    SceneObject& pick = AddScreen("PickKeys", 2, {"Select", "Lock"});
    AddScreen("PickKeys", 0, {"Lock"});
    // The battle has lost the front, so its move ends and Digit2 starts no skill. Return counts as
    // a repeat, not as a new press.
    EXPECT_THAT(After({{EKey::Digit2, true}, {EKey::Return, true}}), ElementsAre("Move cancelled"))
        << "a key that was held before picks nothing";
    EXPECT_THAT(After({{EKey::L, true}}), ElementsAre("Lock started", "Lock 10 0"));
    pick.SetActive(false);
    // No event was queued: L and D are still held, so hiding the screen ends the one action and
    // starts the other anew.
    EXPECT_THAT(After({}), ElementsAre("Lock cancelled", "Move started", "Move 10 0"));
}

TEST_F(InputActionsTests, AWindowThatLosesTheFocusLetsGoOfKeysAndPointers)
{
    ASSERT_TRUE(Window::Open("Test", {90, 160}));
    // Gives the pointers something to hit, so that the trigger hears them let go.
    battle.AddComponent<Image>();
    subscriptions.push_back(battle.AddComponent<PointerTrigger>().Released().Subscribe(
        [this](const PointerTouch& touch) { heard.push_back("up " + std::to_string(touch.id)); }));
    clock.RunFrame();
    WindowSystem::Change(WindowSystem::EWindowChange::FocusGained);
    WindowSystem::Key('a', true);
    WindowSystem::Mouse(EPointerAction::Down, 40, 80);
    WindowSystem::Finger(EPointerAction::Down, 77, {0.5f, 0.5f});
    EXPECT_THAT(After({}), ElementsAre("Move started", "Move -10 0"));
    EXPECT_EQ(Input::TouchCount(), 2);

    WindowSystem::Change(WindowSystem::EWindowChange::FocusLost);
    EXPECT_THAT(After({}), ElementsAre("up 0", "up 1", "Move cancelled"));
    // The finger was already let go with the focus, so its real release must not be reported
    // twice.
    WindowSystem::Finger(EPointerAction::Up, 77, {0.5f, 0.5f});
    EXPECT_THAT(After({}), IsEmpty());
    EXPECT_EQ(Input::TouchCount(), 0);
}

}
