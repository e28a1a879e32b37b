/*
 * Carries out the vector, quaternion, color and rounding functions, most of the care going to
 * input that has no clean answer. A direction too short to normalize becomes the zero vector, and
 * the functions that build rotations test for that zero and fall back to the identity or another
 * axis. Vectors and quaternions compare with a tolerance, and the rotation formulas expect
 * quaternions of length 1.
 */
#include "engine/Math.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace engine {

namespace {

// Compared with squared lengths, so points closer than about 0.00001 count as equal.
constexpr float EqualSquaredDistance = 9.9999994e-11f;
constexpr float ShortestNormalized = 0.00001f;
// The dot product of two unit quaternions is the cosine of half the angle between them, so this
// stands for about 0.16 degrees.
constexpr float EqualRotationDot = 0.999999f;
constexpr float SmallestAngleLengths = 1e-15f;

template <class Vector>
Vector NormalizedVector(Vector vector)
{
    const float length = vector.Length();
    // A length that is not a number fails the comparison and gives zero too.
    return length > ShortestNormalized ? vector / length : Vector();
}

// The rotation that turns the x, y and z axes into these three, which are perpendicular and of length 1.
Quaternion FromAxes(Vector3 right, Vector3 up, Vector3 forward)
{
    // The largest of the four components is computed first, so that nothing small is divided by.
    const float trace = right.x + up.y + forward.z;
    // The trace equals 4w² - 1, so here w is above 0.5 and can be divided by. The plain axes have
    // trace 3, which gives root 2 and the result (0, 0, 0, 1).
    if (trace > 0) {
        const float root = std::sqrt(trace + 1);
        const float factor = 0.5f / root;
        return {(up.z - forward.y) * factor, (forward.x - right.z) * factor, (right.y - up.x) * factor, root * 0.5f};
    }
    // The largest diagonal entry marks the largest of x, y and z; the sum under this root is 4x².
    // A half turn about x has the diagonal 1, -1, -1, so root is 2 and the result (1, 0, 0, 0).
    if (right.x >= up.y && right.x >= forward.z) {
        const float root = std::sqrt(1 + right.x - up.y - forward.z);
        const float factor = 0.5f / root;
        return {root * 0.5f, (right.y + up.x) * factor, (right.z + forward.x) * factor, (up.z - forward.y) * factor};
    }
    if (up.y >= forward.z) {
        const float root = std::sqrt(1 + up.y - right.x - forward.z);
        const float factor = 0.5f / root;
        return {(up.x + right.y) * factor, root * 0.5f, (forward.y + up.z) * factor, (forward.x - right.z) * factor};
    }
    const float root = std::sqrt(1 + forward.z - right.x - up.y);
    const float factor = 0.5f / root;
    return {(forward.x + right.z) * factor, (forward.y + up.z) * factor, root * 0.5f, (right.y - up.x) * factor};
}

float ToCircle(double radians)
{
    double degrees = radians * (180 / 3.14159265358979323846);
    // Angles from atan2 lie between -180 and 180, so adding one turn is enough.
    if (degrees < 0)
        degrees += 360;
    const float rounded = static_cast<float>(degrees);
    // An angle just below zero, such as -1e-9, becomes 359.999999999, which rounds to 360 as a
    // float and would fall outside the half-open range.
    return rounded < 360 ? rounded : 0;
}

}

ENGINE_DESCRIBE(Vector2, "engine.Vector2")
{
    ENGINE_MEMBERS(x, y);
}

ENGINE_DESCRIBE(Vector2Int, "engine.Vector2Int")
{
    ENGINE_MEMBERS(x, y);
}

ENGINE_DESCRIBE(Vector3, "engine.Vector3")
{
    ENGINE_MEMBERS(x, y, z);
}

ENGINE_DESCRIBE(Quaternion, "engine.Quaternion")
{
    ENGINE_MEMBERS(x, y, z, w);
}

ENGINE_DESCRIBE(Color, "engine.Color")
{
    ENGINE_MEMBERS(r, g, b, a);
}

ENGINE_DESCRIBE(Rect, "engine.Rect")
{
    ENGINE_MEMBERS(x, y, width, height);
}

// Not transitive: 0 equals 0.000008 and that equals 0.000016, but 0 does not equal 0.000016. A
// vector with a component that is infinite or not a number is unequal even to itself.
bool operator==(Vector2 a, Vector2 b)
{
    return (a - b).SquaredLength() < EqualSquaredDistance;
}

float Vector2::Length() const
{
    return std::sqrt(SquaredLength());
}

Vector2 Vector2::Normalized() const
{
    return NormalizedVector(*this);
}

bool operator==(Vector3 a, Vector3 b)
{
    return (a - b).SquaredLength() < EqualSquaredDistance;
}

float Vector3::Length() const
{
    return std::sqrt(SquaredLength());
}

Vector3 Vector3::Normalized() const
{
    return NormalizedVector(*this);
}

Quaternion Quaternion::FromEuler(Vector3 degrees)
{
    const Vector3 half = degrees * (DegreesToRadians / 2);
    const Quaternion pitch{std::sin(half.x), 0, 0, std::cos(half.x)};
    const Quaternion yaw{0, std::sin(half.y), 0, std::cos(half.y)};
    const Quaternion roll{0, 0, std::sin(half.z), std::cos(half.z)};
    return yaw * pitch * roll;
}

Quaternion Quaternion::AngleAxis(float degrees, Vector3 axis)
{
    const Vector3 unit = axis.Normalized();
    // Without this, a zero axis would give (0, 0, 0, cos(half)), which is not of length 1.
    if (unit == Vector3())
        return Identity();
    const float half = degrees * (DegreesToRadians / 2);
    const Vector3 scaled = unit * std::sin(half);
    return {scaled.x, scaled.y, scaled.z, std::cos(half)};
}

Quaternion Quaternion::LookRotation(Vector3 forward, Vector3 up)
{
    const Vector3 ahead = forward.Normalized();
    if (ahead == Vector3())
        return Identity();
    // When forward lies along the wanted up, any right will do.
    Vector3 right = Cross(up.Normalized(), ahead).Normalized();
    if (right == Vector3())
        right = Cross(Vector3::Up(), ahead).Normalized();
    // Still zero when forward points straight up or down, and then +x is perpendicular to it. For
    // forward (0, 1, 0) the up axis computed below becomes (0, 0, -1).
    if (right == Vector3())
        right = Vector3::Right();
    // The up passed in need not be perpendicular to forward, so the real one is computed from the
    // other two axes.
    return FromAxes(right, Cross(ahead, right), ahead);
}

Vector3 Quaternion::ToEuler() const
{
    const Quaternion unit = Normalized();
    const double qx = unit.x;
    const double qy = unit.y;
    const double qz = unit.z;
    const double qw = unit.w;
    // Where the z axis goes tells pitch and yaw.
    const double forwardX = 2 * (qx * qz + qw * qy);
    const double forwardY = 2 * (qy * qz - qw * qx);
    const double forwardZ = 1 - 2 * (qx * qx + qy * qy);
    const double level = std::hypot(forwardX, forwardZ);
    // `level` is the cosine of the pitch and never negative, so pitch stays within 90 degrees
    // either way. Unlike an arcsine, this needs no clamping and stays exact near the poles. A
    // pitch of -30 comes back as 330.
    const double pitch = std::atan2(-forwardY, level);
    if (level < 1e-4) { // straight up or down, where yaw and roll turn about the same axis: all of it is yaw
        const double rightX = 1 - 2 * (qy * qy + qz * qz);
        const double rightZ = 2 * (qx * qz - qw * qy);
        return {ToCircle(pitch), ToCircle(std::atan2(-rightZ, rightX)), 0};
    }
    // Both arguments carry the cosine of the pitch as a factor. It is positive here and cancels
    // out, which leaves the roll.
    const double roll = std::atan2(2 * (qx * qy + qw * qz), 1 - 2 * (qx * qx + qz * qz));
    return {ToCircle(pitch), ToCircle(std::atan2(forwardX, forwardZ)), ToCircle(roll)};
}

// Flipping the axis inverts a quaternion of length 1 only; nothing is normalized here.
Quaternion Quaternion::Inverse() const
{
    return {-x, -y, -z, w};
}

Quaternion Quaternion::Normalized() const
{
    const float length = std::sqrt(Dot(*this, *this));
    // Written with a negation so that a length that is not a number also leads to the identity.
    if (!(length > ShortestNormalized))
        return Identity();
    return {x / length, y / length, z / length, w / length};
}

// The right factor acts first: a * b turns a point by b and then by a. FromEuler relies on this
// for its order.
Quaternion operator*(Quaternion a, Quaternion b)
{
    return {
        a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y,
        a.w * b.y + a.y * b.w + a.z * b.x - a.x * b.z,
        a.w * b.z + a.z * b.w + a.x * b.y - a.y * b.x,
        a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z,
    };
}

// Equals rotation * point * inverse for a rotation of length 1, at the cost of two cross products.
// With 90 degrees of yaw, (0, 0.707, 0, 0.707), the point (0, 0, 1) gives twice = (1.414, 0, 0),
// and the sum is (0, 0, 1) + (1, 0, 0) + (0, 0, -1) = (1, 0, 0).
Vector3 operator*(Quaternion rotation, Vector3 point)
{
    const Vector3 axis{rotation.x, rotation.y, rotation.z};
    const Vector3 twice = Cross(axis, point) * 2;
    return point + twice * rotation.w + Cross(axis, twice);
}

// A quaternion and its negation turn points alike, but their dot product is -1, so they are
// unequal here although Angle gives 0.
bool operator==(Quaternion a, Quaternion b)
{
    return Dot(a, b) > EqualRotationDot;
}

float Dot(Quaternion a, Quaternion b)
{
    return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
}

float Distance(Vector2 a, Vector2 b)
{
    return (a - b).Length();
}

float Distance(Vector3 a, Vector3 b)
{
    return (a - b).Length();
}

float Angle(Vector3 from, Vector3 to)
{
    const float lengths = std::sqrt(from.SquaredLength() * to.SquaredLength());
    if (lengths < SmallestAngleLengths)
        return 0;
    // Rounding can push the quotient just past 1, where acos gives not-a-number.
    return std::acos(std::clamp(Dot(from, to) / lengths, -1.0f, 1.0f)) * RadiansToDegrees;
}

float Angle(Quaternion a, Quaternion b)
{
    // The absolute value picks the shorter way round; the doubling below is needed because the dot
    // product belongs to half the angle.
    const float dot = std::min(std::abs(Dot(a, b)), 1.0f);
    return dot > EqualRotationDot ? 0 : std::acos(dot) * 2 * RadiansToDegrees;
}

float Lerp(float a, float b, float t)
{
    return LerpUnclamped(a, b, Clamp01(t));
}

float LerpUnclamped(float a, float b, float t)
{
    return a + (b - a) * t;
}

float InverseLerp(float a, float b, float value)
{
    // Equal ends would divide by zero. The ends may also run downwards: from 20 to 10, the value
    // 15 gives 0.5.
    return a == b ? 0 : Clamp01((value - a) / (b - a));
}

Vector2 Lerp(Vector2 a, Vector2 b, float t)
{
    return a + (b - a) * Clamp01(t);
}

Vector3 Lerp(Vector3 a, Vector3 b, float t)
{
    return a + (b - a) * Clamp01(t);
}

Color Lerp(Color a, Color b, float t)
{
    return {Lerp(a.r, b.r, t), Lerp(a.g, b.g, t), Lerp(a.b, b.b, t), Lerp(a.a, b.a, t)};
}

Quaternion Slerp(Quaternion a, Quaternion b, float t)
{
    t = Clamp01(t);
    float dot = Dot(a, b);
    if (dot < 0) { // the shorter way
        b = {-b.x, -b.y, -b.z, -b.w};
        dot = -dot;
    }
    float fromWeight = 1 - t;
    float toWeight = t;
    // Above this, at less than about 3.6 degrees apart, the sine is too close to zero to divide
    // by. The linear weights are kept, and normalizing the sum restores the length.
    if (dot < 0.9995f) {
        const float angle = std::acos(dot);
        const float sine = std::sin(angle);
        fromWeight = std::sin(fromWeight * angle) / sine;
        toWeight = std::sin(toWeight * angle) / sine;
    }
    return Quaternion{
        a.x * fromWeight + b.x * toWeight,
        a.y * fromWeight + b.y * toWeight,
        a.z * fromWeight + b.z * toWeight,
        a.w * fromWeight + b.w * toWeight,
    }
        .Normalized();
}

Vector3 MoveTowards(Vector3 current, Vector3 target, float maxDelta)
{
    const Vector3 delta = target - current;
    const float distance = delta.Length();
    // Lands on the target itself instead of overshooting. The test for zero matters when maxDelta
    // is negative, which moves away from the target: the division would otherwise be zero by zero.
    return distance == 0 || distance <= maxDelta ? target : current + delta / distance * maxDelta;
}

float Clamp01(float value)
{
    return std::clamp(value, 0.0f, 1.0f);
}

bool Approximately(float a, float b)
{
    // The second bound serves values near zero: two zeros differ by 0, which is not below a
    // relative bound of 0.
    return std::abs(a - b) <
           std::max(1e-6f * std::max(std::abs(a), std::abs(b)), 8 * std::numeric_limits<float>::denorm_min());
}

float RoundHalfToEven(float value)
{
    // Follows the current rounding mode, by default to even: 2.5 gives 2 and 3.5 gives 4.
    return std::nearbyint(value);
}

float RoundHalfAwayFromZero(float value)
{
    // 2.5 gives 3 and -2.5 gives -3.
    return std::round(value);
}

std::int32_t ToInt32(double value)
{
    // The bounds lie one beyond the range because the cast drops the fraction: -2147483648.9 still
    // fits. Not-a-number fails both comparisons.
    return value > -2147483649.0 && value < 2147483648.0 ? static_cast<std::int32_t>(value)
                                                         : std::numeric_limits<std::int32_t>::min();
}

std::int32_t SaturateToInt32(double value)
{
    using Limits = std::numeric_limits<std::int32_t>;
    // Clamping comes before the cast, which is undefined for values out of range: 3e9 becomes
    // 2147483647.
    return std::isnan(value) ? 0 : static_cast<std::int32_t>(std::clamp<double>(value, Limits::min(), Limits::max()));
}

}
