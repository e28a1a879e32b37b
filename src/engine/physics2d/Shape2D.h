#pragma once

#include "engine/Math.h"

#include <array>
#include <cstddef>
#include <span>
#include <vector>

namespace engine {

// A convex piece of a collider: a circle about one point, or a polygon of three or four, counter-clockwise.
struct Shape2D
{
    std::array<Vector2, 4> points{};
    std::size_t count = 1;
    float radius = 0; // of a circle

    bool IsCircle() const { return count == 1; }
};

// These add nothing where there is no area, as at a scale of 0.
void AppendCircle(Vector2 center, float radius, std::vector<Shape2D>& shapes);
// The outline may be concave and run either way round. Of one that crosses itself, some area may be left out.
void AppendPolygon(std::vector<Vector2> outline, std::vector<Shape2D>& shapes);

// Equal but for rounding.
bool AreAlike(std::span<const Shape2D> a, std::span<const Shape2D> b);

}
