/*
 * Computes the offset of one shake from Perlin noise, step by step. The fade level scales its
 * strength, and m_sustain tells whether that level rises and holds or falls. Init sets up the
 * fades, each update advances them, and StartFadeIn and StartFadeOut redirect a shake that is
 * already running.
 */
#include "battle/flow/camera/shake/CameraShakeInstance.h"

#include "battle/flow/camera/CameraController.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/Clock.h"
#include "engine/Noise.h"
#include "kit/core/Well512.h"

namespace CorvexSDK::Legacy::Game {

using engine::PerlinNoise;
using engine::Vector3;

CameraShakeInstance::CameraShakeInstance(float magnitude, float roughness, float fadeInTime, float fadeOutTime)
{
    Init(magnitude, roughness, fadeInTime, fadeOutTime);
}

CameraShakeInstance::CameraShakeInstance(float magnitude, float roughness)
    : Magnitude(magnitude), Roughness(roughness), m_sustain(true)
{
    PickNoise();
}

void CameraShakeInstance::Init(float magnitude, float roughness, float fadeInTime, float fadeOutTime)
{
    Magnitude = magnitude;
    Roughness = roughness;
    m_fadeInDuration = fadeInTime;
    m_fadeOutDuration = fadeOutTime;
    // Without a fade-in the shake begins at full strength and falls from its first step.
    m_sustain = fadeInTime > 0;
    m_fadeLevel = m_sustain ? 0 : 1;
    PickNoise();
}

void CameraShakeInstance::PickNoise()
{
    // A random start in the noise keeps shakes with equal values from looking alike.
    m_tick = static_cast<float>(Well512::Random().Next(-100, 100));
    const bool hasCamera = GameLogicHandler::HasLogic() && GameLogicHandler::Logic().HasCameraController();
    // Read once per shake, so a later change at the controller does not reach this one.
    m_noiseMultiplier = hasCamera ? GameLogicHandler::Logic().CameraController().ShakeNoiseMultiplier() : 1;
}

Vector3 CameraShakeInstance::UpdateShake(float dt)
{
    return Advance(dt, m_noiseMultiplier);
}

Vector3 CameraShakeInstance::UpdateShake()
{
    return UpdatePlainShake(static_cast<float>(engine::Time::Delta()));
}

Vector3 CameraShakeInstance::Advance(float dt, float noiseMultiplier)
{
    // Less 0.5, the noise swings to both sides of zero. Each axis reads another line through it,
    // so they do not move as one.
    const Vector3 noise{PerlinNoise(m_tick, 0) - 0.5f, PerlinNoise(0, m_tick) - 0.5f,
                        PerlinNoise(m_tick, m_tick) - 0.5f};
    Fade(dt);
    // During the fade-out the walk through the noise slows with the level, so the shake grows
    // calmer as well as weaker.
    m_tick += dt * Roughness * ScaleRoughness * (m_sustain ? 1 : m_fadeLevel);
    return noise * noiseMultiplier * Magnitude * ScaleMagnitude * m_fadeLevel;
}

void CameraShakeInstance::Fade(float dt)
{
    // With a fade-in of 0.2, a fade-out of 0.5 and steps of 0.1, the level goes 0.5, 1 and then
    // 0.8, as the step that ends the hold already falls.
    if (m_sustain && m_fadeInDuration > 0) {
        if (m_fadeLevel < 1)
            m_fadeLevel += dt / m_fadeInDuration;
        else if (m_fadeOutDuration > 0)
            m_sustain = false;
    }
    if (!m_sustain)
        m_fadeLevel = m_fadeOutDuration > 0 ? m_fadeLevel - dt / m_fadeOutDuration : 0;
}

void CameraShakeInstance::StartFadeIn(float fadeInTime)
{
    if (fadeInTime == 0)
        m_fadeLevel = 1;
    m_fadeInDuration = fadeInTime;
    // With no fade-out time, Fade does not end the hold; the shake lasts until StartFadeOut or
    // Clear.
    m_fadeOutDuration = 0;
    m_sustain = true;
}

void CameraShakeInstance::StartFadeOut(float fadeOutTime)
{
    if (fadeOutTime == 0)
        m_fadeLevel = 0;
    // The fall starts from the present level, so a shake at half strength is gone in half this
    // time.
    m_fadeOutDuration = fadeOutTime;
    m_fadeInDuration = 0;
    m_sustain = false;
}

void CameraShakeInstance::Clear()
{
    m_sustain = false;
    Magnitude = Roughness = m_fadeOutDuration = m_fadeInDuration = m_fadeLevel = m_tick = 0;
}

CameraShakeState CameraShakeInstance::CurrentState() const
{
    if (m_sustain)
        return IsFadingIn() ? CameraShakeState::FadingIn : CameraShakeState::Sustained;
    return IsFadingOut() ? CameraShakeState::FadingOut : CameraShakeState::Inactive;
}

}
