#pragma once

#include "engine/Bounds.h"

#include <array>
#include <cstdint>
#include <optional>

namespace engine {

enum class ECore : std::uint8_t
{
    Point,
    Segment,
    Box,
};

// A solid in the world: all points within a radius of a core. Colliders and queries both come down to these.
struct Shape
{
    ECore core = ECore::Point;
    float radius = 0;
    Vector3 center;
    Vector3 halfSize; // a box's along its axes; a segment reaches from center - halfSize to center + halfSize
    std::array<Vector3, 3> axes{Vector3::Right(), Vector3::Up(), Vector3::Forward()}; // of a box, of length 1

    static Shape Sphere(Vector3 center, float radius);
    // Between the centres of its two caps.
    static Shape Capsule(Vector3 from, Vector3 to, float radius);
    static Shape Box(Vector3 center, Vector3 halfSize, Quaternion rotation);

    Bounds GetBounds() const;
    // The point itself when it is inside.
    Vector3 ClosestPoint(Vector3 point) const;
};

// How one shape lies to another.
struct Gap
{
    float distance = 0; // between the surfaces; below 0 when they overlap, but only as far as the radii do
    Vector3 point;      // on the second
    Vector3 normal;     // from the second towards the first; zero when the cores meet
};

Gap GapBetween(const Shape& first, const Shape& second);
// Touching counts.
bool Overlap(const Shape& first, const Shape& second);
// Moves the first along a direction of length 1 until it meets the second; the distance is then the way it went. One
// that starts in the second answers distance 0, its own centre and the reversed direction. One that only touches it
// meets it unless it leaves or glides along.
std::optional<Gap> Sweep(Shape moved, Vector3 direction, float length, const Shape& obstacle);

}
