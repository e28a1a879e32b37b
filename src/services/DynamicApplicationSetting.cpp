/*
 * Asks the device for a resolution of fixed width whose height follows the screen's proportions: a
 * screen of 1440 by 2880 gives 720 by 1440. Fractions of a pixel are cut off.
 */
#include "services/DynamicApplicationSetting.h"

#include "engine/Device.h"
#include "engine/render/Screen.h"

namespace Tarnwick {

void DynamicApplicationSetting::ResetResolution()
{
    constexpr int Width = 720;
    const engine::Vector2 screen = engine::Screen::Size();
    // A desktop window stays one.
    engine::Device::SetResolution(Width, static_cast<int>(screen.y / screen.x * Width),
                                  engine::Device::Requests().fullScreen);
}

}
