#pragma once

#include "engine/Ref.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "lobby/core/ScreenView.h"
#include "lobby/rewards/ContentsUnlockUIModel.h"
#include "lobby/rewards/UICompTransporter.h"
#include "screens/core/controls/OxButton.h"

namespace Tarnwick {

// Tells of contents that the player has unlocked. The first tap sends their icon to the button that leads there; its
// arrival or a second tap ends the notice, which then counts as seen.
class ContentsUnlockUI : public UI::ScreenView<ContentsUnlockUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(ContentsUnlockUI);

    void Bind() override;
    void InitClear() override;
    void InitOpenState() override;

    engine::Task<> OpenDirection();
    void OnNext();
    void ProcessGuidePos();
    // This may open the next notice in the same view.
    void OnClose();

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_buttonClosePanel; // the whole screen
    engine::Ref<engine::Animator> m_ani;
    engine::Ref<engine::SceneObject> m_goPopup;
    engine::Ref<engine::Label> m_textContentsName;
    engine::Ref<engine::Label> m_textContentsDesc;
    engine::Ref<engine::Image> m_imgContentsIcon;
    engine::Ref<engine::SceneObject> m_goGuidInit; // where the flight begins
    engine::Ref<engine::Image> m_imgContentsGuideIcon;
    engine::Ref<UICompTransporter> m_compTransporter;

    EContentsType m_contents{};
    bool firstStep = true; // until the first tap
};
ENGINE_RECORD(ContentsUnlockUI);

}
