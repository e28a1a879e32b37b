/*
 * Runs a shot that either flies under its own speed or stays attached to an actor, a bone or
 * another projectile, as Flies() decides. Launch resets the state of the shot, places it and notes
 * where the first target stands. Move stores the old position, calls Fly or Follow, and then tests
 * for hits. FindTouched compares the old position with the new one, so m_prevPos must be taken
 * before anything moves the shot.
 */
#include "battle/combat/shots/NormalProjectile.h"

#include "battle/actors/core/Actor.h"
#include "battle/actors/movement/MovingController.h"
#include "engine/Log.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Transform.h"

#include <algorithm>

using engine::Quaternion;
using engine::Vector3;
using EAttachTargetType = NormalProjectileData::EAttachTargetType;

ENGINE_DESCRIBE(NormalProjectile, "NormalProjectile")
{
    record.Base<ProjectileBase>();
}

bool NormalProjectile::Launch(const Desc& desc)
{
    if (!TryGetData(m_data))
        return false;
    m_flyDelayTimer = 0;
    m_speed = m_data->flySpeed;
    // A reflection changes this flag and the scales, so each launch has to put them back.
    m_reflectByAreaEffect = false;
    m_flySpeedScale = m_flyAccelerationScale = m_flyFactorScale = 1;
    m_isNoneFly = desc.isNoneFly;

    if (Flies()) {
        GetTransform().SetPosition(CalculateInstantiatePosition(desc));
        Head(Aim(desc).value_or(LaunchRotation() * desc.caster->MC().Forward2D()));
    } else {
        Attach(desc);
    }
    m_prevPos = Position();
    m_firstTargetPosition.reset();
    // A copy of the place, which does not follow the target; Fly uses it to tell when the shot has
    // passed.
    if (desc.offsetActor->HasTarget())
        m_firstTargetPosition = desc.offsetActor->TargetActor()->MC().Position();
    TryRaycastHitWall(m_moveDirection);
    return true;
}

void NormalProjectile::Move(float dt)
{
    m_prevPos = Position();
    if (Flies())
        Fly(dt);
    else
        Follow();
    UpdateHitProcess(dt);
}

// A shot that went further than its own thickness hits all on its way.
ProjectileBase::Colliders NormalProjectile::FindTouched()
{
    // The sweep starts two radii ahead of the old position. With both radii 0.5, a step of 3
    // leaves a way of 2, more than 1, and is swept; a step of 1.5 leaves 0.5 and is not.
    const Vector3 start = m_prevPos + m_moveDirection * (2 * m_data->radius);
    const Vector3 way = Position() - start;
    // At a stand the way is still two radii long, pointing backwards, so its length alone would
    // not show that nothing moved.
    const bool isSweep = Position() != m_prevPos && way.Length() > 2 * Radius();
    if (isSweep && m_data->shape == ProjectileData::EShape::Circle)
        return engine::Physics::OverlapCapsule(start, Position(), Radius(), HitLayerMask(), OverlapRoom());
    if (!isSweep || m_data->shape != ProjectileData::EShape::Box)
        return ProjectileBase::FindTouched();

    // At most 10 hits are taken. Their colliders are copied to the shared room, since the result
    // must outlast this array.
    std::array<engine::CastHit, 10> room;
    const auto hits = engine::Physics::SweepBox(start, m_data->size * 0.5f, GetTransform().Rotation(), way,
                                                way.Length(), HitLayerMask(), room);
    std::ranges::transform(hits, OverlapRoom().begin(), &engine::CastHit::collider);
    return OverlapRoom().first(hits.size());
}

// Flying.

Vector3 NormalProjectile::CalculateInstantiatePosition(const Desc& desc) const
{
    using EPlace = NormalProjectileData::EInstantiatePositionType;
    // Here the offset is added as it stands; below it turns with the actor's heading. A missing
    // parent or target falls back to the offset actor.
    if (m_data->instantiatePositionType == EPlace::ParentProjectile && desc.parentProjectile != nullptr)
        return desc.parentProjectile->Position() + m_finalPosOffset;
    const bool isAtTarget = m_data->instantiatePositionType == EPlace::Target && desc.offsetActor->HasTarget();
    const MovingController& origin = (isAtTarget ? desc.offsetActor->TargetActor() : desc.offsetActor)->MC();
    return origin.Position() + Quaternion::LookRotation(origin.Forward2D()) * m_finalPosOffset;
}

void NormalProjectile::Fly(float dt)
{
    m_flyDelayTimer += dt;
    if (m_flyDelayTimer > m_data->flyDelay) {
        GetTransform().Move(m_moveDirection * GetSpeed(dt) * dt);
        UpdateHitBG(m_moveDirection);
    }
    // A negative product means that the noted place lies behind the shot: with the target at 10
    // and the shot at 10.5, the direction back is opposite to the flight. This is tested during
    // the delay too.
    if (m_data->useTargetDistanceImpact && m_firstTargetPosition &&
        Dot((*m_firstTargetPosition - Position()).Normalized(), m_moveDirection) < 0)
        FinishDuration();
}

// Below 0 when it brakes at a stand.
float NormalProjectile::GetSpeed(float dt)
{
    // The result carries over to the next step: speed 10, acceleration 5 and factor 0.02 at dt 0.1
    // give 10 + 0.5 + 0.2 = 10.7. The factor acts per step, not per second.
    const float scaled = m_flySpeedScale * m_speed;
    const float speed =
        scaled + m_flyAccelerationScale * m_data->flyAcceleration * dt + scaled * m_flyFactorScale * m_data->flyFactor;
    m_speed = std::clamp(speed, 0.0f, MaxSpeed);
    // m_speedScale stays out of the stored speed, or it would multiply again in every step.
    return std::min(m_speedScale * speed, MaxSpeed);
}

void NormalProjectile::ReflectByAreaEffect(float flySpeedScale, float flyAccelerationScale, float flyFactorScale,
                                           EChangeActorType changeActorType, Vector3 direction)
{
    // Only the first reflection after a launch takes effect.
    if (std::exchange(m_reflectByAreaEffect, true))
        return;
    m_flySpeedScale = flySpeedScale;
    m_flyAccelerationScale = flyAccelerationScale;
    m_flyFactorScale = flyFactorScale;
    // The cast relies on both enums giving the same numbers to the same meanings.
    if (changeActorType != EChangeActorType::None)
        SetHitActorType(static_cast<EHitActorType>(changeActorType));
    Head(direction);
    // The ray from Launch ran along the old direction.
    TryRaycastHitWall(direction);
}

// Attached.

void NormalProjectile::Attach(const Desc& desc)
{
    engine::Transform& transform = GetTransform();
    // Such a shot needs no anchor, because Follow never moves it.
    if (m_isNoneFly) {
        transform.SetPosition(GetOffsetPos(desc) + m_finalPosOffset);
    } else {
        const Anchor anchor = FindAnchor(desc);
        const bool turns = m_data->attachType == NormalProjectileData::EAttachType::FollowPositionAndRotation;
        transform.SetPosition(anchor.position + Quaternion::LookRotation(anchor.look) * m_finalPosOffset);
        transform.SetRotation(turns ? TurnedLook(anchor.look) : Quaternion());
    }
    KeepOnGround();
}

// Besides the starting place it records what Follow will hold on to: a bone of the caster, or an
// actor. With a parent projectile m_attachActor is null, and FollowedAnchor turns to the parent.
NormalProjectile::Anchor NormalProjectile::FindAnchor(const Desc& desc)
{
    Actor& caster = *desc.caster;
    if (m_data->attachTargetType == EAttachTargetType::Caster) {
        m_attachBone = caster.FindBone(m_data->boneName);
        return {(m_attachBone ? *m_attachBone : caster.GetTransform()).Position(), caster.MC().Forward2D()};
    }
    const bool isOnTarget = m_data->attachTargetType == EAttachTargetType::Target;
    if (!m_data->boneName.empty())
        engine::Log::WarningOnce(isOnTarget ? "Target은 본에 붙힐 수 없습니다."
                                            : "ParentProjectile은 본에 붙힐 수 없습니다.");
    if (isOnTarget) {
        // The choice is made once, so a later change of the caster's target does not move the shot
        // to another actor.
        m_attachActor = caster.HasTarget() ? caster.TargetActor() : &caster;
        return {m_attachActor->MC().Position(), m_attachActor->MC().Forward2D()};
    }
    const bool hasParent = desc.parentProjectile != nullptr;
    m_attachActor = hasParent ? nullptr : desc.offsetActor;
    return {GetOffsetPos(desc),
            (hasParent ? desc.parentProjectile->GetTransform() : desc.offsetActor->GetTransform()).Forward()};
}

// Empty when there is nothing left to follow; the shot then stays where it is.
std::optional<NormalProjectile::Anchor> NormalProjectile::FollowedAnchor() const
{
    if (m_data->attachTargetType == EAttachTargetType::Caster) {
        if (Caster().IsRemoved())
            return {};
        const MovingController& body = Caster()->MC();
        const Anchor base = m_attachBone ? Anchor{m_attachBone->Position(), m_attachBone->Forward()}
                                         : Anchor{body.Position(), body.Forward2D()};
        // A bone's own heading turns the offset, but the shot looks the way the body does.
        return Anchor{base.position + Quaternion::LookRotation(base.look) * m_finalPosOffset, body.Forward2D()};
    }
    if (m_attachActor)
        return Anchor{m_attachActor->MC().Position() + m_finalPosOffset, m_attachActor->MC().Forward2D()};
    if (m_data->attachTargetType == EAttachTargetType::ParentProjectile && m_parentProjectile)
        return Anchor{m_parentProjectile->Position() + m_finalPosOffset, m_parentProjectile->MoveDirection()};
    return {};
}

void NormalProjectile::Follow()
{
    using EAttachType = NormalProjectileData::EAttachType;
    if (m_isNoneFly || m_data->attachType == EAttachType::Once)
        return;
    const std::optional<Anchor> anchor = FollowedAnchor();
    if (!anchor)
        return;
    GetTransform().SetPosition(anchor->position);
    if (m_data->attachType == EAttachType::FollowPositionAndRotation)
        GetTransform().SetRotation(TurnedLook(anchor->look));
    else
        GetTransform().LookAlong(anchor->look);
    KeepOnGround();
}

Quaternion NormalProjectile::TurnedLook(Vector3 look) const
{
    // Angles are added axis by axis and roll is dropped: a launch yaw of 30 on a look of 90 gives
    // 120.
    const Vector3 angles = m_launchAngles + Quaternion::LookRotation(look).ToEuler();
    return Quaternion::FromEuler(angles.x, angles.y, 0);
}

void NormalProjectile::KeepOnGround()
{
    // Every new position brings a height back, so this has to come after the position is set.
    if (m_data->attachGround)
        GetTransform().SetPosition(Position().Flat());
}
