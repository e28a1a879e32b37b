#include "engine/Application.h"
#include "engine/DeepLinks.h"
#include "engine/Files.h"
#include "support/ManualClock.h"
#include "support/TemporaryDevice.h"

#include <gmock/gmock.h>

namespace {

TEST(DeepLinks, ReachTheProgramThatRunsAlsoWhileItIsHidden)
{
    ManualClock clock;
    const TemporaryDevice device;
    engine::ReplaceFile(device.DataFolder() / "links", "left by a crash");
    EXPECT_FALSE(engine::DeepLinks::SendToRunning("app://first"));

    std::vector<std::string> opened;
    const engine::Subscription listening = engine::Application::DeepLinkActivated().Subscribe(
        [&opened](const std::string& address) { opened.push_back(address); });
    engine::DeepLinks::Receive();
    EXPECT_TRUE(engine::DeepLinks::SendToRunning("app://second"));
    EXPECT_TRUE(engine::DeepLinks::SendToRunning("app://third"));
    engine::Application::SetPaused(true);
    clock.RunFrame();
    EXPECT_THAT(opened, testing::ElementsAre("app://second", "app://third"));
}

}
