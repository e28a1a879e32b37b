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

// The corners around the points as seen from above, x and z, ending with the lowest one. None for fewer than three
// points.
std::optional<std::vector<engine::Vector2>> GrahamScan(std::span<const engine::Vector3> points);

}

}

namespace VectorHelper {

// Nearer to each other than a thousandth.
bool Approximately(engine::Vector3 a, engine::Vector3 b);
float TruncateToTwoDecimalPlaces(double value);
engine::Vector3 TruncateToTwoDecimalPlaces(engine::Vector3 vector);

}
