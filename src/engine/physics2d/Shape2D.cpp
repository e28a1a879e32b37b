/*
 * Turns circles and outlines into the convex pieces that the simulation takes, and compares lists
 * of such pieces. An outline is first made counter-clockwise, since the corner tests read a
 * positive area as a bulge. A solid convex quadrangle stays whole; anything else has its corners
 * cut off one at a time as triangles. Pieces that are too small, too thin or not finite are
 * dropped on the way.
 */
#include "engine/physics2d/Shape2D.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

constexpr float Tolerance = 0.01f; // units
constexpr float LeastArea = 0.1f;  // square units

// Positive when a, b, c run counter-clockwise.
float Area(Vector2 a, Vector2 b, Vector2 c)
{
    return ((b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x)) / 2;
}

// Adds up a fan of triangles from the first point. Those that run backwards count as negative,
// which makes the sum right for concave outlines too. Fewer than three points give 0.
float Area(std::span<const Vector2> outline)
{
    float area = 0;
    for (std::size_t index = 2; index < outline.size(); ++index)
        area += Area(outline[0], outline[index - 1], outline[index]);
    return area;
}

bool IsUsable(float area)
{
    return std::isfinite(area) && area >= LeastArea;
}

// Counter-clockwise, and no sliver that rounding could turn inside out.
bool IsSolid(const std::array<Vector2, 3>& triangle)
{
    const auto [a, b, c] = triangle;
    // The long edges count against the area: (0, 0), (10, 0), (20, 0.02) has 0.1 square units,
    // less 0.01 * 20, which leaves -0.1 and is refused.
    return IsUsable(Area(a, b, c) - Tolerance * (Distance(a, b) + Distance(b, c)));
}

std::array<Vector2, 3> CornerAt(std::span<const Vector2> outline, std::size_t index)
{
    const std::size_t count = outline.size();
    return {outline[(index + count - 1) % count], outline[index], outline[(index + 1) % count]};
}

bool IsConvexQuadrangle(std::span<const Vector2> outline)
{
    const auto bulges = [outline](std::size_t index) { return IsSolid(CornerAt(outline, index)); };
    return outline.size() == 4 && std::ranges::all_of(std::array<std::size_t, 4>{0, 1, 2, 3}, bulges);
}

// A corner can be cut off when it is flat, or when it bulges and no other point lies in it.
bool CanCut(std::span<const Vector2> outline, std::size_t index)
{
    const auto [a, b, c] = CornerAt(outline, index);
    const float area = Area(a, b, c);
    if (area < LeastArea)
        return area > -LeastArea;
    return std::ranges::none_of(outline, [&](Vector2 point) {
        return point != a && point != b && point != c && Area(a, b, point) >= 0 && Area(b, c, point) >= 0 &&
               Area(c, a, point) >= 0;
    });
}

}

void AppendCircle(Vector2 center, float radius, std::vector<Shape2D>& shapes)
{
    // The radius needs its own test, since squaring hides its sign.
    if (radius > 0 && IsUsable(Pi * radius * radius) && std::isfinite(center.SquaredLength()))
        shapes.push_back({{center}, 1, radius});
}

void AppendPolygon(std::vector<Vector2> outline, std::vector<Shape2D>& shapes)
{
    if (Area(outline) < 0)
        std::ranges::reverse(outline);
    if (IsConvexQuadrangle(outline))
        return shapes.push_back({{outline[0], outline[1], outline[2], outline[3]}, 4});

    // After each cut the search starts over, because the neighbours have changed. A convex
    // pentagon gives three triangles and ends with two points left. When no corner can be cut, the
    // index runs out and the rest is left.
    for (std::size_t index = 0; outline.size() >= 3 && index < outline.size();) {
        if (!CanCut(outline, index)) {
            ++index;
            continue;
        }
        if (const auto [a, b, c] = CornerAt(outline, index); IsSolid({a, b, c}))
            shapes.push_back({{a, b, c}, 3});
        outline.erase(outline.begin() + static_cast<std::ptrdiff_t>(index));
        index = 0;
    }
}

bool AreAlike(std::span<const Shape2D> a, std::span<const Shape2D> b)
{
    const auto areNear = [](Vector2 first, Vector2 second) { return Distance(first, second) < Tolerance; };
    return std::ranges::equal(a, b, [&](const Shape2D& first, const Shape2D& second) {
        return first.count == second.count && std::abs(first.radius - second.radius) < Tolerance &&
               std::ranges::equal(first.points, second.points, areNear);
    });
}

}
