/*
 * Throws a shell through three states: waiting, flying and sliding on. Launch fixes the landing
 * point, the level velocity and the rise; Move then runs the delay, steps along the arc and, once
 * the flight time is over, slides the shell along the ground direction while still testing for
 * hits. OnDone sets off the explosion. The order in Launch matters: the destination needs the
 * position and heading, the flight plan needs the destination, and the warning and the wall ray
 * need the plan.
 */
#include "battle/combat/shots/HowitzerProjectile.h"

#include "battle/actors/core/Actor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/scene/Transform.h"
#include "kit/core/SimpleTweener.h"
#include "services/ISoundHandler.h"

#include <cmath>

using engine::Vector3;

ENGINE_DESCRIBE(HowitzerProjectile, "HowitzerProjectile")
{
    record.Base<ProjectileBase>();
}

bool HowitzerProjectile::Launch(const Desc& desc)
{
    if (!TryGetData(m_data))
        return false;
    m_state = EUpdateState::WaitDelay;
    GetTransform().SetPosition(desc.isNoneFly ? GetOffsetPos(desc) + m_finalPosOffset : TurnedOffsetPos(desc));
    // Only the yaw turns the heading. The pitch goes into the height of the arc, in PlanFlight.
    const Vector3 ahead = engine::Quaternion::FromEuler(0, m_launchAngles.y, 0) * desc.caster->MC().Forward();
    Head(Aim(desc).value_or(ahead).Flat());
    m_destination = PickDestination(*desc.caster).Flat();
    PlanFlight();
    GetTransform().SetLocalScale({});
    if (m_data->useIndicator)
        Warn();
    TryRaycastHitWall(m_velocity);
    return true;
}

Vector3 HowitzerProjectile::PickDestination(const Actor& caster) const
{
    const bool aims = m_data->aimTarget || (m_data->useTargetRule && m_data->targetRule.ruleType ==
                                                                         ProjectileData::TargetRule::ERule::AimTarget);
    if (aims && caster.HasTarget())
        return caster.TargetActor()->MC().Position();
    // Also the way for an aiming shell whose caster has no target. Distances of 5 and 8 give 5
    // plus a roll from 0 to 3.
    const float spread = std::abs(m_data->distance.y - m_data->distance.x);
    const float distance = m_data->distance.x + (spread != 0 ? GameLogicHandler::Logic().RollDice(0.0f, spread) : 0);
    return Position() + m_moveDirection * distance;
}

void HowitzerProjectile::PlanFlight()
{
    const Vector3 way = (m_destination - Position()).Flat();
    if (m_data->useDuration) {
        m_duration = std::max(m_data->moveDuration, 0.0f);
        m_velocity = m_duration > 0 ? way / m_duration : Vector3();
        m_rise = m_data->peakHeight;
    } else {
        // With 20 to go at speed 10 the flight takes 2 seconds, and a pitch of 45 degrees makes it
        // rise by 20. Speed 0 gives duration 0, which Fly treats as landing at once.
        m_duration = m_data->speed > 0 ? way.Length() / m_data->speed : 0;
        m_velocity = way.Normalized() * m_data->speed;
        m_rise = way.Length() * std::tan(m_launchAngles.x * engine::DegreesToRadians);
    }
    m_startHeight = Position().y;
    m_isRising = true;
    m_timer = 0;
    m_startDelayTimer = 0;
}

void HowitzerProjectile::Warn()
{
    const CollisionInfo& blast = m_data->explosionCollision;
    m_indicatorGenerator.Play({blast.shape, blast.range, blast.size, m_duration + m_data->startDelay,
                               m_destination.WithY(0.1f), GetTransform().Rotation(), 0, nullptr});
}

void HowitzerProjectile::Move(float dt)
{
    // The state is tested afresh each time, so the step that ends the wait already flies, and the
    // step that lands already slides.
    if (m_state == EUpdateState::WaitDelay)
        Wait(dt);
    if (m_state == EUpdateState::UpdatePosition)
        Fly(dt);
    if (m_state == EUpdateState::End) {
        GetTransform().Move(m_moveDirection * (m_data->speed * m_speedScale) * dt);
        UpdateHitBG(m_velocity);
    } else if (m_data->useIndicator) {
        m_indicatorGenerator.CustomUpdate(dt);
    }
    UpdateHitProcess(dt);
}

void HowitzerProjectile::Wait(float dt)
{
    // The timer is tested before it grows: a delay of 1 at steps of 0.4 waits three steps and
    // flies in the fourth, and a delay of 0 flies in the first.
    if (m_startDelayTimer < m_data->startDelay) {
        m_startDelayTimer += dt;
        return;
    }
    GetTransform().SetLocalScale(Vector3::One());
    m_state = EUpdateState::UpdatePosition;
}

void HowitzerProjectile::Fly(float dt)
{
    m_timer += dt;
    const bool landsAtOnce = m_duration <= 0;
    GetTransform().SetPosition(landsAtOnce ? m_destination : (Position() + m_velocity * dt).WithY(NextHeight()));
    UpdateHitBG(m_velocity);
    if (landsAtOnce || m_timer > m_duration) {
        // A shell that lands at once never reaches NextHeight, so the flag has to be cleared here
        // for the floor to count.
        m_isRising = false;
        m_state = EUpdateState::End;
    }
}

// Eases out up to the top in the first half, then eases in down to height 0. From height 1 with a
// rise of 4 over 2 seconds it is at 5 after 1 second, at 3.75 after 1.5 and at 0 after 2.
float HowitzerProjectile::NextHeight()
{
    using Quad = SimpleTweener::Quad;
    const float half = m_duration / 2;
    if (m_timer <= half)
        return m_startHeight + Quad::Out(m_timer, 0, m_rise, half);
    // Once only, at the first step of the fall: it starts from the height really reached, as a
    // step seldom ends exactly at the half.
    if (std::exchange(m_isRising, false))
        m_startHeight = Position().y;
    return m_startHeight - Quad::In(m_timer - half, 0, m_startHeight, half);
}

void HowitzerProjectile::OnHitFloor()
{
    // A floor touched on the way up must not end the shell.
    if (!m_isRising)
        ProjectileBase::OnHitFloor();
}

void HowitzerProjectile::OnDone()
{
    GameLogicHandler::Effect().PlayProjectileEffectFromInGame(
        m_data->finishEffect, nullptr, Position() + m_data->finishEffectOffset, {}, m_data->finishEffectScale, nullptr);
    HitAllIn(m_data->explosionCollision, m_moveDirection);
    if (!m_data->finishSound.empty())
        GameLogicHandler::Sound().PlaySound(m_data->finishSound, Position());
}
