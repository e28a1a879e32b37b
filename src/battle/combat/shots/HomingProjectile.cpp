/*
 * Flies a shot that bends its direction a little in each step towards the actor it follows. Launch
 * places it and picks a target and a heading; Move then chooses the numbers for the present
 * distance, steers once the delay has run out, moves and tests for hits. The followed actor is
 * looked up anew whenever it is needed, so a lost target leads to a new search if the data permits
 * one. Launch must have set m_data before the other methods run.
 */
#include "battle/combat/shots/HomingProjectile.h"

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Transform.h"

#include <algorithm>
#include <limits>

using engine::Vector3;

namespace {

// Distances are compared squared, which spares the root. The product is taken in float, as a range
// above 46340 would overflow 32 bits.
float Squared(std::int32_t range)
{
    return static_cast<float>(range) * static_cast<float>(range);
}

template <class Actors>
Actor* FindClosest(const Actors& actors, Vector3 position)
{
    Actor* closest = nullptr;
    float least = std::numeric_limits<float>::max();
    for (Actor* actor : actors) {
        const float distance = SquaredDistance(actor->MC().Position(), position);
        // The strict comparison keeps the first of two equally near actors. Null is left when the
        // list is empty or nobody in it may be chosen.
        if (distance < least && actor->CanTarget() && !actor->IgnoreFindTarget()) {
            closest = actor;
            least = distance;
        }
    }
    return closest;
}

}

ENGINE_DESCRIBE(HomingProjectile, "HomingProjectile")
{
    record.Base<ProjectileBase>();
}

bool HomingProjectile::Launch(const Desc& desc)
{
    if (!TryGetData(m_data))
        return false;
    SortSections();
    // The position has to be set before the search, which measures from it.
    GetTransform().SetPosition(TurnedOffsetPos(desc));
    m_target = m_data->forceRetargetOnCreation ? FindRetarget() : desc.caster->TargetActor();
    Head(Aim(desc).value_or(desc.caster->MC().Rotation() * (LaunchRotation() * Vector3::Forward())));
    m_homingDelay = m_data->homingDelay;
    return true;
}

void HomingProjectile::SortSections()
{
    m_sections.clear();
    if (m_data->homingDataType != HomingProjectileData::EHomingDataType::HomingPerSection)
        return;
    const auto start = [](const Section* section) { return Squared(section->rangeMin); };
    // Each section goes behind those that start no later, so equal starts keep the order of the
    // data: starts of 5, 0 and 3 become 0, 3, 5. The pointers lead into m_data.
    for (const Section& section : m_data->sectionHomingDatas)
        m_sections.insert(std::ranges::upper_bound(m_sections, start(&section), {}, start), &section);
}

void HomingProjectile::Move(float dt)
{
    const HomingMovement& status = GetStatusInDistance();
    if (m_homingDelay > 0)
        m_homingDelay -= dt;
    else
        Steer(status, dt);
    // Nothing adds up from step to step: speed 10, acceleration 2 and factor 0.5 at dt 0.1 give 10
    // + 0.2 + 5 = 15.2 each time.
    const float speed = m_speedScale * (status.speed + status.acceleration * dt + status.speed * status.moveFactor);
    GetTransform().Move(m_moveDirection * std::min(speed, MaxSpeed) * dt);
    UpdateHitProcess(dt);
}

const HomingMovement& HomingProjectile::GetStatusInDistance()
{
    if (m_sections.empty())
        return *m_data;
    const Actor* target = GetTarget();
    // No target counts as distance 0, which takes the first section.
    const float distance = target != nullptr ? SquaredDistance(target->MC().CenterPosition(), Position()) : 0;
    if (distance <= Squared(m_sections.front()->rangeMin))
        return *m_sections.front();
    if (distance >= Squared(m_sections.back()->rangeMax))
        return *m_sections.back();
    for (const Section* section : m_sections) {
        if (Squared(section->rangeMin) <= distance && distance < Squared(section->rangeMax))
            return *section;
    }
    // Reached in a gap between sections: with 0 to 5 and 8 to 12, a distance of 6 lies in neither
    // and takes the first.
    return *m_sections.front();
}

void HomingProjectile::Steer(const HomingMovement& status, float dt)
{
    const Actor* target = GetTarget();
    if (target == nullptr)
        return;
    const Vector3 toCenter = target->MC().CenterPosition() - Position();
    const Vector3 toTarget = status.useGroundPosition ? toCenter.Flat() : toCenter;
    // An angle of 0 sets no limit. The angle is measured to the centre even when steering stays
    // level, while the range below uses the level distance in that case.
    const bool isAhead = status.homingAngle == 0 || Angle(GetTransform().Forward(), toCenter) < status.homingAngle;
    if (!isAhead || toTarget.Length() >= status.homingRange)
        return;
    // Not made length 1 again: it is slower in a turn.
    m_moveDirection = Lerp(m_moveDirection, toTarget.Normalized(), status.rotateSpeed * dt);
    GetTransform().LookAlong(m_moveDirection);
}

const Actor* HomingProjectile::GetTarget()
{
    using ETargetType = HomingProjectileData::EHomingTargetType;
    const Actor* caster = Caster().Get();
    if (m_data->targetType == ETargetType::Caster)
        return caster;
    const Actor* target = Target();
    if (m_data->targetType != ETargetType::All)
        return target;
    const auto distance = [this](const Actor& actor) { return SquaredDistance(actor.MC().Position(), Position()); };
    // An equal distance, or no target, goes to the caster.
    return target != nullptr && distance(*target) < distance(*caster) ? target : caster;
}

Actor* HomingProjectile::Target()
{
    // A null result is stored too: the search then runs again at the next call, and until it
    // succeeds a shot that follows only targets flies straight on.
    if (!m_target || !m_target->CanTarget())
        m_target = FindRetarget();
    return m_target.Get();
}

Actor* HomingProjectile::FindRetarget() const
{
    using ERetargetType = HomingProjectileData::ERetargetType;
    if (!m_data->CanUseRetarget())
        return nullptr;
    if (m_data->retargetType == ERetargetType::Closest)
        return FindClosestTarget();
    return m_data->retargetType == ERetargetType::CasterTarget ? Caster()->TargetActor() : nullptr;
}

Actor* HomingProjectile::FindClosestTarget() const
{
    const GameLogicManager& logic = GameLogicHandler::Logic();
    return Caster()->IsPlayerTeam() ? FindClosest(logic.ActiveMonsterList, Position())
                                    : FindClosest(logic.ActivePlayerList, Position());
}

// A change of size does not reach its hits.
ProjectileBase::Colliders HomingProjectile::FindTouched()
{
    // Walls join the mask because this shot has no ray to find them.
    return OverlapShape(HitLayerMask() | LevelDesign::WallLayerMask(), m_data->radius, m_data->innerRadius);
}

void HomingProjectile::OnTouchScenery(const engine::Collider& collider)
{
    if (m_data->useWallImpact)
        OnHitBG(collider.Object());
}
