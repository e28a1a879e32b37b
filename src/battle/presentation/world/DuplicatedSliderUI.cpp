/*
 * Moves a gauge's main bar at once and lets an optional second bar glide after it. SetOriginValue
 * changes the main bar alone; CustomUpdate then counts the interval, fixes a start and a goal, and
 * moves the trailing bar between them. The owner must call Init first and pass the time in, as
 * nothing here runs by itself.
 */
#include "battle/presentation/world/DuplicatedSliderUI.h"

#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(DuplicatedSliderUI, "Tarnwick.UI.DuplicatedSliderUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_order, m_sliderOrigin, m_sliderFollow, m_animator, m_clipName, m_followInterval, m_followDuration,
                   m_useFollowInterval);
}

void DuplicatedSliderUI::Init()
{
    for (engine::Slider* slider : {m_sliderOrigin.Get(), m_sliderFollow.Get()}) {
        if (slider != nullptr) {
            slider->SetRange(0, 1);
            slider->SetValue(0);
        }
    }
    // Switched off because CustomUpdate steps it with the owner's time.
    if (m_animator)
        m_animator->SetEnabled(false);
    m_followTimer = m_followDurationTimer = 0;
    m_isFollow = false;
}

void DuplicatedSliderUI::CustomUpdate(float dt)
{
    if (UseFollow())
        StepFollow(dt);
    if (m_animator)
        m_animator->Step(dt);
}

engine::Slider* DuplicatedSliderUI::SliderFollow() const
{
    return m_sliderFollow.Get();
}

float DuplicatedSliderUI::OriginValue() const
{
    return m_sliderOrigin->Value();
}

void DuplicatedSliderUI::SetOriginValue(float value)
{
    const float former = OriginValue();
    // Compared before the new value is set. A fall from 1 to 0.8 plays nothing, the next from 0.8
    // to 0.6 does.
    if (m_animator && value < former && former < m_sliderOrigin->Maximum())
        m_animator->Play(m_clipName, 0, 0.0f);
    m_sliderOrigin->SetValue(value);
}

void DuplicatedSliderUI::SetOriginFillImageSprite(std::shared_ptr<const engine::Sprite> sprite)
{
    if (!m_fillImage && m_sliderOrigin->Bar() != nullptr)
        m_fillImage = m_sliderOrigin->Bar()->GetComponent<engine::Image>();
    if (m_fillImage)
        m_fillImage->SetSprite(std::move(sprite));
}

void DuplicatedSliderUI::ResetFollow()
{
    RestartFollowAt(UseFollow() ? m_sliderFollow->Maximum() : 0);
}

void DuplicatedSliderUI::ImmediateFollow()
{
    RestartFollowAt(OriginValue());
}

void DuplicatedSliderUI::StepFollow(float dt)
{
    if (m_useFollowInterval) {
        m_followTimer += dt;
        // The timer runs on during a catch-up, so this wait is passed until the end of the
        // catch-up resets it.
        if (m_followTimer < m_followInterval)
            return;
    }
    m_followDurationTimer += dt;
    if (!m_isFollow) {
        m_isFollow = true;
        m_prevValue = m_sliderFollow->Value();
        // The goal stays fixed for the whole catch-up; a later loss waits for the next one. From 1
        // to 0.4 in 0.3 seconds, the bar stands at 0.7 after 0.15.
        m_goalValue = OriginValue();
    }
    // A duration of 0 or less finishes in a single step and avoids the division.
    const float ratio = m_followDuration > 0 ? m_followDurationTimer / m_followDuration : 1;
    m_sliderFollow->SetValue(engine::Lerp(m_prevValue, m_goalValue, ratio));
    if (ratio >= 1) {
        m_isFollow = false;
        m_followTimer = m_followDurationTimer = 0;
    }
}

void DuplicatedSliderUI::RestartFollowAt(float value)
{
    m_isFollow = false;
    // Already at the full interval, so the next step does not wait.
    m_followTimer = m_followInterval;
    if (UseFollow())
        m_sliderFollow->SetValue(value);
}

}
