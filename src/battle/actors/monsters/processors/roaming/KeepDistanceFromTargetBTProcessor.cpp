/*
 * Walks a monster up to its target and holds it there until a skill becomes available. Work is
 * paced by two counters: one of updates, which renews the skill choice and the path, and one of
 * seconds, which reconsiders moving or idling at the end of each action cycle. TryMove and TryIdle
 * may both decline, in which case the present action type stays. Once the run is interrupted, the
 * monster is left in its default pose.
 */
#include "battle/actors/monsters/processors/roaming/KeepDistanceFromTargetBTProcessor.h"

#include "battle/actors/monsters/MonsterAI.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/SkillInfo.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "gamedesign/tuning/MonsterConstants.h"

namespace Tarnwick::BTProcessor {

// The name is kept by reference, so the string that ActionID returns must outlive this object.
KeepDistanceFromTargetBTProcessor::KeepDistanceFromTargetBTProcessor(MonsterActor& actor, EndCallback endAction)
    : WalkingBTProcessor(actor, std::move(endAction)), m_idleActionName(ActionID("Idle"))
{
}

void KeepDistanceFromTargetBTProcessor::OnStart()
{
    m_ai.ClearAICache();
    m_updateFrame = 0;
    m_actionTimer = 0;
    if (!m_actor.HasTarget() || m_actor.DefaultMoveSpeed() <= 0 || IsWaitingForCooltime()) {
        StandInDefaultPose();
        EndAction(false);
        return;
    }
    RefreshDirection();
    // TryMove declines only when the target is in range and the monster already faces the heading,
    // which is when idling makes sense.
    if (!TryMove())
        TryIdle();
}

void KeepDistanceFromTargetBTProcessor::OnUpdate()
{
    if (IsInterrupted()) {
        StandInDefaultPose();
        EndAction(false);
        return;
    }

    const bool wasMoving = m_actionType == EActionType::Move;
    // With a PathFindingFrame of 10, the skill and the path are looked at again on every 11th
    // update.
    if (++m_updateFrame > GameLogicHandler::Logic().InGameConstants().PathFindingFrame) {
        m_updateFrame = 0;
        if (m_ai.SelectedSkillInfo() == nullptr)
            m_ai.SelectNextSkill();
        // The choice can take the target away.
        if (wasMoving && m_actor.HasTarget()) {
            RefreshDirection();
            TryMove();
        }
    }

    m_actionTimer += StepTime();
    if (m_actionTimer < m_actionDuration)
        return;
    m_actionTimer = 0;
    if (wasMoving)
        TryIdle();
    else
        TryMove();
}

// Either the group or the skill is enough to hold the monster back; one that is not chosen does
// not count.
bool KeepDistanceFromTargetBTProcessor::IsWaitingForCooltime() const
{
    const MonsterSkillGroup* group = m_ai.CurrentSkillGroup();
    const MonsterSkillInfo* skill = m_ai.SelectedSkillInfo();
    return (group != nullptr && !m_ai.CheckCooltime(group->skillGroupID)) ||
           (skill != nullptr && !m_ai.CheckCooltime(skill->skillKey));
}

bool KeepDistanceFromTargetBTProcessor::IsInterrupted() const
{
    if (CannotWalk() || !m_actor.HasTarget() || m_ai.CheckSkillAvailable() || m_actor.IsInsidePortal())
        return true;
    const DungeonTable& dungeon = GameLogicHandler::Logic().LevelDesign().Data();
    const bool isDefence = dungeon.type == DungeonTable::DungeonType::Defence;
    // Defence stages measure the player against the monster's own sight, other stages against the
    // dungeon's limit.
    return m_actor.IsPlayerBeyond(isDefence ? m_actor.Data().sightRange : dungeon.targetDistanceLimit);
}

bool KeepDistanceFromTargetBTProcessor::IsInRange() const
{
    const MonsterSkillInfo* skill = m_ai.SelectedSkillInfo();
    return m_actor.DistanceToTarget() <= (skill != nullptr ? skill->skillData->range : m_actor.DefaultSkillRange());
}

// Needs a target, which it dereferences. The lead applies only to a moving target farther away
// than the range set for this monster type.
engine::Vector3 KeepDistanceFromTargetBTProcessor::Goal() const
{
    const Actor& target = *m_actor.TargetActor();
    const engine::Vector3 present = target.MC().Position();
    if (!target.AI().CheckAITask(BaseAI::MOVE))
        return present;
    const auto& leads = GameLogicHandler::Logic().InGameConstants().CalcPlayerForwardDatas;
    const auto lead = leads.find(m_actor.MonsterType());
    if (lead == leads.end() || m_actor.DistanceToTarget() <= lead->second.range)
        return present;

    // The lead distance multiplies the target's speed and so works like seconds: a speed of 4 and
    // a value of 0.5 give a point 2 units ahead.
    const engine::Vector3 ahead = present + target.MC().Forward() * (target.DefaultMoveSpeed() * lead->second.distance);
    const engine::Vector3 own = m_actor.MC().Position();
    // A target running at the monster can have its lead point behind the monster. With the target
    // 3 units in front and the point 1 unit behind, the product is -3 and the present position is
    // used, so the monster does not turn its back.
    return Dot((present - own).XZ(), (ahead - own).XZ()) > 0 ? ahead : present;
}

void KeepDistanceFromTargetBTProcessor::RefreshDirection()
{
    m_pathFinding.TryFindMoveDirection(Goal(), m_moveDirection);
}

bool KeepDistanceFromTargetBTProcessor::TryMove()
{
    const bool isTurning = TurnToward(m_moveDirection);
    if (!IsInRange()) {
        WalkAhead(m_actor.DefaultMoveSpeed());
    } else {
        // In range it turns on the spot, and that still counts as moving until it faces the
        // heading.
        m_actor.MC().MoveStop();
        if (!isTurning)
            return false;
    }
    ShowMove();
    m_actionType = EActionType::Move;
    return true;
}

void KeepDistanceFromTargetBTProcessor::TryIdle()
{
    // Facing is measured against the target itself and not the path's heading, so the two can
    // differ around obstacles.
    if (!IsInRange() || !IsFacing(m_actor.NormalizedDirectionToTarget()))
        return;
    m_actionType = EActionType::Idle;
    StandInDefaultPose();
}

void KeepDistanceFromTargetBTProcessor::StandInDefaultPose()
{
    if (m_actor.MonsterConstants().DefaultAnimationIsIdle) {
        m_ai.SetAITask(BaseAI::IDLE);
        // PlayLoop gives no length when the action already plays, and the known cycle length is
        // then kept.
        m_actionDuration = PlayLoop(m_idleActionName, 1).value_or(m_actionDuration);
    } else {
        ShowMove();
    }
    m_actor.MC().MoveStop();
    m_actor.MC().RotateStop();
}

void KeepDistanceFromTargetBTProcessor::ShowMove()
{
    m_ai.SetAITask(BaseAI::MOVE);
    m_actionDuration = PlayMove().value_or(m_actionDuration);
}

}
