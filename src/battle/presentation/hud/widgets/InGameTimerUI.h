#pragma once

#include "engine/Math.h"
#include "engine/Ref.h"
#include "engine/scene/Component.h"

namespace engine {
class Label;
}

namespace Tarnwick::UI {

// The time left in the stage. Won time counts up, and the last seconds pulse in another colour. Times are seconds.
class InGameTimerUI : public engine::Component
{
public:
    static constexpr float SHOW_DURATION_SCALE = 30; // by which the time shown may rise in one second

    // A time below 0 is no limit, and shows nothing. Forced, a higher time shows at once.
    void UpdateText(float currentDuration, float dt, bool force);
    // The time shown is no warning, however low: the stage has not begun.
    void Calm() { SetEmphasis(false); }

private:
    ENGINE_DESCRIBES_PRIVATE(InGameTimerUI);

    void SetEmphasis(bool isEmphasis);
    void Pulse(float dt);

    engine::Color textColor = engine::Color::White();
    float emphasisStartTime = 10;
    engine::Color emphasisColor = engine::Color::White();
    float emphasisScale = 1.2f;
    float emphasisScaleDuration = 0.5f; // of one half of the pulse
    engine::Ref<engine::Label> m_timeText;

    bool m_isEmphasis = false;
    float m_emphasisLerpTime = 0; // within the half
    bool m_emphasisLerpUp = false;
    float m_showDuration = 0;
};
ENGINE_RECORD(InGameTimerUI);

}
