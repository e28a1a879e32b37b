/*
 * Draws one tab of the bottom bar and passes on its presses. Init connects the button and clears
 * both marks; SetFocus then sets every part of the look from its two arguments, so it can be
 * repeated in any order.
 */
#include "lobby/home/bars/LobbyBottomSlot.h"

#include "screens/core/GuideCell.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(LobbyBottomSlot, "Tarnwick.UI.LobbyBottomSlot")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_uiType, m_button, m_rectSlot, m_imgBg, m_imgIconUnFocus, m_imgIconFocus, m_text, m_goLock,
                   m_goExperienceGuide, m_redDot);
}

void LobbyBottomSlot::Init(std::function<void(LobbySubUI)> onButton)
{
    // The lambda uses this, so the subscription is kept in the slot itself, in m_clicked.
    m_clicked = m_button->Clicked().Subscribe([this, onButton = std::move(onButton)] { onButton(m_uiType); });
    SwitchExperienceGuide(false);
    SwitchRedDot(ERedDotType::Off);
}

void LobbyBottomSlot::SetFocus(LobbySubUI focusSub, bool isUnlock)
{
    using enum EUIDisplayState;
    // The lock wins over the focus: a locked slot that focusSub names still gets width 122 and
    // NonCondition, while an unlocked one gets 230 and Normal.
    const bool hasFocus = isUnlock && focusSub == m_uiType;
    const EUIDisplayState ground = !isUnlock ? NonCondition : hasFocus ? Normal : Disable;
    const EUIDisplayState icons = isUnlock ? Normal : NonCondition;

    m_rectSlot->SetSizeAlong(engine::EAxis::Horizontal, hasFocus ? focusWidth : unfocusWidth);
    SetShown(m_imgIconUnFocus, !hasFocus);
    SetShown(m_imgIconFocus, hasFocus);
    SetShown(m_text, hasFocus);
    SetShown(m_goLock, !isUnlock);
    m_imgBg->SetMode(ground);
    m_text->SetMode(ground);
    m_imgIconUnFocus->SetMode(icons);
    m_imgIconFocus->SetMode(icons);
    m_button->SetMode(isUnlock ? Normal : Disable);
}

void LobbyBottomSlot::SwitchExperienceGuide(bool on)
{
    SetShown(m_goExperienceGuide, on);
}

CellContentsData LobbyBottomSlot::GuideCell() const
{
    return GuideCellAt(GetIconTransform().Object(), m_goExperienceGuide);
}

CellRedDotData LobbyBottomSlot::RedDotCell() const
{
    // Captures the reference instead of this, so a kept callback does not reach into the slot.
    return {[redDot = m_redDot](ERedDotType type) {
        if (redDot)
            redDot->SetRedDot(type);
    }};
}

}
