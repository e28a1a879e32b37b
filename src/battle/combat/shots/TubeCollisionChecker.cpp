/*
 * Finds the colliders in an upright ring by querying the box around it and then filtering by
 * horizontal distance.
 */
#include "battle/combat/shots/TubeCollisionChecker.h"

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"

#include <algorithm>

std::span<engine::Collider*> TubeCollisionChecker::OverlapNonAlloc(engine::Vector3 center, float innerRadius,
                                                                   float radius, float height,
                                                                   engine::Quaternion rotation,
                                                                   std::span<engine::Collider*> room,
                                                                   std::uint32_t mask)
{
    const auto inBox = engine::Physics::OverlapBox(center, {radius, height / 2, radius}, rotation, mask, room);
    // The box has corners outside the circle, hence the filter. Survivors move to the front of the
    // found span, and the result is a view of them.
    const auto end = std::remove_if(inBox.begin(), inBox.end(), [&](const engine::Collider* collider) {
        const engine::Vector2 nearest = collider->ClosestPoint(center).XZ();
        const float distance = Distance(nearest, center.XZ());
        // Twice the way from the nearest point to the bounds' centre estimates the depth. With a
        // hole of 5 and a depth of 1, a nearest point at 3.9 is dropped and one at 4.2 stays.
        const float thickness = 2 * Distance(nearest, collider->GetBounds().center.XZ());
        return distance >= radius || distance < innerRadius - thickness;
    });
    return {inBox.begin(), end};
}
