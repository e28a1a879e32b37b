#include "app/Presses.h"
#include "engine/Error.h"
#include "engine/scene/Template.h"
#include "engine/ui/UiComponents.h"
#include "support/ManualClock.h"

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
    const engine::Task<> press = app::Press({"Shop"}, {}, false);
    clock.RunFrames(50, 1);
    EXPECT_FALSE(press.IsDone());
    clock.RunFrames(50, 1);
    ASSERT_TRUE(press.IsDone());
    EXPECT_THROW(press.operator co_await().await_resume(), engine::Error);

    const engine::Task<> reached = app::Press({"Shop"}, {}, false);
    root.FindBelow("Cover")->SetActive(false);
    clock.RunFrames(5);
    EXPECT_TRUE(reached.IsDone());
}

}
