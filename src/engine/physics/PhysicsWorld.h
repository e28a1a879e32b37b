#pragma once

#include "engine/physics/BodySolver.h"
#include "engine/physics/ColliderGrid.h"
#include "engine/physics/TriggerContacts.h"

#include <deque>
#include <vector>

namespace engine {

class RigidBody;
class SceneObject;

// The colliders and bodies that take part, which enter and leave it by themselves. The scene steps it after
// OnFixedStep. For the engine's own classes: the game uses Physics, Collider, RigidBody and FixedSteps.
class PhysicsWorld
{
public:
    static PhysicsWorld& Instance();
    // Nothing happens in a process that never had a collider or a body.
    static void Step(float seconds);
    // The colliders on the object are read anew before the next query or step.
    static void MarkStale(const SceneObject& object);

    ColliderProxy& Add(Collider& collider);
    void Remove(ColliderProxy& proxy);
    void Add(RigidBody& body);
    void Remove(RigidBody& body);

    const ColliderGrid& FreshGrid();

private:
    void Refresh(ColliderProxy& proxy);
    void NumberProxies();

    std::deque<ColliderProxy> m_store;
    std::vector<ColliderProxy*> m_unused;
    std::vector<ColliderProxy*> m_proxies; // in order of ID
    std::vector<ColliderProxy*> m_stale;
    std::vector<RigidBody*> m_bodies;
    std::uint64_t m_lastStay = 0;
    ColliderGrid m_grid;
    BodySolver m_solver;
    TriggerContacts m_triggers;
};

}
