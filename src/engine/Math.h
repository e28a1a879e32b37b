#pragma once

#include "engine/Record.h"

#include <cstdint>

namespace engine {

// Single precision throughout. x right, y up, z forward; +90 degrees of yaw turn +z to +x.

struct Vector2
{
    float x = 0;
    float y = 0;

    friend constexpr Vector2 operator+(Vector2 a, Vector2 b) { return {a.x + b.x, a.y + b.y}; }
    friend constexpr Vector2 operator-(Vector2 a, Vector2 b) { return {a.x - b.x, a.y - b.y}; }
    friend constexpr Vector2 operator-(Vector2 a) { return {-a.x, -a.y}; }
    friend constexpr Vector2 operator*(Vector2 a, float factor) { return {a.x * factor, a.y * factor}; }
    friend constexpr Vector2 operator*(float factor, Vector2 a) { return a * factor; }
    friend constexpr Vector2 operator/(Vector2 a, float divisor) { return {a.x / divisor, a.y / divisor}; }
    constexpr Vector2& operator+=(Vector2 b) { return *this = *this + b; }
    constexpr Vector2& operator-=(Vector2 b) { return *this = *this - b; }
    constexpr Vector2& operator*=(float factor) { return *this = *this * factor; }
    // Equal when the squared distance is below 9.9999994e-11.
    friend bool operator==(Vector2 a, Vector2 b);

    float Length() const;
    constexpr float SquaredLength() const { return x * x + y * y; }
    // Zero for a length of 0.00001 or less.
    Vector2 Normalized() const;
};
ENGINE_RECORD(Vector2);

struct Vector2Int
{
    std::int32_t x = 0;
    std::int32_t y = 0;

    friend constexpr bool operator==(Vector2Int, Vector2Int) = default;
};
ENGINE_RECORD(Vector2Int);

struct Vector3
{
    float x = 0;
    float y = 0;
    float z = 0;

    static constexpr Vector3 Right() { return {1, 0, 0}; }
    static constexpr Vector3 Up() { return {0, 1, 0}; }
    static constexpr Vector3 Forward() { return {0, 0, 1}; }
    static constexpr Vector3 One() { return {1, 1, 1}; }

    friend constexpr Vector3 operator+(Vector3 a, Vector3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
    friend constexpr Vector3 operator-(Vector3 a, Vector3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
    friend constexpr Vector3 operator-(Vector3 a) { return {-a.x, -a.y, -a.z}; }
    friend constexpr Vector3 operator*(Vector3 a, float factor) { return {a.x * factor, a.y * factor, a.z * factor}; }
    friend constexpr Vector3 operator*(float factor, Vector3 a) { return a * factor; }
    friend constexpr Vector3 operator/(Vector3 a, float divisor)
    {
        return {a.x / divisor, a.y / divisor, a.z / divisor};
    }
    constexpr Vector3& operator+=(Vector3 b) { return *this = *this + b; }
    constexpr Vector3& operator-=(Vector3 b) { return *this = *this - b; }
    constexpr Vector3& operator*=(float factor) { return *this = *this * factor; }
    // Equal when the squared distance is below 9.9999994e-11.
    friend bool operator==(Vector3 a, Vector3 b);

    float Length() const;
    constexpr float SquaredLength() const { return x * x + y * y + z * z; }
    // Zero for a length of 0.00001 or less.
    Vector3 Normalized() const;

    constexpr Vector3 WithY(float height) const { return {x, height, z}; }
    // On the ground plane.
    constexpr Vector3 Flat() const { return WithY(0); }
    // Seen from above, and back.
    constexpr Vector2 XZ() const { return {x, z}; }
    static constexpr Vector3 FromXZ(Vector2 onPlane, float height = 0) { return {onPlane.x, height, onPlane.y}; }
};
ENGINE_RECORD(Vector3);

struct Quaternion
{
    float x = 0;
    float y = 0;
    float z = 0;
    float w = 1;

    static constexpr Quaternion Identity() { return {}; }
    // Degrees; roll about z first, then pitch about x, then yaw about y. Positive pitch looks down.
    static Quaternion FromEuler(Vector3 degrees);
    static Quaternion FromEuler(float pitch, float yaw, float roll) { return FromEuler({pitch, yaw, roll}); }
    static Quaternion AngleAxis(float degrees, Vector3 axis);
    static Quaternion LookRotation(Vector3 forward, Vector3 up = Vector3::Up());

    // Degrees in [0, 360).
    Vector3 ToEuler() const;
    Quaternion Inverse() const;
    Quaternion Normalized() const;

    friend Quaternion operator*(Quaternion a, Quaternion b);
    friend Vector3 operator*(Quaternion rotation, Vector3 point);
    // Equal when the dot product exceeds 0.999999.
    friend bool operator==(Quaternion a, Quaternion b);
};
ENGINE_RECORD(Quaternion);

// Red, green, blue and alpha from 0 to 1.
struct Color
{
    float r = 0;
    float g = 0;
    float b = 0;
    float a = 1;

    static constexpr Color White() { return {1, 1, 1, 1}; }
    static constexpr Color Black() { return {0, 0, 0, 1}; }
    static constexpr Color Clear() { return {0, 0, 0, 0}; }

    friend constexpr bool operator==(Color, Color) = default;
};
ENGINE_RECORD(Color);

struct Rect
{
    float x = 0;
    float y = 0;
    float width = 0;
    float height = 0;

    constexpr float XMax() const { return x + width; }
    constexpr float YMax() const { return y + height; }
    constexpr Vector2 Center() const { return {x + width / 2, y + height / 2}; }
    constexpr bool Contains(Vector2 point) const
    {
        return point.x >= x && point.x < XMax() && point.y >= y && point.y < YMax();
    }
    friend constexpr bool operator==(Rect, Rect) = default;
};
ENGINE_RECORD(Rect);

inline constexpr float Pi = 3.14159274f;
inline constexpr float DegreesToRadians = Pi / 180;
inline constexpr float RadiansToDegrees = 180 / Pi;

constexpr float Dot(Vector2 a, Vector2 b)
{
    return a.x * b.x + a.y * b.y;
}
constexpr float Dot(Vector3 a, Vector3 b)
{
    return a.x * b.x + a.y * b.y + a.z * b.z;
}
float Dot(Quaternion a, Quaternion b);
constexpr Vector3 Cross(Vector3 a, Vector3 b)
{
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
float Distance(Vector2 a, Vector2 b);
float Distance(Vector3 a, Vector3 b);
constexpr float SquaredDistance(Vector3 a, Vector3 b)
{
    return (a - b).SquaredLength();
}
// Off a surface with this normal, which is taken at the length it has.
constexpr Vector3 Reflect(Vector3 direction, Vector3 normal)
{
    return direction - normal * (2 * Dot(direction, normal));
}

// Component by component.
constexpr Vector3 Min(Vector3 a, Vector3 b)
{
    return {b.x < a.x ? b.x : a.x, b.y < a.y ? b.y : a.y, b.z < a.z ? b.z : a.z};
}
constexpr Vector3 Max(Vector3 a, Vector3 b)
{
    return {b.x > a.x ? b.x : a.x, b.y > a.y ? b.y : a.y, b.z > a.z ? b.z : a.z};
}
constexpr Vector3 Abs(Vector3 a)
{
    return Max(a, -a);
}
constexpr Vector2 Scale(Vector2 a, Vector2 b)
{
    return {a.x * b.x, a.y * b.y};
}
constexpr Vector3 Scale(Vector3 a, Vector3 b)
{
    return {a.x * b.x, a.y * b.y, a.z * b.z};
}

// Degrees from 0 to 180; 0 when the product of the lengths is below 1e-15.
float Angle(Vector3 from, Vector3 to);
float Angle(Quaternion a, Quaternion b);

// The interpolation parameter is clamped to 0 to 1, except in the Unclamped forms.
float Lerp(float a, float b, float t);
float LerpUnclamped(float a, float b, float t);
float InverseLerp(float a, float b, float value);
Vector2 Lerp(Vector2 a, Vector2 b, float t);
Vector3 Lerp(Vector3 a, Vector3 b, float t);
Color Lerp(Color a, Color b, float t);
Quaternion Slerp(Quaternion a, Quaternion b, float t);
Vector3 MoveTowards(Vector3 current, Vector3 target, float maxDelta);

float Clamp01(float value);
// |a - b| < max(1e-6 * max(|a|, |b|), 8 * smallest positive float)
bool Approximately(float a, float b);
float RoundHalfToEven(float value);
float RoundHalfAwayFromZero(float value);
// Truncates; what does not fit, infinity and not-a-number give the smallest value.
std::int32_t ToInt32(double value);
// Truncates; what does not fit gives the nearer end of the range, not-a-number 0.
std::int32_t SaturateToInt32(double value);

}
