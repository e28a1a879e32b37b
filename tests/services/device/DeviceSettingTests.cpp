#include "engine/Device.h"
#include "engine/render/Screen.h"
#include "gamedesign/tuning/VibrationConstants.h"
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
    DynamicApplicationSetting::SetQuality(EQualityType::EOE);
    DynamicApplicationSetting::ResetResolution();
    EXPECT_EQ(picture(), std::pair(480, 1066));
    EXPECT_FALSE(asked.shadows);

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

}
