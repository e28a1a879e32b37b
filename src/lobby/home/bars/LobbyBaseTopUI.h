#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "lobby/core/ScreenView.h"
#include "lobby/home/bars/LobbyBaseTopUIModel.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/profile/ProfilePortraitIconUI.h"
#include "screens/widgets/small/RedDotUI.h"

namespace Tarnwick::UI {

// The bar across the top of the lobby: who plays, his level, and his stamina, gems and gold. Received items fly to it.
class LobbyBaseTopUI : public ScreenView<LobbyBaseTopUIModel>
{
public:
    struct CostButton
    {
        engine::Ref<engine::Image> icon;
        engine::Ref<CorvexSDK::Legacy::UI::OxButton> btn;
    };

    // Empty for a kind that flies elsewhere.
    CellContentsData GetCellItemExperienceData(EItemExperienceGuide kind) const;

private:
    ENGINE_DESCRIBES_PRIVATE(LobbyBaseTopUI);

    void Bind() override;
    void InitOpenState() override;
    void ReleaseModel() override;

    void RefreshTopUI();
    engine::Task<> RefreshAfterShow(engine::CancellationToken token);
    void RefreshNickName();
    void RefreshProfilePortrait();
    void RefreshReddot();
    void OnProfile();
    // Whether it is still growing back.
    bool ShowStamina();
    engine::Task<> CountDownStamina(engine::CancellationToken token);

    engine::Ref<engine::Label> m_textUserName; // may be missing, as the portrait and the red dot
    engine::Ref<engine::Label> m_textUserLevel;
    engine::Ref<engine::Slider> m_sliderUserExp;
    engine::Ref<engine::Label> m_textStamina;
    engine::Ref<engine::Label> m_textStaminaChargeTime;
    engine::Ref<engine::Label> m_textGem;
    engine::Ref<engine::Label> m_textGold;
    CostButton m_buttonStamina;
    CostButton m_buttonGem;
    CostButton m_buttonGold;
    engine::Ref<ProfilePortraitIconUI> m_PortraitUI;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_buttonProfile;
    engine::Ref<RedDotUI> m_reddotProfile;

    engine::CancellationSource taskStaminaCancelationToken;
    engine::CancellationSource m_refresh;
};
ENGINE_RECORD(LobbyBaseTopUI::CostButton);
ENGINE_RECORD(LobbyBaseTopUI);

}
