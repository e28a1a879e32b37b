/*
 * Keeps a proxy for each collider and a list of bodies that were added, and steps both. A change
 * to an object only queues its proxies; FreshGrid reads them anew before the grid is used. A step
 * numbers the proxies, runs the solver on refreshed shapes, then refreshes again and compares the
 * triggers.
 */
#include "engine/physics/PhysicsWorld.h"

#include "engine/Global.h"
#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

namespace engine {

namespace {

Global<PhysicsWorld> s_world;

}

PhysicsWorld& PhysicsWorld::Instance()
{
    return *s_world;
}

void PhysicsWorld::Step(float seconds)
{
    if (!s_world.Exists())
        return;
    PhysicsWorld& world = *s_world;
    world.NumberProxies();
    if (seconds > 0) {
        world.FreshGrid();
        world.m_solver.Step(world.m_bodies, world.m_proxies, seconds);
    }
    world.m_triggers.Step(world.m_proxies, world.FreshGrid());
}

void PhysicsWorld::MarkStale(const SceneObject& object)
{
    for (ColliderProxy* proxy = object.m_colliders; proxy != nullptr; proxy = proxy->nextOnObject) {
        // The flag keeps a proxy from being queued twice, so m_stale never outgrows m_proxies and
        // the room reserved in Add is enough.
        if (!std::exchange(proxy->isStale, true))
            s_world->m_stale.push_back(proxy);
    }
}

ColliderProxy& PhysicsWorld::Add(Collider& collider)
{
    // A deque leaves its elements in place as it grows, so pointers to proxies hold; slots of
    // removed ones are used again first.
    if (m_unused.empty())
        m_unused.push_back(&m_store.emplace_back());
    ColliderProxy& proxy = *m_unused.back();
    m_unused.pop_back();
    // The new stay number tells a collider that left and came back from one that stayed, though
    // its ID is the same.
    proxy = {.id = collider.InstanceID(), .collider = &collider, .stay = ++m_lastStay};
    proxy.nextOnObject = std::exchange(collider.Object().m_colliders, &proxy);
    m_proxies.insert(std::ranges::upper_bound(m_proxies, proxy.id, {}, &ColliderProxy::id), &proxy);
    m_stale.reserve(m_proxies.capacity());
    MarkStale(collider.Object());
    return proxy;
}

void PhysicsWorld::Remove(ColliderProxy& proxy)
{
    ColliderProxy** link = &proxy.collider->Object().m_colliders;
    while (*link != &proxy)
        link = &(*link)->nextOnObject;
    *link = proxy.nextOnObject;
    // Else FreshGrid would later read a collider that has left.
    if (proxy.isStale)
        std::erase(m_stale, &proxy);
    m_grid.Remove(proxy);
    m_proxies.erase(std::ranges::lower_bound(m_proxies, proxy.id, {}, &ColliderProxy::id));
    m_unused.push_back(&proxy);
}

void PhysicsWorld::Add(RigidBody& body)
{
    body.m_index = static_cast<std::int32_t>(m_bodies.size());
    m_bodies.push_back(&body);
    body.Object().m_body = &body;
}

void PhysicsWorld::Remove(RigidBody& body)
{
    // The last body fills the gap: of four, removing number 1 moves number 3 there. The proxies'
    // body numbers are outdated until NumberProxies runs.
    m_bodies.back()->m_index = body.m_index;
    m_bodies[body.m_index] = m_bodies.back();
    m_bodies.pop_back();
    if (body.Object().m_body == &body)
        body.Object().m_body = nullptr;
}

const ColliderGrid& PhysicsWorld::FreshGrid()
{
    for (ColliderProxy* proxy : m_stale)
        Refresh(*proxy);
    m_stale.clear();
    return m_grid;
}

// Reading the pose also makes the transform tell of its next change.
void PhysicsWorld::Refresh(ColliderProxy& proxy)
{
    const Collider& collider = *proxy.collider;
    proxy.isStale = false;
    proxy.shape = collider.GetShape();
    const Bounds bounds = proxy.shape.GetBounds();
    proxy.min = bounds.Min();
    proxy.max = bounds.Max();
    proxy.layer = collider.Object().Layer();
    proxy.excludedLayers = collider.ExcludedLayers();
    proxy.isTrigger = collider.IsTrigger();
    m_grid.Place(proxy);
}

void PhysicsWorld::NumberProxies()
{
    std::int32_t place = 0;
    for (ColliderProxy* proxy : m_proxies) {
        const SceneObject* object = &proxy->collider->Object();
        // Only bodies that take part set m_body, so a disabled one is passed over for the next
        // above.
        while (object != nullptr && object->m_body == nullptr)
            object = object->Parent();
        proxy->body = object != nullptr ? object->m_body->m_index : ColliderProxy::NoBody;
        proxy->place = place++;
    }
}

}
