/*
 * Shows the time left as minutes and seconds and makes low times pulse. UpdateText picks the time
 * to show, SetEmphasis resets colour and scale when the warning starts or ends, and Pulse then
 * swells and shrinks the whole object.
 */
#include "battle/presentation/hud/widgets/InGameTimerUI.h"

#include "engine/ui/Label.h"
#include "user/convert/StringConvert.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(InGameTimerUI, "Tarnwick.UI.InGameTimerUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(textColor, emphasisStartTime, emphasisColor, emphasisScale, emphasisScaleDuration, m_timeText);
}

void InGameTimerUI::UpdateText(float currentDuration, float dt, bool force)
{
    if (currentDuration < 0) {
        m_showDuration = 0;
        m_timeText->SetText({});
        SetEmphasis(false);
        return;
    }
    // A fall shows at once, while a rise is limited: from 10 towards 40 with a dt of 0.1, the time
    // shown becomes 13.
    m_showDuration = force ? currentDuration : std::min(currentDuration, m_showDuration + SHOW_DURATION_SCALE * dt);
    m_timeText->SetText(StringConvert::ToTimeString(m_showDuration, StringConvert::TimerFormat::MMSS));
    SetEmphasis(m_showDuration <= emphasisStartTime);
    if (m_isEmphasis)
        Pulse(dt);
}

void InGameTimerUI::SetEmphasis(bool isEmphasis)
{
    // Without this return the pulse would start afresh on each update.
    if (std::exchange(m_isEmphasis, isEmphasis) == isEmphasis)
        return;
    m_emphasisLerpTime = 0;
    m_emphasisLerpUp = true;
    m_timeText->SetColor(isEmphasis ? emphasisColor : textColor);
    GetTransform().SetLocalScale(engine::Vector3::One());
}

void InGameTimerUI::Pulse(float dt)
{
    m_emphasisLerpTime += dt;
    const bool isOver = m_emphasisLerpTime >= emphasisScaleDuration;
    // A duration of 0 counts as over, so it is not divided by.
    const float share = isOver ? 1 : m_emphasisLerpTime / emphasisScaleDuration;
    const float swelling = m_emphasisLerpUp ? share : 1 - share;
    GetTransform().SetLocalScale(engine::Vector3::One() * std::lerp(1.0f, emphasisScale, swelling));
    if (isOver) {
        m_emphasisLerpTime = 0;
        m_emphasisLerpUp = !m_emphasisLerpUp;
    }
}

}
