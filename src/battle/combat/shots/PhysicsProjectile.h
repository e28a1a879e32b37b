#pragma once

#include "battle/combat/shots/ProjectileBase.h"

// A thing that is thrown with random forces along the ground and upwards, while it drifts the way it was aimed.
class PhysicsProjectile final : public ProjectileBase
{
private:
    bool Launch(const Desc& desc) override;
    void Move(float dt) override;

    // These give the way of one step.
    engine::Vector3 Push(float dt);
    float Lift(float dt);

    const PhysicsProjectileData* m_data = nullptr;
    engine::Vector3 m_velocity; // x and z: the direction of the push; y: the speed upwards
    float m_pushForce = 0;
    bool m_isPush = false;
    bool m_isAerial = false;
};
ENGINE_RECORD(PhysicsProjectile);
