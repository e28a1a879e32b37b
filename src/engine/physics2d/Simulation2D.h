#pragma once

#include "engine/physics2d/Body2D.h"
#include "engine/physics2d/Shape2D.h"

#include <cstdint>
#include <memory>
#include <span>
#include <utility>
#include <vector>

namespace engine {

// Moves bodies and finds their touches, by numbers and plain values: it knows no scene. World2D describes all bodies
// and colliders anew before each step; those that it leaves out are gone.
class Simulation2D
{
public:
    struct Motion
    {
        Vector2 position;
        float angle = 0; // degrees
        Vector2 velocity;
        float spin = 0; // degrees a second
    };
    struct BodyState
    {
        EBodyKind2D kind = EBodyKind2D::Kinematic;
        Motion motion;
        float mass = 1;
        float linearDrag = 0;
    };
    struct ColliderState
    {
        std::int32_t body = 0;
        std::vector<Shape2D> shapes; // in the world
        bool isTrigger = false;
        float friction = 0;
        float bounciness = 0;
    };
    using Pair = std::pair<std::int32_t, std::int32_t>; // of colliders, the lower number first
    struct Touch
    {
        Pair colliders;
        Vector2 point;
        std::pair<Vector2, Vector2> velocities; // before the bounce
    };

    Simulation2D();
    ~Simulation2D();

    // Whether any piece of the one overlaps any of the other.
    static bool Overlap(std::span<const Shape2D> a, std::span<const Shape2D> b);

    void SetBody(std::int32_t number, const BodyState& state);
    // After its body.
    void SetCollider(std::int32_t number, ColliderState state);
    // The answer is the touches that began, in the order of their moments.
    std::vector<Touch> Step(float seconds);

    // As the step has left things.
    Motion MotionOf(std::int32_t body) const;
    bool IsAsleep(std::int32_t body) const;
    std::vector<Pair> TriggerOverlaps() const;

private:
    struct State;
    std::unique_ptr<State> m_state;
};

}
