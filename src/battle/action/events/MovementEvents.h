#pragma once

#include "battle/action/EventBase.h"
#include "gamedesign/actions/GameDesignEventData.h"

class LocalRotationBoneOverride;
namespace engine {
class Transform;
}

// The events that move or turn the actor.
namespace CorvexSDK::Legacy::Action::GameDesign {

// A dash that stops short of walls and of the actors that its data names.
class MoveEvent final : public EventOf<MoveEventData>
{
    void OnStart() override;
    float FreeDistance(engine::Vector3 direction) const;
};

// Pushes a player, who may steer.
class MoveInputEvent final : public EventOf<MoveInputEventData>
{
    void OnStart() override;
    void OnUpdate(float dt) override;
    void OnEnd() override;
    void Push() const;
};

// Puts the actor beside its target.
class TeleportEvent final : public EventOf<TeleportEventData>
{
    void OnStart() override;
    engine::Vector3 OffsetFrom(const Actor& target) const;
    engine::Vector3 RollOffset() const;
};

// Turns the actor, or one of its bones, while it has a target.
class TargetRotateEvent final : public EventOf<TargetRotateEventData>
{
    void OnStart() override;
    void OnUpdate(float dt) override;
    void OnEnd() override;
    engine::Vector3 TurnDirection() const;
    void TurnBone(engine::Vector3 direction, float fraction) const;

    engine::Ref<engine::Transform> m_bone;
    engine::Ref<LocalRotationBoneOverride> m_boneOverride;
};

class OverrideRotateSpeedEvent final : public TimedEventOf<OverrideRotateSpeedEventData>
{
    void Switch(bool isOn) override;
};

class ColliderRadiusEvent final : public EventOf<ColliderRadiusEventData>
{
    void OnStart() override;
};

}
