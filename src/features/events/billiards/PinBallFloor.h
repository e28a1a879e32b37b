#pragma once

#include "engine/physics2d/IContactListener2D.h"
#include "engine/scene/Component.h"

// A trigger that slows down the ball and the monsters that slide over it.
class PinBallFloor : public engine::Component, public engine::IContactListener2D
{
public:
    // What Friction takes off: Linear, its share in every step, down to a twentieth; the others, its share a second.
    ENGINE_NESTED_ENUM(FrictionMode, std::int32_t, "PinBallFloor+FrictionMode", Linear = 0, Proportional = 1,
                       LerpBased = 2);

private:
    ENGINE_DESCRIBES_PRIVATE(PinBallFloor);

    void OnTriggerStay(engine::Collider2D& other) override;

    float Friction = 0;
    float MinThreshold = 1; // a slower body stops; canvas units a second
    FrictionMode CurrentFrictionMode = FrictionMode::LerpBased;
};
ENGINE_RECORD(PinBallFloor);
