#pragma once

#include "engine/physics/Shape.h"
#include "engine/scene/Component.h"

namespace engine {

struct ColliderProxy;

enum class EColliderKind : std::uint8_t
{
    Sphere,
    Capsule,
    Box,
};

// A shape that follows its object's position, rotation and scale. While it is enabled and its object active, the
// queries of Physics find it on its object's layer, and it pushes or triggers the colliders on the layers that this one
// meets. It belongs to the nearest enabled RigidBody on or above its object; without one it is fixed, a wall.
//
// Its ID is InstanceID(), which stays the same through a pool. Whatever is set here, on the object or on a transform
// holds for the very next question or query.
class Collider : public Component
{
public:
    virtual EColliderKind Kind() const = 0;

    // In the object's space.
    Vector3 Center() const { return m_center; }
    void SetCenter(Vector3 center) { Set(m_center, center); }
    // A trigger neither pushes nor is pushed; it tells who enters and leaves it. See ITriggerListener.
    bool IsTrigger() const { return m_isTrigger; }
    void SetTrigger(bool isTrigger) { Set(m_isTrigger, isTrigger); }
    // A mask of layers that this one collider does not meet. It hides it from no query.
    std::uint32_t ExcludedLayers() const { return m_excludedLayers; }
    void SetExcludedLayers(std::uint32_t mask) { Set(m_excludedLayers, mask); }

    // In the world, also while it is switched off or hidden.
    virtual Shape GetShape() const = 0;
    Bounds GetBounds() const { return GetShape().GetBounds(); }
    // The point itself when it is inside.
    Vector3 ClosestPoint(Vector3 point) const { return GetShape().ClosestPoint(point); }

protected:
    template <class T>
    void Set(T& member, T value)
    {
        member = value;
        MarkStale();
    }
    Vector3 WorldCenter() const;

private:
    ENGINE_DESCRIBES_PRIVATE(Collider);

    void OnEnabled() final;
    void OnDisabled() final;
    void MarkStale();

    Vector3 m_center;
    bool m_isTrigger = false;
    std::uint32_t m_excludedLayers = 0;
    ColliderProxy* m_proxy = nullptr; // while it takes part
};
ENGINE_RECORD(Collider);

class SphereCollider final : public Collider
{
public:
    EColliderKind Kind() const override { return EColliderKind::Sphere; }
    Shape GetShape() const override;

    // Before scaling, which is by the largest of the three scales.
    float Radius() const { return m_radius; }
    void SetRadius(float radius) { Set(m_radius, radius); }

private:
    ENGINE_DESCRIBES_PRIVATE(SphereCollider);

    float m_radius = 0.5f;
};
ENGINE_RECORD(SphereCollider);

// Along its object's y axis.
class CapsuleCollider final : public Collider
{
public:
    EColliderKind Kind() const override { return EColliderKind::Capsule; }
    Shape GetShape() const override;

    // Before scaling, which is by the larger of the scales in x and z.
    float Radius() const { return m_radius; }
    void SetRadius(float radius) { Set(m_radius, radius); }
    // From tip to tip, before scaling by y. With less than twice the radius it is a sphere.
    float Height() const { return m_height; }
    void SetHeight(float height) { Set(m_height, height); }

private:
    ENGINE_DESCRIBES_PRIVATE(CapsuleCollider);

    float m_radius = 0.5f;
    float m_height = 2;
};
ENGINE_RECORD(CapsuleCollider);

class BoxCollider final : public Collider
{
public:
    EColliderKind Kind() const override { return EColliderKind::Box; }
    Shape GetShape() const override;

    // The whole extent, before scaling.
    Vector3 Size() const { return m_size; }
    void SetSize(Vector3 size) { Set(m_size, size); }

private:
    ENGINE_DESCRIBES_PRIVATE(BoxCollider);

    Vector3 m_size = Vector3::One();
};
ENGINE_RECORD(BoxCollider);

}
