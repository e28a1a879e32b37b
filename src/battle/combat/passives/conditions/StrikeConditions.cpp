/*
 * Tests strikes, hits, reactions and heals against a passive's record and calls OnSatisfied when
 * one fits. Each Start resets its own state and listens to a local and a global event; the
 * handlers then use Accepts to check the actor concerned. The helpers in the unnamed namespace
 * judge skill, reaction, hit type, HP and passives, and mostly let an event through where the
 * record asks nothing. Counting comes last in a handler, so an event that fails an earlier test is
 * not counted. The condition on going unhurt runs on a timer instead.
 */
#include "battle/combat/passives/conditions/StrikeConditions.h"

#include "battle/actors/ai/BaseAI.h"
#include "battle/actors/core/Actor.h"
#include "battle/actors/core/LocalSkillEventHandler.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/combat/hits/FunctionContext.h"
#include "battle/combat/passives/conditions/ConditionChecks.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/flow/state/SkillInfo.h"
#include "kit/util/FlagExtensions.h"

namespace {

using namespace ConditionChecks;
using EReaction = PassiveData::EReaction;
using ESkillType = PassiveData::ESkillType;
using Global = GlobalSkillEventManager;
using Local = LocalSkillEventHandler;

// Whether all, or any, of the selected flags hold. An unknown operator asks nothing.
template <class Flags, class Operator>
bool Holds(Flags selected, Operator how, std::initializer_list<std::pair<Flags, bool>> facts)
{
    // Starting from true and false settles the case of no selected flag: And then holds and Or
    // does not.
    bool all = true;
    bool any = false;
    for (const auto& [flag, holds] : facts) {
        if (FlagExtensions::HasFlag(selected, flag)) {
            all = all && holds;
            any = any || holds;
        }
    }
    // With Critical and Dodge selected, a critical hit that was not dodged gives all = false and
    // any = true, so it fails under And and passes under Or.
    return how == Operator::And ? all : any || how != Operator::Or;
}

// checkGroggy is the older way to ask for that one reaction.
template <class Record>
bool Reacts(const Record& record, const Actor& actor, bool checkGroggy = false)
{
    if (!record.checkReaction && !checkGroggy)
        return true;
    // Groggy joins whatever reactions the record lists, under the same operator: with KnockBack
    // listed and And, the actor must be both groggy and knocked back.
    const auto selected = static_cast<EReaction>(static_cast<std::int32_t>(record.checkRectionType) |
                                                 (checkGroggy ? static_cast<std::int32_t>(EReaction::Groggy) : 0));
    // An actor has one hit state at a time, so KnockBack and KnockOut joined by And cannot both
    // hold, while groggy is asked separately and can go with either.
    const EHitState state = actor.CurrentHitReaction().state;
    return Holds(selected, record.reactionTypeOperator,
                 {{EReaction::Groggy, actor.IsGroggy()},
                  {EReaction::KnockBack, state == EHitState::KnockBack},
                  {EReaction::KnockOut, state == EHitState::KnockOut}});
}

bool IsHitOfType(const PassiveData::StrikeCondition& record, const FunctionContext& context)
{
    using EHitType = PassiveData::StrikeCondition::EHitType;
    // Basic means neither critical nor dodged, so it excludes the other two when joined to them by
    // And.
    return record.hitType == EHitType::None || Holds(record.hitType, record.hitTypeOperator,
                                                     {{EHitType::Critical, context.critical},
                                                      {EHitType::Dodge, context.dodge},
                                                      {EHitType::Basic, !context.critical && !context.dodge}});
}

// What comes from no skill is of every type, but has no ID.
bool IsSkillWanted(const PassiveData::StrikeCondition& record, const Actor* attacker, const SkillInfo* skill)
{
    if (skill != nullptr && !IsSkillOfType(record.skillType, attacker, skill))
        return false;
    // The ID counts only for the types Skill and Evolve; under another type it is ignored even
    // when filled in.
    if (record.checkSkillID.empty() ||
        (record.skillType != ESkillType::Skill && record.skillType != ESkillType::Evolve))
        return true;
    return skill != nullptr && skill->ID == record.checkSkillID;
}

bool IsStrikeWanted(const PassiveData::StrikeCondition& record, const Actor* attacker, const Actor& victim,
                    const FunctionContext& context)
{
    // Reaction and HP are the victim's, read at the moment of the event. Where Compare gives no
    // answer, the HP test passes.
    return IsSkillWanted(record, attacker, context.skillInfo) && Reacts(record, victim, record.checkGroggy) &&
           IsHitOfType(record, context) &&
           Compare(record.checkHP, victim.Status().HPRate(), record.checkHPRate).value_or(true);
}

bool HasPassive(const Actor* actor, PassiveData::ECheckPassiveType by, PassiveData::EPassiveType type,
                PassiveData::ESubType subType, const PassiveID& passiveID)
{
    // The selector decides which one of the three arguments is read. A missing actor fails as soon
    // as a passive is asked for, but passes when none is.
    switch (by) {
    case PassiveData::ECheckPassiveType::PassiveType:
        return actor != nullptr && actor->HasPassive(type);
    case PassiveData::ECheckPassiveType::PassiveSubType:
        return actor != nullptr && actor->HasPassive(subType);
    case PassiveData::ECheckPassiveType::PassiveID:
        return actor != nullptr && actor->HasPassive(passiveID);
    default:
        return true;
    }
}

}

void CheckAttackCondition::Start()
{
    m_attacks.Clear();
    Listen(&Local::AttackEvent, &Global::AttackEvent, &CheckAttackCondition::OnAttack);
}

void CheckAttackCondition::OnAttack(Actor* attacker, Actor& victim, const FunctionContext& context)
{
    const PassiveData::CheckAttack& data = Data();
    if (!Accepts(attacker) || !IsStrikeWanted(data, attacker, victim, context))
        return;
    // The slot is asked only of records that want the type Skill; for other types a filled-in slot
    // has no effect.
    if (data.skillType == ESkillType::Skill && data.checkSlot != PassiveData::ESkillSlot::None &&
        !IsSkillInSlot(data.checkSlot, *attacker, context.skillInfo))
        return;
    // Count stands last because the short-circuit keeps attacks on unwanted victims, or off the
    // streak, out of the attacker's count.
    if (HasPassive(attacker, data.checkAttackerPassive, data.attackerPassiveType, data.attackerPassiveESubType,
                   data.attackerPassiveIDs) &&
        IsVictimWanted(victim) && IsStreakDue() && m_attacks.Count(data.countCheckType, attacker, data.attackCount))
        OnSatisfied(attacker, &victim);
}

bool CheckAttackCondition::IsVictimWanted(const Actor& victim) const
{
    using ESide = PassiveData::CheckAttack::EActorType;
    // The side is a set of flags, so a record may name both; whoever is not on the player's team
    // counts as Monster.
    const PassiveData::CheckAttack& data = Data();
    return IsMonsterOfType(data.monsterType, victim) && (!data.checkShield || victim.Status().HasShield()) &&
           HasPassive(&victim, data.checkVictimPassive, data.victimEPassiveType, data.victimPassiveESubType,
                      data.victimPassiveIDs) &&
           (data.victimActorType == ESide::None ||
            FlagExtensions::HasFlag(data.victimActorType, victim.IsPlayerTeam() ? ESide::Player : ESide::Monster));
}

bool CheckAttackCondition::IsStreakDue() const
{
    // With hitUpCount 5 the streak is due at 5, 10 and 15, and also at 0. Values up to 1 return
    // early, which also keeps a zero from reaching the remainder.
    return !Data().checkHitUpCount || Data().hitUpCount <= 1 ||
           GameLogicHandler::Logic().Cache().HitUpCount() % Data().hitUpCount == 0;
}

void TakenHitCondition::OnHit(Actor* attacker, Actor& victim, const FunctionContext& context)
{
    const PassiveData::HitCondition& data = Data();
    // These hits are dropped before the count, so they neither advance it nor meet the condition.
    if (!Accepts(&victim) || (data.ignoreHitCountWhenSkillUse && victim.AI().CheckAITask("Skill")) ||
        (m_ignoresShielded && victim.Status().HasShield()))
        return;
    // Hits are counted by victim, where CheckAttackCondition counts by attacker.
    if (IsStrikeWanted(data, attacker, victim, context) &&
        HasPassive(attacker, data.checkAttackerPassive, data.attackerPassiveType, data.attackerPassiveSubType,
                   data.attackerPassiveIDs) &&
        HasPassive(&victim, data.checkVictimPassive, data.victimPassiveType, data.victimPassiveSubType,
                   data.victimPassiveIDs) &&
        m_hits.Count(data.countCheckType, &victim, data.hitCount))
        OnSatisfied(attacker, &victim);
}

void CheckHitCondition::Start()
{
    m_hits.Clear();
    // Data() is typed as the shared HitCondition, and this flag belongs to CheckHit alone. The
    // cast relies on this class being given a CheckHit record.
    m_ignoresShielded = static_cast<const Record&>(Data()).ignoreHitCountWhenHasShield;
    Listen(&Local::HitEvent, &Global::HitEvent, &CheckHitCondition::OnHit);
}

// Leaves m_ignoresShielded at false, so hits on a shielded victim count here.
void CheckHitBeforeDamageCondition::Start()
{
    m_hits.Clear();
    Listen(&Local::HitBeforeDamageEvent, &Global::HitBeforeDamageEvent, &CheckHitBeforeDamageCondition::OnHit);
}

void CheckReactionAttackCondition::Start()
{
    m_attacks.Clear();
    Listen(&Local::AttackEvent, &Global::AttackEvent, &CheckReactionAttackCondition::OnAttack);
}

void CheckReactionAttackCondition::OnAttack(Actor* attacker, Actor& victim, const FunctionContext&)
{
    // Reacts is called without the groggy argument, so only checkReaction can narrow the attacks;
    // with it off, the victim's state does not matter.
    if (Accepts(attacker) && Reacts(Data(), victim) &&
        m_attacks.Count(Data().countCheckType, attacker, Data().attackCount))
        OnSatisfied(attacker, &victim);
}

void CheckReactionHitCondition::Start()
{
    m_reactions.Clear();
    Listen(&Local::ReactionEvent, &Global::ReactionEvent, &CheckReactionHitCondition::OnReaction);
}

void CheckReactionHitCondition::OnReaction(Actor* attacker, Actor& actor, EHitState)
{
    // The state is read from the actor and not from the event's argument, so a groggy actor can
    // match whichever reaction raised the event.
    if (Accepts(&actor) && Reacts(Data(), actor) && m_reactions.Count(Data().countCheckType, &actor, Data().hitCount))
        OnSatisfied(attacker, &actor);
}

void CheckHealCondition::Start()
{
    m_heals.Clear();
    m_sumValue = 0;
    Listen(&Local::HealEvent, &Global::HealEvent, &CheckHealCondition::OnHeal);
}

void CheckHealCondition::OnHeal(Actor* healer, Actor& healed, const FunctionContext& context)
{
    using EHealType = PassiveData::CheckHeal::CheckHealType;
    // The tested actor is the one Accepts judges, whose max HP sets a rate threshold and under
    // whom heals are counted. OnSatisfied still gets both healer and healed.
    Actor* tested = Data().checkType == PassiveData::CheckHeal::CheckType::GiveHeal ? healer : &healed;
    const ESkillType skillType = Data().checkAttackType == EHealType::Attack  ? ESkillType::Attack
                                 : Data().checkAttackType == EHealType::Skill ? ESkillType::Skill
                                                                              : ESkillType::None;
    // IsEnough changes the sum, so it must follow the filters, or unwanted heals would be added.
    // The sum is cleared only when Count agrees too; until then it stays and goes on growing.
    if (Accepts(tested) && IsSkillOfType(skillType, healer, context.skillInfo) &&
        (!Data().checkCritical || context.critical) && IsEnough(context.value, *tested) &&
        m_heals.Count(Data().countCheckType, tested, Data().healCount)) {
        m_sumValue = 0;
        OnSatisfied(healer, &healed);
    }
}

bool CheckHealCondition::IsEnough(std::int32_t amount, const Actor& tested)
{
    // At 1000 max HP a rate of 3 gives 333, the fraction being cut off. A rate of 0 is not divided
    // by and leaves a threshold of 0.
    std::int64_t threshold = Data().value;
    // A rate of 10 is a tenth.
    if (Data().healAmountCheckType == PassiveData::CheckHeal::HealAmountCheckType::Rate && threshold != 0)
        threshold = tested.Status().MaxHP() / threshold;

    if (Data().checkHealAmount == PassiveData::CheckHeal::CheckHealAmount::Sum) {
        m_sumValue += amount;
        return m_sumValue >= threshold;
    }
    // A mode other than Sum and Once asks for no amount.
    return Data().checkHealAmount != PassiveData::CheckHeal::CheckHealAmount::Once || amount >= threshold;
}

void CheckNoDamageCondition::Start()
{
    m_timer = Data().checkTime;
    Listen(&Local::HitEvent, &Global::HitEvent, &CheckNoDamageCondition::OnHit);
}

void CheckNoDamageCondition::OnHit(Actor*, Actor& victim, const FunctionContext& context)
{
    // Hits of no value, or taken while the owner is invincible, leave the timer running.
    if (Accepts(&victim) && !Owner().Invincible() && context.value > 0)
        m_timer = Data().checkTime;
}

void CheckNoDamageCondition::Update(float deltaTime)
{
    m_timer -= deltaTime;
    if (m_timer <= 0) {
        OnSatisfied(nullptr, &Owner());
        // The timer restarts in full, without carrying over what went past zero: with a checkTime
        // of 1 and steps of 0.4 it is met every 1.2 seconds.
        m_timer = Data().checkTime;
    }
}
