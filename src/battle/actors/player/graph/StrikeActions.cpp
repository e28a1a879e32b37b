/*
 * Plays the player's attacks, dash attack and skills, with one skill row in hand at a time. A task
 * begins by taking the row's weapon and speed, plays the action and announces the skill. Each
 * update first asks whether something else takes over, and otherwise moves the body and counts the
 * action's time down. An attack or a skill can pass to its follow-up without leaving the task.
 * Stopping raises the finish event and, for a skill, passes a reserved skill on to the AI.
 */
#include "battle/actors/player/graph/StrikeActions.h"

#include "battle/action/ActionPlayer.h"
#include "battle/actors/ai/SkillComboProcess.h"
#include "battle/actors/core/LocalSkillEventHandler.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"
#include "engine/Log.h"
#include "gamedesign/tuning/GameConstants.h"
#include "kit/util/ActorHelper.h"

#include <algorithm>

namespace GraphTasks::Player {

using Tarnwick::EActorStatusType;

namespace {

constexpr float ChainTimeout = 1; // seconds without an attack, after which the chain begins anew

constexpr float SteerInterval = 0.02f; // seconds
constexpr float AvoidanceDistance = 1.2f;
constexpr float StuckRadius = 1;
// Steering steps that end within StuckRadius of the last marked position are counted, and the 26th
// breaks off the dash.
constexpr std::int32_t MostStuckSteps = 25;

// Null, with a log line, when there is no such row.
const PlayerSkillInfo* FindSkill(std::string_view ID)
{
    const PlayerSkillInfo* skill = GameLogicHandler::Logic().Cache().GetPlayerSkillInfo(ID);
    if (skill == nullptr)
        engine::Log::WarningOnce("The player has no skill \"" + std::string(ID) + '"');
    return skill;
}

std::string_view ComboSkillID(const PlayerSkillInfo& skill)
{
    return skill.skillComboData != nullptr ? skill.skillComboData->comboSkillID : std::string_view();
}

}

// Must come before PlaySkillAction and StartCombo, which read the row and speed set here. The
// status has to be a float type, as GetValueFloat gives 0 for others. An actionSpeed of 1.2 and a
// status of 1500, read as 1.5, make a multiplier of 1.8.
void StrikeAction::TakeSkill(const PlayerSkillInfo& skill, EActorStatusType speedStatus)
{
    m_skillInfo = &skill;
    m_actor->AttachWeapon(skill.weaponData, false, true);
    m_speedMultiplier = skill.skillData->actionSpeed * m_actor->Status().GetValueFloat(speedStatus);
}

void StrikeAction::PlaySkillAction(std::string_view key, float transition, float offset, bool loop)
{
    m_timer = m_actor->ActionPlayer().PlayAction(ActorHelper::MakeActionID(m_skillInfo->weapon, key), transition,
                                                 m_speedMultiplier, offset, loop, m_skillInfo);
}

void StrikeAction::LookAtTarget(bool immediately) const
{
    m_actor->MC().LookTarget(m_skillInfo->rotateSpeed, immediately);
}

// Once m_attach is false it stays so until DoAttack or Aim sets it again, so a target that later
// leaves the range is not followed.
void StrikeAction::UpdateAttach()
{
    if (!m_attach)
        return;
    MovingController& body = m_actor->MC();
    if (body.MoveType() == MovingController::EMoveType::MoveTween) {
        m_attach = false;
        return body.ClearVelocity();
    }
    const Actor* target = m_actor->TargetActor();
    m_attach = target != nullptr && target->CanTarget();
    if (m_attach) {
        body.Move2D(body.Forward(), m_skillInfo->skillData->attachSpeed);
        LookAtTarget();
        m_attach = m_actor->DistanceToTarget() > m_skillInfo->skillData->skillRange;
    }
    if (!m_attach)
        body.MoveStop();
}

void StrikeAction::StartCombo(bool needsTarget) const
{
    SkillComboProcess& combo = m_actor->SCP();
    combo.StartProcess(m_skillInfo->skillComboData, m_skillInfo->Type, m_ai->GenerateSkillUID(), m_speedMultiplier);
    if (needsTarget && m_actor->TargetActor() == nullptr)
        combo.Stop();
    combo.CheckUseSkill();
}

void StrikeAction::RaiseSkillStart() const
{
    m_actor->SkillEventHandler().SkillEvent.Raise(*m_actor, m_skillInfo);
    GlobalSkillEventManager::Instance().SkillEvent.Raise(*m_actor, m_skillInfo);
}

// The row is null when no skill was started or when its finish was raised before DoSkill failed.
void StrikeAction::RaiseSkillFinish() const
{
    if (m_skillInfo == nullptr || !m_ai->IsOnFirstAttackEvent())
        return;
    m_actor->SkillEventHandler().SkillFinishEvent.Raise(*m_actor, m_skillInfo);
    GlobalSkillEventManager::Instance().SkillFinishEvent.Raise(*m_actor, m_skillInfo);
}

// The result means "interrupted", whatever success says, so that CheckInterrupt can return it
// directly.
bool StrikeAction::StopAndEnd(bool success)
{
    m_actor->MC().MoveStop();
    EndAction(success);
    return true;
}

bool StrikeAction::IsOut() const
{
    return m_actor->IsDead() || m_actor->IsImmobilized();
}

// The attack chain.

ENGINE_DESCRIBE(AttackAction, "GraphTasks.Player.AttackAction")
{
    record.Base<PlayerActionTask>();
}

void AttackAction::OnBegin()
{
    // Cleared first, so that a failed start leaves OnStop no skill of an earlier run to finish.
    m_skillInfo = nullptr;
    DoAttack(m_ai->GetCurrentSkillInfo());
}

void AttackAction::DoAttack(const PlayerSkillInfo* skill)
{
    // The requests are used up first; a combo request left standing would start the follow-up
    // again at the next update.
    Release({EAIState::SkillCombo, EAIState::AttackCombo});
    if (skill == nullptr)
        return EndAction(false);
    const float offset = m_ai->AttackStartOffset();
    BeginTask(BaseAI::ATTACK);
    TakeSkill(*skill, EActorStatusType::BaseAtkSpeed);
    PlaySkillAction(skill->skillData->actionID, UsualTransition, offset);
    LookAtTarget();
    m_attach = skill->skillData->skillRange < m_actor->DistanceToTarget();

    m_ai->IncreaseAttackCombo();
    if (HasChainEnded())
        m_ai->ResetAttackCombo();
    // Zero while the attack runs. OnStop sets ChainTimeout, so the pause counts from the attack's
    // end.
    m_ai->SetAttackComboTimer(0);
    StartCombo(true);
    RaiseSkillStart();
}

// The limit is the lower of the statistic and MaxAttackCount. With a limit of 3, index 3 still
// belongs to the chain and index 4 has ended it.
bool AttackAction::HasChainEnded() const
{
    return std::min<std::int32_t>(m_actor->Status().GetValue(EActorStatusType::AttackCount), m_ai->MaxAttackCount) <
           m_ai->AttackComboIndex();
}

void AttackAction::OnCustomUpdate()
{
    if (CheckInterrupt())
        return;
    UpdateAttach();
    if (CountDown(m_timer, m_speedMultiplier))
        EndAction(true);
}

// True tells the update to go no further. The order of the checks is their precedence, and a
// branch that returns false also keeps the later ones from being asked in this update.
bool AttackAction::CheckInterrupt()
{
    if (IsOut() || Is(EAIState::HitReaction) || Is(EAIState::LevelUp))
        return Succeed();
    if (Is(EAIState::ForceSkill))
        return StopAndEnd(true);
    if (YieldsToSkill()) {
        // No skill is wasted on a chest.
        const Actor* target = m_actor->TargetActor();
        const bool isAtChest = target != nullptr && target->IsMonsterType(MonsterActorTable::EMonsterType::Chest);
        return !isAtChest && StopAndEnd(true);
    }
    if (YieldsToMove())
        return Fail();
    // While the next attack is allowed, the AttackCombo request below is not looked at. Without a
    // target the current attack runs on.
    if (AllowsAttack())
        return HasTargetForAttack(HasChainEnded() ? 1 : m_ai->AttackComboIndex()) && StopAndEnd(true);
    if (Is(EAIState::AttackCombo)) {
        m_actor->MC().MoveStop();
        const PlayerSkillInfo* followUp = FindSkill(ComboSkillID(*m_skillInfo));
        Retarget(followUp);
        DoAttack(followUp);
        // With a row found, the task still runs and this update goes on with the new attack.
        // Without one, DoAttack has ended the task and the update must stop.
        return !IsRunning();
    }
    return IsCalledAway() && Succeed();
}

void AttackAction::OnStop()
{
    m_actor->SetTarget(nullptr);
    m_ai->SetAttackComboTimer(ChainTimeout);
    RaiseSkillFinish();
    m_actor->SCP().Stop();
}

// The dash attack.

ENGINE_DESCRIBE(DashAttackAction, "GraphTasks.Player.DashAttackAction")
{
    record.Base<PlayerActionTask>();
}

// Needs a target, the "DashAttack" row and skill data of the dash type. Otherwise it fails before
// BeginTask, with m_skillInfo still null, so no finish event is raised.
void DashAttackAction::OnBegin()
{
    m_skillInfo = nullptr;
    const PlayerSkillInfo* skill = m_actor->HasTarget() ? FindSkill("DashAttack") : nullptr;
    m_dashAttackData = skill != nullptr ? dynamic_cast<const PlayerDashAttackSkillData*>(skill->skillData) : nullptr;
    if (m_dashAttackData == nullptr)
        return EndAction(false);
    BeginTask(BaseAI::DASHATTACK);
    TakeSkill(*skill, EActorStatusType::SkillAtkSpeed);
    PlaySkillAction("DashAttack", GameLogicHandler::Logic().GameConstants().DashAttackTransition, 0);
    LookAtTarget();
    m_isDashing = false;
    m_stopAniTimer = m_dashAttackData->aniStopTime;
    m_prevPosition = m_actor->MC().Position();
    m_stuckCount = 0;
    m_ai->SetAttackComboTimer(0);
    RaiseSkillStart();
}

void DashAttackAction::OnCustomUpdate()
{
    if (CheckInterrupt())
        return;
    // Asking for a positive timer makes the dash begin only once. With an aniStopTime of 0 there
    // is no dash and the action plays through.
    if (m_stopAniTimer > 0 && CountDown(m_stopAniTimer, m_speedMultiplier))
        BeginDash();
    // The action's time stands still during the dash, as its animation does. Playing out counts as
    // failure here, while AttackAction reports success.
    if (m_isDashing)
        Dash();
    else if (CountDown(m_timer, m_speedMultiplier))
        EndAction(false);
}

void DashAttackAction::BeginDash()
{
    m_isDashing = true;
    m_actor->ActionPlayer().SetActionSpeed(0);
    LookAtTarget(true);
    // The side is chosen once for the whole dash, so steering does not swing between the two sides
    // of an obstacle.
    if (const Actor* target = m_actor->TargetActor())
        m_isRight = m_actor->MC().GenerateAvoidanceDirection(target->MC().Position(), LevelDesign::ObstacleLayerMask());
}

void DashAttackAction::Dash()
{
    if (!m_actor->HasTarget())
        return EndDash();
    MovingController& body = m_actor->MC();
    LookAtTarget();
    // Runs at the skill's speed and is set anew rather than added to, so an update steers at most
    // once. At 60 updates a second and speed 1 it falls from 0.02 to about 0.003 and then below
    // zero: every second update steers.
    m_checkPositionInterval -= DeltaTime() * m_speedMultiplier;
    if (m_checkPositionInterval < 0) {
        m_checkPositionInterval = SteerInterval;
        body.MoveWithAvoidance(m_actor->TargetActor()->MC().Position(), m_isRight, AvoidanceDistance,
                               m_dashAttackData->attachSpeed, LevelDesign::ObstacleLayerMask());
        // The mark moves once the body is at least StuckRadius away from it. That does not reset
        // the count, which adds up over the whole dash.
        if (Distance(body.Position(), m_prevPosition) < StuckRadius)
            ++m_stuckCount;
        else
            m_prevPosition = body.Position();
    }
    if (m_actor->DistanceToTarget() <= m_dashAttackData->skillRange || m_stuckCount > MostStuckSteps)
        EndDash();
}

void DashAttackAction::EndDash()
{
    m_actor->MC().MoveStop();
    m_actor->ActionPlayer().ResetAnimationSpeed();
    m_isDashing = false;
}

bool DashAttackAction::CheckInterrupt()
{
    if (m_actor->IsDead())
        return StopAndEnd(true);
    if (m_actor->IsImmobilized())
        return Succeed();
    if (m_isDashing && m_actor->MC().IsReaction()) {
        EndDash();
        return Fail();
    }
    if (YieldsToMove())
        return Fail();
    if (Is(EAIState::ForceSkill) || YieldsToSkill())
        return StopAndEnd(true);
    if (Is(EAIState::HitReaction))
        return Succeed();
    // The dash leaves the chain's index alone, so the attack after it carries the chain on.
    if (AllowsAttack())
        return HasTargetForAttack(m_ai->AttackComboIndex()) && StopAndEnd(true);
    return IsCalledAway() && Succeed();
}

void DashAttackAction::OnStop()
{
    m_ai->SetAttackComboTimer(ChainTimeout);
    RaiseSkillFinish();
}

// Skills.

ENGINE_DESCRIBE(SkillAction, "GraphTasks.Player.SkillAction")
{
    record.Base<PlayerActionTask>();
}

void SkillAction::OnBegin()
{
    DoSkill(Is(EAIState::ForceSkill) ? m_ai->GetForceSkillInfo() : m_ai->GetCurrentSkillInfo());
}

void SkillAction::DoSkill(const PlayerSkillInfo* skill)
{
    const float offset = m_ai->SkillStartOffset();
    // Read before Release, which takes away the ManualSkill state it depends on.
    const bool followsPad = Is(EAIState::ManualSkill) && HasPadInput();
    Release({EAIState::ManualSkill, EAIState::AutoSkill, EAIState::SkillCombo});
    m_ai->ReleaseForceSkill();
    if (skill == nullptr) {
        // CheckInterrupt's calls come after the former skill's finish was raised; null keeps
        // OnStop from raising it again.
        m_skillInfo = nullptr;
        return EndAction(false);
    }
    BeginTask(BaseAI::SKILL);
    m_ai->SetPrevUseSkill(m_ai->CurrentSkill());
    m_ai->ResetAttackCombo();
    m_ai->SetAttackComboTimer(0);
    TakeSkill(*skill, EActorStatusType::SkillAtkSpeed);

    m_movingSkillData = dynamic_cast<const PlayerMovingSkillData*>(skill->skillData);
    m_movingState = EMovingState::Start;
    // The type of the skill data decides the kind: an ordinary skill plays "Spin" as it is, a
    // moving one "SpinStart", then "SpinLoop" and "SpinEnd".
    PlaySkillAction(skill->skillData->actionID + (m_movingSkillData != nullptr ? "Start" : ""), UsualTransition,
                    offset);
    Aim(followsPad);
    StartCombo(false);
    RaiseSkillStart();
}

void SkillAction::Aim(bool followsPad)
{
    m_actor->MC().MoveStop();
    m_attach = false;
    if (!m_actor->HasTarget())
        return;
    if (followsPad)
        return m_actor->MC().RotateY(m_ai->InputDirection(), m_skillInfo->rotateSpeed, false);
    LookAtTarget();
    const float distance = m_actor->DistanceToTarget();
    // Closes in only from between the two distances. With a skillRange of 2 and an
    // attachStartDistance of 6, a target at 4 is approached, but not one at 2 or 7.
    m_attach = m_skillInfo->skillData->skillRange < distance && distance < m_skillInfo->skillData->attachStartDistance;
}

void SkillAction::OnCustomUpdate()
{
    if (CheckInterrupt())
        return;
    if (m_movingSkillData != nullptr)
        Steer();
    else
        UpdateAttach();
    if (!CountDown(m_timer, m_speedMultiplier))
        return;
    // A moving skill's timer covers one state at a time, so the task ends only when the End state
    // has run out.
    if (m_movingSkillData == nullptr || m_movingState == EMovingState::End)
        return EndAction(true);
    EnterNextMovingState();
}

void SkillAction::Steer()
{
    MovingController& body = m_actor->MC();
    const float speed = m_movingSkillData->moveSpeed * m_actor->Status().GetValueFloat(EActorStatusType::MoveSpeed);
    if (HasPadInput()) {
        body.RotateY(m_ai->InputDirection(), m_skillInfo->rotateSpeed, false);
        return body.Move2D(body.Forward(), speed);
    }
    if (m_ai->IsAuto() && CountDown(m_findTargetTimer)) {
        m_findTargetTimer = RetargetInterval;
        Retarget(m_skillInfo);
    }
    if (!m_ai->IsAuto() || !m_actor->HasTarget())
        return body.MoveStop();
    // The stop comes after the turn, so that within range the body still turns towards the target.
    body.Move2D(body.Forward(), speed);
    body.RotateY(m_actor->NormalizedDirectionToTarget(), m_skillInfo->rotateSpeed, false);
    if (m_actor->DistanceToTarget() <= m_movingSkillData->skillRange)
        body.MoveStop();
}

void SkillAction::EnterNextMovingState()
{
    if (m_movingState == EMovingState::Start) {
        PlaySkillAction(m_movingSkillData->actionID + "Loop", 0, 0, true);
        // Set after PlaySkillAction, which has just put the action's length into the timer.
        m_timer = m_movingSkillData->loopDuration;
        m_movingState = EMovingState::Loop;
    } else {
        PlaySkillAction(m_movingSkillData->actionID + "End", UsualTransition, 0);
        m_movingState = EMovingState::End;
    }
}

bool SkillAction::CheckInterrupt()
{
    if (IsOut())
        return Succeed();
    if (Is(EAIState::ForceSkill)) {
        m_actor->MC().MoveStop();
        // Raised while m_skillInfo is still the former skill. The new one gets its first movement
        // and countdown at the next update.
        RaiseSkillFinish();
        DoSkill(m_ai->GetForceSkillInfo());
        return true;
    }
    if (Is(EAIState::SkillCombo)) {
        DoComboSkill();
        return !IsRunning();
    }
    if (YieldsToMove()) {
        m_ai->ReleaseSkill(false);
        return Fail();
    }
    const bool hasReserved = m_ai->ReservedSkill() != ESkillSlot::EOE;
    // A skill with a follow-up is not cut short by a reserved one and runs on.
    if (hasReserved && m_ai->CheckEnableInput(PlayerAI::EEnableInputType::Skill))
        return !IsComboSkillExist() && StopAndEnd(true);
    if (Is(EAIState::HitReaction))
        return Succeed();
    if (AllowsAttack())
        return HasTargetForAttack(1) && StopAndEnd(false);
    return IsCalledAway() && Succeed();
}

void SkillAction::DoComboSkill()
{
    RaiseSkillFinish();
    m_actor->MC().MoveStop();
    // The ID is made from the weapon and the combo ID, whereas AttackAction looks its combo ID up
    // as it stands.
    const PlayerSkillInfo* followUp =
        FindSkill(ActorHelper::MakeActionID(m_skillInfo->weapon, ComboSkillID(*m_skillInfo)));
    Retarget(followUp);
    DoSkill(followUp);
}

bool SkillAction::IsComboSkillExist() const
{
    return !ComboSkillID(*m_skillInfo).empty();
}

void SkillAction::OnStop()
{
    // The exchange clears the pointer, so a later stop does not report the same moving skill
    // again.
    if (std::exchange(m_movingSkillData, nullptr) != nullptr)
        m_actor->OnLoopActionFinish();
    m_actor->SetTarget(nullptr);
    m_actor->SCP().Stop();
    // Brings back the equipped weapon, which TakeSkill had replaced with the skill's.
    m_actor->AttachWeapon(m_actor->EquipWeaponData(), false, true);
    const ESkillSlot reserved = m_ai->ReservedSkill();
    // The reservation is cleared once the skill is requested, so that it is used once.
    if (reserved != ESkillSlot::EOE && m_ai->CheckSkillCooltime(reserved)) {
        m_ai->OnSkill(reserved, true);
        m_ai->SetReservedSkill(ESkillSlot::EOE);
    } else {
        m_ai->ReleaseSkill(false);
    }
    RaiseSkillFinish();
}

}
