#include "screens/core/controls/OxToggle.h"

#include "services/ISoundHandler.h"
#include "services/ManagerHandler.h"

namespace CorvexSDK::Legacy::UI {

ENGINE_DESCRIBE(OxToggle, "CorvexSDK.Legacy.UI.OxToggle")
{
    record.Base<engine::Toggle>();
    ENGINE_MEMBERS(m_useSound, m_audioClipOnName, m_audioClipOffName);
}

void OxToggle::OnCreated()
{
    Changed().Add(this, &OxToggle::OnSound);
}

void OxToggle::OnSound(bool isOn)
{
    Tarnwick::ISoundHandler* sound = Tarnwick::ManagerHandler::Sound();
    if (m_useSound && sound != nullptr)
        sound->PlayUISound(isOn ? m_audioClipOnName : m_audioClipOffName, 0);
}

}
