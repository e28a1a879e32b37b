#include "battle/actors/player/graph/MoveActions.h"

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/SkillInfo.h"
#include "gamedesign/tuning/InGameConstants.h"

namespace GraphTasks::Player {

using engine::Vector3;

namespace {

constexpr float CHECK_DISTANCE = 0.1f; // squared; nearer counts as arrived
constexpr float DESTINATION_Y = 0.1f;

MonsterActor* FindClosestPowerUpPod(Vector3 position)
{
    const GameLogicManager& logic = GameLogicHandler::Logic();
    const float reach = logic.InGameConstants().PowerUpPodFindDistance;
    MonsterActor* closest = nullptr;
    float least = reach * reach;
    for (MonsterActor* pod : logic.ActiveMonsterByType[static_cast<std::size_t>(MonsterActor::EMonsterType::Product)]) {
        const float distance = SquaredDistance(pod->MC().Position(), position);
        if (closest != nullptr ? distance < least : distance <= least) {
            closest = pod;
            least = distance;
        }
    }
    return closest;
}

}

ENGINE_DESCRIBE(FindTargetAction, "GraphTasks.Player.FindTargetAction")
{
    record.Base<PlayerActionTask>();
    ENGINE_MEMBERS(m_endActionType, m_releaseSkillWithoutTarget);
}

void FindTargetAction::OnBegin()
{
    const PlayerSkillInfo* skill = m_ai->GetCurrentSkillInfo();
    if (skill == nullptr)
        return EndAction(true);
    MonsterActor* pod = m_ai->IsAuto() ? FindClosestPowerUpPod(m_actor->MC().Position()) : nullptr;
    if (pod != nullptr)
        m_actor->SetTargetProduct(pod);
    Actor* target = pod != nullptr ? pod : m_actor->FindTarget(skill);
    m_actor->SetTarget(target);
    if (m_releaseSkillWithoutTarget && target == nullptr && !Is(EAIState::ManualSkill)) {
        m_ai->ReleaseSkill(false);
        Release({EAIState::AutoSkill, EAIState::SkillCombo});
    }
    EndAction(m_endActionType);
}

void ApproachAction::OnInit()
{
    PlayerActionTask::OnInit();
    m_moveActionID = WeaponAction("Move");
    m_areaMask = engine::Navigation::AreaMask("Small") | engine::Navigation::AreaMask("Walkable");
}

bool ApproachAction::CheckInterrupt(bool hasLostTarget)
{
    if (m_actor->IsDead() || m_actor->IsImmobilized())
        return Succeed();
    if (hasLostTarget)
        return Fail();
    if (Is(EAIState::HitReaction) || Is(EAIState::ForceSkill) || (Is(EAIState::ManualSkill) && HasPadInput()))
        return Succeed();
    if (YieldsToMove())
        return Fail();
    return Is(EAIState::LevelUp) && Succeed();
}

std::span<const Vector3> ApproachAction::FindPathTo(const Actor& goal)
{
    engine::Navigation::FindPath(m_actor->MC().Position(), goal.MC().Position(), m_areaMask, m_path);
    return m_path.Corners();
}

Vector3 ApproachAction::OffsetTo(Vector3 corner) const
{
    return corner.WithY(DESTINATION_Y) - m_actor->MC().Position();
}

void ApproachAction::Run(Vector3 direction) const
{
    MovingController& body = m_actor->MC();
    body.RotateY(direction, m_actor->DefaultRotateSpeed(), false);
    body.Move2D(body.Forward(), m_actor->DefaultMoveSpeed());
}

void ApproachAction::OnStop()
{
    m_actor->MC().MoveStop();
    m_actor->MC().RotateY(m_actor->NormalizedDirectionToTarget(), m_actor->DefaultRotateSpeed(), false);
}

ENGINE_DESCRIBE(ApproachToTargetAction, "GraphTasks.Player.ApproachToTargetAction")
{
    record.Base<PlayerActionTask>();
}

void ApproachToTargetAction::OnBegin()
{
    BeginTask(BaseAI::MOVE);
    if (!m_actor->HasTarget())
        return EndAction(true);
    m_findTargetTimer = 0;
    PlayMoveAnimation(m_moveActionID);
}

void ApproachToTargetAction::OnCustomUpdate()
{
    const PlayerSkillInfo* skill = m_ai->GetCurrentSkillInfo();
    if (CheckInterrupt(!m_actor->HasTarget() || skill == nullptr))
        return;
    if (CountDown(m_findTargetTimer)) {
        m_findTargetTimer = RetargetInterval;
        Retarget(skill);
        if (!m_actor->HasTarget())
            return EndAction(false);
        const auto corners = FindPathTo(*m_actor->TargetActor());
        m_moveDirection = corners.empty() ? m_actor->NormalizedDirectionToTarget() : OffsetTo(corners[1]).Normalized();
    }
    if (m_actor->DistanceToTarget() <= skill->skillData->attachStartDistance)
        return EndAction(false);
    Run(m_moveDirection);
}

ENGINE_DESCRIBE(ApproachToPowerUpPodAction, "GraphTasks.Player.ApproachToPowerUpPodAction")
{
    record.Base<PlayerActionTask>();
}

void ApproachToPowerUpPodAction::OnBegin()
{
    BeginTask(BaseAI::MOVE);
    PlayMoveAnimation(m_moveActionID);
}

void ApproachToPowerUpPodAction::OnCustomUpdate()
{
    if (CheckInterrupt(false))
        return;
    const Actor* pod = m_actor->TargetProduct();
    if (pod == nullptr || pod->IsDelete())
        return EndAction(true);

    const auto corners = FindPathTo(*pod);
    Vector3 way = corners.empty() ? pod->MC().Position() - m_actor->MC().Position() : OffsetTo(corners[1]);
    if (corners.size() >= 3 && way.SquaredLength() < CHECK_DISTANCE)
        way = OffsetTo(corners[2]);
    Run(corners.empty() ? m_actor->NormalizedDirectionToTarget() : way.Normalized());
    if (way.SquaredLength() <= CHECK_DISTANCE) {
        m_actor->MC().MoveStop();
        KeepLooping(CommonAction("Idle"));
    }
}

ENGINE_DESCRIBE(MoveToInputAction, "GraphTasks.Player.MoveToInputAction")
{
    record.Base<PlayerActionTask>();
}

void MoveToInputAction::OnInit()
{
    PlayerActionTask::OnInit();
    m_actionID = WeaponAction("Move");
}

void MoveToInputAction::OnBegin()
{
    const InGameConstants& tuning = GameLogicHandler::Logic().InGameConstants();
    const bool leavesSkill = m_ai->CheckAITask(BaseAI::SKILL);
    m_ai->SetDisableTimer(leavesSkill ? 0 : tuning.disableAttackTimeWhenMove, tuning.disableDashAttackTimeWhenMove,
                          leavesSkill ? 0 : tuning.disableApproachTargetTImeWhenMove);
    m_actor->SetTarget(nullptr);
    BeginTask(BaseAI::MOVE);
    m_ai->EnableInput(PlayerAI::EEnableInputType::Skill);
    m_ai->ResetAttackCombo();
    m_ai->SetAttackComboTimer(0);
    PlayMoveAnimation(m_actionID);
    GlobalSkillEventManager::Instance().PlayerMoveInputEvent.Raise(true);
}

void MoveToInputAction::OnCustomUpdate()
{
    if (m_actor->IsDead() || m_actor->IsImmobilized() || Is(EAIState::ForceSkill) || Is(EAIState::LevelUp) ||
        Is(EAIState::HitReaction) || Is(EAIState::ManualSkill))
        return EndAction(true);
    MovingController& body = m_actor->MC();
    body.Move2D(body.Forward(), m_actor->DefaultMoveSpeed() * m_ai->InputSensitivity());
    body.RotateY(m_ai->InputDirection(), m_actor->DefaultRotateSpeed(), false);
}

void MoveToInputAction::OnStop()
{
    m_ai->DisableInput(PlayerAI::EEnableInputType::Skill);
    m_actor->MC().MoveStop();
    GlobalSkillEventManager::Instance().PlayerMoveInputEvent.Raise(false);
}

ENGINE_DESCRIBE(IdleAction, "GraphTasks.Player.IdleAction")
{
    record.Base<PlayerActionTask>();
}

void IdleAction::OnInit()
{
    PlayerActionTask::OnInit();
    m_actionID = WeaponAction("Idle");
}

void IdleAction::OnBegin()
{
    BeginTask(BaseAI::IDLE);
    m_actor->MC().MoveStop();
    KeepLooping(m_actionID);
    EndAction(false);
}

}
