/*
 * Tests simulated presses on buttons that are covered or have only just appeared. Each test steps
 * a manual clock, so the waiting of a press takes no real time.
 */
#include "app/Presses.h"
#include "engine/Error.h"
#include "engine/assets/Theme.h"
#include "engine/scene/Template.h"
#include "engine/ui/UiComponents.h"
#include "screens/core/controls/OxButton.h"
#include "support/ManualClock.h"
#include "support/game/GameScreen.h"

#include <gtest/gtest.h>

namespace {

TEST(PressTests, OneThatCannotReachItsButtonEnds)
{
    ManualClock clock;
    engine::RegisterUiComponents();
    const engine::Template screen(R"({"components": [{"engine.Canvas": {}}], "children": [
        {"name": "Shop", "components": [{"engine.Image": {}}, {"engine.Button": {}}]},
        {"name": "Cover", "components": [{"engine.Image": {}}]}]})",
                                  "Screen");
    engine::SceneObject& root = screen.Instantiate();
    // Cover comes after Shop and lies over it, so the press has to wait.
    const engine::Task<> press = app::Press({"Shop"}, {}, false);
    clock.RunFrames(50, 1);
    EXPECT_FALSE(press.IsDone());
    clock.RunFrames(50, 1);
    ASSERT_TRUE(press.IsDone());
    // The error is held in the task and only thrown when its result is taken.
    EXPECT_THROW(press.operator co_await().await_resume(), engine::Error);

    const engine::Task<> reached = app::Press({"Shop"}, {}, false);
    // With the cover gone, the same press ends within a few frames.
    root.FindBelow("Cover")->SetActive(false);
    clock.RunFrames(5);
    EXPECT_TRUE(reached.IsDone());
}

TEST(PressTests, AButtonThatHasJustAppearedIsPressedOnceItTakesPresses)
{
    const TemporaryDevice device;
    GameScreen screen(device);
    auto& behind =
        *engine::LoadPartOrTemplate("Popup")->Instantiate().GetComponentInChildren<CorvexSDK::Legacy::UI::OxButton>();
    int clicks = 0;
    const engine::Subscription clicked = behind.Clicked().Subscribe([&clicks] { ++clicks; });
    // Asked for before any frame has run on the new popup.
    const engine::Task<> press = app::Press({behind.Object().Name()}, {}, false);
    screen.clock.RunFrames(30, 0.05);
    EXPECT_TRUE(press.IsDone());
    // Exactly one, so waiting and trying again must not click twice.
    EXPECT_EQ(clicks, 1);
}

}
