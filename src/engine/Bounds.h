#pragma once

#include "engine/Math.h"

namespace engine {

// A box along the axes.
struct Bounds
{
    Vector3 center;
    Vector3 halfSize;

    constexpr Vector3 Min() const { return center - halfSize; }
    constexpr Vector3 Max() const { return center + halfSize; }
};

}
