/*
 * Keeps a state and the graphic that marks it in step; a click takes the same path as SetOn.
 */
#include "engine/ui/Toggle.h"

namespace engine {

ENGINE_DESCRIBE(Toggle, "engine.Toggle")
{
    record.Base<Control>();
    ENGINE_MEMBER_AS(m_isOn, "on");
    ENGINE_MEMBER_AS(m_mark, "mark");
    ENGINE_MEMBER_AS(m_onChange, "onChange");
}

void Toggle::SetOn(bool on)
{
    if (m_isOn == on)
        return;
    // Comes first, so listeners already find the new state.
    SetOnQuietly(on);
    RaiseControlEvent(*this, m_onChange, m_changed, on);
}

void Toggle::SetOnQuietly(bool on)
{
    m_isOn = on;
    if (m_mark)
        m_mark->SetEnabled(on);
}

void Toggle::OnEnabled()
{
    Control::OnEnabled();
    SetOnQuietly(m_isOn);
}

}
