#pragma once

#include "battle/action/EventBase.h"
#include "gamedesign/actions/ArtEventData.h"

class LocalScaleBoneOverride;
namespace engine {
class FeedbackPlayer;
}

// The events that show an action on its actor.
namespace CorvexSDK::Legacy::Action {

class EffectEvent final : public EventOf<Art::EffectEventData>
{
    void OnStart() override;
};

// Plays one of its clips, by the battle's dice.
class SoundEvent final : public EventOf<Art::SoundEventData>
{
    void OnStart() override;
    void OnUpdate(float dt) override;
    void OnEnd() override;

    std::uint32_t m_soundKey = 0; // of a sound that ends with the event
};

// Scales a bone, at once or in three stretches: in, hold, out.
class ScaleEvent final : public EventOf<Art::ScaleEventData>
{
    enum class ELerpState : std::uint8_t
    {
        In,
        Hold,
        Out,
    };

    void OnStart() override;
    void OnUpdate(float dt) override;
    void OnEnd() override;
    void Blend();

    engine::Ref<LocalScaleBoneOverride> m_boneOverride;
    engine::Vector3 m_startScale;
    ELerpState m_lerpState = ELerpState::In;
    float m_elapsed = 0; // seconds
};

// Hides the model and its HP bar.
class HideMeshEvent final : public PlayTypeEventOf<Art::HideMeshEventData>
{
    void Switch(bool isOn) override;
};

class HideColliderEvent final : public PlayTypeEventOf<Art::HideColliderEventData>
{
    void Switch(bool isOn) override;
};

// Shows a template on the actor for as long as that says.
class FeedbackEvent final : public EventOf<Art::FeedbackEventData>
{
    void OnStart() override;
    void OnUpdate(float dt) override { CountDown(dt); }
    void OnEnd() override;

    engine::Ref<engine::FeedbackPlayer> m_feedback;
};

}
