/*
 * Controls a speech bubble: Init chooses the visible parts, the animation and whether a tap closes
 * it. The click is subscribed once, on creation, and looks at m_useCloseSelf each time, so a later
 * Init changes what a tap does. Arrow and position are set separately.
 */
#include "features/quests/SpeechBubbleItemSlotUI.h"

#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(SpeechBubbleItemSlotUI, "Tarnwick.UI.SpeechBubbleItemSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_panel, m_btnCloseSelf, m_imgBonus, m_anim, m_imgArrows);
}

namespace {

constexpr float ArrowDistance = 76;

}

void SpeechBubbleItemSlotUI::OnCreated()
{
    m_clicked = m_btnCloseSelf->Clicked().Subscribe([this] { OnClick(); });
}

void SpeechBubbleItemSlotUI::Init(bool useCloseSelf, bool useBonus, bool useAnim)
{
    m_useCloseSelf = useCloseSelf;
    m_anim->SetEnabled(useAnim);
    SetShown(m_panel, useCloseSelf);
    m_btnCloseSelf->SetInteractable(useCloseSelf);
    SetShown(m_imgBonus, useBonus);
}

engine::LayoutRect& SpeechBubbleItemSlotUI::Rect() const
{
    // The cast is unchecked: the object's transform must be a LayoutRect.
    return static_cast<engine::LayoutRect&>(GetTransform());
}

float SpeechBubbleItemSlotUI::leftX() const
{
    return Rect().WorldBounds().x;
}

float SpeechBubbleItemSlotUI::rightX() const
{
    return Rect().WorldBounds().XMax();
}

void SpeechBubbleItemSlotUI::SetArrow(EArrowType type) const
{
    for (const auto& [place, arrow] : m_imgArrows)
        SetShown(arrow, place == type);
}

void SpeechBubbleItemSlotUI::MoveLeft(float scale) const
{
    // Relative to the present position, so each call shifts it further; a scale of 0.5 gives 38.
    GetTransform().SetPosition(GetTransform().Position() - engine::Vector3{ArrowDistance * scale, 0, 0});
}

void SpeechBubbleItemSlotUI::OnClick() const
{
    if (m_useCloseSelf)
        Object().SetActive(false);
}

}
