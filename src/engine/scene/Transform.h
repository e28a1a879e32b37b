#pragma once

#include "engine/Math.h"
#include "engine/scene/Component.h"

namespace engine {

// Where a scene object is. Every object has exactly one; a component class derived from this takes the place of the
// plain one when it is added, and then stays.
//
// A scale of 0 loses what lies along its axis: going into such a space gives 0 there.
class Transform : public Component
{
public:
    // In the world.
    Vector3 Position() const { return World().position; }
    Quaternion Rotation() const { return World().rotation; }
    // Component by component the product of the scales along the parents.
    Vector3 Scale() const { return World().scale; }
    Vector3 EulerAngles() const { return Rotation().ToEuler(); }
    void SetPosition(Vector3 position);
    void SetRotation(Quaternion rotation);
    void SetScale(Vector3 scale);
    void SetEulerAngles(Vector3 degrees) { SetRotation(Quaternion::FromEuler(degrees)); }

    // Relative to the parent.
    Vector3 LocalPosition() const { return m_localPosition; }
    Quaternion LocalRotation() const { return m_localRotation; }
    Vector3 LocalScale() const { return m_localScale; }
    Vector3 LocalEulerAngles() const { return m_localRotation.ToEuler(); }
    void SetLocalPosition(Vector3 position);
    void SetLocalRotation(Quaternion rotation);
    void SetLocalScale(Vector3 scale);
    void SetLocalEulerAngles(Vector3 degrees) { SetLocalRotation(Quaternion::FromEuler(degrees)); }

    // Unit directions in the world.
    Vector3 Forward() const { return Rotation() * Vector3::Forward(); }
    Vector3 Right() const { return Rotation() * Vector3::Right(); }
    Vector3 Up() const { return Rotation() * Vector3::Up(); }

    // From this transform's space to the world and back. A point moves, turns and scales, a vector turns and scales, a
    // direction only turns.
    Vector3 PointToWorld(Vector3 point) const;
    Vector3 PointToLocal(Vector3 point) const;
    Vector3 VectorToWorld(Vector3 vector) const;
    Vector3 VectorToLocal(Vector3 vector) const;
    Vector3 DirectionToLocal(Vector3 direction) const { return Rotation().Inverse() * direction; }

    // Forward points along the direction; nothing changes for one without length.
    void LookAlong(Vector3 direction, Vector3 up = Vector3::Up());
    void LookAt(Vector3 target, Vector3 up = Vector3::Up()) { LookAlong(target - Position(), up); }
    void Move(Vector3 worldOffset) { SetPosition(Position() + worldOffset); }
    // About an axis of its own space.
    void Turn(Vector3 localAxis, float degrees);
    // About an axis of the world through the point, position and rotation alike.
    void TurnAround(Vector3 point, Vector3 worldAxis, float degrees);

    // Null without a parent.
    Transform* Parent() const;

protected:
    // After the object got a parent or became a root, the first time included; authored fields have been read by then.
    virtual void OnParentChanged() {}
    // After children came, went, changed their order, or were activated or deactivated.
    virtual void OnChildrenChanged() {}
    // After somebody set the position, in the world or locally.
    virtual void OnPositionSet() {}
    // Sets the local position without OnPositionSet, for classes that compute it.
    void PlaceLocally(Vector3 position);

private:
    friend class SceneObject;
    friend class SceneCopy;

    struct Pose
    {
        Vector3 position;
        Quaternion rotation;
        Vector3 scale = Vector3::One();
    };

    const Pose& World() const
    {
        if (m_isStale)
            ComputeWorld();
        return m_world;
    }
    void ComputeWorld() const;
    void MarkChanged();

    Vector3 m_localPosition;
    Quaternion m_localRotation;
    Vector3 m_localScale = Vector3::One();
    mutable Pose m_world;
    mutable bool m_isStale = true;
};
ENGINE_RECORD(Transform);

}
