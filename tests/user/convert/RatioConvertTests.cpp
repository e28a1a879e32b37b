/*
 * Checks which side of a canvas RatioConvert holds fixed as the window's shape changes.
 */
#include "engine/render/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "support/ManualClock.h"
#include "user/convert/RatioConvert.h"

#include <gtest/gtest.h>

namespace {

TEST(RatioConvert, TallScreensKeepTheirWidth)
{
    const ManualClock clock;
    auto& canvas = engine::SceneObject::Create("Canvas").AddComponent<engine::Canvas>();
    const auto sizeOn = [&](float width, float height) {
        engine::Screen::SetLogicalWidth(width);
        engine::Screen::SetWindow({width, height});
        Tarnwick::RatioConvert::AdjustNormalRatio(&canvas);
        return canvas.GetRect().Size();
    };
    // 1080 by 1920 and 1080 by 2400 both give a width of 720; the relatively wider 1080 by 1800
    // gives a height of 1280 instead.
    EXPECT_FLOAT_EQ(sizeOn(1080, 1920).x, 720);
    EXPECT_FLOAT_EQ(sizeOn(1080, 2400).x, 720);
    EXPECT_FLOAT_EQ(sizeOn(1080, 1800).y, 1280);
}

}
