#pragma once

#include "battle/action/EventBase.h"
#include "gamedesign/actions/ArtEventData.h"
#include "gamedesign/actions/GameDesignEventData.h"

// The events that move the battle's camera. Outside a battle they do nothing.
namespace CorvexSDK::Legacy::Action {

// Blends offsets in, keeps them and blends them out; it may also lead the camera ahead of the player.
class CameraEvent final : public EventOf<Art::CameraEventData>
{
    enum class EState : std::uint8_t
    {
        In,
        Keep,
        Out,
    };

    void OnStart() override;
    void OnUpdate(float dt) override;
    void OnEnd() override;

    float KeepTime() const;
    // Of the offsets, 0 to 1.
    float Strength() const;
    void Lead();
    void EnterNextState();

    EState m_state = EState::In;
    float m_timer = 0; // seconds left of the state
    engine::Vector3 m_followPosition;
    engine::Vector3 m_followEndPosition;
};

class CameraAnimationEvent final : public TimedEventOf<Art::CameraAnimationEventData>
{
    void Switch(bool isOn) override;
};

namespace GameDesign {

class ShakeCameraEvent final : public EventOf<ShakeCameraEventData>
{
    void OnStart() override;
};

}

}
