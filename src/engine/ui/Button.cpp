/*
 * Hands a click to RaiseControlEvent with the described calls and the event.
 */
#include "engine/ui/Button.h"

namespace engine {

ENGINE_DESCRIBE(Button, "engine.Button")
{
    record.Base<Control>();
    ENGINE_MEMBER_AS(m_onClick, "onClick");
}

void Button::OnClicked()
{
    RaiseControlEvent(*this, m_onClick, m_clicked);
}

}
