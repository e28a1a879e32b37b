/*
 * Applies quality, picture size and frame timing to the device, and keeps the name of the
 * process's culture. SetQuality leads to SetTargetRenderSetting and on to the picture's width,
 * while ResetResolution repeats just that last step. The culture in force lives in memory; the one
 * it replaced is stored in OxPrefs for RestoreCultureInfo.
 */
#include "services/device/DynamicApplicationSetting.h"

#include "engine/Clock.h"
#include "engine/Device.h"
#include "engine/Error.h"
#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/render/Screen.h"
#include "services/store/OxPrefs.h"

namespace Tarnwick {

namespace {

constexpr std::string_view OriginalCultureKey = "DynamicApplicationSetting.OriginalCultureInfo";

struct ProcessCulture
{
    std::string name = engine::Device::Facts().cultureName;
};
engine::Global<ProcessCulture> g_culture;

void SetPictureWidth(bool isLow)
{
    const int width = isLow ? 480 : 720;
    // A desktop window stays one.
    engine::Device::SetResolution(width, DynamicApplicationSetting::PictureHeight(width),
                                  engine::Device::Requests().fullScreen);
}

}

const std::string& DynamicApplicationSetting::CurrentCulture()
{
    return g_culture->name;
}

void DynamicApplicationSetting::SetCurrentCulture(std::string_view culture)
{
    // A switch from "ko-KR" to the invariant culture stores "ko-KR". A further switch from there
    // stores nothing, so the name to go back to is not overwritten.
    if (CurrentCulture() != InvariantCulture)
        OxPrefs::SetString(OriginalCultureKey, CurrentCulture());
    g_culture->name = culture;
}

std::string DynamicApplicationSetting::GetOriginalCultureInfo()
{
    std::string stored = OxPrefs::GetString(OriginalCultureKey, "");
    if (!stored.empty())
        return stored;
    engine::Log::Exception("GetOriginalCultureInfo",
                           engine::Error("Could not get original culture info from dynamic application setting"));
    return CurrentCulture();
}

void DynamicApplicationSetting::RestoreCultureInfo()
{
    // Set directly, since SetCurrentCulture would first store the culture that is being left.
    g_culture->name = GetOriginalCultureInfo();
}

void DynamicApplicationSetting::SetNeverSleep()
{
    engine::Device::SetNeverSleep(true);
}

void DynamicApplicationSetting::SetTargetRenderSetting(EQualityType quality)
{
    engine::Device::SetVerticalSync(false);
    // At 60 frames a second, one fixed step spans about four frames.
    engine::Time::SetFixedStep(1.0 / 15);
    engine::Device::SetFrameRate(60);
    SetPictureWidth(quality == EQualityType::Low);
}

void DynamicApplicationSetting::ResetResolution()
{
    // The level is read back from the device by name, so no copy of the quality has to be kept in
    // step here.
    SetPictureWidth(engine::Device::Requests().qualityLevel == engine::EnumerationText(EQualityType::Low));
}

int DynamicApplicationSetting::PictureHeight(int width)
{
    const engine::Vector2 screen = engine::Screen::Size();
    // A screen of 1080 by 2160 gives a height of 1440 for a width of 720, and 960 for 480.
    // Fractions are cut off.
    return static_cast<int>(screen.y / screen.x * static_cast<float>(width));
}

void DynamicApplicationSetting::SetQuality(EQualityType quality)
{
    // Leaving here keeps shadows and picture size matched to the level still in force.
    if (!engine::Device::SetQualityLevel(engine::EnumerationText(quality)))
        return;
    engine::Device::SetShadows(quality != EQualityType::Low);
    SetTargetRenderSetting(quality);
}

}
