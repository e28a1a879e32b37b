#pragma once

#include "engine/Math.h"

// A rectangle on the ground, its edges included. Top is the larger z.
struct RectClass
{
    float left = 0;
    float right = 0;
    float top = 0;
    float bottom = 0;

    RectClass() = default;
    RectClass(float x, float y, float width, float height) : left(x), right(x + width), top(y + height), bottom(y) {}

    float Width() const { return right - left; }
    float Height() const { return top - bottom; }
    bool Contains(engine::Vector2 point) const
    {
        return point.x >= left && point.x <= right && point.y >= bottom && point.y <= top;
    }
    bool Overlap(const RectClass& other) const
    {
        return left <= other.right && right >= other.left && bottom <= other.top && top >= other.bottom;
    }
    // The rectangle's depth also serves as its height.
    engine::Vector3 ClosestPointOnBound(engine::Vector3 point) const
    {
        return engine::Min(engine::Max(point, {left, 0, bottom}), {right, Height(), top});
    }
};
