#pragma once

#include "gamedesign/tuning/EQualityType.h"

#include <string>
#include <string_view>

namespace Tarnwick {

// What the program asks of the device at run time.
class DynamicApplicationSetting
{
public:
    // Cultures are names as "ko-KR". That of the process begins as the device's and has no effect on formatting.
    static constexpr std::string_view InvariantCulture{};

    static const std::string& CurrentCulture();
    // The culture in force is stored first, unless it is the invariant one.
    static void SetCurrentCulture(std::string_view culture);
    // The stored one; without that, a log line and the present one.
    static std::string GetOriginalCultureInfo();
    static void RestoreCultureInfo();

    static void SetNeverSleep();
    // Frame rate, fixed step and the picture's width: 480 pixels for Low, else 720.
    static void SetTargetRenderSetting(EQualityType quality);
    // The picture's size anew, for a screen of another shape.
    static void ResetResolution();
    // Of a picture of this width in the screen's shape.
    static int PictureHeight(int width);
    // The device's level of that name, its shadows and its render setting; nothing when it has no such level.
    static void SetQuality(EQualityType quality);
};

}
