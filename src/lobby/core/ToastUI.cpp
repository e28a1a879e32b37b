#include "lobby/core/ToastUI.h"

#include "engine/scene/SceneObject.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ToastUI, "Tarnwick.UI.ToastUI")
{
    record.Base<ToastBase>();
    ENGINE_MEMBER_AS(m_messageTitle, "messageTitle");
}

void ToastUI::Open(std::shared_ptr<IUIModelBase> model)
{
    Object().SetActive(true);
    if (const auto* toast = dynamic_cast<const ToastUIModel*>(model.get()))
        m_messageTitle->SetText(toast->message);
    Show();
}

void ToastUI::OnFaded()
{
    Object().SetActive(false);
}

}
