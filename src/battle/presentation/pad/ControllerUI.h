#pragma once

#include "battle/presentation/core/UIPanel.h"
#include "battle/presentation/pad/EDragCallbackType.h"
#include "engine/Event.h"
#include "engine/Ref.h"
#include "engine/ui/PointerHandlers.h"

#include <functional>
#include <optional>
#include <vector>

namespace engine {
class Animator;
class Button;
class Image;
class InputActions;
struct ActionContext;
}

namespace Tarnwick::UI {

class SkillSlot;
struct MainUIModel;

// The player's hands in battle: a stick that jumps to where the screen is touched, the four skill buttons, the switch
// for auto play, and the keys that do the same. Input arrives between steps; the HUD's step hands it to the hero.
class ControllerUI : public UIPanel, public engine::IPointerHandler, public engine::IDragHandler
{
public:
    static constexpr float INPUT_SYSTEM_VIRTUAL_PAD_RADIUS = 80; // in the stick's own units
    static constexpr std::string_view AutoKey = "IS_AUTO";       // among the device's preferences

    void Init(const std::shared_ptr<MainUIModel>& model);
    void CleanUp() { m_bindings.clear(); }
    // Auto play is as the player left it.
    void SubscribeAutoButtonEvent();

    // The observer hears of all touches, also of those that do not steer, and of a drag in each step that moves the
    // hero.
    void BindTouchDragEvent(std::function<void(EDragCallbackType)> callback);
    void UnBindTouchDragEvent() { m_onTouchDragCallback = nullptr; }
    // Locked, the pad stays where it rests; the stick is still measured from the touch.
    void LockVirtualPadPosition(bool flag) { m_lockVirtualPadPos = flag; }

    // Before all else in a step, and after the HUD's own sections.
    void CustomUpdate();
    void CustomLateUpdate(float dt);

    void OnPointerDown(const engine::PointerTouch& touch) override;
    void OnPointerUp(const engine::PointerTouch& touch) override;
    void OnDrag(const engine::PointerTouch& touch) override;
    // A finger that slides on a button keeps pressing that.
    bool TakesDrag(const engine::PointerTouch&) const override { return false; }

private:
    ENGINE_DESCRIBES_PRIVATE(ControllerUI);

    static bool CanAction();
    // Not while the battle stands still behind a screen, nor what a lesson keeps from the fingers.
    bool TakesSkillKeys() const;
    void BindControls();
    void OnClickAutoButton();
    void SetAuto(bool isAuto);
    void OnMove(const engine::ActionContext& context);
    // With what is still down, when a touch or the keys have been lifted.
    void LeadOn();
    void MovePadToTouch() const;
    void StopMoving();
    void ResetVirtualPadPos();
    void Tell(EDragCallbackType type) const;

    engine::Ref<engine::Button> m_autoBtn;
    engine::Ref<engine::Image> m_autoOnImage;
    engine::Ref<engine::Animator> m_autoToggleAnim;
    engine::Ref<UIPanel> m_virtualPadPanel;
    engine::Ref<engine::LayoutRect> m_stickTransform;
    engine::Ref<UIPanel> m_skillSlotPanel;
    engine::Ref<engine::SceneObject> m_skillBlocker;     // over the panel, while a lesson keeps the skills back
    std::vector<engine::Ref<SkillSlot>> m_skillSlotList; // in the order of their keys
    engine::Ref<engine::InputActions> m_inputActions;

    std::optional<std::int32_t> m_pointerID; // of the touch that steers
    engine::Vector2 m_origin;                // where it went down, in pixels
    engine::Vector2 m_inputOffset;           // from the pad's middle, by touch or keys
    engine::Vector2 m_touchOffset;           // what each of them says by itself
    engine::Vector2 m_keyOffset;
    std::optional<engine::Vector2> m_defaultPadPosition; // from the first battle on
    bool m_lockVirtualPadPos = false;
    bool m_newInputSystem = false;  // keys steer
    bool m_initInputOffset = false; // the hero has been stopped since it could last act
    bool m_hasToldDrag = false;     // since the last step
    bool m_isAuto = false;
    std::function<void(EDragCallbackType)> m_onTouchDragCallback;
    std::vector<engine::Subscription> m_bindings;
};
ENGINE_RECORD(ControllerUI);

}
