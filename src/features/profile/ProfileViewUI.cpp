#include "features/profile/ProfileCardUI.h"
#include "features/profile/ProfileViewUIModel.h"
#include "lobby/core/ScreenView.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

class ProfileViewUI : public ScreenView<ProfileViewUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(ProfileViewUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &ProfileViewUIModel::TryClose);
        On(m_btnDimmed->Clicked(), &ProfileViewUIModel::TryClose);
    }

    void InitOpenState() override { m_card->Show(m_model->Profile, true); }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<ProfileCardUI> m_card;
};
ENGINE_RECORD(ProfileViewUI);

ENGINE_DESCRIBE(ProfileViewUI, "Tarnwick.UI.ProfileViewUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_card);
}

}
