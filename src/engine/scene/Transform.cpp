/*
 * Stores the pose relative to the parent and derives the world pose from it when asked. Setters
 * for world values convert them through the parent's pose and end in the local setters. Those mark
 * this transform and what is below as stale, and the next reading of a world value computes it
 * anew, parents first.
 */
#include "engine/scene/Transform.h"

#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/SceneObject.h"

#include <cmath>

namespace engine {

namespace {

float DivideOr(float value, float divisor, float whenZero)
{
    return divisor != 0 ? value / divisor : whenZero;
}

// Component by component; the third value stands in where the divisor is 0.
Vector3 DivideOr(Vector3 value, Vector3 divisor, Vector3 whenZero)
{
    return {DivideOr(value.x, divisor.x, whenZero.x), DivideOr(value.y, divisor.y, whenZero.y),
            DivideOr(value.z, divisor.z, whenZero.z)};
}

// How a rotation looks from outside a space of this scale: negative scales mirror it.
Quaternion Mirrored(Quaternion rotation, Vector3 scale)
{
    // For the scale (-1, 1, 1) the signs keep x and turn y and z around: a turn of 30 degrees
    // about z becomes one of -30, while one about x stays. Applying this twice gives the rotation
    // back, so it serves both ways between local and world.
    const auto sign = [](float value) { return value < 0 ? -1.0f : 1.0f; };
    const Vector3 signs{sign(scale.x), sign(scale.y), sign(scale.z)};
    return {rotation.x * signs.y * signs.z, rotation.y * signs.x * signs.z, rotation.z * signs.x * signs.y, rotation.w};
}

}

ENGINE_DESCRIBE(Transform, "engine.Transform")
{
    record.Base<Component>();
}

void Transform::SetPosition(Vector3 position)
{
    const Transform* parent = Parent();
    SetLocalPosition(parent != nullptr ? parent->PointToLocal(position) : position);
}

void Transform::SetRotation(Quaternion rotation)
{
    // The reverse of ComputeWorld: the parent's rotation is taken off first, then the mirroring.
    if (const Transform* parent = Parent())
        rotation = Mirrored(parent->Rotation().Inverse() * rotation, parent->Scale());
    SetLocalRotation(rotation);
}

void Transform::SetScale(Vector3 scale)
{
    const Transform* parent = Parent();
    // With a parent scale of (2, 0, 1), the world scale (6, 5, 3) gives 3 for local x and z, and
    // local y stays as it was.
    SetLocalScale(parent != nullptr ? DivideOr(scale, parent->Scale(), m_localScale) : scale);
}

void Transform::SetLocalPosition(Vector3 position)
{
    // Marks the transform stale before the hook runs, so the hook reads the new world position.
    PlaceLocally(position);
    OnPositionSet();
}

void Transform::SetLocalRotation(Quaternion rotation)
{
    m_localRotation = rotation.Normalized();
    MarkChanged();
}

void Transform::SetLocalScale(Vector3 scale)
{
    m_localScale = scale;
    MarkChanged();
}

void Transform::PlaceLocally(Vector3 position)
{
    m_localPosition = position;
    MarkChanged();
}

Vector3 Transform::PointToWorld(Vector3 point) const
{
    return World().position + VectorToWorld(point);
}

Vector3 Transform::PointToLocal(Vector3 point) const
{
    return VectorToLocal(point - World().position);
}

Vector3 Transform::VectorToWorld(Vector3 vector) const
{
    const Pose& world = World();
    return world.rotation * engine::Scale(world.scale, vector);
}

Vector3 Transform::VectorToLocal(Vector3 vector) const
{
    const Pose& world = World();
    // VectorToWorld scales and then turns, so the way back turns first and then divides.
    return DivideOr(world.rotation.Inverse() * vector, world.scale, Vector3());
}

void Transform::LookAlong(Vector3 direction, Vector3 up)
{
    if (direction.Normalized() != Vector3())
        SetRotation(Quaternion::LookRotation(direction, up));
}

void Transform::Turn(Vector3 localAxis, float degrees)
{
    // The turn stands on the right, which makes the axis a local one; in TurnAround it stands on
    // the left, for an axis of the world.
    SetLocalRotation(m_localRotation * Quaternion::AngleAxis(degrees, localAxis));
}

void Transform::TurnAround(Vector3 point, Vector3 worldAxis, float degrees)
{
    const Quaternion turn = Quaternion::AngleAxis(degrees, worldAxis);
    // Taken before SetPosition, whose hook may change this transform.
    const Quaternion rotation = turn * Rotation();
    SetPosition(point + turn * (Position() - point));
    SetRotation(rotation);
}

Transform* Transform::Parent() const
{
    const SceneObject* parent = m_object != nullptr ? m_object->m_parent : nullptr;
    return parent != nullptr ? parent->m_transform : nullptr;
}

void Transform::ComputeWorld() const
{
    m_isStale = false;
    const Transform* parent = Parent();
    if (parent == nullptr) {
        m_world = {m_localPosition, m_localRotation, m_localScale};
        return;
    }
    // Brings the parent up to date first, so nothing above a fresh transform is stale. MarkChanged
    // relies on this when it stops at a stale one.
    const Pose& outer = parent->World();
    // For a parent at (10, 0, 0) with scale 2 and no rotation, the local position (3, 0, 0) gives
    // 10 + 2 * 3 = 16 for x.
    m_world.position = outer.position + outer.rotation * engine::Scale(outer.scale, m_localPosition);
    m_world.rotation = outer.rotation * Mirrored(m_localRotation, outer.scale);
    m_world.scale = engine::Scale(outer.scale, m_localScale);
}

// What is below a stale transform is stale already, and physics knows of it.
void Transform::MarkChanged()
{
    if (std::exchange(m_isStale, true))
        return;
    if (m_object == nullptr)
        return;
    if (m_object->m_colliders != nullptr)
        PhysicsWorld::MarkStale(*m_object);
    for (const SceneObject* child : m_object->m_children)
        child->m_transform->MarkChanged();
}

}
