#pragma once

#include "engine/Math.h"

namespace engine {

// A box along the axes.
struct Bounds
{
    Vector3 center;
    Vector3 halfSize;

    static constexpr Bounds FromMinMax(Vector3 min, Vector3 max) { return {(min + max) / 2, (max - min) / 2}; }

    constexpr Vector3 Size() const { return halfSize * 2; }
    constexpr Vector3 Min() const { return center - halfSize; }
    constexpr Vector3 Max() const { return center + halfSize; }
    // By this much on every side.
    constexpr Bounds Grown(float margin) const { return {center, halfSize + Vector3::One() * margin}; }
    // Inside or on it.
    constexpr bool Contains(Vector3 point) const
    {
        const Vector3 offset = Abs(point - center);
        return offset.x <= halfSize.x && offset.y <= halfSize.y && offset.z <= halfSize.z;
    }
};

}
