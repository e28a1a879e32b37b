#pragma once

#include "engine/Math.h"

#include <cstdint>

namespace CorvexSDK::Legacy::Game {

enum class CameraShakeState : std::int32_t
{
    FadingIn,
    FadingOut,
    Sustained,
    Inactive,
};

// One smooth random wobble that fades in and out. Its owner steps it: the camera's shaker, or an actor that was hit.
// Times are seconds.
class CameraShakeInstance
{
public:
    // Inactive.
    CameraShakeInstance() = default;
    CameraShakeInstance(float magnitude, float roughness, float fadeInTime, float fadeOutTime);
    // Held, and silent until StartFadeIn.
    CameraShakeInstance(float magnitude, float roughness);

    // Without a fade-in it starts at full strength.
    void Init(float magnitude, float roughness, float fadeInTime, float fadeOutTime);
    // One step; gives the offset, not yet weighted by an influence.
    engine::Vector3 UpdateShake(float dt);
    // Without the camera's multiplier.
    engine::Vector3 UpdatePlainShake(float dt) { return Advance(dt, 1); }
    // The same, by frame time.
    engine::Vector3 UpdateShake();
    // Holds it from then on.
    void StartFadeIn(float fadeInTime);
    void StartFadeOut(float fadeOutTime);
    void Clear();

    CameraShakeState CurrentState() const;
    bool IsShaking() const { return m_fadeLevel > 0 || m_sustain; }
    bool IsFadingOut() const { return !m_sustain && m_fadeLevel > 0; }
    bool IsFadingIn() const { return m_fadeLevel < 1 && m_sustain && m_fadeInDuration > 0; }
    float NormalizedFadeTime() const { return m_fadeLevel; }

    float Magnitude = 0;
    float Roughness = 0; // speed of the noise
    float ScaleMagnitude = 1;
    float ScaleRoughness = 1;
    engine::Vector3 PositionInfluence;
    engine::Vector3 RotationInfluence; // degrees
    bool DeleteOnInactive = false;     // else the shaker uses it again

private:
    void PickNoise();
    engine::Vector3 Advance(float dt, float noiseMultiplier);
    void Fade(float dt);

    float m_fadeOutDuration = 0;
    float m_fadeInDuration = 0;
    bool m_sustain = false; // it fades in or is held
    float m_fadeLevel = 0;  // 0 silent to 1 full; may pass both ends by a step
    float m_tick = 0;       // place in the noise
    float m_noiseMultiplier = 0;
};

}

namespace CorvexSDK::Game {

using Legacy::Game::CameraShakeInstance;
using Legacy::Game::CameraShakeState;

}
