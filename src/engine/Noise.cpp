/*
 * Computes gradient noise without any stored state: each of the four grid corners around a point
 * gets a slope from a hash of its position, and the heights these slopes give at the point are
 * blended.
 */
#include "engine/Noise.h"

#include "engine/Math.h"

#include <cmath>

namespace engine {

namespace {

// The height that the slope of one corner of the grid gives at an offset from it.
float Slope(std::uint32_t column, std::uint32_t row, Vector2 offset)
{
    constexpr Vector2 Slopes[] = {{1, 1}, {-1, 1}, {1, -1}, {-1, -1}, {1, 0}, {-1, 0}, {0, 1}, {0, -1}};
    // Unsigned arithmetic wraps, so negative cells hash as well as others.
    std::uint32_t hash = column * 0x9e3779b1u ^ (row + 1) * 0x85ebca77u;
    hash = (hash ^ hash >> 15) * 0xc2b2ae3du;
    // The top three bits pick one of the eight slopes.
    return Dot(Slopes[hash >> 29], offset);
}

// First and second derivatives are zero at 0 and 1, so neighbouring cells join without a crease.
float Smooth(float t)
{
    return t * t * t * (t * (t * 6 - 15) + 10);
}

}

float PerlinNoise(float x, float y)
{
    if (!std::isfinite(x) || !std::isfinite(y))
        return 0.5f;
    const auto column = static_cast<std::uint32_t>(SaturateToInt32(std::floor(x)));
    const auto row = static_cast<std::uint32_t>(SaturateToInt32(std::floor(y)));
    x -= std::floor(x);
    y -= std::floor(y);
    const float low = Lerp(Slope(column, row, {x, y}), Slope(column + 1, row, {x - 1, y}), Smooth(x));
    const float high = Lerp(Slope(column, row + 1, {x, y - 1}), Slope(column + 1, row + 1, {x - 1, y - 1}), Smooth(x));
    return Clamp01(0.5f + Lerp(low, high, Smooth(y)) / 2);
}

}
