#pragma once

#include "engine/physics/Shape.h"

#include <cmath>

namespace engine {

// A shape seen from above, x and z as x and y: all points within a radius of a turned rectangle. That of a sphere or an
// upright capsule has no size; a box that is tilted gets one that holds it.
struct Footprint
{
    Vector2 center;
    float radius = 0;
    bool isCircle = true;
    Vector2 along{1, 0}; // the rectangle's first axis, of length 1
    Vector2 halfSize;

    static Footprint Of(const Shape& shape);
};

// The shortest move that takes the first out of the second, when its centre lies at this offset from the second's.
// Equal centres part along x.
Vector2 WayOutOfRectangle(const Footprint& first, const Footprint& second, Vector2 offset);

// The same for circles, whose radii add up to the reach.
inline Vector2 WayOutOfCircle(float reach, Vector2 offset)
{
    const float apart = std::sqrt(offset.SquaredLength());
    if (apart < 1e-6f)
        return {-reach, 0};
    return offset * (std::fmax(reach - apart, 0.0f) / apart);
}

inline Vector2 WayOut(const Footprint& first, const Footprint& second, Vector2 offset)
{
    return first.isCircle && second.isCircle ? WayOutOfCircle(first.radius + second.radius, offset)
                                             : WayOutOfRectangle(first, second, offset);
}

}
