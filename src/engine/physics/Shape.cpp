#include "engine/physics/Shape.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

constexpr float Touching = 1e-4f; // units: a gap up to this is none
constexpr float Resting = 1e-3f;  // units: what was pushed out of something may stay this deep in it by rounding
constexpr float Meeting = 1e-5f;  // units: between cores this near there is no direction
constexpr float Gliding = 1e-4f;  // a sweep that closes less than this for each unit of its way runs alongside
constexpr int MostAdvances = 32;  // a sweep needs two to six, unless it grazes

constexpr std::array Coordinates{&Vector3::x, &Vector3::y, &Vector3::z};

// The nearest points of two cores.
struct Nearest
{
    Vector3 onSecond;
    Vector3 toFirst; // not left to a subtraction in the world, which would tilt the normals of faces
};

struct Segment
{
    Vector3 from;
    Vector3 span;

    Vector3 At(float share) const { return from + span * share; }
};

Segment SegmentOf(const Shape& shape)
{
    return {shape.center - shape.halfSize, shape.halfSize * 2};
}

Nearest Reversed(Nearest nearest)
{
    return {nearest.onSecond + nearest.toFirst, -nearest.toFirst};
}

float ShareNearest(const Segment& segment, Vector3 point)
{
    const float squaredLength = segment.span.SquaredLength();
    return squaredLength > 0 ? std::clamp(Dot(point - segment.from, segment.span) / squaredLength, 0.0f, 1.0f) : 0;
}

Nearest PointToSegment(Vector3 point, const Segment& segment)
{
    const Vector3 onSegment = segment.At(ShareNearest(segment, point));
    return {onSegment, point - onSegment};
}

Nearest SegmentToSegment(const Segment& first, const Segment& second)
{
    // From the nearest point of the two lines over to the second segment and back. Parallel ones may begin anywhere.
    const Vector3 across = Cross(first.span, second.span);
    const float skew = across.SquaredLength();
    const float onLine = skew > 0 ? Dot(Cross(second.from - first.from, second.span), across) / skew : 0;
    const Vector3 onSecond = second.At(ShareNearest(second, first.At(std::clamp(onLine, 0.0f, 1.0f))));
    return {onSecond, first.At(ShareNearest(first, onSecond)) - onSecond};
}

Vector3 IntoBox(const Shape& box, Vector3 vector)
{
    return {Dot(vector, box.axes[0]), Dot(vector, box.axes[1]), Dot(vector, box.axes[2])};
}

Vector3 OutOfBox(const Shape& box, Vector3 vector)
{
    return box.axes[0] * vector.x + box.axes[1] * vector.y + box.axes[2] * vector.z;
}

// In the box's space: by how much a point lies beyond it on each axis.
Vector3 Beyond(const Shape& box, Vector3 point)
{
    return point - Max(-box.halfSize, Min(point, box.halfSize));
}

Nearest LocalPointToBox(Vector3 point, const Shape& box)
{
    const Vector3 beyond = Beyond(box, point);
    return {box.center + OutOfBox(box, point - beyond), OutOfBox(box, beyond)};
}

// Along the segment the slope of the squared distance never falls, and is straight except where the plane of a face is
// crossed. So its zero is closed in between two of those six bends, and then found exactly.
Nearest SegmentToBox(const Segment& segment, const Shape& box)
{
    const Segment local{IntoBox(box, segment.from - box.center), IntoBox(box, segment.span)};
    struct Sample
    {
        float share;
        float slope;
    };
    const auto sampleAt = [&](float share) { return Sample{share, Dot(Beyond(box, local.At(share)), local.span)}; };
    Sample falling = sampleAt(0);
    Sample rising = sampleAt(1);
    if (falling.slope >= 0 || rising.slope <= 0)
        return LocalPointToBox(local.At(falling.slope >= 0 ? 0 : 1), box);
    for (const auto axis : Coordinates) {
        if (local.span.*axis == 0)
            continue;
        for (const float plane : {-(box.halfSize.*axis), box.halfSize.*axis}) {
            const float share = (plane - local.from.*axis) / local.span.*axis;
            if (share <= falling.share || share >= rising.share)
                continue;
            const Sample bend = sampleAt(share);
            (bend.slope < 0 ? falling : rising) = bend;
        }
    }
    const float share = LerpUnclamped(falling.share, rising.share, falling.slope / (falling.slope - rising.slope));
    return LocalPointToBox(local.At(share), box);
}

Nearest Nearer(const Nearest& a, const Nearest& b)
{
    return b.toFirst.SquaredLength() < a.toFirst.SquaredLength() ? b : a;
}

Nearest EdgesToBox(const Shape& edged, const Shape& box)
{
    const std::array arms{edged.axes[0] * edged.halfSize.x, edged.axes[1] * edged.halfSize.y,
                          edged.axes[2] * edged.halfSize.z};
    std::optional<Nearest> nearest;
    for (std::size_t along = 0; along < 3; ++along) {
        const Vector3 u = arms[(along + 1) % 3];
        const Vector3 v = arms[(along + 2) % 3];
        for (const Vector3 corner : {u + v, u - v, v - u, -u - v}) {
            const Nearest edge = SegmentToBox({edged.center + corner - arms[along], arms[along] * 2}, box);
            nearest = nearest ? Nearer(*nearest, edge) : edge;
        }
    }
    return *nearest;
}

Nearest CoreToCore(const Shape& first, const Shape& second)
{
    if (first.core > second.core)
        return Reversed(CoreToCore(second, first));
    if (second.core != ECore::Box) {
        return first.core == ECore::Point ? PointToSegment(first.center, SegmentOf(second))
                                          : SegmentToSegment(SegmentOf(first), SegmentOf(second));
    }
    if (first.core == ECore::Point)
        return LocalPointToBox(IntoBox(second, first.center - second.center), second);
    if (first.core == ECore::Segment)
        return SegmentToBox(SegmentOf(first), second);
    // Where two boxes are nearest, or meet, one of them has an edge.
    return Nearer(EdgesToBox(first, second), Reversed(EdgesToBox(second, first)));
}

}

Shape Shape::Sphere(Vector3 center, float radius)
{
    return {ECore::Point, std::abs(radius), center};
}

Shape Shape::Capsule(Vector3 from, Vector3 to, float radius)
{
    const Vector3 half = (to - from) / 2;
    return {ECore::Segment, std::abs(radius), from + half, half};
}

Shape Shape::Box(Vector3 center, Vector3 halfSize, Quaternion rotation)
{
    return {ECore::Box,
            0,
            center,
            Abs(halfSize),
            {rotation * Vector3::Right(), rotation * Vector3::Up(), rotation * Vector3::Forward()}};
}

Bounds Shape::GetBounds() const
{
    if (core == ECore::Box)
        return {center, Abs(axes[0]) * halfSize.x + Abs(axes[1]) * halfSize.y + Abs(axes[2]) * halfSize.z};
    return {center, Abs(halfSize) + Vector3::One() * radius};
}

Vector3 Shape::ClosestPoint(Vector3 point) const
{
    const Gap gap = GapBetween(Sphere(point, 0), *this);
    return gap.distance > 0 ? gap.point : point;
}

Gap GapBetween(const Shape& first, const Shape& second)
{
    const Nearest nearest = CoreToCore(first, second);
    const float apart = nearest.toFirst.Length();
    const Vector3 normal = apart > Meeting ? nearest.toFirst / apart : Vector3();
    return {apart - first.radius - second.radius, nearest.onSecond + normal * second.radius, normal};
}

bool Overlap(const Shape& first, const Shape& second)
{
    const float reach = first.radius + second.radius + Touching;
    return CoreToCore(first, second).toFirst.SquaredLength() <= reach * reach;
}

// The obstacle lies wholly behind the plane through its nearest point, so the way up to that plane is free.
std::optional<Gap> Sweep(Shape moved, Vector3 direction, float length, const Shape& obstacle)
{
    const Vector3 start = moved.center;
    Gap gap = GapBetween(moved, obstacle);
    if (gap.distance < -Resting || gap.normal.SquaredLength() == 0)
        return Gap{0, start, -direction};
    float way = 0;
    for (int advance = 0; advance < MostAdvances; ++advance) {
        const float closing = -Dot(gap.normal, direction);
        if (!(closing > Gliding))
            return std::nullopt;
        way += std::max(gap.distance, 0.0f) / closing;
        if (way > length)
            return std::nullopt;
        moved.center = start + direction * way;
        const Gap next = GapBetween(moved, obstacle);
        // So near, cores without a radius between them tell the direction worse than the plane they came up to.
        if (next.distance <= Touching)
            return Gap{way, next.point, moved.radius + obstacle.radius > Resting ? next.normal : gap.normal};
        gap = next;
    }
    return std::nullopt;
}

}
