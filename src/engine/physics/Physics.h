#pragma once

#include "engine/Math.h"

#include <cstdint>
#include <span>

namespace engine {

class Collider;

// Where a ray or a sweep met a collider. For one that it starts in: distance 0, the start as the point and the reversed
// direction as the normal.
struct CastHit
{
    Collider* collider = nullptr;
    float distance = 0; // that the ray's tip or the shape's centre went
    Vector3 point;      // on the collider
    Vector3 normal;     // out of the collider, of length 1
};

// Asks where the enabled colliders of active objects are, as their transforms stand now. Only those on a layer of the
// mask count (see Layers); the empty mask finds nothing.
//
// Each query fills the caller's array from its start, allocates nothing and answers the part that it filled:
//     std::array<Collider*, 50> room;
//     for (Collider* collider : Physics::OverlapSphere(position, 2, mask, room))
// The pointers hold until the end of the frame, also when a collider is destroyed meanwhile.
class Physics
{
public:
    // The colliders that overlap or touch a shape, without triggers. In order of ID; when the room runs out, the lowest
    // stay.
    static std::span<Collider*> OverlapSphere(Vector3 center, float radius, std::uint32_t mask,
                                              std::span<Collider*> room);
    // From the centre of one cap to that of the other.
    static std::span<Collider*> OverlapCapsule(Vector3 from, Vector3 to, float radius, std::uint32_t mask,
                                               std::span<Collider*> room);
    static std::span<Collider*> OverlapBox(Vector3 center, Vector3 halfSize, Quaternion rotation, std::uint32_t mask,
                                           std::span<Collider*> room);

    // The colliders in the way of a point or shape that goes this far, each once, triggers and those it starts in too:
    // the caller's own among them. By distance, then ID; when the room runs out, the nearest stay. The direction may
    // have any length; without one nothing is found. A wall that a sphere merely rests against is met only on the way
    // into it.
    static std::span<CastHit> CastRay(Vector3 start, Vector3 direction, float distance, std::uint32_t mask,
                                      std::span<CastHit> room);
    static std::span<CastHit> SweepSphere(Vector3 start, float radius, Vector3 direction, float distance,
                                          std::uint32_t mask, std::span<CastHit> room);
    static std::span<CastHit> SweepBox(Vector3 start, Vector3 halfSize, Quaternion rotation, Vector3 direction,
                                       float distance, std::uint32_t mask, std::span<CastHit> room);
};

// Lets templates name the colliders and RigidBody.
void RegisterPhysicsComponents();

}
