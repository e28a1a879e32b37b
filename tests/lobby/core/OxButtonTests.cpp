/*
 * Checks a button's reaction to a press: it swells for a moment, plays its click sound and raises
 * its click event, while a disabled one does the last alone. The test is one long sequence on a
 * single button of the title screen, so each step starts from the state that the previous one
 * left. Time moves only through the screen's clock, which lets the scale be read in the middle of
 * a swelling.
 */
#include "battle/flow/ISoundHandler.h"
#include "engine/assets/Theme.h"
#include "engine/ui/Image.h"
#include "lobby/core/OxButton.h"
#include "lobby/title/TitleScreen.h"
#include "lobby/title/TitleUI.h"
#include "services/ManagerHandler.h"
#include "support/game/GameScreen.h"

#include <gtest/gtest.h>

namespace {

using CorvexSDK::Legacy::UI::OxButton;
using Tarnwick::ESoundType;

// Takes the place of the sound service and counts the plays of "ButtonClick"; the other calls do
// nothing.
class ClickCounter : public Tarnwick::ISoundHandler
{
public:
    int clicks = 0;

    std::uint32_t PlayUISound(std::string_view clipName, std::int32_t) override
    {
        // The comparison adds 1 for the click sound and 0 for another clip; the total so far
        // serves as the sound's ID.
        return clicks += clipName == "ButtonClick";
    }

    void SetAudioListenerParent(engine::SceneObject*) override {}
    std::uint32_t PlaySound(std::string_view, engine::Transform*) override { return 0; }
    std::uint32_t PlaySound(std::string_view, engine::Vector3) override { return 0; }
    std::uint32_t PlayActionSound(std::string_view, engine::Transform*, const SoundEventData*, std::uint32_t,
                                  bool) override
    {
        return 0;
    }
    void PlayBGM(Tarnwick::EPlaylistType, std::string_view, bool) override {}
    void PlayEXPSound() override {}
    void StopSoundSFX(std::uint32_t) override {}
    void StopSoundBGM(float) override {}
    void OnActionFinish(std::uint32_t) override {}
    void SetMasterVolume(ESoundType, float) override {}
    void SaveNSetMasterVolume(ESoundType, float) override {}
    void Mute(ESoundType, bool) override {}
    void Unmute(ESoundType, bool) override {}
};

TEST(OxButton, SwellsAndSoundsWhenPressedUnlessDisabled)
{
    const TemporaryDevice device;
    GameScreen screen(device);
    OxButton& button = *engine::LoadPartOrTemplate("Button")
                            ->Instantiate(&Tarnwick::TitleScreen::Show().Object())
                            .GetComponent<OxButton>();
    const auto scale = [&button] { return button.GetTransform().LocalScale().x; };
    screen.player.Tap(button); // without a sound service

    ClickCounter sound;
    Tarnwick::ManagerHandler::Register(&sound);
    screen.clock.RunFrame(0.03);
    // The swelling was started by the tap above, before a sound service was registered, so a
    // missing service does not stop it.
    EXPECT_GT(scale(), 1.05f);
    screen.player.Tap(button); // the first swelling ends, a whole one begins
    screen.clock.RunFrames(10);
    // Exactly 1: a press during a swelling must not take the enlarged size as the one to return
    // to.
    EXPECT_EQ(scale(), 1);

    screen.player.Tap(button);
    screen.clock.RunFrame(0.03);
    // Switched off in mid swelling, the button must regain its size at once.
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
    // The mode is still Disable in spite of the normal colour, so the click arrives but neither
    // swelling nor sound follows.
    screen.player.Tap(button);
    screen.clock.RunFrame(0.03);
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(scale(), 1);
    // Of the four taps two count: the first came before the service was registered, the last while
    // the button was disabled.
    EXPECT_EQ(sound.clicks, 2);
}

}
