#pragma once

#include "engine/Math.h"
#include "engine/scene/Component.h"

#include <cstdint>

namespace engine {

// Dynamic: moved by its velocity and by what it hits. Kinematic: by its velocity alone. Held: touches like a dynamic
// one, but is put back after each step. Two of which none is dynamic or held never touch.
ENGINE_ENUM(EBodyKind2D, std::uint8_t, "engine.EBodyKind2D", Dynamic, Kinematic, Held);

// Lets the fixed step move and turn its object in the plane of the UI, in units of the world. The colliders on and
// below the object belong to it. The pose is the transform's own: one that is written there counts, and carries no
// speed.
class Body2D : public Component
{
public:
    EBodyKind2D Kind() const { return m_kind; }
    void SetKind(EBodyKind2D kind);
    float Mass() const;
    void SetMass(float mass) { m_mass = mass; }
    float LinearDrag() const { return m_linearDrag; }
    void SetLinearDrag(float drag) { m_linearDrag = drag; }

    // The setters throw Error for what is not finite.
    Vector2 Velocity() const { return m_velocity; }
    void SetVelocity(Vector2 velocity);
    float Spin() const { return m_spin; }
    void SetSpin(float spin);
    // Changes the velocity of a dynamic body at once, by impulse / mass.
    void AddImpulse(Vector2 impulse);

    // It has been at rest for half a second, and nothing has moved it since.
    bool IsAsleep() const { return m_isAsleep; }

private:
    friend class World2D;
    ENGINE_DESCRIBES_PRIVATE(Body2D);

    void OnEnabled() override;
    void OnDisabled() override;

    EBodyKind2D m_kind = EBodyKind2D::Dynamic;
    float m_mass = 1;
    float m_linearDrag = 0; // a step of t seconds divides the velocity by 1 + drag × t
    Vector2 m_velocity;     // units a second; a step moves a body 200 units at most
    float m_spin = 0;       // degrees a second, counter-clockwise
    bool m_isAsleep = false;
};
ENGINE_RECORD(Body2D);

}
