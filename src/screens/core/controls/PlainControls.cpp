#include "screens/core/controls/PlainControls.h"

#include "screens/core/controls/PressPunch.h"

namespace CorvexSDK::UI {

ENGINE_DESCRIBE(OxButton, "CorvexSDK.UI.OxButton")
{
    record.Base<engine::Button>();
    ENGINE_MEMBERS(m_useSound, m_useButtonScale, m_clickAddScale);
}

ENGINE_DESCRIBE(OxImage, "CorvexSDK.UI.OxImage")
{
    record.Base<Legacy::UI::OxImage>();
}

ENGINE_DESCRIBE(OxToggle, "CorvexSDK.UI.OxToggle")
{
    record.Base<engine::Toggle>();
    ENGINE_MEMBERS(m_audioClip);
}

void OxButton::OnCreated()
{
    if (m_useButtonScale)
        Clicked().Add(this, &OxButton::OnScale);
}

void OxButton::OnDisabled()
{
    m_buttonScaleHandle.Complete();
    Button::OnDisabled();
}

void OxButton::OnScale()
{
    Legacy::UI::PressPunch(m_buttonScaleHandle, GetTransform(), m_clickAddScale);
}

}
