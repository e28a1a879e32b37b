/*
 * Turns position, rotation and scale into the axes of a matrix, and measures its stretch.
 */
#include "engine/world/View.h"

#include <algorithm>
#include <cmath>

namespace engine {

Placement Placement::Of(Vector3 position, Quaternion rotation, Vector3 scale)
{
    // The rotation must have length 1. A quarter turn about y, with y and w 0.707, takes right to
    // (0, 0, -1) and forward to (1, 0, 0).
    const auto [x, y, z, w] = rotation;
    return {Vector3{1 - 2 * (y * y + z * z), 2 * (x * y + w * z), 2 * (x * z - w * y)} * scale.x,
            Vector3{2 * (x * y - w * z), 1 - 2 * (x * x + z * z), 2 * (y * z + w * x)} * scale.y,
            Vector3{2 * (x * z + w * y), 2 * (y * z - w * x), 1 - 2 * (x * x + y * y)} * scale.z, position};
}

float Placement::LargestScale() const
{
    return std::sqrt(std::max({right.SquaredLength(), up.SquaredLength(), forward.SquaredLength()}));
}

}
