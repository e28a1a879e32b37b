/*
 * Finds what a shot touches and decides what follows. UpdateHitProcess times the repeats,
 * ProcessHit gathers targets through FindTouched and MayHit, and DoHit deals them as one batch.
 * Batches can nest, because an option told of a hit may set off an explosion with its own, so they
 * share m_targets as a stack and each removes only its own part. Walls work by prediction:
 * TryRaycastHitWall remembers the next one, UpdateHitBG notices the arrival, and every turn of the
 * flight needs a new ray.
 */
#include "battle/actors/core/Actor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/combat/hits/HitProcessor.h"
#include "battle/combat/shots/ProjectileBase.h"
#include "battle/combat/shots/TubeCollisionChecker.h"
#include "battle/combat/shots/options/ProjectileOptionBase.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/Log.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "gamedesign/battle/KindConversions.h"
#include "gamedesign/tuning/HitEffectConstants.h"
#include "kit/util/ELayer.h"
#include "services/ISoundHandler.h"

#include <algorithm>

using engine::Physics;
using engine::Vector3;

void ProjectileBase::SetHitActorType(EHitActorType type)
{
    m_hitActorType = type;
    m_hitLayerMask = Script::Extension::EHitActorTypeExtension::ToLayerMask(type);
}

// Opens a window of 0.2 seconds with a fresh allowance of hit effects.
void ProjectileBase::ClearHitEffectInterval()
{
    m_hitEffectInterval = 0.2f;
    m_hitEffectsLeft = ShowsHitEffects() ? GameLogicHandler::Effect().HitEffectConstants().maxHitEffectCount : 0;
}

// It looks for targets at every step; the interval only says when it may hit the same one again.
void ProjectileBase::UpdateHitProcess(float dt)
{
    // A stopped clock must not hit: with an interval of 0 the list would be cleared and everyone
    // hit again in each frame.
    if (dt == 0)
        return;
    m_interval -= dt;
    if (m_interval > 0)
        return ProcessHit();
    // Cleared before the search, so those hit now are remembered for the next interval. With
    // interval 0.5 and steps of 0.2 the timer goes 0.3, 0.1, -0.1, and the third step gets here.
    m_ignoredHits.clear();
    ProcessHit();
    for (ProjectileOptionBase* option : m_options)
        option->OnFinishInterval();
    m_interval = m_baseData->interval;
}

void ProjectileBase::ProcessHit()
{
    if (!m_baseData->useActorImpact)
        return;
    // Where this batch starts. If two targets are waiting and an option's explosion adds three,
    // that inner batch starts at 2, is dealt, and cuts the list back to two.
    const std::size_t first = m_targets.size();
    for (const engine::Collider* collider : FindTouched()) {
        Actor* actor = GameLogicHandler::Logic().FindActor(*collider);
        if (actor == nullptr)
            OnTouchScenery(*collider);
        else if (MayHit(*actor))
            OnHitActor(*actor);
    }
    DoHit(first);
}

ProjectileBase::Colliders ProjectileBase::FindTouched()
{
    return OverlapShape(m_hitLayerMask, Radius(), m_sizeChanger.InnerRadius());
}

// The radii matter for circle and tube only; a box takes its size from the data, halved because
// the query wants half extents.
ProjectileBase::Colliders ProjectileBase::OverlapShape(std::uint32_t mask, float radius, float innerRadius)
{
    const ProjectileData& data = *m_baseData;
    switch (data.shape) {
    case ProjectileData::EShape::Circle:
        return Physics::OverlapSphere(Position(), radius, mask, OverlapRoom());
    case ProjectileData::EShape::Box:
        return Physics::OverlapBox(Position(), data.size * 0.5f, GetTransform().Rotation(), mask, OverlapRoom());
    case ProjectileData::EShape::Tube:
        return TubeCollisionChecker::OverlapNonAlloc(Position(), innerRadius, radius, data.height,
                                                     GetTransform().Rotation(), OverlapRoom(), mask);
    }
    return {};
}

bool ProjectileBase::MayHit(const Actor& actor) const
{
    // First what needs nothing of the actor: a shot touches most of them for several steps.
    return std::find(m_ignoredHits.begin(), m_ignoredHits.end(), &actor) == m_ignoredHits.end() && actor.CanTarget() &&
           (m_caster != &actor || HitsCaster());
}

void ProjectileBase::OnHitActor(Actor& target)
{
    // Noted at once, not after the batch: an actor with several colliders turns up more than once
    // in the same search and must be hit once.
    m_ignoredHits.emplace_back(target);
    m_targets.push_back(&target);
    if (m_baseData->useActorRefelct)
        Reflect(target.MC().Position());
    for (ProjectileOptionBase* option : m_options)
        option->OnHitActor(target);
}

void ProjectileBase::DoHit(std::size_t first)
{
    const std::size_t end = m_targets.size();
    if (first == end)
        return;
    // One description for all: after the first sound it asks for no more.
    HitProcessor::Desc hit;
    hit.caster = m_caster.Get();
    hit.reactionInfo = m_reactionInfo;
    hit.skillInfo = m_skillInfo;
    hit.projectile = this;
    hit.skillActonUID = m_skillActionUID;
    hit.hitProcessUID = m_projectileKey;
    hit.playHitSound = true;
    // Goes by index up to a fixed end, since a hit may start an inner batch that appends to the
    // list and moves its storage.
    for (std::size_t index = first; index < end; ++index) {
        hit.playHitEffect = m_hitEffectsLeft > 0;
        hit.target = m_targets[index];
        HitProcessor::Do(hit);
        // Counts below zero without harm until the next window. With 3 left and five targets, the
        // first three show an effect and the counter ends at -2.
        --m_hitEffectsLeft;
    }
    m_targets.resize(first);
    // Counts batches, not targets, and an empty batch has returned before this. A hitCount of 0
    // sets no limit.
    if (++m_hitCount >= m_baseData->hitCount && m_baseData->hitCount > 0)
        Done();
}

// Neither reads nor fills m_ignoredHits, so someone the shot has just hit can be hit again by the
// volume.
void ProjectileBase::HitAllIn(const CollisionInfo& collision, Vector3 direction)
{
    const std::size_t first = m_targets.size();
    const auto& found = GameLogicHandler::Logic().TryCheckCollision(Position(), direction, m_hitActorType, collision);
    m_targets.insert(m_targets.end(), found.begin(), found.end());
    DoHit(first);
}

void ProjectileBase::Explosion(const ProjectileData::ExplosionOptionData& data, const CollisionInfo& collision,
                               float effectSize)
{
    if (data.explosionEffect.empty()) {
        engine::Log::WarningOnce("폭발 이펙트 이름이 유효하지 않습니다.");
    } else {
        Tarnwick::IEffectHandler& effects = GameLogicHandler::Effect();
        const std::uint32_t key = effects.PlayProjectileEffectFromInGame(
            data.explosionEffect, &Clock(), data.explosionEffectOffset, {}, effectSize, &GetTransform());
        // Started on the shot to get its place, then detached so that it does not follow the shot
        // any further.
        effects.SetParent(key, nullptr);
    }
    if (!data.explosionSound.empty())
        GameLogicHandler::Sound().PlaySound(data.explosionSound, Position());
    // An attached shot has no direction of flight, but the volume needs one.
    HitAllIn(collision, m_moveDirection == Vector3{} ? Vector3::Forward() : m_moveDirection);
}

void ProjectileBase::TryRaycastHitWall(Vector3 direction)
{
    m_wallAhead = nullptr;
    if (!UseCustomRaycast() || !m_baseData->useWallImpact)
        return;
    const Vector3 heading = direction.Flat().Normalized();
    // Starts one radius behind the centre, so a wall that the shot already overlaps is still
    // found.
    const Vector3 start = (Position() - heading * Radius()).WithY(1);
    std::array<engine::CastHit, 20> room;
    for (const engine::CastHit& hit : Physics::CastRay(start, heading, 1000, LevelDesign::WallLayerMask(), room)) {
        // The ray starts in the wall that the shot has just bounced off.
        if (hit.distance > 0) {
            m_wallAhead = hit.collider->Object();
            m_wallPoint = hit.point.Flat();
            return;
        }
    }
}

void ProjectileBase::UpdateHitBG(Vector3 direction)
{
    if (!m_wallAhead)
        return;
    const Vector3 toWall = m_wallPoint - Position().Flat();
    // A fast shot can leap over its own reach: at 250 units per second a step of 0.02 covers 5
    // units. The wall point then lies behind it, and -0.95 accepts about 18 degrees off straight
    // back.
    const bool hasPassed = Dot(toWall.Normalized(), direction.Flat().Normalized()) < -0.95f;
    if (hasPassed || toWall.Length() <= Radius())
        OnHitBG(*m_wallAhead);
}

void ProjectileBase::OnHitBG(const engine::SceneObject& wall)
{
    for (ProjectileOptionBase* option : m_options)
        option->OnHitScenery();
    if (!m_baseData->useWallReflect)
        return Done();

    const auto layer = static_cast<ELayer>(wall.Layer());
    // Flips one axis and keeps the length: at an XWall (0.6, 0, 0.8) becomes (0.6, 0, -0.8).
    if (layer == ELayer::XWall || layer == ELayer::ZWall) {
        (layer == ELayer::XWall ? m_moveDirection.z : m_moveDirection.x) *= -1;
        GetTransform().LookAlong(m_moveDirection);
        // Without a new ray the wall just met would stay the next one and be hit again.
        TryRaycastHitWall(m_moveDirection);
    } else if (layer == ELayer::Obstacle) {
        Reflect(wall.GetTransform().Position());
    }
    // With a count of 3 the third bounce ends the shot; 0 sets no limit.
    if (++m_wallReflectCount >= m_baseData->wallReflectCount && m_baseData->wallReflectCount > 0)
        Done();
}

// Treats the obstacle as round, with the line to its centre as the normal. Flying (1, 0, 0)
// straight at a centre of equal height, the shot returns along (-1, 0, 0).
void ProjectileBase::Reflect(Vector3 obstaclePosition)
{
    Head(engine::Reflect(m_moveDirection, (obstaclePosition - Position()).Normalized().Flat()));
    TryRaycastHitWall(m_moveDirection);
}
