#pragma once

#include "engine/Ref.h"
#include "engine/physics2d/Collider2D.h"
#include "engine/physics2d/IContactListener2D.h"

#include <string>

// The pointer over the roulette's wheel. Each pin that touches it kicks it aside with a tick, and it swings back like
// a spring. The wheel switches its collider on for a spin.
class RoulettePointer : public engine::Component, public engine::IContactListener2D
{
public:
    // Whether every kick goes clockwise, on whichever side the pin is met.
    void SetFixedDirection(bool isFixed) { m_IsFixedDirection = isFixed; }
    void SetCollider(bool enabled);

    void OnContact(const engine::Contact2D& contact) override;

private:
    ENGINE_DESCRIBES_PRIVATE(RoulettePointer);

    void OnUpdate() override;

    std::string strCollisionSound = "se_ui_roulette_start_1time";
    engine::Ref<engine::SceneObject> Target;            // what swings; without it nothing happens
    float impactForce = 500;                            // degrees a second, for each unit a second of the pin
    float damping = 5;                                  // the share of its velocity that it loses in a second
    float maxAngle = 45;                                // degrees, either way
    float returnSpeed = 50;                             // the spring's strength
    float currentAngle = 0;                             // degrees
    float velocity = 0;                                 // degrees a second
    float minCollisionForce = 0.5f;                     // a slower pin counts as this fast
    engine::Ref<engine::BoxCollider2D> PointerCollider; // may be missing
    bool m_IsFixedDirection = false;
};
ENGINE_RECORD(RoulettePointer);
