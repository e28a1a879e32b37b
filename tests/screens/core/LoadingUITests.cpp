/*
 * The loading screen is opened, opened again while showing, and opened during its ending, to check
 * when it fades and when it really closes.
 */
#include "engine/ui/OpacityGroup.h"
#include "screens/core/LoadingUI.h"
#include "screens/core/UIAssetManager.h"
#include "support/game/GameScreen.h"

#include <gtest/gtest.h>

namespace {

TEST(LoadingUI, StaysClosedWhenItIsOpenedAgainAndGoesAfterItsLastAnimation)
{
    const TemporaryDevice device;
    GameScreen screen(device);
    Tarnwick::UIAssetManager screens;
    auto* curtain = dynamic_cast<Tarnwick::UI::LoadingUI*>(screens.GetUI(Tarnwick::UIManager::EUIType::LoadingUI));
    ASSERT_NE(curtain, nullptr);
    const auto& opacity = *curtain->GetComponent<engine::OpacityGroup>();

    const auto model = std::make_shared<Tarnwick::UI::LoadingUIModel>();
    model->LoadingType = Tarnwick::UI::ELoadingType::Opening;
    curtain->Open(model);
    EXPECT_EQ(opacity.Alpha(), 0);
    screen.clock.RunFrames(20, 0.1);
    EXPECT_EQ(opacity.Alpha(), 1);
    curtain->Open(model); // first the change of mode, then the battle
    // Opening it again must not start the fade from 0, or what lies behind would show through.
    EXPECT_EQ(opacity.Alpha(), 1);

    curtain->PlayEnding();
    curtain->ReserveClose();
    curtain->Open(model); // the next load
    screen.clock.RunFrames(20, 0.1);
    // The new opening cancels the reserved close: two seconds later the screen is still there.
    EXPECT_TRUE(curtain->Object().IsActive());

    curtain->PlayEnding();
    curtain->ReserveClose();
    screen.clock.RunFrames(3, 0.1);
    EXPECT_LT(opacity.Alpha(), 1);
    // The close waits for the ending: the fade has begun, but the object stays active until it is
    // over.
    EXPECT_TRUE(curtain->Object().IsActive());
    screen.clock.RunFrames(10, 0.1);
    EXPECT_FALSE(curtain->Object().IsActive());
}

}
