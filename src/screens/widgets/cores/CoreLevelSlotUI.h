#pragma once

#include "engine/animation/Animator.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/widgets/cores/CorePassiveSlotUI.h"

namespace Tarnwick::UI {

// One level in a core's strip: its statistic, the module that it gives, and the rail that leads on to the next level.
class CoreLevelSlotUI : public engine::Component
{
public:
    using ELockState = ECoreLockState;
    using CoreLevelSlotInfo = Tarnwick::UI::CoreLevelSlotInfo;

    TooltipMethod OnClickMethod; // for its module; set it before UpdateView

    engine::LayoutRect& View() const { return *m_rect; }
    void SetMethod(TooltipMethod method) { OnClickMethod = std::move(method); }
    // Takes the two marks away.
    void UpdateView(const CoreLevelSlotInfo& info);
    void SetActiveNextLevel(bool active);
    void SetActiveEvolveGuide(bool active);
    void SetOff();

private:
    ENGINE_DESCRIBES_PRIVATE(CoreLevelSlotUI);

    void ShowModule(const CoreLevelSlotInfo& info);

    engine::Ref<engine::LayoutRect> m_rect;
    engine::Ref<engine::Label> m_textLevel;
    engine::Ref<engine::Label> m_textStatusType;
    engine::Ref<engine::Label> m_textStatusValue;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imageHolder; // the rail
    engine::Ref<CorePassiveSlotUI> m_passiveSlot;
    engine::Ref<engine::SceneObject> m_effect;
    engine::Ref<engine::SceneObject> m_lock;
    engine::Ref<engine::SceneObject> m_nextLevel;
    engine::Ref<engine::Animator> m_levelUpAnim; // lets the effect pulse
};
ENGINE_RECORD(CoreLevelSlotUI);

}
