#pragma once

#include "engine/Math.h"

#include <cstdint>
#include <optional>
#include <span>
#include <vector>

namespace CorvexSDK::Legacy {

namespace MathExtension {

// How many decimal digits the number has without its sign.
std::int32_t GetDigit(std::int32_t value);

}

namespace ConvexHull {

enum class EOrientation : std::uint8_t
{
    Collinear,
    Clockwise,
    CounterClockwise
};
EOrientation Orientation(engine::Vector2 first, engine::Vector2 second, engine::Vector2 third);
// The square of their distance.
float DistSq(engine::Vector2 first, engine::Vector2 second);
// The one below the last, of at least two.
engine::Vector2 NextToTop(std::span<const engine::Vector2> stack);

// The corners around the points as seen from above, x and z, ending with the lowest one. None for fewer than three
// points.
std::optional<std::vector<engine::Vector2>> GrahamScan(std::span<const engine::Vector3> points);

}

}

namespace VectorHelper {

constexpr float Epsilon = 0.001f;

// Nearer to each other than Epsilon.
bool Approximately(engine::Vector3 a, engine::Vector3 b);
float TruncateToTwoDecimalPlaces(double value);
engine::Vector3 TruncateToTwoDecimalPlaces(engine::Vector3 vector);

}
