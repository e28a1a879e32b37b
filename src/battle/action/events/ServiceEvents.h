#pragma once

#include "battle/action/EventBase.h"
#include "gamedesign/actions/GameDesignEventData.h"

// The events that start something which then runs by itself.
namespace CorvexSDK::Legacy::Action::GameDesign {

class InstantTimeScaleEvent final : public EventOf<InstantTimeScaleEventData>
{
    void OnStart() override;
};

class RemoveActorTimeScaleEvent final : public EventOf<RemoveActorTimeScaleEventData>
{
    void OnStart() override;
};

// A warning on the ground.
class IndicatorEvent final : public EventOf<IndicatorEventData>
{
    void OnStart() override;
};

class ApplyPassiveEvent final : public EventOf<ApplyPassiveEventData>
{
    void OnStart() override;
};

class ApplyFunctionEvent final : public EventOf<ApplyFunctionEventData>
{
    void OnStart() override;
};

// Only marks a point of the timeline for its author.
class CollisionProductEvent final : public EventOf<CollisionProductEventData>
{
    void OnStart() override {}
};

}
