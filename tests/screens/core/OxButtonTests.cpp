/*
 * The button is tapped in its normal, hidden and disabled states, and its scale, colour, clicks
 * and sounds are checked. A second test covers taps that come too soon after a popup opens.
 */
#include "engine/assets/Theme.h"
#include "engine/ui/Image.h"
#include "lobby/title/TitleUI.h"
#include "screens/core/RecordedSounds.h"
#include "screens/core/controls/OxButton.h"
#include "support/game/GameScreen.h"

#include <gtest/gtest.h>

namespace {

using CorvexSDK::Legacy::UI::OxButton;

TEST(OxButton, SwellsAndSoundsWhenPressedUnlessDisabled)
{
    const TemporaryDevice device;
    GameScreen screen(device);
    OxButton& button = *engine::LoadPartOrTemplate("Button")
                            ->Instantiate(&engine::LoadPartOrTemplate("Title/TitleUI")->Instantiate())
                            .GetComponent<OxButton>();
    const auto scale = [&button] { return button.GetTransform().LocalScale().x; };
    screen.player.Tap(button); // without a sound service

    RecordedSounds sounds;
    screen.clock.RunFrame(0.03);
    EXPECT_GT(scale(), 1.05f);
    screen.player.Tap(button); // the first swelling ends, a whole one begins
    screen.clock.RunFrames(10);
    EXPECT_EQ(scale(), 1);

    screen.player.Tap(button);
    screen.clock.RunFrame(0.03);
    // Hiding the button in the middle of a swelling must put the scale back, or it would reappear
    // enlarged.
    button.Object().SetActive(false);
    EXPECT_EQ(scale(), 1);
    button.Object().SetActive(true);

    const engine::Color normal = button.Image()->GetColor();
    button.SetMode(OxButton::EUIDisplayState::Disable);
    EXPECT_NE(button.Image()->GetColor(), normal);
    button.SetNormal(); // the look alone
    EXPECT_EQ(button.Image()->GetColor(), normal);
    int clicks = 0;
    const engine::Subscription clicked = button.Clicked().Subscribe([&clicks] { ++clicks; });
    screen.player.Tap(button);
    screen.clock.RunFrame(0.03);
    // A disabled button still reports its click; only the swelling and the sound are left out.
    // SetNormal changed the colour but did not end that state.
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(scale(), 1);
    // Of the four taps, the first had no service to play it and the last met a disabled button.
    EXPECT_EQ(sounds.played, std::vector<std::string>(2, "ButtonClick"));
}

TEST(OxButton, TheSecondTapOfADoubleTapDoesNotCloseThePopup)
{
    const TemporaryDevice device;
    GameScreen screen(device);
    OxButton& behind = *engine::LoadPartOrTemplate("Popup")->Instantiate().GetComponentInChildren<OxButton>();
    int closed = 0;
    const engine::Subscription clicked = behind.Clicked().Subscribe([&closed] { ++closed; });
    const engine::Vector2 corner{20, 20};
    screen.clock.RunFrame(0.1);
    screen.player.Tap(corner);
    // This tap comes 0.1 seconds after opening and must be ignored. After another 0.3 seconds the
    // same spot closes the popup.
    EXPECT_EQ(closed, 0);
    screen.clock.RunFrame(0.3);
    screen.player.Tap(corner);
    EXPECT_EQ(closed, 1);
}

}
