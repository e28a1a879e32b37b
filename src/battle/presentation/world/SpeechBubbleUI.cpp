/*
 * Shows one line of text in a box that trails an actor on the screen. Set fills and sizes the box
 * and puts it straight in place; each CustomUpdate then either ends the bubble or moves it part of
 * the way to the actor's present screen point. With every move the box is pushed back within its
 * parent's rectangle and the tail is shifted the other way. CleanUp empties the description, so
 * Target() is null from then on.
 */
#include "battle/presentation/world/SpeechBubbleUI.h"

#include "battle/actors/core/Actor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/presentation/world/ScreenPoints.h"
#include "engine/Log.h"
#include "engine/ui/Label.h"
#include "engine/ui/LayoutRect.h"
#include "engine/world/Camera.h"
#include "screens/widgets/WidgetParts.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(SpeechBubbleUI, "Tarnwick.UI.SpeechBubbleUI")
{
    record.Base<UIObject>();
    ENGINE_MEMBERS(m_bubbleBox, m_tail, m_messageText);
}

namespace {

// A gap of 100 pixels to a still actor shrinks to 65, then to about 42. The share is per step and
// not per second, so the step rate sets how fast the bubble trails.
constexpr float FollowShare = 0.35f; // of the way that is left, in each step

// Canvas units.
constexpr float EdgeMargin = 30;
constexpr float MarkerMargin = 90;    // when the actor is off the screen and has a marker at the edge
constexpr float ControlsHeight = 430; // of the HUD's buttons below, which lie over the bubbles
constexpr float FiguresHeight = 220;  // and of its figures above

}

void SpeechBubbleUI::Init()
{
    UIObject::Init();
    CleanUp();
}

void SpeechBubbleUI::Set(const SpeechBubbleDesc& desc)
{
    if (engine::Camera::Main() == nullptr)
        return engine::Log::Error("카메라를 찾을 수 없습니다.");
    SetVisible(true);
    m_isUsing = true;
    m_desc = desc;
    m_timer = 0;
    GetTransform().SetLocalScale(engine::Vector3::One());

    // Noted once, before anything is changed: later calls find the font size of the last message
    // and a box that KeepInSight has moved.
    if (!m_authoredFontSize) {
        m_authoredFontSize = m_messageText->FontSize();
        m_boxPosition = m_bubbleBox->AnchoredPosition();
    }
    m_messageText->SetText(Translated(desc.message));
    m_messageText->SetFontSize(desc.FontSize > 0 ? desc.FontSize : *m_authoredFontSize);
    // Measured only now, since the text and its font size both decide the result.
    const engine::Vector2 textSize{m_messageText->PreferredSize(engine::EAxis::Horizontal),
                                   m_messageText->PreferredSize(engine::EAxis::Vertical)};
    m_bubbleBox->SetSize(textSize + desc.padding);
    // The full way at once, or a reused bubble would glide in from its last place. The target must
    // be alive here, as SetPosition uses it unchecked.
    SetPosition(1);
}

void SpeechBubbleUI::CustomUpdate(float dt)
{
    m_timer += dt;
    const bool isOver = m_desc.Duration > 0 && m_timer > m_desc.Duration;
    // The target is tested first because SetPosition needs it; IsHideMethod is asked only while
    // there is a target and time left.
    if (Target() == nullptr || isOver || (m_desc.IsHideMethod && m_desc.IsHideMethod()))
        CleanUp();
    else
        SetPosition(FollowShare);
}

void SpeechBubbleUI::CleanUp()
{
    m_isUsing = false;
    m_desc = {};
    SetVisible(false);
}

void SpeechBubbleUI::SetPosition(float lerpValue)
{
    const engine::Vector3 place = Target()->MC().Position() + engine::Vector3{m_desc.offset.x, m_desc.offset.y, 0};
    GetTransform().SetPosition(engine::Lerp(GetTransform().Position(), ScreenPoints::FromWorld(place), lerpValue));
    KeepInSight();
}

void SpeechBubbleUI::KeepInSight() const
{
    // Back to the authored place before measuring, or the pushes of successive steps would add up.
    m_bubbleBox->SetAnchoredPosition(m_boxPosition);
    const engine::LayoutRect* screen = engine::LayoutRect::Of(*Object().Parent());
    const engine::Rect room = screen->Rect();
    const engine::Rect box = m_bubbleBox->BoundsIn(*screen);
    const engine::Vector3 own = GetTransform().LocalPosition();
    const bool isInSight = room.Contains({own.x, own.y});
    const float margin = isInSight ? EdgeMargin : MarkerMargin;
    // Zero or negative, the way to the left. With a room from 0 to 1000, a box from 900 to 1100
    // and a margin of 30 it is -130. The maximum taken below lets the left edge win when the box
    // is too wide for both.
    const float fromRight = std::min(0.0f, room.XMax() - margin - box.XMax());
    const float fromTop = std::min(0.0f, room.YMax() - FiguresHeight - box.YMax());
    const engine::Vector2 way{std::max(fromRight, room.x + margin - box.x),
                              std::max(fromTop, room.y + ControlsHeight - box.y)};
    m_bubbleBox->SetAnchoredPosition(m_boxPosition + way);

    // The tail stays below the box, over the one who speaks.
    const float reach = m_bubbleBox->Size().x / 2;
    // Undoes the push as far as half the box's width: a push of -130 on a box 200 wide moves the
    // tail to 100.
    m_tail->SetAnchoredPosition({std::clamp(-way.x, -reach, reach), m_tail->AnchoredPosition().y});
    m_tail->Object().SetActive(isInSight && way.y >= 0);
}

}
