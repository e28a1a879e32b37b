/*
 * Works out a collider's convex pieces in the world whenever they are asked for, from its own
 * numbers and the transform as it stands. Outlines take the offset and the transform first and are
 * cut into pieces after that. A collider is in World2D while it is enabled.
 */
#include "engine/physics2d/Collider2D.h"

#include "engine/physics2d/Body2D.h"
#include "engine/physics2d/World2D.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>

namespace engine {

ENGINE_DESCRIBE(Collider2D, "engine.Collider2D")
{
    record.Base<Component>();
    ENGINE_MEMBER_AS(m_offset, "offset");
    ENGINE_MEMBER_AS(m_isTrigger, "trigger");
    ENGINE_MEMBER_AS(m_friction, "friction");
    ENGINE_MEMBER_AS(m_bounciness, "bounciness");
    ENGINE_MEMBER_AS(m_measuresSpeed, "measuresSpeed");
}

ENGINE_DESCRIBE(CircleCollider2D, "engine.CircleCollider2D")
{
    record.Base<Collider2D>();
    ENGINE_MEMBER_AS(m_radius, "radius");
}

ENGINE_DESCRIBE(BoxCollider2D, "engine.BoxCollider2D")
{
    record.Base<Collider2D>();
    ENGINE_MEMBER_AS(m_size, "size");
}

ENGINE_DESCRIBE(PolygonCollider2D, "engine.PolygonCollider2D")
{
    record.Base<Collider2D>();
    ENGINE_MEMBER_AS(m_points, "points");
}

Body2D* Collider2D::GetBody() const
{
    Body2D* body = GetComponentInParent<Body2D>(ESearch::All);
    // A disabled body ends the search: an enabled one further up does not take its place.
    return body != nullptr && body->IsEnabled() ? body : nullptr;
}

Vector2 Collider2D::ToWorld(Vector2 point) const
{
    const Vector3 world = GetTransform().PointToWorld({m_offset.x + point.x, m_offset.y + point.y, 0});
    return {world.x, world.y};
}

std::vector<Shape2D> Collider2D::ShapesOf(std::vector<Vector2> outline) const
{
    for (Vector2& point : outline)
        point = ToWorld(point);
    std::vector<Shape2D> shapes;
    AppendPolygon(std::move(outline), shapes);
    return shapes;
}

void Collider2D::OnEnabled()
{
    World2D::Instance().Add(*this);
}

void Collider2D::OnDisabled()
{
    World2D::Instance().Remove(*this);
}

std::vector<Shape2D> CircleCollider2D::Shapes() const
{
    const Vector3 scale = GetTransform().Scale();
    std::vector<Shape2D> shapes;
    // A mirrored scale is negative, hence the absolute values: radius 50 at scale (2, -3) gives
    // 150.
    AppendCircle(Center(), m_radius * std::max(std::abs(scale.x), std::abs(scale.y)), shapes);
    return shapes;
}

std::vector<Shape2D> BoxCollider2D::Shapes() const
{
    const auto [x, y] = m_size / 2;
    // Each corner goes through the transform by itself, so the box turns and stretches with its
    // object. Size (100, 40) gives corners at 50 and 20 to either side of the offset.
    return ShapesOf({{-x, -y}, {x, -y}, {x, y}, {-x, y}});
}

}
