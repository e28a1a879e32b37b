/*
 * One drag across a sheet shows that movement follows the allowed axis and stops at limits given
 * as shares of the sheet's size.
 */
#include "engine/assets/Theme.h"
#include "engine/ui/LayoutRect.h"
#include "support/game/GameScreen.h"

#include <gmock/gmock.h>

namespace {

TEST(Dragger, FollowsAlongItsAxisWithinSharesOfItsSize)
{
    const TemporaryDevice device;
    GameScreen screen(device);
    const engine::Template layer(
        R"({"Layer": [{"Free": "Sheet", "extent": [400, 200], "components": [{"engine.Image": {}},
        {"Tarnwick.Dragger": {"m_rect": "Sheet", "m_canDragVertical": true, "m_maxXRatio": 1, "m_minYRatio": -0.25, "m_maxYRatio": 1}}]}]})",
        "Screen", engine::LoadPartOrTemplate);
    const engine::SceneObject& sheet = *layer.Instantiate().FindBelow("Sheet");
    const engine::Vector2 start = TestPlayer::MiddleOf(sheet);
    screen.player.Press(start);
    screen.player.MoveTo(start + engine::Vector2{30, 70});
    // The 30 sideways are dropped, since only vertical dragging is on. Upwards 1 * 200 = 200 is
    // allowed, so 70 passes whole.
    EXPECT_EQ(engine::LayoutRect::Of(sheet)->AnchoredPosition(), (engine::Vector2{0, 70}));
    screen.player.MoveTo(start + engine::Vector2{30, -300});
    // Downwards the limit is -0.25 * 200 = -50, which cuts off the -300.
    EXPECT_EQ(engine::LayoutRect::Of(sheet)->AnchoredPosition(), (engine::Vector2{0, -50}));
}

}
