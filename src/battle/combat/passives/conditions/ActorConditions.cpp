/*
 * Turns battle events about actors into answers for the passive that drives the condition. Start
 * clears the kind's own state, where it has any, and then subscribes through Listen; the handler
 * puts the event's actor through Accepts, adds its own test and ends in OnSatisfied. Delayed skill
 * uses and HP changes wait in a list that Update empties, and CheckPassiveCondition can look
 * around on a timer instead of listening. Accepts comes before the other tests, so a chance may be
 * drawn even for an event that those tests then turn down.
 */
#include "battle/combat/passives/conditions/ActorConditions.h"

#include "battle/actors/core/Actor.h"
#include "battle/actors/core/LocalSkillEventHandler.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/combat/passives/Passive.h"
#include "battle/combat/passives/conditions/ConditionChecks.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/SkillInfo.h"
#include "engine/Log.h"
#include "engine/physics/Physics.h"
#include "kit/util/ELayer.h"

#include <algorithm>

namespace {

using namespace ConditionChecks;
using ECheck = PassiveData::ECheckPassiveType;
using ESkillType = PassiveData::ESkillType;
using Global = GlobalSkillEventManager;
using Local = LocalSkillEventHandler;

// The event's count stands on the left: with GreaterThanOrEqualTo and a groggyCount of 3, counts
// of 3 and more pass. A method that Compare does not know is logged and counts as not met.
template <class Record>
bool IsGroggyCountWanted(const Record& record, std::int32_t count)
{
    const std::optional<bool> result = Compare(record.countCheckType, count, record.groggyCount);
    if (!result)
        engine::Log::WarningOnce("The comparison of a groggy condition is out of range: " +
                                 engine::EnumerationText(record.countCheckType));
    return result.value_or(false);
}

// Whether any of the record's passives is there, and none of those that are is stacked too low.
template <class Find>
bool AreIDsMet(const PassiveData::PassiveCondition& record, Find find)
{
    // Minimum stacks go by position in the ID list, and an ID past the end of checkStackCount has
    // none. With minimums of 2 and 3, the first passive at 2 stacks and the second missing passes;
    // the first at 2 and the second at 1 fails.
    bool isAnyThere = false;
    for (std::size_t index = 0; index < record.passiveIDs.size(); ++index) {
        const Passive* passive = find(record.passiveIDs[index]);
        if (passive == nullptr)
            continue;
        if (record.checkStack && index < record.checkStackCount.size() &&
            passive->CurrentStack() < record.checkStackCount[index])
            return false;
        isAnyThere = true;
    }
    return isAnyThere;
}

// Only the list that checkPassiveType names is looked at, and any other value of it matches
// nothing. The two callables let one test serve both a single passive and all that an actor holds.
template <class Has, class Find>
bool Matches(const PassiveData::PassiveCondition& record, Has has, Find find)
{
    return (record.checkPassiveType == ECheck::PassiveType && std::ranges::any_of(record.passiveTypes, has)) ||
           (record.checkPassiveType == ECheck::PassiveSubType && std::ranges::any_of(record.passiveSubTypes, has)) ||
           (record.checkPassiveType == ECheck::PassiveID && AreIDsMet(record, find));
}

// Overloaded on the kind, so that the generic lambda in IsWanted serves the type list and the
// subtype list alike.
bool IsOf(const PassiveData& data, PassiveData::EPassiveType type)
{
    return data.type == type;
}

bool IsOf(const PassiveData& data, PassiveData::ESubType subType)
{
    return data.subType == subType;
}

// The lookup finds the passive only under its own ID, so a stack minimum is measured on the very
// passive the event is about.
bool IsWanted(const PassiveData::PassiveCondition& record, const Passive& passive)
{
    return Matches(
        record, [&](auto kind) { return IsOf(passive.Data(), kind); },
        [&](const PassiveID& passiveID) { return passiveID.ID() == passive.Data().ID ? &passive : nullptr; });
}

bool HoldsWanted(const PassiveData::PassiveCondition& record, const Actor& actor)
{
    return Matches(
        record, [&](auto kind) { return actor.HasPassive(kind); },
        [&](const PassiveID& passiveID) {
            // Starts as null, so a lookup that leaves it untouched reads as "not there".
            Passive* passive = nullptr;
            actor.TryGetPassive(passiveID, passive);
            return passive;
        });
}

}

template <class Record>
void SkillUseCondition<Record>::ForgetUses()
{
    m_uses.Clear();
    m_reserveList.clear();
}

// The gate was asked when the event came in and is not asked again once the delay has run out.
template <class Record>
void SkillUseCondition<Record>::Use(Actor& user)
{
    if (this->Data().checkDelay > 0)
        m_reserveList.push_back({&user, this->Data().checkDelay});
    else
        Count(&user);
}

template <class Record>
void SkillUseCondition<Record>::Update(float deltaTime)
{
    // One record gives all entries the same delay, so the front one runs out first and the loop
    // can stop at the first with time left. With a delay of 0.5 and steps of 0.2 a use is counted
    // in the third step.
    for (Reserve& reserve : m_reserveList)
        reserve.delay -= deltaTime;
    while (!m_reserveList.empty() && m_reserveList.front().delay <= 0) {
        // Read out before the erase, which destroys the entry; the entry is gone before Count can
        // call into the passive.
        Actor* user = m_reserveList.front().attacker.Get();
        m_reserveList.erase(m_reserveList.begin());
        Count(user);
    }
}

template <class Record>
void SkillUseCondition<Record>::Count(Actor* user)
{
    if (m_uses.Count(this->Data().countCheckType, user, this->Data().skillCount))
        this->OnSatisfied(user, nullptr);
}

// The members are defined in this file and the header declares these instances extern, so a
// further record type needs a line in both places.
template class SkillUseCondition<PassiveData::CheckSkill>;
template class SkillUseCondition<PassiveData::CheckSkillFinish>;

void CheckSkillCondition::Start()
{
    ForgetUses();
    Listen(&Local::SkillEvent, &Global::SkillEvent, &CheckSkillCondition::OnSkill);
}

// The type test must come before IsNamed, which relies on it for a skill that is not null.
void CheckSkillCondition::OnSkill(Actor& user, const SkillInfo* skill)
{
    if (Accepts(&user) && IsSkillOfType(Data().eSkillType, &user, skill) && IsNamed(user, skill))
        Use(user);
}

// Only for a skill that is of the record's type.
bool CheckSkillCondition::IsNamed(const Actor& user, const SkillInfo* skill) const
{
    const ESkillType type = Data().eSkillType;
    if (Data().subCheckType == PassiveData::ESkillSubCheckType::SkillSlot && type == ESkillType::Skill)
        return IsSkillInSlot(Data().skilllSlot, user, skill);
    // No null test is needed: for Skill and Evolve the type test has already failed without a
    // skill.
    if (Data().subCheckType == PassiveData::ESkillSubCheckType::SkillID &&
        (type == ESkillType::Skill || type == ESkillType::Evolve))
        return skill->ID == Data().checkSkillID;
    // A sub-check that does not fit the type narrows nothing: Evolve with SkillSlot takes an
    // evolve skill from any slot.
    return true;
}

void CheckSkillFinishCondition::Start()
{
    ForgetUses();
    Listen(&Local::SkillFinishEvent, &Global::SkillFinishEvent, &CheckSkillFinishCondition::OnSkillFinish);
}

void CheckSkillFinishCondition::OnSkillFinish(Actor& user, const SkillInfo* skill)
{
    if (Accepts(&user) && IsSkillOfType(Data().eSkillType, &user, skill))
        Use(user);
}

void CheckKillCondition::Start()
{
    m_kills.Clear();
    Listen(&Local::DeadEvent, &Global::DeadEvent, &CheckKillCondition::OnKill);
}

void CheckKillCondition::OnKill(Actor* killer, Actor& victim, const SkillInfo* skill)
{
    const ESkillType type = Data().killedByAttackType;
    const bool isSkillWanted = type == ESkillType::Evolve ? skill != nullptr : IsSkillOfType(type, killer, skill);
    // The counter comes last, so that only kills that pass all the other tests are counted.
    if (Accepts(killer) && IsMonsterOfType(Data().monsterType, victim) && isSkillWanted &&
        m_kills.Count(Data().countCheckType, killer, Data().killCount))
        OnSatisfied(killer, &victim);
}

void CheckDeadCondition::Start()
{
    m_deaths.Clear();
    Listen(&Local::DeadEvent, &Global::DeadEvent, &CheckDeadCondition::OnDead);
}

// Listens to the same event as CheckKillCondition, but tests the victim where that one tests the
// killer.
void CheckDeadCondition::OnDead(Actor* killer, Actor& victim, const SkillInfo*)
{
    if (Accepts(&victim) && m_deaths.Count(PassiveData::ECountCheckType::Sum, &victim, Data().deadCount))
        OnSatisfied(killer, &victim);
}

void CheckHPCondition::Start()
{
    m_reserveList.clear();
    Listen(&Local::CheckHPEvent, &Global::CheckHPEvent, &CheckHPCondition::OnHPCheck);
}

// The HP rate is judged at the moment of the event, so a later heal does not take back a queued
// answer. An unknown compare method never matches.
void CheckHPCondition::OnHPCheck(Actor* attacker, Actor& victim)
{
    if (Accepts(&victim) && Compare(Data().eCompareMethod, victim.Status().HPRate(), Data().hpRate).value_or(false))
        m_reserveList.push_back({attacker, &victim});
}

void CheckHPCondition::Update(float)
{
    if (m_reserveList.empty())
        return;
    // Moved out and erased before the call, because what the passive then does may change HP and
    // append to this list, which would leave a reference to its front dangling. Three queued
    // matches take three unpaused steps.
    const Reserve oldest = std::move(m_reserveList.front());
    m_reserveList.erase(m_reserveList.begin());
    OnSatisfied(oldest.attacker.Get(), oldest.victim.Get());
}

void CheckGroggyCondition::Start()
{
    Listen(&Local::GroggyEvent, &Global::GroggyEvent, &CheckGroggyCondition::OnGroggy);
}

void CheckGroggyCondition::OnGroggy(Actor* attacker, Actor& victim, std::int32_t groggyCount)
{
    if (Accepts(&victim) && IsGroggyCountWanted(Data(), groggyCount))
        OnSatisfied(attacker, &victim);
}

void CheckGroggyPlayerCondition::Start()
{
    m_groggyCount = 0;
    Listen(&Local::GroggyEvent, &Global::GroggyEvent, &CheckGroggyPlayerCondition::OnGroggy);
}

void CheckGroggyPlayerCondition::OnGroggy(Actor* attacker, Actor& victim, std::int32_t)
{
    // The count rises only for events that Accepts lets through, and it is not reset when met.
    // With a groggyCount of 3, EqualTo is met at the third accepted one alone,
    // GreaterThanOrEqualTo at each accepted one from the third on.
    if (Accepts(attacker) && IsGroggyCountWanted(Data(), ++m_groggyCount))
        OnSatisfied(attacker, &victim);
}

void CheckFunctionCondition::Start()
{
    Listen(&Local::FunctionEvent, &Global::FunctionEvent, &CheckFunctionCondition::OnFunction);
}

void CheckFunctionCondition::OnFunction(Actor* giver, Actor& taker, FunctionData::EType type)
{
    if (Accepts(&taker) && type == Data().function)
        OnSatisfied(giver, &taker);
}

// Either the subscription or the timed look is in use, never both. The first look comes a full
// interval after the start.
void CheckPassiveCondition::Start()
{
    m_checkAccTime = 0;
    if (!Data().checkEveryFrame)
        Listen(&Local::PassiveEvent, &Global::PassiveEvent, &CheckPassiveCondition::OnPassive);
}

void CheckPassiveCondition::OnPassive(Actor* caster, Actor& actor, Passive& passive)
{
    if (Accepts(&actor) && IsWanted(Data(), passive))
        OnSatisfied(caster, &actor);
}

// One look can meet it for several actors: the gate is asked only once.
void CheckPassiveCondition::Update(float deltaTime)
{
    m_checkAccTime += deltaTime;
    if (!Data().checkEveryFrame || m_checkAccTime < CheckInterval)
        return;
    // Reset to 0 instead of reduced by the interval, so looks fall on whole steps: with steps of
    // 0.04 one comes every third step, 0.12 seconds apart. It happens before the gate, so a failed
    // chance waits for the next interval too.
    m_checkAccTime = 0;
    if (Data().checkPassiveType == ECheck::None || !CheckConditionBase())
        return;

    const std::uint32_t mask = LayerMask(ELayer::PlayerHit, ELayer::MonsterHit);
    std::array<engine::Collider*, 50> room;
    for (const engine::Collider* collider :
         engine::Physics::OverlapSphere(Caster().MC().Position(), Data().range, mask, room)) {
        Actor* actor = GameLogicHandler::Logic().FindActor(*collider);
        // CheckTarget turns down null, which makes it the guard for the dereference after it.
        if (CheckTarget(actor) && HoldsWanted(Data(), *actor))
            OnSatisfied(&Caster(), actor);
    }
}

void CheckAppendPassiveCondition::Start()
{
    Listen(&Local::AppendPassiveEvent, &Global::AppendPassiveEvent, &CheckAppendPassiveCondition::OnAppendPassive);
}

// Tests who cast the passive, where CheckPassiveCondition tests who received it.
void CheckAppendPassiveCondition::OnAppendPassive(Actor* caster, Actor& actor, Passive& passive)
{
    if (Accepts(caster) && IsWanted(Data(), passive))
        OnSatisfied(caster, &actor);
}
