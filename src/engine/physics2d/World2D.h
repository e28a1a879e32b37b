#pragma once

#include "engine/Ref.h"
#include "engine/physics2d/Simulation2D.h"

#include <cstdint>
#include <map>
#include <vector>

namespace engine {

class Collider2D;

// The enabled 2D bodies and colliders, which enter and leave by themselves. The fixed step has it hand them to the
// simulation, move their objects and tell the listeners. For the engine's own classes.
class World2D
{
public:
    World2D();
    static World2D& Instance();

    void Add(Body2D& body) { m_bodies.push_back(&body); }
    void Remove(Body2D& body) { std::erase(m_bodies, &body); }
    void Add(Collider2D& collider) { m_colliders.push_back(&collider); }
    void Remove(Collider2D& collider);
    const std::vector<Collider2D*>& Colliders() const { return m_colliders; }

private:
    // A collider as the step found it. Listeners may destroy it, but its memory stays until the frame ends.
    struct Side
    {
        Collider2D* collider;
        Ref<Body2D> body;
        EBodyKind2D kind;
    };
    using Sides = std::map<std::int32_t, Side>; // by the collider's instance ID

    // Of a collider that measures its speed. Poses are written per frame, so several steps may see the same.
    struct Track
    {
        Vector2 position;
        float age = 0; // seconds
        Vector2 velocity;
    };

    // Nothing happens in a step of length 0.
    void Step(float seconds);
    void DescribeBodies();
    Sides DescribeColliders();
    void MeasureSpeeds(float seconds);
    void MoveObjects();
    void TellOfTouches(const std::vector<Simulation2D::Touch>& touches, const Sides& sides) const;
    void TellOfTriggers(const Sides& sides) const;

    std::vector<Body2D*> m_bodies;
    std::vector<Collider2D*> m_colliders;
    std::map<std::int32_t, Track> m_tracks; // by instance ID
    Simulation2D m_simulation;
};

}
