/*
 * Describes the colliders' stored members and turns each collider into a world-space Shape from
 * its transform. A collider is known to the PhysicsWorld only while enabled, and m_proxy is set
 * for exactly that time.
 */
#include "engine/physics/Collider.h"

#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/Transform.h"

#include <algorithm>

namespace engine {

ENGINE_DESCRIBE(Collider, "engine.Collider")
{
    record.Base<Component>();
    ENGINE_MEMBER_AS(m_center, "center");
    ENGINE_MEMBER_AS(m_isTrigger, "trigger");
    ENGINE_MEMBER_AS(m_excludedLayers, "excludedLayers");
}

ENGINE_DESCRIBE(SphereCollider, "engine.SphereCollider")
{
    record.Base<Collider>();
    ENGINE_MEMBER_AS(m_radius, "radius");
}

ENGINE_DESCRIBE(CapsuleCollider, "engine.CapsuleCollider")
{
    record.Base<Collider>();
    ENGINE_MEMBER_AS(m_radius, "radius");
    ENGINE_MEMBER_AS(m_height, "height");
}

ENGINE_DESCRIBE(BoxCollider, "engine.BoxCollider")
{
    record.Base<Collider>();
    ENGINE_MEMBER_AS(m_size, "size");
}

Vector3 Collider::WorldCenter() const
{
    return GetTransform().PointToWorld(m_center);
}

void Collider::OnEnabled()
{
    m_proxy = &PhysicsWorld::Instance().Add(*this);
}

void Collider::OnDisabled()
{
    // The pointer is cleared as it is handed over, so MarkStale does nothing from here on.
    PhysicsWorld::Instance().Remove(*std::exchange(m_proxy, nullptr));
}

void Collider::MarkStale()
{
    if (m_proxy != nullptr)
        PhysicsWorld::MarkStale(Object());
}

Shape SphereCollider::GetShape() const
{
    const Vector3 scale = Abs(GetTransform().Scale());
    // A sphere cannot become an ellipsoid, so the largest scale counts: radius 0.5 with scale (2,
    // 1, -3) gives 1.5.
    return Shape::Sphere(WorldCenter(), m_radius * std::max({scale.x, scale.y, scale.z}));
}

Shape CapsuleCollider::GetShape() const
{
    const Transform& transform = GetTransform();
    const Vector3 scale = Abs(transform.Scale());
    const float radius = std::max(m_radius, 0.0f) * std::max(scale.x, scale.z);
    // The height includes both round ends: height 2 and radius 0.5 leave a half length of 0.5. A
    // height below the diameter gives 0, which is a sphere.
    const float halfLength = std::max(m_height * scale.y / 2 - radius, 0.0f);
    return {ECore::Segment, radius, WorldCenter(), transform.Up() * halfLength};
}

Shape BoxCollider::GetShape() const
{
    const Transform& transform = GetTransform();
    // The shape takes half sizes, hence the division.
    return Shape::Box(WorldCenter(), Scale(m_size, transform.Scale()) / 2, transform.Rotation());
}

}
