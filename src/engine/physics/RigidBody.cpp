/*
 * Enters a body into the PhysicsWorld while it is enabled; its record holds mass and frozen axes,
 * but no velocity.
 */
#include "engine/physics/RigidBody.h"

#include "engine/physics/PhysicsWorld.h"

namespace engine {

ENGINE_DESCRIBE(RigidBody, "engine.RigidBody")
{
    record.Base<Component>();
    ENGINE_MEMBER_AS(m_mass, "mass");
    ENGINE_MEMBER_AS(m_frozenAxes, "frozen");
}

void RigidBody::OnEnabled()
{
    PhysicsWorld::Instance().Add(*this);
}

void RigidBody::OnDisabled()
{
    PhysicsWorld::Instance().Remove(*this);
}

}
