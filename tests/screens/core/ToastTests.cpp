/*
 * Opens two kinds of toast and steps a manual clock through their display and fading, checking
 * when the object turns inactive. Both toasts come from the asset manager, and time passes in
 * frames of 0.1 seconds, so a frame count divided by ten gives the seconds.
 */
#include "engine/ui/Label.h"
#include "screens/core/ToastEscapeUI.h"
#include "screens/core/ToastUI.h"
#include "screens/core/UIAssetManager.h"
#include "support/game/GameScreen.h"

#include <gtest/gtest.h>

namespace {

using Tarnwick::UIManager;

class Toasts : public testing::Test
{
protected:
    // Stands before the screen because members are built in this order and the screen takes the
    // device.
    const TemporaryDevice device;
    GameScreen screen{device};
    Tarnwick::UIAssetManager screens;
};

TEST_F(Toasts, FadeAfterAWhileAndStartAnewWithTheNextText)
{
    Tarnwick::UI::UIBase* toast = screens.GetUI(UIManager::EUIType::ToastUI);
    ASSERT_NE(toast, nullptr);
    const auto show = [toast](const std::string& message) {
        const auto model = std::make_shared<Tarnwick::UI::ToastUIModel>();
        model->message = message;
        toast->Open(model);
    };
    const engine::SceneObject& panel = *toast->Object().FindBelow("m_popup");
    show("Saved");
    screen.clock.RunFrames(12, 0.1);
    EXPECT_EQ(panel.GetTransform().LocalScale(), engine::Vector3::One() * 0.5f);
    // Arrives 1.2 seconds into the first toast; the height of 0 shows that the animation began
    // again.
    show("Sent");
    EXPECT_EQ(panel.FindBelow("m_messageTitle")->GetComponent<engine::Label>()->Text(), "Sent");
    EXPECT_EQ(panel.GetTransform().LocalScale().y, 0);
    screen.clock.RunFrames(12, 0.1);
    toast->Close(); // lets it fade
    EXPECT_TRUE(toast->Object().IsActive());
    // Makes 2.0 seconds since the second text; by then the object has switched itself off.
    screen.clock.RunFrames(8, 0.1);
    EXPECT_FALSE(toast->Object().IsActive());
}

TEST_F(Toasts, TheQuitNoticeClosesThroughTheLobby)
{
    Tarnwick::UI::UIBase* toast = screens.GetUI(UIManager::EUIType::ToastEscapeUI);
    ASSERT_NE(toast, nullptr);
    toast->Open(std::make_shared<Tarnwick::UI::ToastEscapeUIModel>([toast](UIManager::EUIType type) {
        EXPECT_EQ(type, toast->UIType());
        toast->Close();
    }));
    screen.clock.RunFrames(14, 0.1);
    EXPECT_TRUE(toast->Object().IsActive());
    screen.clock.RunFrames(6, 0.1);
    EXPECT_FALSE(toast->Object().IsActive());
}

}
