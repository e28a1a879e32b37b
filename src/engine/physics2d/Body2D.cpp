/*
 * Holds a 2D body's settings and motion, and wakes it on a new kind or on any velocity or spin but
 * zero; it is in World2D while enabled.
 */
#include "engine/physics2d/Body2D.h"

#include "engine/Error.h"
#include "engine/physics2d/World2D.h"

#include <algorithm>
#include <cmath>

namespace engine {

ENGINE_DESCRIBE(Body2D, "engine.Body2D")
{
    record.Base<Component>();
    ENGINE_MEMBER_AS(m_kind, "kind");
    ENGINE_MEMBER_AS(m_mass, "mass");
    ENGINE_MEMBER_AS(m_linearDrag, "linearDrag");
}

void Body2D::SetKind(EBodyKind2D kind)
{
    m_isAsleep &= kind == m_kind;
    m_kind = kind;
}

float Body2D::Mass() const
{
    constexpr float Least = 0.0001f;
    // Keeps the divisor in AddImpulse above zero, also for a mass that is zero, negative or not a
    // number.
    return std::max(Least, m_mass);
}

void Body2D::SetVelocity(Vector2 velocity)
{
    if (!std::isfinite(velocity.SquaredLength()))
        throw Error("A body's velocity must be finite");
    m_velocity = velocity;
    // Zero leaves a sleeping body asleep, but does not put a moving one to sleep.
    m_isAsleep &= velocity == Vector2();
}

void Body2D::SetSpin(float spin)
{
    if (!std::isfinite(spin))
        throw Error("A body's spin must be finite");
    m_spin = spin;
    m_isAsleep &= spin == 0;
}

void Body2D::AddImpulse(Vector2 impulse)
{
    if (m_kind == EBodyKind2D::Dynamic)
        SetVelocity(m_velocity + impulse / Mass());
}

void Body2D::OnEnabled()
{
    m_isAsleep = false;
    World2D::Instance().Add(*this);
}

void Body2D::OnDisabled()
{
    World2D::Instance().Remove(*this);
}

}
