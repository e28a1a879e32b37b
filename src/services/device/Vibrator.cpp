#include "services/device/Vibrator.h"

#include "engine/Device.h"
#include "engine/Global.h"
#include "gamedesign/tuning/VibrationConstants.h"

namespace Tarnwick {

namespace {

engine::Global<bool> g_isOn;

}

void Vibrator::Init(bool isOn)
{
    *g_isOn = isOn;
}

void Vibrator::Vibrate(const VibrationInfo& vibration)
{
    if (*g_isOn)
        engine::Device::Vibrate(std::chrono::milliseconds(vibration.VibrationMillieseconds));
}

}
