#pragma once

#include "engine/Math.h"
#include "engine/physics2d/Shape2D.h"
#include "engine/scene/Component.h"

#include <utility>
#include <vector>

namespace engine {

class Body2D;

// A shape in the plane of the UI. It follows the pose of its object and the world scale in x and y; its own numbers are
// in the object's space. Without a body it stands where it is put.
class Collider2D : public Component
{
public:
    // The nearest on or above the object; null when there is none or that one is disabled.
    Body2D* GetBody() const;
    // Where the offset lies in the world.
    Vector2 Center() const { return ToWorld({}); }

    bool IsTrigger() const { return m_isTrigger; }
    void SetTrigger(bool isTrigger) { m_isTrigger = isTrigger; }
    float Friction() const { return m_friction; }
    void SetFriction(float friction) { m_friction = friction; }
    float Bounciness() const { return m_bounciness; }
    void SetBounciness(float bounciness) { m_bounciness = bounciness; }
    bool MeasuresSpeed() const { return m_measuresSpeed; }
    void SetMeasuresSpeed(bool measures) { m_measuresSpeed = measures; }

    // Its convex pieces as they lie in the world.
    virtual std::vector<Shape2D> Shapes() const = 0;

protected:
    // From a point relative to the offset.
    Vector2 ToWorld(Vector2 point) const;
    std::vector<Shape2D> ShapesOf(std::vector<Vector2> outline) const;

private:
    ENGINE_DESCRIBES_PRIVATE(Collider2D);

    void OnEnabled() override;
    void OnDisabled() override;

    Vector2 m_offset;
    bool m_isTrigger = false; // an area that stops nothing
    float m_friction = 0.4f;  // of two that touch, the root of the product counts
    float m_bounciness = 0;   // the share of the speed that comes back; of two, the higher counts
    // Its contacts tell the speed between its last two positions, not that of its body: for what is moved by writing
    // a pose, like the pins of a wheel.
    bool m_measuresSpeed = false;
};
ENGINE_RECORD(Collider2D);

// It stays round: the larger of the two scales counts.
class CircleCollider2D : public Collider2D
{
public:
    float Radius() const { return m_radius; }
    void SetRadius(float radius) { m_radius = radius; }

    std::vector<Shape2D> Shapes() const override;

private:
    ENGINE_DESCRIBES_PRIVATE(CircleCollider2D);

    float m_radius = 50;
};
ENGINE_RECORD(CircleCollider2D);

class BoxCollider2D : public Collider2D
{
public:
    Vector2 Size() const { return m_size; }
    void SetSize(Vector2 size) { m_size = size; }

    std::vector<Shape2D> Shapes() const override;

private:
    ENGINE_DESCRIBES_PRIVATE(BoxCollider2D);

    Vector2 m_size{100, 100};
};
ENGINE_RECORD(BoxCollider2D);

// Any number of points, either way round; the outline may be concave.
class PolygonCollider2D : public Collider2D
{
public:
    const std::vector<Vector2>& Points() const { return m_points; }
    void SetPoints(std::vector<Vector2> points) { m_points = std::move(points); }

    std::vector<Shape2D> Shapes() const override { return ShapesOf(m_points); }

private:
    ENGINE_DESCRIBES_PRIVATE(PolygonCollider2D);

    std::vector<Vector2> m_points;
};
ENGINE_RECORD(PolygonCollider2D);

}
