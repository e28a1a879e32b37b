/*
 * Moves, turns and shakes an actor. Requests such as Walk, MoveTween or RotateY only store what is
 * wanted; CustomUpdate carries out tweens, reactions, turning and shaking, and CustomFixedUpdate
 * gives the body its walking velocity. m_moveType says which kind of movement is in charge, and
 * during a Reaction the calls Move2D, MoveStop and MoveTween are ignored. Turning is independent
 * of it, but gives way to a spin. Preload must have run before anything else, as it finds the
 * transform, body and collider.
 */
#include "battle/actors/movement/MovingController.h"

#include "battle/actors/core/Actor.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/clocks/ClockManager.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/map/MapController.h"
#include "battle/flow/map/Portal.h"
#include "battle/flow/state/BattleAccess.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/SceneObject.h"
#include "kit/util/ELayer.h"

#include <array>
#include <cmath>

using CorvexSDK::Legacy::Game::CameraShakeState;
using engine::Quaternion;
using engine::Vector3;

namespace {

std::optional<engine::CastHit> FirstInTheWay(Vector3 from, Vector3 direction, float distance, std::uint32_t layerMask)
{
    std::array<engine::CastHit, 1> room;
    if (engine::Physics::CastRay(from, direction, distance, layerMask, room).empty())
        return std::nullopt;
    return room.front();
}

}

void MovingController::Preload(Actor& actor)
{
    // Init calls this for every life, but the excluded layers must be read once, before
    // SetExcludeColliderLayers has added to them.
    if (m_actor != nullptr)
        return;
    engine::SceneObject& object = actor.Object();
    m_actor = &actor;
    m_tm = &actor.GetTransform();
    m_body = &object.GetOrAddComponent<engine::RigidBody>();
    m_collider = &object.GetOrAddComponent<engine::CapsuleCollider>();
    m_originColliderExcludeLayer = m_collider->ExcludedLayers();
    if (const engine::SceneObject* root = object.FindBelow("Root"))
        m_boneRoot = root->GetTransform();
}

void MovingController::Init(Actor& actor)
{
    Preload(actor);
    const ActorTable& row = actor.BaseData();
    SetScale(Vector3::One() * row.scale);
    m_isSpin = false;
    RotateStop();
    ResetBoneRoot();
    m_shake.Clear();
    m_motion = {};
    m_lastPrediction.reset();

    // Made in the first life and kept for later ones.
    if (m_hitCollider == nullptr)
        CreateHitCollider();
    FitCapsule(*m_collider);
    FitCapsule(*m_hitCollider);
    m_radiusChanged = false;
    ResetExcludeColliderLayer();
    // An actor without a move speed is frozen on every axis, so that collisions cannot shift it
    // either.
    m_body->SetFrozenAxes(row.baseMoveSpeed == 0 ? engine::EFrozenAxes::All : engine::EFrozenAxes::Y);
    m_body->SetMass(row.mass);
    ClearVelocity();
}

void MovingController::CreateHitCollider()
{
    engine::SceneObject& object = engine::SceneObject::Create("HitCollider", &m_actor->Object());
    object.SetLayer(static_cast<std::int32_t>(m_actor->IsPlayerTeam() ? ELayer::PlayerHit : ELayer::MonsterHit));
    m_hitCollider = &object.AddComponent<engine::CapsuleCollider>();
}

void MovingController::FitCapsule(engine::CapsuleCollider& capsule) const
{
    const ActorTable& row = m_actor->BaseData();
    capsule.SetRadius(row.colliderRadius);
    capsule.SetCenter({row.colliderCenter_x, row.colliderCenter_y, row.colliderCenter_z});
    capsule.SetHeight(row.colliderHeight);
    capsule.SetEnabled(true);
}

void MovingController::CustomUpdate(float dt)
{
    m_hasCollision = false;
    if (m_moveType == EMoveType::MoveTween)
        UpdateTween(dt);
    else if (m_moveType == EMoveType::Reaction)
        UpdateReaction(dt);
    // A spin and a turn would both write the rotation, so a wanted heading has to wait while the
    // spin lasts.
    if (m_isSpin)
        UpdateSpin();
    else
        UpdateTurn(dt);
    UpdateShake();
    // A radius changed for a skill must not outlast it when the actor is stopped by a hit,
    // grogginess or death.
    if (m_radiusChanged &&
        (m_actor->IsGroggy() || m_actor->IsDead() || m_actor->CurrentHitReaction().state != EHitState::None))
        ResetColliderRadius();
}

void MovingController::CustomFixedUpdate()
{
    // Other movement types get no velocity here, so that physics does not add to a tween's own
    // placing. Walking along (1, 0, 0) at 4 with a push of (0, 0, 1) and a time scale of 0.5 gives
    // (2, 0, 0.5).
    const bool isWalking = m_moveType == EMoveType::Move;
    m_body->SetVelocity(isWalking ? (m_moveDirection * m_speed + m_pushingVelocity) * m_actor->Clock().TimeScale()
                                  : Vector3());
}

void MovingController::Walk(Vector3 direction, float speed)
{
    m_moveType = EMoveType::Move;
    // Not normalised, so the length counts: a direction of length 0.5 at speed 4 walks at 2.
    m_moveDirection = direction.Flat();
    m_speed = speed;
}

void MovingController::Move2D(Vector3 direction, float speed)
{
    if (m_moveType != EMoveType::Reaction)
        Walk(direction, speed);
}

void MovingController::MovePushing(Vector3 direction, float speed)
{
    // Kept apart from the walking direction, so a new Walk changes the one without the other.
    m_pushingVelocity = direction.Flat().Normalized() * speed;
}

void MovingController::MoveWithAvoidance(Vector3 destination, bool isRight, float rayDistance, float speed,
                                         std::uint32_t layerMask)
{
    Vector3 direction = (destination - Position()).Normalized();
    // Turns the surface normal by a quarter, which leads along the obstacle: a normal of (0, 0,
    // -1) with isRight gives (1, 0, 0).
    if (const auto hit = FirstInTheWay(Position(), direction, rayDistance, layerMask))
        direction = Quaternion::AngleAxis(isRight ? -90.0f : 90.0f, Vector3::Up()) * hit->normal;
    m_motion.ResetPush(); // it goes against one
    // Walk and not Move2D, so this takes over even from a reaction.
    Walk(direction, speed);
}

bool MovingController::GenerateAvoidanceDirection(Vector3 destination, std::uint32_t layerMask) const
{
    const Vector3 way = destination - Position();
    const auto hit = FirstInTheWay(Position(), way, way.Length(), layerMask);
    // True when the ray meets the obstacle to the right of its centre, as the actor sees it; false
    // too when nothing is in the way.
    return hit && engine::Dot(hit->point - hit->collider->GetTransform().Position(), Right()) > 0;
}

void MovingController::MoveStop()
{
    if (m_moveType == EMoveType::Reaction)
        return;
    // Also drops a tween that is under way.
    m_moveType = EMoveType::Move;
    ClearVelocity();
}

void MovingController::ClearVelocity()
{
    m_moveDirection = {};
    m_body->SetVelocity({});
}

void MovingController::MoveTween(Vector3 position, float duration)
{
    if (m_moveType == EMoveType::Reaction)
        return;
    m_moveType = EMoveType::MoveTween;
    ClearVelocity();
    m_prevPosition = Position();
    m_tweenPosition = position;
    m_tweenDuration = m_tweenTimer = duration;
}

void MovingController::UpdateTween(float dt)
{
    m_tweenTimer -= dt;
    // Runs backwards from the goal by the share of time left: with 0.5 of 2 seconds left the
    // weight is 0.25, three quarters of the way. At the end the weight is 0, which lands exactly
    // on the goal and avoids dividing by a duration of 0.
    const Vector3 next =
        engine::Lerp(m_tweenPosition, m_prevPosition, m_tweenTimer > 0 ? m_tweenTimer / m_tweenDuration : 0);
    if (!(m_tweenTimer > 0))
        m_moveType = EMoveType::Move;
    Place(next);
}

void MovingController::Place(Vector3 position) const
{
    const Vector3 present = Position();
    // Keeps the present x or z when the new one is not finite, and never goes below the ground; a
    // NaN height fails the comparison and becomes 0 as well.
    m_tm->SetPosition({std::isfinite(position.x) ? position.x : present.x, position.y > 0 ? position.y : 0,
                       std::isfinite(position.z) ? position.z : present.z});
}

Vector3 MovingController::InsideWalls(Vector3 position) const
{
    return run_state::Director().MapController().ClampIntoMap(position, m_actor->GetColliderRadius());
}

void MovingController::SetPosition3D(Vector3 position)
{
    m_tm->SetPosition(position);
    // Without this a tween would pull the actor back to its own course at the next update.
    MoveStop();
}

void MovingController::SetLocalPosition3D(Vector3 position)
{
    m_tm->SetLocalPosition(position);
    MoveStop();
}

void MovingController::SetRotation(Quaternion rotation)
{
    m_tm->SetRotation(rotation);
    // Drops the wanted heading, or UpdateTurn would turn the actor away from the rotation just
    // set.
    RotateStop();
}

void MovingController::RotateY(Vector3 direction, float speed, bool immediately)
{
    if ((speed <= 0 && !immediately) || (direction.x == 0 && direction.y == 0 && direction.z == 0))
        return;
    const Vector3 heading = direction.Flat().Normalized();
    m_rotateSpeed = speed;
    m_lookRotation.reset();
    // A direction straight up or down passes the test above but has no heading. It then cancels
    // the present turn, or, if immediate, sets the identity rotation.
    if (heading != Vector3())
        m_lookRotation = Quaternion::LookRotation(heading);
    // Takes the heading out as it is applied, which leaves UpdateTurn nothing to do.
    if (immediately)
        m_tm->SetRotation(std::exchange(m_lookRotation, std::nullopt).value_or(Quaternion::Identity()));
}

void MovingController::LookTarget(float speed, bool immediately)
{
    if (m_actor->HasTarget())
        RotateY((m_actor->TargetActor()->MC().Position() - Position()).Flat().Normalized(), speed, immediately);
}

void MovingController::LookTargetPortal(float speed)
{
    if (const Portal* portal = m_actor->TargetPortal())
        RotateY((portal->GetTransform().Position() - Position()).Flat().Normalized(), speed, false);
}

void MovingController::RotateStop()
{
    m_rotateSpeed = 0;
    m_lookRotation.reset();
}

void MovingController::UpdateTurn(float dt)
{
    if (!m_lookRotation)
        return;
    // Covers a share of what remains, so the turn slows toward its end: a speed of 5 and a step of
    // 0.02 s close a tenth of the gap.
    const Quaternion rotation = engine::Slerp(Rotation(), *m_lookRotation, m_rotateSpeed * dt);
    m_tm->SetRotation(rotation);
    if (rotation == *m_lookRotation)
        m_lookRotation.reset();
}

void MovingController::Spin(Vector3 axis, float speed, float deceleration, float factor)
{
    if (speed == 0)
        return;
    m_isSpin = true;
    m_spinAxis = axis;
    m_spinSpeed = speed;
    // Turned into an amount per frame here, because UpdateSpin subtracts it once per update
    // without a dt.
    m_spinDeceleration = Tarnwick::ClockManager::FrameTime * deceleration;
    m_spinFactor = factor;
}

void MovingController::UpdateSpin()
{
    // Loses a fixed amount and a share of itself: from 10, with a deceleration of 0.5 and a factor
    // of 0.1, it goes to 8.5 and then to 7.15. Below zero the turning ceases, but m_isSpin holds
    // until SpinStop.
    m_spinSpeed = m_spinSpeed - m_spinDeceleration - m_spinSpeed * m_spinFactor;
    if (m_spinSpeed >= 0)
        m_tm->Turn(m_spinAxis, m_spinSpeed * m_actor->Clock().TimeScale());
}

void MovingController::SpinStop()
{
    m_isSpin = false;
    const Quaternion rotation = Rotation();
    // Keeps only the part about the vertical axis, so the actor stands upright again whatever axis
    // it spun about.
    SetRotation(Quaternion{0, rotation.y, 0, rotation.w}.Normalized());
}

void MovingController::Shake(bool skipWhenExist)
{
    const ReactionStatus& settings = m_actor->RS();
    if (!settings.useShake || (skipWhenExist && m_shake.CurrentState() != CameraShakeState::Inactive))
        return;
    m_shake.Init(settings.magnitute, settings.rough, settings.fadeIn, settings.fadeOut);
    m_shake.PositionInfluence = settings.posInfluence;
    m_shake.RotationInfluence = settings.rotInfluence;
}

void MovingController::UpdateShake()
{
    if (!m_boneRoot || m_shake.CurrentState() == CameraShakeState::Inactive)
        return;
    const float dt = GameLogicHandler::Clock().LevelDesignClock()->DeltaTime();
    m_boneRoot->SetLocalPosition(engine::Scale(m_shake.UpdateShake(dt), m_shake.PositionInfluence));
    m_boneRoot->SetLocalEulerAngles(engine::Scale(m_shake.UpdateShake(dt), m_shake.RotationInfluence));
    // The last influence can leave the bones off their place, so they are put back once the shake
    // is over.
    if (m_shake.CurrentState() == CameraShakeState::Inactive)
        ResetBoneRoot();
}

void MovingController::ResetBoneRoot()
{
    if (!m_boneRoot)
        return;
    m_boneRoot->SetLocalPosition({});
    m_boneRoot->SetLocalRotation({});
}

void MovingController::SetColliderRadius(float radius)
{
    // Lets CustomUpdate restore the radius if the actor is interrupted.
    m_radiusChanged = true;
    m_hitCollider->SetRadius(radius);
    m_collider->SetRadius(radius);
}

void MovingController::ResetColliderRadius()
{
    SetColliderRadius(m_actor->BaseData().colliderRadius);
    // Must follow the call above, which sets the flag.
    m_radiusChanged = false;
}

void MovingController::SetExcludeColliderLayers(std::uint32_t layerMask)
{
    // Adds to the collider's own exclusions and never lifts them: 0b0100 on top of an original
    // 0b0001 gives 0b0101. Earlier additions are replaced.
    m_collider->SetExcludedLayers(layerMask | m_originColliderExcludeLayer);
}
