#include "screens/core/controls/StateHolder.h"

namespace CorvexSDK::Legacy::UI {

ENGINE_DESCRIBE(StateHolder, "CorvexSDK.Legacy.UI.StateHolder")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_useState);
}

void StateHolder::DoSetMode(EUIDisplayState state, float duration)
{
    if (m_useState)
        KeepState(state);
    ShowLook(state, duration);
}

void StateHolder::ShowLook(EUIDisplayState state, float duration)
{
    if (!m_useState)
        return;
    m_change.Kill();
    m_change = Apply(state, duration);
}

}
