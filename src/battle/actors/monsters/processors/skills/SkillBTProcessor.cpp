/*
 * Runs one skill of a monster from start to release, leaving the phases of each kind to
 * subclasses. OnStart takes the AI's selected skill into DoSkill, which sets m_skillInfo, plays
 * the first action through Begin and then announces the skill. Each OnUpdate checks for
 * interruption first, then for a requested combo, and just then lets Advance step the phases.
 * OnStop starts the cool-down, raises the finish events and calls Leave. A null m_skillInfo tells
 * all of them that no skill is under way.
 */
#include "battle/actors/monsters/processors/skills/SkillBTProcessor.h"

#include "battle/actors/ai/SkillComboProcess.h"
#include "battle/actors/core/LocalSkillEventHandler.h"
#include "battle/actors/monsters/MonsterAI.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "battle/flow/state/SkillInfo.h"

namespace Tarnwick::BTProcessor {

void SkillBTProcessor::OnStart()
{
    m_skillInfo = nullptr;
    if (const MonsterSkillInfo* skill = m_ai.SelectedSkillInfo())
        DoSkill(*skill, m_ai.CheckAIState(EAIState::SkillCombo));
    else
        EndAction(false);
}

void SkillBTProcessor::DoSkill(const MonsterSkillInfo& skill, bool isCombo)
{
    const MonsterSkillData& data = *skill.skillData;
    m_startOffset = m_ai.SkillStartOffset();
    m_ai.ClearAICache();
    m_ai.SetAITask(TaskName());
    m_ai.ReleaseAIState(EAIState::SkillCombo);
    m_ai.ReleaseAIState(EAIState::AttackCombo);
    m_ai.ClearHoldingTime();
    // Set before Begin, because PlayPhase reads the action and its skill from here.
    m_skillInfo = &skill;
    // With an actionSpeed of 1.2 and a BaseAtkSpeed of 1.5 the actions play at 1.8, while the
    // combo process below gets the 1.2 alone.
    m_speedMultiplier = data.actionSpeed * m_actor.Status().GetValueFloat(EActorStatusType::BaseAtkSpeed);
    if (!Begin(data)) {
        EndAction(false);
        return;
    }

    SkillComboProcess& combo = m_actor.SCP();
    combo.StartProcess(skill.skillComboData, skill.Type, m_ai.GenerateSkillUID(), data.actionSpeed);
    combo.CheckUseSkill();
    // A follow-up belongs to the skill that began the chain, so it costs no second token.
    if (!isCombo)
        m_ai.UseSkillToken();
    m_actor.SkillEventHandler().SkillEvent.Raise(m_actor, &skill);
    GlobalSkillEventManager::Instance().SkillEvent.Raise(m_actor, &skill);
}

void SkillBTProcessor::OnUpdate()
{
    if (IsInterrupted()) {
        OnInterrupted();
        EndAction(true);
    } else if (!m_ai.CheckAIState(EAIState::SkillCombo) || FollowCombo()) {
        Advance();
    }
}

bool SkillBTProcessor::IsInterrupted() const
{
    return IsOvercome() || m_actor.IsGroggy() || m_actor.IsInsidePortal();
}

bool SkillBTProcessor::SlidesOnWhenInterrupted() const
{
    return m_actor.IsMonsterType(MonsterActor::EMonsterType::Normal) && !m_actor.IsDead() && !m_actor.IsGroggy() &&
           !m_actor.IsImmobilized() && !m_actor.IsInsidePortal();
}

bool SkillBTProcessor::FollowCombo()
{
    const SkillComboData* combo = m_skillInfo->skillComboData;
    const MonsterSkillInfo* next = combo != nullptr ? TakeComboSkill(combo->comboSkillID) : nullptr;
    if (next == nullptr) {
        // Released before EndAction, so that OnStop no longer sees a combo and gives the skill
        // back to the AI.
        m_ai.ReleaseAIState(EAIState::SkillCombo);
        EndAction(false);
        return false;
    }
    // Another kind needs another processor. The SkillCombo state stays set here, which keeps
    // OnStop from releasing the skill that was picked.
    if (next->skillData->Type() != m_skillInfo->skillData->Type()) {
        OnComboOfOtherKind();
        EndAction(true);
        return false;
    }
    // Must come before DoSkill, which replaces the m_skillInfo that the finish events carry.
    RaiseFinishIfAttacked();
    DoSkill(*next, true);
    // DoSkill can itself end the run when Begin refuses the data, and OnStop then leaves
    // m_skillInfo null.
    return m_skillInfo != nullptr;
}

const MonsterSkillInfo* SkillBTProcessor::TakeComboSkill(std::string_view skillKey)
{
    return m_ai.PickSkill(skillKey);
}

void SkillBTProcessor::OnStop()
{
    if (m_skillInfo != nullptr) {
        // The first attack starts it otherwise.
        if (!m_ai.IsOnFirstAttackEvent())
            m_ai.StartCooltime(*m_skillInfo);
        RaiseFinishIfAttacked();
        Leave();
        m_skillInfo = nullptr;
    }
    m_actor.SCP().Stop();
    if (!m_ai.CheckAIState(EAIState::SkillCombo))
        m_ai.ReleaseSkill();
}

void SkillBTProcessor::RaiseFinishIfAttacked() const
{
    if (!m_ai.IsOnFirstAttackEvent())
        return;
    m_actor.SkillEventHandler().SkillFinishEvent.Raise(m_actor, m_skillInfo);
    GlobalSkillEventManager::Instance().SkillFinishEvent.Raise(m_actor, m_skillInfo);
}

float SkillBTProcessor::PlayPhase(std::string_view suffix, float transition, bool loop)
{
    return Play({.key = m_skillInfo->skillData->actionID,
                 .suffix = suffix,
                 .transition = transition,
                 .speed = m_speedMultiplier,
                 .loop = loop,
                 .skill = m_skillInfo});
}

void SkillBTProcessor::Aim() const
{
    m_actor.MC().LookTarget(m_skillInfo->rotateSpeed, false);
}

void SkillBTProcessor::AimUntilFirstAttack() const
{
    // Calls the virtual Aim, so a steered charge turns to its own goal here.
    if (!m_ai.IsOnFirstAttackEvent())
        Aim();
}

}
