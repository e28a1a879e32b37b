#pragma once

#include "engine/Math.h"
#include "engine/Ref.h"

#include <vector>

class Actor;
class ProjectileBase;
namespace engine {
class Collider;
class Transform;
}

// Rolls up the actors that a shot touches, carries them on its surface, and knocks them out at its end. The shot owns
// and steps it.
class SnowBallProjectile
{
public:
    explicit SnowBallProjectile(ProjectileBase& shot) : m_shot(shot) {}

    void Init();
    void CustomUpdate(float dt);
    void Release();

private:
    struct AttachData
    {
        engine::Ref<Actor> actor;
        engine::Vector3 direction; // from the ball's centre, before its spin
        float radius;              // of the ball when it took the actor
    };

    float BallRadius() const;
    void Capture();
    engine::Vector3 PlaceFor(const Actor& actor);
    void Carry(const AttachData& carried) const;
    const engine::Collider* FindClosestWall() const;
    void Drop(Actor& actor, const engine::Collider* wall) const;
    void KnockOut(Actor& actor) const;

    ProjectileBase& m_shot;
    std::vector<AttachData> m_attachedActors;
    engine::Ref<engine::Transform> m_spinner; // the child "Snowball" of the shot's effect
    std::uint32_t m_positionIndex = 0;        // monsters taken so far
};
