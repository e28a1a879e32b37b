/*
 * Derives one selection state from the control's switch, the groups around, the pointers and the
 * input's selection, and shows it as a tint. Pointer handlers change their counts and then call
 * RefreshState, which acts only on a change of state. Enabling and disabling set the state
 * directly, so the tint is applied even when the state stays the same.
 */
#include "engine/ui/Control.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/InputRouter.h"
#include "engine/ui/OpacityGroup.h"

#include <algorithm>

namespace engine {

ENGINE_DESCRIBE(ControlTints, "engine.ControlTints")
{
    ENGINE_MEMBERS(normal, highlighted, pressed, selected, disabled);
}

ENGINE_DESCRIBE(Control, "engine.Control")
{
    record.Base<Element>();
    ENGINE_MEMBER_AS(m_isInteractable, "interactable");
    ENGINE_MEMBER_AS(m_target, "target");
    ENGINE_MEMBER_AS(m_tints, "tints");
}

bool Control::IsInteractable() const
{
    return m_isInteractable && OpacityGroup::AllowInteraction(Object());
}

void Control::SetInteractable(bool interactable)
{
    m_isInteractable = interactable;
    RefreshState();
}

ESelectionState Control::FindState() const
{
    // The first match wins: a disabled control stays so under a finger, and a pressed one outranks
    // the selection. When the only pointer is dragged off while down, nothing is inside any more,
    // so the control falls back to selected or normal.
    if (!IsInteractable())
        return ESelectionState::Disabled;
    if (m_pointersDown > 0 && m_pointersInside > 0)
        return ESelectionState::Pressed;
    if (InputRouter::Selected() == this)
        return ESelectionState::Selected;
    return m_pointersInside > 0 ? ESelectionState::Highlighted : ESelectionState::Normal;
}

void Control::RefreshState()
{
    const ESelectionState state = FindState();
    if (state == ESelectionState::Disabled && InputRouter::Selected() == this)
        InputRouter::Select(nullptr);
    // While inactive the state is left as it is, because OnEnabled works it out afresh.
    if (m_state == state || !IsActiveAndEnabled())
        return;
    m_state = state;
    OnStateChanged(state);
}

void Control::OnStateChanged(ESelectionState state)
{
    Graphic* target = m_target ? m_target.Get() : GetComponent<Graphic>();
    if (target == nullptr)
        return;
    switch (state) {
    case ESelectionState::Normal:
        return target->SetTint(m_tints.normal);
    case ESelectionState::Highlighted:
        return target->SetTint(m_tints.highlighted);
    case ESelectionState::Pressed:
        return target->SetTint(m_tints.pressed);
    case ESelectionState::Selected:
        return target->SetTint(m_tints.selected);
    case ESelectionState::Disabled:
        return target->SetTint(m_tints.disabled);
    }
}

void Control::OnEnabled()
{
    m_state = FindState();
    OnStateChanged(m_state);
}

void Control::OnDisabled()
{
    m_pointersDown = m_pointersInside = 0;
    if (InputRouter::Selected() == this)
        InputRouter::Select(nullptr);
    m_state = ESelectionState::Normal;
    OnStateChanged(m_state);
}

void Control::OnPointerDown(const PointerTouch&)
{
    ++m_pointersDown;
    RefreshState();
}

void Control::OnPointerUp(const PointerTouch&)
{
    // After OnDisabled cleared the counts, a late release would give -1 and swallow the next
    // press; the clamp keeps it at 0.
    m_pointersDown = std::max(m_pointersDown - 1, 0);
    RefreshState();
}

void Control::OnPointerClick(const PointerTouch&)
{
    if (IsInteractable())
        OnClicked();
}

void Control::OnPointerEntered()
{
    ++m_pointersInside;
    RefreshState();
}

void Control::OnPointerLeft()
{
    m_pointersInside = std::max(m_pointersInside - 1, 0);
    RefreshState();
}

}
