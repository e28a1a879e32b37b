/*
 * Decides when the running attack or skill may pass into its follow-up. StartProcess notes the
 * data and the action's UID, CheckCondtion matches hits and passives against the condition, and
 * CustomUpdate lets the delay run out, then sets a combo flag and a start offset on the AI.
 * Without data, checks and updates do nothing.
 */
#include "battle/actors/ai/SkillComboProcess.h"

#include "battle/actors/ai/BaseAI.h"
#include "battle/actors/core/Actor.h"

using ConditionType = SkillComboCondition::ConditionType;

void SkillComboProcess::Init(Actor& actor)
{
    m_caster = &actor;
    Stop();
}

void SkillComboProcess::StartProcess(const SkillComboData* data, SkillInfoType type, std::uint32_t skillUID,
                                     float actionSpeed)
{
    m_data = data;
    m_type = type;
    m_skillActionUID = skillUID;
    m_attackCount = 0;
    m_hasEnoughHits = false;
    m_onSatisfied = false;
    m_delay = data != nullptr ? data->delay : 0;
    m_actionSpeed = actionSpeed;
}

void SkillComboProcess::Stop()
{
    m_data = nullptr;
    m_onSatisfied = false;
}

void SkillComboProcess::CheckCondtion(const Desc& desc)
{
    // The UID keeps out a late hit of an earlier action, which would otherwise count towards this
    // one.
    if (m_data == nullptr || desc.skillActionUID != m_skillActionUID)
        return;
    const SkillComboCondition* condition = m_data->condition.get();
    if (desc.conditionType == ConditionType::Attack) {
        // The |= keeps the condition met while the delay runs, though later hits return false.
        if (const auto* attack = dynamic_cast<const AttackCondition*>(condition))
            m_onSatisfied |= CountHit(*attack, desc);
    } else if (const auto* use = dynamic_cast<const UseSkillCondition*>(condition)) {
        m_onSatisfied |=
            use->passiveID.ID().empty() || (desc.attacker != nullptr && desc.attacker->HasPassive(use->passiveID));
    }
}

void SkillComboProcess::CheckUseSkill()
{
    CheckCondtion({.attacker = m_caster,
                   .skillActionUID = m_caster->AI().SkillActionUID(),
                   .conditionType = ConditionType::UseSkill});
}

// True once for each action, at the hit that completes the count.
bool SkillComboProcess::CountHit(const AttackCondition& condition, const Desc& desc)
{
    if (m_hasEnoughHits || (desc.targetIsDodge && !condition.ignoreDodge))
        return false;
    if (!condition.attackID.empty() && condition.attackID != desc.attackEventUID)
        return false;
    // With an attackCount of 3, the first two hits return false and the third true; after that the
    // check at the top turns hits away.
    m_hasEnoughHits = ++m_attackCount >= condition.attackCount;
    return m_hasEnoughHits;
}

void SkillComboProcess::CustomUpdate(float dt)
{
    if (m_data == nullptr || !m_onSatisfied)
        return;
    // A delay of 0.5 at speed 2 loses 0.2 in a step of 0.1, so the third step gets past here. A
    // delay of 0 passes at once.
    if (m_delay > 0 && (m_delay -= m_actionSpeed * dt) > 0)
        return;

    // Cleared so that meeting the condition once sets the flag and offset once, not on each
    // update.
    m_onSatisfied = false;
    BaseAI& ai = m_caster->AI();
    if (m_type == SkillInfoType::Skill) {
        ai.SetAIState(EAIState::SkillCombo);
        ai.SetSkillStartOffset(m_data->comboSkillStartOffset);
    } else {
        ai.SetAIState(EAIState::AttackCombo);
        ai.SetAttackStartOffset(m_data->comboSkillStartOffset);
    }
}
