#pragma once

#include "engine/Math.h"
#include "engine/physics2d/Body2D.h"

namespace engine {

class Collider2D;

// A new touch as one side sees it, and as things were at its moment: the other side may have been told already. A
// collider without a body counts as kinematic.
struct Contact2D
{
    Collider2D& other;
    EBodyKind2D ownKind;
    EBodyKind2D otherKind;
    Vector2 point;            // the first, in the world
    Vector2 relativeVelocity; // the other's minus one's own before the bounce, in units a second
};

// For a component on the object of a 2D collider or of its body. It is told after the step, if it is still enabled and
// shown by its turn, and may then change kinds, hide and destroy. What it is given holds for the call only.
class IContactListener2D
{
public:
    // Once, when two solid colliders begin to touch.
    virtual void OnContact([[maybe_unused]] const Contact2D& contact) {}
    // In every step while two colliders overlap of which one is a trigger.
    virtual void OnTriggerStay([[maybe_unused]] Collider2D& other) {}

protected:
    ~IContactListener2D() = default;
};

}
