/*
 * Ends the faded toast through the close action of its model, or directly if it has no model.
 */
#include "screens/core/ToastEscapeUI.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ToastEscapeUI, "Tarnwick.UI.ToastEscapeUI")
{
    record.Base<ToastBase>();
}

void ToastEscapeUI::OnFaded()
{
    if (const std::shared_ptr<ToastEscapeUIModel> model = m_model) // closing drops it
        model->TryClose();
    else
        Close();
}

}
