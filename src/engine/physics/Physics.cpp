/*
 * Answers overlap and sweep queries in two stages: the grid gives the colliders whose bounds are
 * near, then an exact test of the shapes decides. The query functions just build a Shape and pass
 * it to FindOverlaps or FindHits, and a ray is a sphere of radius 0. Results go straight into the
 * caller's array in a fixed order, and the span returned covers the filled front of that array, so
 * it lasts no longer than the array does.
 */
#include "engine/physics/Physics.h"

#include "engine/physics/Collider.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/ComponentRegister.h"

#include <algorithm>

namespace engine {

namespace {

constexpr float Slack = 0.001f;    // units around a query's bounds, for what only touches it
constexpr float LongestWay = 1e6f; // units; stands in for an endless one

// The caller's array, kept in order while it fills; what would come after its end is dropped.
template <class T>
class SortedRoom
{
public:
    explicit SortedRoom(std::span<T> room) : m_room(room) {}

    template <class Key>
    void Add(const T& value, Key key)
    {
        // Equal keys go behind those already there. A place at the end of the room means that it
        // is full and the value comes last, or that there is no room at all.
        const auto place = std::ranges::upper_bound(Filled(), key(value), {}, key);
        if (place == m_room.end())
            return;
        // The count grows before the shift, so that the last value has a free slot to move into;
        // in a full room it drops out instead. With room for two that holds 1 and 4, adding 3
        // leaves 1 and 3.
        m_count = std::min(m_count + 1, m_room.size());
        std::shift_right(place, Filled().end(), 1);
        *place = value;
    }
    std::span<T> Filled() const { return m_room.first(m_count); }

private:
    std::span<T> m_room;
    std::size_t m_count = 0;
};

std::span<Collider*> FindOverlaps(const Shape& shape, std::uint32_t mask, std::span<Collider*> room)
{
    SortedRoom found(room);
    PhysicsWorld::Instance().FreshGrid().ForEachIn(
        shape.GetBounds().Grown(Slack), mask, [&](const ColliderProxy& other) {
            // The grid compares only bounds, and grown ones at that, so the shapes themselves must
            // still be tested. Sorting by ID makes the result independent of the order in which
            // the grid visits.
            if (!other.isTrigger && Overlap(shape, other.shape))
                found.Add(other.collider, [](const Collider* collider) { return collider->InstanceID(); });
        });
    return found.Filled();
}

std::span<CastHit> FindHits(const Shape& shape, Vector3 direction, float distance, std::uint32_t mask,
                            std::span<CastHit> room)
{
    direction = direction.Normalized();
    // Written as a negation so that a distance that is no number is turned away along with
    // negative ones. A distance of 0 goes on.
    if (direction == Vector3() || !(distance >= 0))
        return {};
    // An infinite distance times a direction's zero component would be no number, and would spoil
    // the bounds below.
    distance = std::min(distance, LongestWay);
    const Bounds first = shape.GetBounds();
    const Vector3 way = direction * distance;
    // Stretches the starting bounds only towards where the shape goes: a way of (5, 0, -2) raises
    // the maximum of x by 5 and lowers the minimum of z by 2.
    const Bounds passed = Bounds::FromMinMax(first.Min() + Min(way, {}), first.Max() + Max(way, {}));
    SortedRoom found(room);
    // The slack grows with the way, whose far end costs the near one its precision.
    const float slack = Slack + distance * 1e-6f;
    PhysicsWorld::Instance().FreshGrid().ForEachIn(passed.Grown(slack), mask, [&](const ColliderProxy& other) {
        if (const std::optional<Gap> met = Sweep(shape, direction, distance, other.shape)) {
            // Nearest first, so a room that is too small keeps the nearest hits. The ID settles
            // equal distances.
            found.Add({other.collider, met->distance, met->point, met->normal},
                      [](const CastHit& hit) { return std::pair(hit.distance, hit.collider->InstanceID()); });
        }
    });
    return found.Filled();
}

}

std::span<Collider*> Physics::OverlapSphere(Vector3 center, float radius, std::uint32_t mask, std::span<Collider*> room)
{
    return FindOverlaps(Shape::Sphere(center, radius), mask, room);
}

std::span<Collider*> Physics::OverlapCapsule(Vector3 from, Vector3 to, float radius, std::uint32_t mask,
                                             std::span<Collider*> room)
{
    return FindOverlaps(Shape::Capsule(from, to, radius), mask, room);
}

std::span<Collider*> Physics::OverlapBox(Vector3 center, Vector3 halfSize, Quaternion rotation, std::uint32_t mask,
                                         std::span<Collider*> room)
{
    return FindOverlaps(Shape::Box(center, halfSize, rotation), mask, room);
}

std::span<CastHit> Physics::CastRay(Vector3 start, Vector3 direction, float distance, std::uint32_t mask,
                                    std::span<CastHit> room)
{
    return SweepSphere(start, 0, direction, distance, mask, room);
}

std::span<CastHit> Physics::SweepSphere(Vector3 start, float radius, Vector3 direction, float distance,
                                        std::uint32_t mask, std::span<CastHit> room)
{
    return FindHits(Shape::Sphere(start, radius), direction, distance, mask, room);
}

std::span<CastHit> Physics::SweepBox(Vector3 start, Vector3 halfSize, Quaternion rotation, Vector3 direction,
                                     float distance, std::uint32_t mask, std::span<CastHit> room)
{
    return FindHits(Shape::Box(start, halfSize, rotation), direction, distance, mask, room);
}

void RegisterPhysicsComponents()
{
    // Collider itself is not among them, as it is abstract and cannot be created.
    ComponentRegister::Add<SphereCollider, CapsuleCollider, BoxCollider, RigidBody>();
}

}
