#pragma once

#include "engine/ui/Toggle.h"

#include <string>

namespace CorvexSDK::Legacy::UI {

// The game's toggle: with one sound for on and one for off.
class OxToggle : public engine::Toggle
{
private:
    ENGINE_DESCRIBES_PRIVATE(OxToggle);

    void OnCreated() override;
    void OnSound(bool isOn);

    bool m_useSound = false;
    std::string m_audioClipOnName;
    std::string m_audioClipOffName;
};
ENGINE_RECORD(OxToggle);

}
