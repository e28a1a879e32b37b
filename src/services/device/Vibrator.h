#pragma once

struct VibrationInfo;

namespace Tarnwick {

// The device's vibration behind the player's switch, which is off until it is set.
class Vibrator
{
public:
    static void Init(bool isOn);
    static void Vibrate(const VibrationInfo& vibration);
};

}
