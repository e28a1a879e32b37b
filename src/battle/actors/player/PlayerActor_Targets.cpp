/*
 * Picks the monster that the hero aims a skill at, or nobody. FindTarget builds a short-lived
 * TargetSearch from the hero and the skill; the skill's rule then decides whether the previous
 * target is kept, the closest one is sought, or the closest one in the most crowded sector. Both
 * searches draw their candidates from the same physics query and filter, and measure them with the
 * same distance, which favours elites and bosses. A search holds references to the hero and to the
 * skill's data, so both have to outlive it.
 */
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/SkillInfo.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Transform.h"
#include "gamedesign/tables/MonsterActorTable.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "kit/util/ELayer.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace {

using engine::Vector3;
using EMonsterType = MonsterActorTable::EMonsterType;

// Sizes both the query's buffer and the sector table. A candidate opens at most one sector, so the
// table cannot overflow while the two share this number.
constexpr std::size_t MostCandidates = 150;
constexpr float Far = std::numeric_limits<float>::max();
constexpr float FullCircle = 360;

// One search by one skill's rule. Where a monster stands, seen from the hero, it takes from the monster's own direction
// to its target.
class TargetSearch
{
public:
    // Members are initialised in the order of their declaration, so m_rule has to stay declared
    // before m_range and m_angle, which read it. An angle of 0 or less becomes the full circle,
    // which also keeps the division in FindInCrowd away from zero.
    TargetSearch(const PlayerActor& player, const PlayerSkillInfo& skill)
        : m_player(player),
          m_rule(skill.skillData->targetRule),
          m_position(player.GetTransform().Position()),
          m_range(player.PlayerAI().IsAuto() ? m_rule.autoSightRange : m_rule.sightRange),
          m_angle(m_rule.angle > 0 ? m_rule.angle : FullCircle),
          m_isSkill(skill.Type == SkillInfo::EType::Skill)
    {
    }

    bool IsStillInSight(const Actor& target) const
    {
        const Vector3 position = target.GetTransform().Position();
        return position.y <= m_rule.sightHeight && engine::Distance(m_position, position.Flat()) <= m_range;
    }

    // In up to three ever wider rings, so that a near target costs a small query.
    Actor* FindClosest() const
    {
        // A range of 24 is searched at 8, 16 and 24; one of 12 at 6 and 12; one below 10 in a
        // single query.
        const int rings = m_range >= 20 ? 3 : m_range >= 10 ? 2 : 1;
        const float step = m_range / static_cast<float>(rings);
        for (int ring = 1; ring <= rings; ++ring) {
            // The last ring takes m_range itself, so that rounding in the step cannot shorten the
            // sight. A hit in an inner ring ends the search, even if somebody further out stands
            // straighter ahead.
            if (Actor* target = FindClosestWithin(ring == rings ? m_range : step * static_cast<float>(ring)))
                return target;
        }
        return nullptr;
    }

    // The nearest in the most crowded of the sectors, which are fixed to the world.
    Actor* FindInCrowd() const
    {
        struct Sector
        {
            float index = 0;
            Actor* closestTarget = nullptr;
            float distance = Far;
            int enemyCount = 0;
        };
        std::array<Sector, MostCandidates> sectors;
        auto end = sectors.begin(); // of those that have anybody
        const Sector* best = nullptr;
        ForEachCandidate(m_range, [&](Actor& candidate) {
            if (candidate.IsMonsterType(EMonsterType::Chest))
                return;
            // With sectors of 90 degrees, a bearing of 200 gives 2.22 and so sector 2. At the full
            // circle everybody falls into sector 0.
            const float index = std::trunc(BearingOf(candidate) / m_angle);
            const auto sector = std::ranges::find(sectors.begin(), end, index, &Sector::index);
            // A new sector takes the slot at the old end. The iterator still points to that slot
            // after end has moved on, so the lines below fill it like a known one.
            if (sector == end)
                (end++)->index = index;
            if (const float distance = DistanceTo(candidate); distance < sector->distance) {
                sector->distance = distance;
                sector->closestTarget = &candidate;
            }
            ++sector->enemyCount;
            // Counts only grow and are compared after each step, so this ends at the largest. On a
            // tie the sector that reached the count first stays.
            if (best == nullptr || sector->enemyCount > best->enemyCount)
                best = &*sector;
        });
        return best != nullptr ? best->closestTarget : nullptr;
    }

private:
    template <class Visit>
    void ForEachCandidate(float radius, Visit visit) const
    {
        std::array<engine::Collider*, MostCandidates> room;
        // The capsule rises from the hero's position to the sight height. The check on the actor's
        // own position below also drops a monster whose collider reaches in from above that
        // height.
        for (const engine::Collider* collider : engine::Physics::OverlapCapsule(
                 m_position, m_position.WithY(m_rule.sightHeight), radius, LayerMask(ELayer::MonsterHit), room)) {
            Actor* actor = m_logic.FindActor(*collider);
            if (actor != nullptr && actor->CanTarget() && !actor->IgnoreFindTarget() &&
                actor->GetTransform().Position().y <= m_rule.sightHeight)
                visit(*actor);
        }
    }

    // One ahead is preferred unless another is closer by more than the threshold.
    Actor* FindClosestWithin(float radius) const
    {
        const Vector3 forward = m_player.MC().Forward2D();
        Actor* closest = nullptr;
        Actor* ahead = nullptr;
        float closestDistance = Far;
        float aheadDistance = Far;
        ForEachCandidate(radius, [&](Actor& candidate) {
            // Chests are no target for skills; other attacks take them within their own, separate
            // range.
            if (candidate.IsMonsterType(EMonsterType::Chest) &&
                (m_isSkill || candidate.DistanceToTarget() > m_logic.InGameConstants().FindChestRange))
                return;
            const float distance = DistanceTo(candidate);
            if (distance < closestDistance) {
                closestDistance = distance;
                closest = &candidate;
            }
            // Half the angle lies on either side of the forward direction: 60 accepts up to 30
            // degrees left or right.
            if (engine::Angle(forward, -candidate.NormalizedDirectionToTarget()) <= m_angle / 2 &&
                distance - m_rule.threshold <= aheadDistance) {
                // The stored distance already has the threshold taken off. With a threshold of 2,
                // one ahead at 7 counts as 5: it beats another at 6, but loses to one at 4.
                aheadDistance = distance - m_rule.threshold;
                ahead = &candidate;
            }
        });
        // If nobody was found, both distances are still Far and the null in ahead is returned.
        return aheadDistance <= closestDistance ? ahead : closest;
    }

    float DistanceTo(const Actor& candidate) const
    {
        const bool isBig = candidate.IsMonsterType(EMonsterType::Elite) || candidate.IsMonsterType(EMonsterType::Boss);
        // Big monsters count as nearer than they are: with a radius of 1.5 and a factor of 2, one
        // at 9 is rated 6.
        const float bonus =
            isBig ? candidate.GetColliderRadius() * m_logic.InGameConstants().FindEliteBossDistanceFactor : 0;
        return engine::Distance(m_position, candidate.GetTransform().Position()) - bonus;
    }

    // Degrees from +z towards +x, below 360.
    static float BearingOf(const Actor& candidate)
    {
        const Vector3 towardsHero = candidate.NormalizedDirectionToTarget();
        const float angle = engine::Angle(Vector3::Forward(), -towardsHero);
        // Angle has no sign, so the side comes from x. A monster straight towards -x has its hero
        // towards +x; its 90 degrees become 270.
        const float bearing = towardsHero.x > 0 ? FullCircle - angle : angle;
        // A tiny angle on the -x side can round to exactly 360, which would open a sector past the
        // last one.
        return bearing < FullCircle ? bearing : 0;
    }

    const GameLogicManager& m_logic = GameLogicHandler::Logic();
    const PlayerActor& m_player;
    const PlayerTargeting& m_rule;
    Vector3 m_position;
    float m_range;
    float m_angle; // degrees
    bool m_isSkill;
};

}

Actor* PlayerActor::FindTarget(const PlayerSkillInfo* skill) const
{
    // This must come before the search is built, because its constructor reads skillData.
    if (skill == nullptr || skill->skillData == nullptr)
        return nullptr;
    const TargetSearch search(*this, *skill);
    switch (skill->skillData->targetRule.rule) {
    case PlayerTargetRule::AttackedBefore:
        // A previous target that is gone or out of sight leads to the search for the closest.
        if (HasPrevTarget() && search.IsStillInSight(*PrevTarget()))
            return PrevTarget();
        [[fallthrough]];
    case PlayerTargetRule::ClosestTarget:
        return search.FindClosest();
    case PlayerTargetRule::ClosestTargetInArea:
        return search.FindInCrowd();
    }
    return nullptr;
}
