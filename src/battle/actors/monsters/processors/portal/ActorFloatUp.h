#pragma once

#include "engine/Math.h"

class Actor;

namespace Tarnwick::BTProcessor {

// Shrinks an actor and lifts or sinks it, as a child of the first open portal. Its owner steps it.
class ActorFloatUp
{
public:
    explicit ActorFloatUp(Actor& actor) : m_actor(actor) {}

    // Without an open portal it is complete at once.
    void Init();
    void Update(float dt);
    bool Complete() const { return m_complete; }

private:
    engine::Vector3 Scale() const;
    engine::Vector3 Position() const;

    Actor& m_actor;
    engine::Vector3 m_initialScale; // before it became the portal's child
    engine::Vector3 m_startScale;   // in the portal's space
    engine::Vector3 m_startPos;     // in the portal's space
    float m_scaleAccTime = 0;       // progress, over at 1
    float m_positionAccTime = 0;    // progress, over at 1
    bool m_complete = true;
};

}
