#include "screens/core/controls/OxSoundEvent.h"

#include "services/ISoundHandler.h"
#include "services/ManagerHandler.h"

namespace CorvexSDK::Legacy::UI {

ENGINE_DESCRIBE(OxSoundEvent, "CorvexSDK.Legacy.UI.OxSoundEvent")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_audioClipName, m_repeatCount, m_stopSoundOnDisable);
}

void OxSoundEvent::OnEnabled()
{
    if (Tarnwick::ISoundHandler* sound = Tarnwick::ManagerHandler::Sound())
        m_soundKey = sound->PlayUISound(m_audioClipName, m_repeatCount);
}

void OxSoundEvent::OnDisabled()
{
    Tarnwick::ISoundHandler* sound = Tarnwick::ManagerHandler::Sound();
    if (m_stopSoundOnDisable && sound != nullptr)
        sound->StopSoundSFX(m_soundKey);
}

}
