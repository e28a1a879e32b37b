/*
 * Number and geometry helpers, mostly free functions without state. The hull scan rests on the
 * sign of Turn, which both its sort and its corner test read.
 */
#include "kit/util/MathHelpers.h"

#include <algorithm>
#include <cmath>

namespace CorvexSDK::Legacy {

std::int32_t MathExtension::GetDigit(std::int32_t value)
{
    // Starts at 1 so that 0 has one digit. Division rounds toward zero, so -120 runs through -12
    // and -1 to 0 and gives 3.
    std::int32_t digits = 1;
    while (value /= 10)
        ++digits;
    return digits;
}

namespace ConvexHull {

namespace {

using engine::Vector2;

// Above 0 for a turn to the right.
float Turn(Vector2 first, Vector2 second, Vector2 third)
{
    // For (0,0), (0,1), (1,1) this is 1 * 1 - 0 * 0 = 1, a right turn.
    return (second.y - first.y) * (third.x - second.x) - (second.x - first.x) * (third.y - second.y);
}

}

EOrientation Orientation(Vector2 first, Vector2 second, Vector2 third)
{
    const float turn = Turn(first, second, third);
    if (turn == 0)
        return EOrientation::Collinear;
    return turn > 0 ? EOrientation::Clockwise : EOrientation::CounterClockwise;
}

float DistSq(Vector2 first, Vector2 second)
{
    return (second - first).SquaredLength();
}

Vector2 NextToTop(std::span<const Vector2> stack)
{
    return stack[stack.size() - 2];
}

std::optional<std::vector<Vector2>> GrahamScan(std::span<const engine::Vector3> points)
{
    if (points.size() < 3)
        return std::nullopt;
    std::vector<Vector2> sorted;
    for (const engine::Vector3 point : points)
        sorted.push_back({point.x, point.z});
    const Vector2 lowest =
        *std::ranges::min_element(sorted, [](Vector2 a, Vector2 b) { return a.y != b.y ? a.y < b.y : a.x < b.x; });
    // Around the lowest point, which comes first itself. Rounding may make this order contradict itself; a stable sort
    // keeps within the list even then.
    std::ranges::stable_sort(sorted, [lowest](Vector2 a, Vector2 b) {
        // Counterclockwise around the lowest point; on one ray the nearer point comes first, so
        // the farther can replace it below.
        const float turn = Turn(lowest, a, b);
        return turn != 0 ? turn < 0 : DistSq(lowest, a) < DistSq(lowest, b);
    });

    std::vector<Vector2> corners{sorted[0], sorted[1]};
    for (const Vector2 point : std::span(sorted).subspan(2)) {
        // Drops the last corner on a right turn and also on a straight line. The size check keeps
        // NextToTop within its two elements.
        while (corners.size() > 1 && Turn(NextToTop(corners), corners.back(), point) >= 0)
            corners.pop_back();
        corners.push_back(point);
    }
    // The scan ran counterclockwise from the lowest point; reversed, it runs clockwise and ends
    // there.
    std::ranges::reverse(corners);
    return corners;
}

}

}

namespace VectorHelper {

bool Approximately(engine::Vector3 a, engine::Vector3 b)
{
    return (a - b).SquaredLength() < Epsilon * Epsilon;
}

float TruncateToTwoDecimalPlaces(double value)
{
    // Cuts toward zero: 1.239 becomes 1.23 and -1.239 becomes -1.23.
    return static_cast<float>(std::trunc(value * 100) / 100);
}

engine::Vector3 TruncateToTwoDecimalPlaces(engine::Vector3 vector)
{
    return {TruncateToTwoDecimalPlaces(static_cast<double>(vector.x)),
            TruncateToTwoDecimalPlaces(static_cast<double>(vector.y)),
            TruncateToTwoDecimalPlaces(static_cast<double>(vector.z))};
}

}
