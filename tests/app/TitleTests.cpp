/*
 * Starts the app on the content folder named at build time and plays on its title panel with a
 * finger and a mouse. The facts of the device and the window must be set before the start, which
 * the fixture's constructor sees to.
 */
#include "app/Start.h"
#include "engine/Device.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "support/TestPlayer.h"

#include <gtest/gtest.h>

namespace {

class TitleTests : public testing::Test
{
protected:
    TitleTests()
    {
        engine::DeviceFacts facts;
        facts.contentFolder = CONTENT_FOLDER;
        engine::Device::SetFacts(std::move(facts));
        engine::Screen::SetWindow({1080, 2340});
        app::Start().Forget();
        // The panel has to be there before a test begins, since Find uses its results unchecked.
        clock.RunFrames(2);
    }

    static engine::SceneObject& Find(std::string_view path)
    {
        return *engine::SceneManager::Find("Panel")->FindBelow(path);
    }
    static std::string Caption() { return Find("Caption").GetComponent<engine::Label>()->Text(); }
    static float Gauge() { return Find("Gauge/Fill").GetComponent<engine::Image>()->FillAmount(); }

    ManualClock clock;
};

TEST_F(TitleTests, TheButtonFillsTheGaugeStepByStep)
{
    const std::string before = Caption();
    EXPECT_EQ(Gauge(), 0);

    TestPlayer finger(clock);
    finger.Tap(Find("Button"));
    EXPECT_FLOAT_EQ(Gauge(), 0.2f);
    EXPECT_EQ(Caption(), "1 of 5");

    TestPlayer mouse(clock, engine::MousePointer);
    // A tap on the gauge itself must not fill it.
    mouse.Tap(Find("Gauge"));
    EXPECT_FLOAT_EQ(Gauge(), 0.2f);
    // One press came from the finger, so four more make 5 of 5, with 0.2 for each. The sixth
    // empties the gauge again.
    for (int press = 0; press < 4; ++press)
        mouse.Tap(Find("Button"));
    EXPECT_EQ(Gauge(), 1);
    mouse.Tap(Find("Button"));
    EXPECT_EQ(Gauge(), 0);
    EXPECT_NE(Caption(), before);
}

}
