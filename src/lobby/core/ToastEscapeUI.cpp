#include "lobby/core/ToastEscapeUI.h"

#include "engine/scene/SceneObject.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ToastEscapeUI, "Tarnwick.UI.ToastEscapeUI")
{
    record.Base<ToastBase>();
}

void ToastEscapeUI::Open(std::shared_ptr<IUIModelBase> model)
{
    Object().SetActive(true);
    m_model = std::dynamic_pointer_cast<ToastEscapeUIModel>(model);
    Show();
}

void ToastEscapeUI::Close()
{
    Object().SetActive(false);
}

void ToastEscapeUI::OnFaded()
{
    const std::shared_ptr<ToastEscapeUIModel> model = m_model; // closing ends this routine
    model->TryClose();
}

}
