/*
 * Drives a toast through its life as a chain of routines. Show resets the panel and starts Appear,
 * which scales it up and then waits for Hide; Hide pauses, fades the panel out and calls OnFaded,
 * where the derived class ends the toast. FadeAway enters the chain at Hide.
 */
#include "screens/core/ToastBase.h"

#include "engine/Clock.h"
#include "engine/scene/SceneObject.h"
#include "kit/core/SimpleTweener.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ToastBase, "Tarnwick.UI.ToastBase")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_canvasGroup, m_popup, m_appearEase, m_appearSize, m_appearDuration, m_fadeDelay, m_fadeDuration);
}

namespace {

// Maps a share of the time from 0 to 1 to a share of the way; some curves overshoot 1 before they
// settle.
float Eased(EToastEase ease, float share)
{
    switch (ease) {
    case EToastEase::Linear:
        break;
    case EToastEase::OutQuad:
        return SimpleTweener::Quad::Out(share, 0, 1, 1);
    case EToastEase::OutBack:
        return SimpleTweener::Back::Out(share, 0, 1, 1);
    case EToastEase::OutBounce:
        return SimpleTweener::Bounce::Out(share, 0, 1, 1);
    case EToastEase::OutElastic:
        return SimpleTweener::Elastic::Out(share, 0, 1, 1);
    }
    return share;
}

}

void ToastBase::Show()
{
    // A run still in progress would otherwise go on writing scale and alpha beside the new one.
    StopAllRoutines();
    m_popup->SetLocalScale(HiddenScale);
    m_canvasGroup->SetAlpha(1);
    StartRoutine([this] { return Appear(); });
}

engine::Task<> ToastBase::Appear()
{
    const engine::Vector3 way = ShownScale(m_appearSize) - HiddenScale;
    for (float time = 0; time < m_appearDuration; time += static_cast<float>(engine::Time::Delta())) {
        m_popup->SetLocalScale(HiddenScale + way * Eased(m_appearEase, time / m_appearDuration));
        co_await engine::NextFrame();
    }
    // The loop ends before it draws a share of 1, so the final size is set here. A duration of 0
    // skips the loop, and with it the division.
    m_popup->SetLocalScale(HiddenScale + way);
    co_await Hide();
}

engine::Task<> ToastBase::Hide()
{
    co_await engine::Seconds(m_fadeDelay);
    for (float time = 0; time < m_fadeDuration; time += static_cast<float>(engine::Time::Delta())) {
        m_canvasGroup->SetAlpha(1 - time / m_fadeDuration);
        co_await engine::NextFrame();
    }
    OnFaded();
}

}
