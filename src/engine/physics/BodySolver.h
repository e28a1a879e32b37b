#pragma once

#include "engine/physics/ColliderProxy.h"
#include "engine/physics/Footprint.h"
#include "engine/physics/GroundPairs.h"

#include <span>
#include <vector>

namespace engine {

class RigidBody;

// Moves the bodies in one step of the PhysicsWorld: by their velocities, then on the ground plane out of each other and
// out of the walls. It works on offsets from where the step found them, and writes each transform once.
class BodySolver
{
public:
    // The proxies are fresh, in order of ID, and numbered.
    void Step(std::span<RigidBody* const> bodies, std::span<ColliderProxy* const> proxies, float seconds);

private:
    // A body in this step.
    struct Mover
    {
        Vector2 offset;
        Vector2 yield;    // 1 / mass on each axis of the plane, 0 on a frozen one
        Vector2 unpushed; // the offset that velocity and walls alone gave
        float radius;     // of its narrowest collider that meets anything
        Vector3 way;      // velocity × length

        Vector3 Moved() const { return Vector3::FromXZ(offset, way.y); }
    };

    // Two colliders that may touch in this step. The first is a body's, the second a body's or a wall.
    struct Pair
    {
        std::int32_t firstPlace;
        std::int32_t secondPlace;
        std::int32_t firstBody;
        std::int32_t secondBody;
        std::int32_t turn = 0; // of two bodies: later than all earlier pairs of either
    };

    void PrepareMovers(std::span<RigidBody* const> bodies, float seconds);
    void PrepareColliders(std::span<ColliderProxy* const> proxies);
    void FindWalls();
    void MoveInPieces();
    void OutlineCrowd();
    void FindNeighbours();
    bool HeightsOverlap(const ColliderProxy& first, const ColliderProxy& second) const;
    Vector2 OffsetOf(const Pair& pair) const;
    void PushApart();
    void LimitPushes();
    void PushOutOf(const Pair& wall);

    std::vector<Mover> m_movers;         // by the bodies' indices
    std::vector<Footprint> m_footprints; // by the proxies' places
    // The solid colliders that meet anything, in order of ID: the bodies' and the fixed ones.
    std::vector<const ColliderProxy*> m_moving;
    std::vector<const ColliderProxy*> m_fixed;
    std::vector<GroundPairs::Body> m_crowd; // the moving ones, seen from above
    GroundPairs m_nearby;
    std::vector<Pair> m_walls; // in order of IDs
    // By turns, then in order of IDs. Those of one turn share no body, so the processor works on several at once; those
    // that share one are pushed in order of IDs, which decides the result.
    std::vector<Pair> m_neighbours;
    std::vector<Pair> m_unsorted;
    std::vector<std::int32_t> m_turns; // the next one of each body
    CountingSort m_turnSort;
};

}
