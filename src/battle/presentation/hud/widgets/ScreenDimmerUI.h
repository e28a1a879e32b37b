#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"

namespace engine {
class Image;
}

namespace Tarnwick::UI {

// Darkens the battle for a moment, under the HUD that steps it. Times are seconds.
class ScreenDimmerUI : public engine::Component
{
public:
    enum class EDimedState
    {
        None,
        FadeIn,
        Doing,
        FadeOut,
    };

    // Ignored while a dimming runs.
    void Dimed(float duration, float alpha, float fadeInTime, float fadeOutTime);
    void CustomUpdate(float dt);
    void CleanUp();

private:
    ENGINE_DESCRIBES_PRIVATE(ScreenDimmerUI);

    void Enter(EDimedState state);

    engine::Ref<engine::Image> m_image;

    EDimedState m_state = EDimedState::None;
    float m_timer = 0; // within the state
    float m_duration = 0;
    float m_alpha = 0;
    float m_fadeInTime = 0;
    float m_fadeOutTime = 0;
};
ENGINE_RECORD(ScreenDimmerUI);

}
