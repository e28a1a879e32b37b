#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "screens/widgets/cores/CoreModuleTooltip.h"

namespace Tarnwick::UI {

// A module that a core's new level has just given. Its list lets it appear; a tap opens its tooltip.
class CoreUnlockModuleSlotUI : public engine::Component
{
public:
    engine::LayoutRect& View() const { return *rect; }
    engine::Animator& Anim() const { return *anim; }
    engine::Animator& Particle() const { return *particle; }

    // The second action takes the marks of the whole list away. Both may be empty.
    void SetMethod(TooltipMethod openTooltip, std::function<void()> cancelSelect);
    // The tooltip opens above it.
    void SetCanvas(const engine::Ref<engine::Canvas>& canvas) { m_parentCanvas = canvas; }
    void UpdateViews(std::int32_t moduleId);
    void SetSelectMode(bool selected);
    void SetOff();
    void OnClick();

private:
    ENGINE_DESCRIBES_PRIVATE(CoreUnlockModuleSlotUI);

    void OnCreated() override;

    engine::Ref<engine::LayoutRect> rect;
    engine::Ref<engine::Image> iconImg;
    engine::Ref<engine::Image> selectImg;
    engine::Ref<engine::Button> clickBtn;
    engine::Ref<engine::Animator> anim;
    engine::Ref<engine::Animator> particle; // sparks, with the state "Burst"

    TooltipMethod m_openTooltipPopup;
    std::function<void()> m_setCancleSelect;
    const ModuleTable* m_moduleTable = nullptr;
    engine::Ref<engine::Canvas> m_parentCanvas;
};
ENGINE_RECORD(CoreUnlockModuleSlotUI);

}
