/*
 * Runs one dimming at a time through fade in, hold and fade out by setting the image's alpha.
 * Dimed stores the values and starts it, CustomUpdate moves it on, and CleanUp ends it at any
 * point.
 */
#include "battle/presentation/hud/widgets/ScreenDimmerUI.h"

#include "engine/ui/Image.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ScreenDimmerUI, "Tarnwick.UI.ScreenDimmerUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_image);
}

void ScreenDimmerUI::Dimed(float duration, float alpha, float fadeInTime, float fadeOutTime)
{
    if (m_state != EDimedState::None)
        return;
    m_duration = duration;
    m_alpha = alpha;
    m_fadeInTime = fadeInTime;
    m_fadeOutTime = fadeOutTime;
    Enter(EDimedState::FadeIn);
    // With no fade in, the first step goes straight to Doing without setting an alpha, so the full
    // one is set here.
    if (fadeInTime <= 0)
        m_image->SetAlpha(alpha);
}

void ScreenDimmerUI::Enter(EDimedState state)
{
    m_state = state;
    // Time left over from the former state is dropped.
    m_timer = 0;
}

void ScreenDimmerUI::CustomUpdate(float dt)
{
    if (m_state == EDimedState::None)
        return;
    m_timer += dt;
    if (m_state == EDimedState::FadeIn) {
        if (m_timer < m_fadeInTime)
            m_image->SetAlpha(m_timer / m_fadeInTime * m_alpha);
        else
            Enter(EDimedState::Doing);
    } else if (m_state == EDimedState::Doing) {
        if (m_timer >= m_duration)
            Enter(EDimedState::FadeOut);
    } else if (m_timer < m_fadeOutTime) {
        m_image->SetAlpha(m_alpha - m_timer / m_fadeOutTime); // a light dimming is gone early: drawing clamps it
    } else {
        CleanUp();
    }
}

void ScreenDimmerUI::CleanUp()
{
    m_image->SetAlpha(0);
    Enter(EDimedState::None);
}

}
