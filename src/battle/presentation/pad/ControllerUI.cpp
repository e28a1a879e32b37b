#include "battle/presentation/pad/ControllerUI.h"

#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/tutorial/SituationSignReceiver.h"
#include "battle/presentation/pad/SkillSlot.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputActions.h"
#include "services/store/OxPrefs.h"

namespace Tarnwick::UI {

namespace {

constexpr float Radius = ControllerUI::INPUT_SYSTEM_VIRTUAL_PAD_RADIUS;
constexpr float DeadZone = 0.1f; // within it the last movement stands

// A finger or a key may be lifted when the battle is over.
PlayerActor* FindPlayer()
{
    return GameLogicHandler::HasLogic() ? GameLogicHandler::Logic().FindPlayer() : nullptr;
}

}

ENGINE_DESCRIBE(ControllerUI, "Tarnwick.UI.ControllerUI")
{
    record.Base<UIPanel>();
    ENGINE_MEMBERS(m_autoBtn, m_autoOnImage, m_autoToggleAnim, m_virtualPadPanel, m_stickTransform, m_skillSlotPanel,
                   m_skillBlocker, m_skillSlotList, m_inputActions);
}

void ControllerUI::Init(const std::shared_ptr<MainUIModel>& model)
{
    if (!m_defaultPadPosition)
        m_defaultPadPosition = m_virtualPadPanel->LayoutRect().AnchoredPosition();
    m_pointerID.reset();
    m_newInputSystem = m_lockVirtualPadPos = false;
    m_inputOffset = {};
    ResetVirtualPadPos();
    m_virtualPadPanel->SetVisible(true);
    m_skillSlotPanel->SetVisible(true);
    for (const engine::Ref<SkillSlot>& slot : m_skillSlotList) {
        slot->Init();
        slot->SetModel(model);
    }
    BindControls();
}

void ControllerUI::BindControls()
{
    m_bindings.clear();
    m_bindings.push_back(m_autoBtn->Clicked().Subscribe([this] { OnClickAutoButton(); }));
    m_bindings.push_back(m_inputActions->Action("Move").Subscribe(std::bind_front(&ControllerUI::OnMove, this)));
    for (int number = 0; const engine::Ref<SkillSlot>& slot : m_skillSlotList) {
        const auto use = [this, slot](const engine::ActionContext& context) {
            if (context.phase != engine::EActionPhase::Started || !CanAction())
                return;
            if (TakesSkillKeys())
                slot->UseSkill();
            else
                GameLogicHandler::SituationSignReceiver().PressTarget(slot->Object());
        };
        m_bindings.push_back(m_inputActions->Action("Skill" + std::to_string(++number)).Subscribe(use));
    }
}

void ControllerUI::SubscribeAutoButtonEvent()
{
    SetAuto(OxPrefs::GetBool(AutoKey, false));
}

void ControllerUI::OnClickAutoButton()
{
    SetAuto(!m_isAuto);
    OxPrefs::SetBool(AutoKey, m_isAuto);
    m_autoToggleAnim->Play("UI_ANIM_Main_Auto_Idle");
}

void ControllerUI::SetAuto(bool isAuto)
{
    m_isAuto = isAuto;
    m_autoOnImage->SetAlpha(isAuto ? 1 : 0);
    if (PlayerActor* player = FindPlayer())
        player->PlayerAI().SetAuto(isAuto);
}

void ControllerUI::BindTouchDragEvent(std::function<void(EDragCallbackType)> callback)
{
    m_onTouchDragCallback = std::move(callback);
}

void ControllerUI::Tell(EDragCallbackType type) const
{
    if (const auto callback = m_onTouchDragCallback) // it may unbind itself
        callback(type);
}

void ControllerUI::OnPointerDown(const engine::PointerTouch& touch)
{
    if (!m_pointerID) {
        m_pointerID = touch.id;
        m_origin = touch.position;
        m_touchOffset = {};
        ResetVirtualPadPos();
        MovePadToTouch();
    }
    Tell(EDragCallbackType::OnDragPointDown);
}

void ControllerUI::OnDrag(const engine::PointerTouch& touch)
{
    if (m_pointerID == touch.id) {
        const float unitsPerPixel = Radius / m_stickTransform->VectorToWorld({Radius, 0, 0}).x;
        m_inputOffset = m_touchOffset = (touch.position - m_origin) * unitsPerPixel;
        m_hasToldDrag = true;
    }
    Tell(EDragCallbackType::OnDrag);
}

void ControllerUI::OnPointerUp(const engine::PointerTouch& touch)
{
    if (m_pointerID == touch.id) {
        m_pointerID.reset();
        LeadOn();
    }
    Tell(EDragCallbackType::OnDragPointUp);
}

void ControllerUI::OnMove(const engine::ActionContext& context)
{
    m_newInputSystem = context.phase != engine::EActionPhase::Cancelled;
    if (m_newInputSystem)
        m_inputOffset = m_keyOffset = context.value * Radius + engine::Vector2{1, 1};
    else
        LeadOn();
}

void ControllerUI::LeadOn()
{
    StopMoving();
    if (m_newInputSystem) {
        m_inputOffset = m_keyOffset;
    } else if (m_pointerID) {
        m_inputOffset = m_touchOffset;
        MovePadToTouch();
    }
}

void ControllerUI::MovePadToTouch() const
{
    if (!m_lockVirtualPadPos)
        m_virtualPadPanel->LayoutRect().SetPosition({m_origin.x, m_origin.y, 0});
}

void ControllerUI::StopMoving()
{
    m_inputOffset = {};
    ResetVirtualPadPos();
    if (PlayerActor* player = FindPlayer())
        player->PlayerAI().OnMoveStop();
}

void ControllerUI::ResetVirtualPadPos()
{
    engine::LayoutRect& pad = m_virtualPadPanel->LayoutRect();
    pad.SetAnchoredPosition(m_defaultPadPosition.value_or(pad.AnchoredPosition()));
    pad.SetLocalRotation({});
    m_stickTransform->SetAnchoredPosition({});
}

bool ControllerUI::CanAction()
{
    const PlayerActor* player = FindPlayer();
    return player != nullptr && player->CanTarget();
}

bool ControllerUI::TakesSkillKeys() const
{
    return !GameLogicHandler::Logic().IsPause() && !m_skillBlocker->IsActive();
}

void ControllerUI::CustomUpdate()
{
    if (!CanAction()) {
        if (!std::exchange(m_initInputOffset, true))
            StopMoving();
        return;
    }
    m_initInputOffset = false;
    const float length = m_inputOffset.Length();
    if ((!m_pointerID && !m_newInputSystem) || length < DeadZone)
        return;
    const engine::Vector2 direction = m_inputOffset / length;
    const float strength = std::min(length / Radius, 1.0f);
    m_stickTransform->SetAnchoredPosition(direction * (strength * Radius));
    FindPlayer()->PlayerAI().OnMove(direction, strength);
    if (!std::exchange(m_hasToldDrag, false)) // by a key, or a mouse that is held still
        Tell(EDragCallbackType::OnDrag);
}

void ControllerUI::CustomLateUpdate(float dt)
{
    for (const engine::Ref<SkillSlot>& slot : m_skillSlotList)
        slot->CustomLateUpdate(dt);
}

}
