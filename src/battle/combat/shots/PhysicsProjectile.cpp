/*
 * Moves a thrown shot by the sum of two motions: a drift along m_moveDirection and a random toss
 * that fades. Launch places the shot before it aims, since Aim measures from the present position.
 * Each Move adds Push and Lift, keeps the shot from sinking below the ground, then tests walls and
 * targets at the new place.
 */
#include "battle/combat/shots/PhysicsProjectile.h"

#include "battle/actors/core/Actor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/scene/Transform.h"

using engine::Vector3;

ENGINE_DESCRIBE(PhysicsProjectile, "PhysicsProjectile")
{
    record.Base<ProjectileBase>();
}

bool PhysicsProjectile::Launch(const Desc& desc)
{
    if (!TryGetData(m_data))
        return false;
    CorvexSDK::Well512& dice = GameLogicHandler::Logic().Randomizer();
    m_pushForce = dice.NextAround(m_data->pushForce, m_data->pushForceMin, m_data->pushForceMax);
    const float upwards = dice.NextAround(m_data->aerialForce, m_data->aerialForceMin, m_data->aerialForceMax);
    m_velocity = m_data->direction.Normalized().WithY(upwards);
    m_isPush = m_data->usePush;
    m_isAerial = m_data->useAerial;

    GetTransform().SetPosition(TurnedOffsetPos(desc));
    // It keeps its length: aimed at a target, it drifts there in 1 / speed seconds.
    m_moveDirection = Aim(desc).value_or(LaunchRotation() * desc.caster->MC().Forward());
    GetTransform().LookAlong(m_moveDirection);
    TryRaycastHitWall(m_velocity);
    return true;
}

void PhysicsProjectile::Move(float dt)
{
    Vector3 position = Position() + Push(dt);
    if (m_isAerial)
        position.y += Lift(dt);
    else if (!m_isPush && m_moveDirection != Vector3())
        position.y = 0;
    if (position.y <= 0) {
        position.y = 0;
        // Landing ends the lift only; a push that still has force slides it on along the ground.
        if (std::exchange(m_isAerial, false))
            m_velocity.y = 0;
    }
    GetTransform().SetPosition(position + m_moveDirection * dt * (m_data->speed * m_speedScale));
    GetTransform().LookAlong(m_moveDirection);
    UpdateHitBG(m_velocity);
    UpdateHitProcess(dt);
}

Vector3 PhysicsProjectile::Push(float dt)
{
    if (!m_isPush || m_pushForce <= 0)
        return {};
    // One loss scales with dt, the other is a fixed share per step. With dt 0.1, pushDecceleration
    // 5 and pushFactor 0.1, a force of 10 becomes 10 - 0.5 - 1 = 8.5.
    m_pushForce = m_pushForce - dt * m_data->pushDecceleration - m_pushForce * m_data->pushFactor;
    const Vector3 way = m_velocity.Flat() * dt * m_pushForce;
    if (m_pushForce < 0.01f) {
        m_isPush = false;
        m_velocity = {0, m_velocity.y, 0};
    }
    return way;
}

float PhysicsProjectile::Lift(float dt)
{
    float& speed = m_velocity.y;
    // In the fall speed is negative, so adding its share makes the fall faster, while the rise is
    // braked by both terms.
    speed = speed > 0 ? speed - dt * m_data->gravity - speed * m_data->aerialUpFactor
                      : speed - dt * m_data->fallAcceleration + speed * m_data->aerialDownFactor;
    return dt * speed;
}
