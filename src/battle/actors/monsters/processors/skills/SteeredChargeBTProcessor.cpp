/*
 * Steers a charge while it rushes. Begin accepts homing data only and keeps it in m_homing, from
 * which Home takes its turning speed and its choice between path and plain heading. Each step of
 * Home looks for a wall, turns, redirects the velocity and then tests for the end, so m_homing
 * must be set before the first step.
 */
#include "battle/actors/monsters/processors/skills/SteeredChargeBTProcessor.h"

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/movement/NavMeshUtility.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/state/SkillInfo.h"
#include "engine/physics/Physics.h"

#include <array>

namespace Tarnwick::BTProcessor {

SteeredChargeBTProcessor::SteeredChargeBTProcessor(MonsterActor& actor, EndCallback endAction)
    : ChargeSkillBTProcessor(actor, std::move(endAction)),
      m_areaMask(NavMeshUtility::GetActorAreaMask(actor.Data().scale * actor.Data().colliderRadius))
{
}

bool SteeredChargeBTProcessor::Begin(const MonsterSkillData& data)
{
    m_homing = dynamic_cast<const MonsterChargeHomingSkillData*>(&data);
    if (m_homing == nullptr)
        return false;
    BeginCharge(*m_homing);
    return true;
}

void SteeredChargeBTProcessor::Aim() const
{
    TurnToGoal(m_skillInfo->rotateSpeed);
}

const MonsterSkillInfo* SteeredChargeBTProcessor::TakeComboSkill(std::string_view skillKey)
{
    // Looks the follow-up up on the actor instead of picking it through the AI, so the AI's
    // selection stays as it was.
    return m_actor.FindSkill(skillKey);
}

void SteeredChargeBTProcessor::Home()
{
    ProcessHitBG();
    // A recoil from the wall check may have ended the charge, and steering on would overwrite its
    // movement.
    if (!IsCharging())
        return;

    MovingController& movement = m_actor.MC();
    TurnToGoal(m_homing->homingRotateSpeed);
    engine::Vector3 direction = movement.Forward();
    // Bends the heading toward the path bit by bit: a speed of 3 and a step of 0.02 s give a
    // weight of 0.06.
    if (m_homing->useNavMeshPathFinding)
        direction = Lerp(direction, PathDirection(), m_homing->homingRotateSpeed * StepTime());
    movement.SetVelocityDirection(direction);

    if (HasArrived() || m_timer <= 0) {
        Finish();
        movement.ReactionStop();
        movement.ResetExcludeColliderLayer();
    }
}

void SteeredChargeBTProcessor::ProcessHitBG()
{
    if (!IsRushing() || m_actor.RS().IgnoreWallImpact())
        return;
    // One place is enough, since it matters only whether there is a wall at all.
    std::array<engine::Collider*, 1> room;
    const auto walls = engine::Physics::OverlapSphere(m_actor.MC().Position(), m_actor.GetColliderRadius(),
                                                      LevelDesign::WallLayerMask(), room);
    if (!walls.empty())
        Recoil("WallHitStop", false);
}

engine::Vector3 SteeredChargeBTProcessor::PathDirection()
{
    const MovingController& movement = m_actor.MC();
    const Actor* target = m_actor.TargetActor();
    if (target == nullptr)
        return movement.Forward();
    if (!engine::Navigation::FindPath(movement.Position(), target->MC().Position(), m_areaMask, m_navMeshPath))
        return movement.Forward().Flat();
    return (m_navMeshPath.Corners()[1] - movement.Position()).Normalized().Flat();
}

}
