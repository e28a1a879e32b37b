/*
 * Flattens a shape onto the ground plane as a rectangle with a rounded rim, and finds the move
 * that parts two of these when they are not both circles. A circle whose centre is outside the
 * rectangle is pushed away from the rectangle's nearest point. A centre inside, and two
 * rectangles, are settled by the least depth along the axes of both.
 */
#include "engine/physics/Footprint.h"

#include <algorithm>
#include <limits>

namespace engine {

namespace {

constexpr float Upright = 1e-4f; // units on the plane: a segment that reaches no further is a point from above

Vector2 Across(Vector2 along)
{
    return {-along.y, along.x};
}

// Half the width of the rectangle in a direction of length 1.
float ReachAlong(const Footprint& footprint, Vector2 direction)
{
    return std::abs(Dot(footprint.along, direction)) * footprint.halfSize.x +
           std::abs(Dot(Across(footprint.along), direction)) * footprint.halfSize.y;
}

// Across the side of either rectangle that is nearest.
Vector2 WayOutSideways(const Footprint& first, const Footprint& second, Vector2 offset)
{
    float least = std::numeric_limits<float>::max();
    Vector2 direction;
    for (const Vector2 axis : {second.along, Across(second.along), first.along, Across(first.along)}) {
        const float apart = Dot(offset, axis);
        const float depth =
            ReachAlong(first, axis) + ReachAlong(second, axis) + first.radius + second.radius - std::abs(apart);
        if (depth < least) {
            least = depth;
            direction = apart > 0 ? axis : -axis;
        }
    }
    // A negative depth means they are already apart along that axis, so the move is zero. Two
    // unturned squares of half size 1 without radius, at offset (1.5, 0.2), have depths 0.5 and
    // 1.8, which gives the move (0.5, 0).
    return direction * std::max(least, 0.0f);
}

}

Footprint Footprint::Of(const Shape& shape)
{
    Footprint footprint{shape.center.XZ(), shape.radius};
    if (shape.core == ECore::Box) {
        const std::array arms{(shape.axes[0] * shape.halfSize.x).XZ(), (shape.axes[1] * shape.halfSize.y).XZ(),
                              (shape.axes[2] * shape.halfSize.z).XZ()};
        const Vector2 longest = std::ranges::max(arms, {}, &Vector2::SquaredLength);
        if (longest.Length() <= Upright)
            return footprint;
        footprint.isCircle = false;
        footprint.along = longest.Normalized();
        // Adding up what each arm spans along and across the longest one makes the rectangle hold
        // the whole box, however it is tilted.
        for (const Vector2 arm : arms)
            footprint.halfSize += {std::abs(Dot(arm, footprint.along)), std::abs(Dot(arm, Across(footprint.along)))};
    } else if (const Vector2 arm = shape.halfSize.XZ(); arm.SquaredLength() > Upright * Upright) {
        footprint.isCircle = false;
        footprint.along = arm.Normalized();
        footprint.halfSize = {arm.Length(), 0};
    }
    return footprint;
}

Vector2 WayOutOfRectangle(const Footprint& first, const Footprint& second, Vector2 offset)
{
    // One of the two must be a rectangle, as WayOut sees to: with two circles this swap would
    // repeat without end.
    if (second.isCircle)
        return -WayOutOfRectangle(second, first, -offset);
    if (first.isCircle) {
        const Vector2 across = Across(second.along);
        const Vector2 local{Dot(offset, second.along), Dot(offset, across)};
        const Vector2 beyond = local - Vector2{std::clamp(local.x, -second.halfSize.x, second.halfSize.x),
                                               std::clamp(local.y, -second.halfSize.y, second.halfSize.y)};
        // With half size (2, 1), radii adding up to 0.5 and a local offset of (2.3, 0), beyond is
        // (0.3, 0) and the move 0.2. Nothing beyond means a centre inside or on the edge, which
        // gives no direction to push in.
        if (beyond != Vector2())
            return WayOutOfCircle(first.radius + second.radius, second.along * beyond.x + across * beyond.y);
    }
    return WayOutSideways(first, second, offset);
}

}
