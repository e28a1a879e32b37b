/*
 * Checks what the game asks of the device, as recorded in engine::Device::Requests(), when
 * quality, vibration or the scene's device setting comes into play. The picture keeps the shape of
 * the window: its height follows from the chosen width.
 */
#include "engine/Device.h"
#include "engine/render/Screen.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/scene/Template.h"
#include "gamedesign/tuning/VibrationConstants.h"
#include "services/device/DeviceSetting.h"
#include "services/device/DynamicApplicationSetting.h"
#include "services/device/Vibrator.h"
#include "support/ManualClock.h"

#include <gtest/gtest.h>

namespace {

using namespace Tarnwick;

TEST(DeviceSettings, ThePictureFollowsQualityAndScreen)
{
    const ManualClock clock;
    const engine::DeviceRequests& asked = engine::Device::Requests();
    const auto picture = [&asked] { return std::pair(asked.pictureWidth, asked.pictureHeight); };
    engine::Screen::SetWindow({1080, 2400});

    DynamicApplicationSetting::SetQuality(EQualityType::Low);
    // EOE is not taken as a quality and leaves Low in force. The height is 480 * 2400 / 1080 =
    // 1066.67, cut to 1066.
    DynamicApplicationSetting::SetQuality(EQualityType::EOE);
    DynamicApplicationSetting::ResetResolution();
    EXPECT_EQ(picture(), std::pair(480, 1066));
    EXPECT_FALSE(asked.shadows);

    // Without a ResetResolution call, SetQuality alone has to renew the picture: 720 * 2400 / 1080
    // = 1600.
    DynamicApplicationSetting::SetQuality(EQualityType::Medium);
    EXPECT_EQ(picture(), std::pair(720, 1600));
    EXPECT_TRUE(asked.shadows);
}

TEST(DeviceSettings, VibrationWaitsForItsSwitch)
{
    const ManualClock clock;
    Vibrator::Vibrate({.VibrationMillieseconds = 20});
    EXPECT_EQ(engine::Device::Requests().vibration.count(), 0);
    Vibrator::Init(true);
    Vibrator::Vibrate({.VibrationMillieseconds = 20});
    EXPECT_EQ(engine::Device::Requests().vibration.count(), 20);
}

TEST(DeviceSettings, TheDeviceSettingOfASceneIsTheInstanceAndKeepsTheScreensShape)
{
    const ManualClock clock;
    // The template names its component by text, so the type has to be registered before
    // Instantiate.
    engine::ComponentRegister::Add<DeviceSetting>();
    engine::Screen::SetWindow({1080, 2340});
    engine::SceneObject& root = engine::Template(R"({"components": [{"DeviceSetting": {}}]})", "Test").Instantiate();
    EXPECT_EQ(&DeviceSetting::Instance().Object(), &root);
    // 720 * 2340 / 1080 = 1560.
    DeviceSetting::Instance().SetResolution();
    EXPECT_EQ(engine::Device::Requests().pictureWidth, 720);
    EXPECT_EQ(engine::Device::Requests().pictureHeight, 1560);
}

}
