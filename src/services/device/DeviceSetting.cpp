/*
 * Hands a scene's requests for resolution, frame rate and vertical sync on to the engine's device;
 * SetResolution is also registered as an operation under its name.
 */
#include "services/device/DeviceSetting.h"

#include "engine/Device.h"
#include "services/device/DynamicApplicationSetting.h"

ENGINE_DESCRIBE(DeviceSetting, "DeviceSetting")
{
    record.Base<engine::Component>();
    record.AddOperation<&DeviceSetting::SetResolution>("SetResolution");
}

void DeviceSetting::SetResolution()
{
    constexpr int Width = 720;
    engine::Device::SetResolution(Width, Tarnwick::DynamicApplicationSetting::PictureHeight(Width), true);
}

void DeviceSetting::SetFrameRate(std::int32_t frames)
{
    engine::Device::SetFrameRate(frames);
}

void DeviceSetting::SetvSync(std::int32_t count)
{
    // Only the sign matters: a count of 2 does the same as 1.
    engine::Device::SetVerticalSync(count > 0);
}
