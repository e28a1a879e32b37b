/*
 * Finds the actors and shots within a shape, and deals an attack's hits to those found. Attack
 * shapes go through physics: a box or capsule overlap yields colliders, the collider map turns
 * them into actors, and a fan's height and angle are tested afterwards. Zones walk the hub's own
 * lists instead and test positions against a circle or box. Most results are references to buffers
 * that the hub reuses, which is why an attack copies its targets before the first hit.
 */
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/combat/hits/HitProcessor.h"
#include "battle/combat/shots/ProjectileBase.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Transform.h"
#include "gamedesign/battle/KindConversions.h"
#include "gamedesign/battle/combat/AreaEffectData.h"
#include "gamedesign/tuning/HitEffectConstants.h"
#include "kit/util/FlagExtensions.h"

#include <algorithm>
#include <cmath>

namespace {

using engine::Quaternion;
using engine::Vector3;
using CollisionInfo = GameLogicManager::CollisionInfo;
using EHitActorType = GameLogicManager::EHitActorType;
using FlagExtensions::HasFlag;
using Script::Extension::EActorTypeExtensions::ToHitActorType;
using Script::Extension::EHitActorTypeExtension::Override;
using Script::Extension::EHitActorTypeExtension::ToLayerMask;

// In degrees. A fan this wide or wider skips the angle test.
constexpr float FullCircle = 360;

Vector3 Turned(Vector3 direction, float degrees)
{
    return Quaternion::AngleAxis(degrees, Vector3::Up()) * direction;
}

// The result has no vertical part, so aiming up or down does not tilt a shape. A direction
// straight up or down leaves no axis, a case that CollectInBox handles.
Vector3 FlatAxis(Vector3 direction, float degrees)
{
    return Turned(direction, degrees).Flat().Normalized();
}

// Of two vectors of length 1; 90 when one is zero.
float DegreesBetween(Vector3 a, Vector3 b)
{
    // Rounding can push the product of two unit vectors just past 1, where acos gives NaN and
    // every comparison with it fails.
    return std::acos(std::clamp(engine::Dot(a, b), -1.f, 1.f)) * engine::RadiansToDegrees;
}

// Whether any of a body is within the fan's opening.
bool TouchesFan(Vector3 center, Vector3 axis, float angle, Vector3 position, float radius)
{
    const Vector3 offset = (position - center).Flat();
    // A body that covers the centre is touched whatever its direction. Range is not tested here,
    // as CollectInColumn has already limited it.
    if (angle >= FullCircle || radius >= offset.Length())
        return true;
    const Vector3 direction = offset.Normalized();
    const float half = angle / 2;
    // The equality test matters for very narrow fans: rounding can give equal vectors an angle
    // slightly above 0.
    if (direction == axis || DegreesBetween(direction, axis) <= half)
        return true;
    // Picks the edge on the body's side: with the axis along +z and the body towards +x, the cross
    // product's y is 1 and the edge is turned by +half.
    const Vector3 edge = Turned(axis, engine::Cross(axis, direction).y >= 0 ? half : -half);
    // Measures to the body's foot point on that edge. At height 0, 10 units out and 60 degrees off
    // the axis of a 90 degree fan, the body is 15 degrees past the edge and about 2.6 from it, so
    // a radius of 3 touches and 2 does not. For a body behind the edge's start, the absolute value
    // puts the point farther off than the centre, which is already out of reach.
    return engine::Distance(position, center.Flat() + edge * std::abs(engine::Dot(offset, edge))) <= radius;
}

// A zone's circle or box. It tests points, not bodies.
class Area
{
public:
    // The angle counts from the world's forward axis, not from a caster's. The shape is kept by
    // reference and must outlive the zone.
    Area(Vector3 center, const AreaEffectCollision& shape)
        : m_shape(shape),
          m_center(center),
          m_forward(FlatAxis(Vector3::Forward(), shape.rotationAngle)),
          m_side(Turned(m_forward, -90))
    {
    }

    bool Contains(Vector3 point) const
    {
        const Vector3 offset = (point - m_center).Flat();
        if (m_shape.shape == AreaEffectCollision::EShape::Circle)
            return offset.Length() <= m_shape.range;
        // The box is centred on the zone: a size of 4 by 10 reaches 2 to each side and 5 both
        // ahead and behind. A shape that is neither circle nor box contains nothing.
        return m_shape.shape == AreaEffectCollision::EShape::Box &&
               std::abs(engine::Dot(offset, m_side)) <= m_shape.size.x / 2 &&
               std::abs(engine::Dot(offset, m_forward)) <= m_shape.size.z / 2 && point.y <= m_shape.size.y;
    }

private:
    const AreaEffectCollision& m_shape;
    Vector3 m_center;
    Vector3 m_forward;
    // Computed from m_forward, so it must stay declared after it: members are initialised in order
    // of declaration.
    Vector3 m_side;
};

}

Actor* GameLogicManager::FindActor(const engine::Collider& collider) const
{
    const auto found = m_colliderActorDict.find(collider.InstanceID());
    return found != m_colliderActorDict.end() ? found->second : nullptr;
}

// Appends without clearing, so callers empty their list first if they want a fresh one. Colliders
// that belong to no registered actor, and actors that cannot be targeted, drop out here.
void GameLogicManager::CollectTargets(std::span<engine::Collider* const> overlaps, const Actor* except,
                                      std::vector<Actor*>& targets) const
{
    for (const engine::Collider* collider : overlaps) {
        Actor* actor = FindActor(*collider);
        if (actor != nullptr && actor != except && actor->CanTarget())
            targets.push_back(actor);
    }
}

// The box reaches from the start along the axis.
void GameLogicManager::CollectInBox(Vector3 start, Vector3 axis, Vector3 size, std::uint32_t mask, const Actor* except)
{
    // Without an axis there is nothing to look along: the box stays unrotated and centred on the
    // start. Otherwise a size.z of 6 puts its centre 3 units ahead.
    const Quaternion rotation = axis == Vector3() ? Quaternion() : Quaternion::LookRotation(axis);
    CollectTargets(
        engine::Physics::OverlapBox(start + axis * (size.z / 2), size / 2, rotation, mask, m_overlapColliderArray),
        except, m_targetList);
}

// All round, within the fan's range and height.
void GameLogicManager::CollectInColumn(Vector3 foot, const CollisionInfo& fan, std::uint32_t mask, const Actor* except)
{
    const Vector3 top = foot + Vector3::Up() * fan.height;
    CollectTargets(engine::Physics::OverlapCapsule(foot, top, fan.range, mask, m_overlapColliderArray), except,
                   m_targetList);
    // The capsule's round ends reach beyond the foot and the top, so heights are trimmed here.
    // With the foot at 0, a height of 2 and a radius of 0.5, positions from -0.5 to 2.5 stay.
    std::erase_if(m_targetList, [&](const Actor* actor) {
        const float height = actor->GetTransform().Position().y;
        const float radius = actor->GetColliderRadius();
        return !(height >= foot.y - radius && height <= top.y + radius);
    });
}

const std::vector<Actor*>& GameLogicManager::TryCheckCollision(Actor& attacker, const CollisionInfo& shape)
{
    m_targetList.clear();
    const engine::Transform& pose = attacker.GetTransform();
    const Vector3 axis = FlatAxis(pose.Forward(), shape.rotationAngle);
    // The offset turns with the attacker's full rotation, while the axis above is flattened.
    const Vector3 center = pose.Position() + pose.Rotation() * shape.offset;
    const std::uint32_t mask = ToLayerMask(Override({}, shape.overrideHitActorType, attacker.ActorType()));

    if (shape.shape == CollisionInfo::EShape::Box) {
        // Raised by half its height, so the offset point is the middle of the box's bottom edge.
        // The overload without an attacker centres the box on that height instead.
        CollectInBox(center + Vector3::Up() * (shape.size.y / 2), axis, shape.size, mask, &attacker);
    } else if (shape.shape == CollisionInfo::EShape::Fan) {
        CollectInColumn(center, shape, mask, &attacker);
        std::erase_if(m_targetList, [&](const Actor* actor) {
            return !TouchesFan(center, axis, shape.angle, actor->GetTransform().Position(), actor->GetColliderRadius());
        });
    }
    return m_targetList;
}

const std::vector<Actor*>& GameLogicManager::TryCheckCollision(Vector3 position, Vector3 direction,
                                                               EHitActorType hitActorType, const CollisionInfo& shape)
{
    m_targetList.clear();
    const Vector3 axis = FlatAxis(direction, shape.rotationAngle);
    // Without a direction the offset cannot be turned and is left out.
    const Vector3 center =
        direction == Vector3() ? position : position + Quaternion::LookRotation(direction) * shape.offset;

    if (shape.shape == CollisionInfo::EShape::Box) {
        CollectInBox(center, axis, shape.size, ToLayerMask(hitActorType), nullptr);
    } else if (shape.shape == CollisionInfo::EShape::Fan) {
        CollectInColumn(center, shape, ToLayerMask(hitActorType), nullptr);
        // Tests the actor's position alone, without its radius, so a body that merely overlaps the
        // fan's edge is dropped, unlike in the attacker's overload. An actor exactly at the centre
        // has no direction and counts as 90 degrees off.
        std::erase_if(m_targetList, [&](const Actor* actor) {
            const Vector3 towards = (actor->GetTransform().Position() - center).Flat().Normalized();
            return shape.angle < FullCircle && !(DegreesBetween(axis, towards) <= shape.angle / 2);
        });
    }
    return m_targetList;
}

void GameLogicManager::TryAttackCollision(Actor& attacker, const CollisionInfo& shape, const ReactionInfo& reactionInfo,
                                          const SkillInfo* skillInfo, std::uint32_t skillUID)
{
    const std::vector<Actor*>& targets = TryCheckCollision(attacker, shape);
    if (targets.empty())
        return;
    // m_attackTargets works as a stack. If this attack holds places 0 to 2 and a hit starts
    // another with two targets, that one takes 3 and 4 and cuts the list back to 3 when done.
    const std::size_t first = m_attackTargets.size();
    const auto count = static_cast<std::int32_t>(targets.size());
    m_attackTargets.insert(m_attackTargets.end(), targets.begin(), targets.end());

    const std::int32_t shownCount = GameLogicHandler::Effect().HitEffectConstants().maxHitEffectCount;
    HitProcessor::Desc hit;
    hit.caster = &attacker;
    hit.reactionInfo = &reactionInfo;
    hit.skillInfo = skillInfo;
    hit.skillActonUID = skillUID;
    // One number for the whole attack, shared by all its targets; an attack that finds nobody uses
    // none.
    hit.hitProcessUID = GenerateUID();
    hit.playHitSound = true;
    for (std::int32_t i = 0; i < count; ++i) {
        // Limits the effects, not the hits: with a maximum of 3 and five targets, all five are hit
        // and the first three show an effect.
        hit.playHitEffect = i < shownCount;
        // Read by index each time, as an attack nested in a hit can make the vector move its
        // memory.
        hit.target = m_attackTargets[first + static_cast<std::size_t>(i)];
        HitProcessor::Do(hit);
    }
    m_attackTargets.resize(first);
}

const std::vector<Actor*>& GameLogicManager::TryCheckActorCollision(Vector3 center, EHitActorType hitActorType,
                                                                    const AreaEffectCollision& area)
{
    m_actorsInArea.clear();
    const Area zone(center, area);
    // Walks the live lists, so an actor's collider size plays no part.
    const auto collect = [&](const auto& actors) {
        for (Actor* actor : actors) {
            if (zone.Contains(actor->GetTransform().Position()) && actor->CanTarget())
                m_actorsInArea.push_back(actor);
        }
    };
    if (HasFlag(hitActorType, EHitActorType::Player))
        collect(ActivePlayerList);
    if (HasFlag(hitActorType, EHitActorType::Monster))
        collect(ActiveMonsterList);
    return m_actorsInArea;
}

const std::vector<ProjectileBase*>& GameLogicManager::TryCheckProjectileCollision(Vector3 center,
                                                                                  EHitActorType hitCasterType,
                                                                                  const AreaEffectCollision& area)
{
    m_projectilesInArea.clear();
    const Area zone(center, area);
    for (ProjectileBase* projectile : ProjectileList) {
        const Actor* caster = projectile->Caster().Get();
        // The filter is about who fired the shot, not whom it may hit. A shot whose caster is gone
        // is left out.
        if (caster != nullptr && HasFlag(hitCasterType, ToHitActorType(caster->ActorType())) &&
            zone.Contains(projectile->Position()))
            m_projectilesInArea.push_back(projectile);
    }
    return m_projectilesInArea;
}

void GameLogicManager::DetectInRange(const Actor& origin, float range, EActorType actorType,
                                     std::vector<Actor*>& targetList)
{
    // Touching colliders count, so an actor whose centre lies beyond the range can be found. It
    // leaves m_targetList alone, and an earlier TryCheckCollision result stays valid.
    CollectTargets(engine::Physics::OverlapSphere(origin.GetTransform().Position(), range,
                                                  ToLayerMask(ToHitActorType(actorType)), m_overlapColliderArray),
                   nullptr, targetList);
}
