#include "lobby/title/VersionUpdatePopupUI.h"

#include "engine/scene/SceneObject.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(VersionUpdatePopupUI, "Tarnwick.UI.VersionUpdatePopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBER_AS(m_textCurrentVer, "textCurrentVer");
    ENGINE_MEMBER_AS(m_textUpdateVer, "textUpdateVer");
    ENGINE_MEMBER_AS(m_btnOK, "btnOK");
    ENGINE_MEMBER_AS(m_btnNo, "btnNo");
    ENGINE_MEMBER_AS(m_btnCancle, "btnCancle");
}

void VersionUpdatePopupUI::OnCreated()
{
    m_btnOK->Clicked().Add(this, &VersionUpdatePopupUI::OnYes);
    m_btnNo->Clicked().Add(this, &VersionUpdatePopupUI::OnNo);
    m_btnCancle->Clicked().Add(this, &VersionUpdatePopupUI::OnNo);
}

void VersionUpdatePopupUI::Open(std::shared_ptr<IUIModelBase> model)
{
    m_model = std::dynamic_pointer_cast<VersionUpdatePopupUIModel>(model);
    Object().SetActive(true);
    m_textCurrentVer->SetText("1." + m_model->CurrentVersion);
    m_textUpdateVer->SetText("1." + m_model->UpdateVersion);
}

void VersionUpdatePopupUI::Close()
{
    Object().SetActive(false);
    m_model = nullptr;
}

void VersionUpdatePopupUI::Select(bool isUpdate)
{
    const std::shared_ptr<VersionUpdatePopupUIModel> model = m_model; // the action may close the popup
    model->SelectMethod(isUpdate);
}

}
