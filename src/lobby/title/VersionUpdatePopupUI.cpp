/*
 * Shows the current and the offered version, and turns three buttons into one yes-or-no answer.
 */
#include "lobby/title/VersionUpdatePopupUI.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(VersionUpdatePopupUI, "Tarnwick.UI.VersionUpdatePopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_textCurrentVer, m_textUpdateVer, m_btnOK, m_btnNo, m_btnCancle);
}

void VersionUpdatePopupUI::Bind()
{
    On(m_btnOK->Clicked(), [this] { m_model->SelectMethod(true); });
    On(m_btnNo->Clicked(), [this] { m_model->SelectMethod(false); });
    // Counts as a no, so the callback cannot tell the two buttons apart.
    On(m_btnCancle->Clicked(), [this] { m_model->SelectMethod(false); });
}

void VersionUpdatePopupUI::InitOpenState()
{
    // A CurrentVersion of "24" is shown as "1.24".
    m_textCurrentVer->SetText("1." + m_model->CurrentVersion);
    m_textUpdateVer->SetText("1." + m_model->UpdateVersion);
}

}
