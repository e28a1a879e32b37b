/*
 * Describes the toast's message label and its base class to the engine.
 */
#include "screens/core/ToastUI.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ToastUI, "Tarnwick.UI.ToastUI")
{
    record.Base<ToastBase>();
    ENGINE_MEMBERS(m_messageTitle);
}

}
