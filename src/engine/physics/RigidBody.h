#pragma once

#include "engine/Enumeration.h"
#include "engine/Math.h"
#include "engine/scene/Component.h"

namespace engine {

// Flags, of the world's axes.
ENGINE_ENUM(EFrozenAxes, std::uint8_t, "engine.EFrozenAxes", None = 0, X = 1, Y = 2, Z = 4, All = 7);

// Lets the fixed step move its object: by the velocity, and on the ground plane out of other bodies and of walls. The
// colliders on the object and below it are the body's. An object has one body at most.
//
// Position and rotation are the transform's own: write them there, at any time. Nothing is interpolated, nothing falls,
// and physics never turns a body.
class RigidBody final : public Component
{
public:
    // Units a second. It stays as it is set: neither time nor walls nor other bodies change it.
    Vector3 Velocity() const { return m_velocity; }
    void SetVelocity(Vector3 velocity) { m_velocity = velocity; }
    // Of two bodies that overlap each gives way by its share of 1 / mass: 1 pushing 3 goes on at a quarter of its
    // speed.
    float Mass() const { return m_mass; }
    void SetMass(float mass) { m_mass = mass; }
    // Along these neither velocity nor pushes move it.
    EFrozenAxes FrozenAxes() const { return m_frozenAxes; }
    void SetFrozenAxes(EFrozenAxes axes) { m_frozenAxes = axes; }

private:
    friend class PhysicsWorld;
    ENGINE_DESCRIBES_PRIVATE(RigidBody);

    void OnEnabled() override;
    void OnDisabled() override;

    Vector3 m_velocity;
    float m_mass = 1;
    EFrozenAxes m_frozenAxes = EFrozenAxes::None;
    std::int32_t m_index = 0; // among the world's bodies, while it takes part
};
ENGINE_RECORD(RigidBody);

}
