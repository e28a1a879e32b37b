#pragma once

#include "kit/core/AnchoredSingleton.h"

#include <vector>

// Lets a scene make requests of the device. The game's own settings are DynamicApplicationSetting's.
class DeviceSetting : public CorvexSDK::Legacy::AnchoredSingleton<DeviceSetting>
{
public:
    // Held for whoever sets them.
    static inline engine::Global<engine::Rect> Native;
    static inline engine::Global<engine::Vector2> CurrentResolution;
    static inline engine::Global<engine::Vector2> ScaleFactor;
    std::vector<engine::Vector2Int> Resolutions;

    // Full screen, 720 pixels wide, in the screen's shape.
    void SetResolution();
    void SetFrameRate(std::int32_t frames);
    // 0: off.
    void SetvSync(std::int32_t count);

private:
    void OnCreated() override { RegisterInstance(*this); }
};
ENGINE_RECORD(DeviceSetting);
