#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <string>

namespace CorvexSDK::Legacy::UI {

// Starts a sound whenever its object is shown.
class OxSoundEvent : public engine::Component
{
private:
    ENGINE_DESCRIBES_PRIVATE(OxSoundEvent);

    void OnEnabled() override;
    void OnDisabled() override;

    std::string m_audioClipName;
    std::int32_t m_repeatCount = 0;
    bool m_stopSoundOnDisable = false;
    std::uint32_t m_soundKey = 0; // of the sound last started
};
ENGINE_RECORD(OxSoundEvent);

}
