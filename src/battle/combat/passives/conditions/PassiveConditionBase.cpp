/*
 * Does the work common to all conditions: it decides whether an event may count, reports it to the
 * passive and then keeps the cool-down and the number of times met. Init comes first, CustomUpdate
 * runs the clock, and CleanUp ends the subscription. In between, a handler asks the gate and the
 * target test and calls OnSatisfied.
 */
#include "battle/combat/passives/conditions/PassiveConditionBase.h"

#include "battle/actors/core/Actor.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/hub/KindUsage.h"

#include <algorithm>

void PassiveConditionBase::Init(const Desc& desc)
{
    m_desc = desc;
    StackUp();
    m_pause = false;
    m_isFirstFrame = true;
    // Last, because a kind may be met within Start itself, as CheckWeaponCondition is, and needs
    // the state above in place.
    Start();
}

void PassiveConditionBase::CustomUpdate(float deltaTime)
{
    // A pause is tested first and leaves the first-frame flag alone, so the skipped step then
    // follows the resume. The cool-down stands still meanwhile.
    if (m_pause || std::exchange(m_isFirstFrame, false))
        return;
    m_cooltime = std::max(0.f, m_cooltime - deltaTime);
    Update(deltaTime);
}

void PassiveConditionBase::StackUp()
{
    m_cooltime = 0;
    m_activeCount = 0;
}

void PassiveConditionBase::CleanUp()
{
    m_subscription.End();
}

// An activeCount of 0 sets no limit; with 2 it is done after the second time.
bool PassiveConditionBase::IsDone() const
{
    return BaseData().activeCount > 0 && m_activeCount >= BaseData().activeCount;
}

bool PassiveConditionBase::CheckConditionBase() const
{
    if (m_pause || m_cooltime > 0 || IsDone())
        return false;
    // A value of 1000 or more passes without a roll; with 250 a roll of 250 passes and 251 fails.
    // Each call rolls anew, so ask once per event.
    const std::int32_t chance = BaseData().probabilityValue;
    return chance >= 1000 || GameLogicHandler::Logic().RollDice(1, 1001) <= chance;
}

bool PassiveConditionBase::CheckTarget(const Actor* actor) const
{
    if (actor == nullptr)
        return false;
    return std::ranges::any_of(BaseData().mainTargetType, [&](PassiveData::EMainTargetType mainType) {
        const Actor& origin = Origin(mainType);
        return (!BaseData().exceptMainTarget && &origin == actor) ||
               std::ranges::any_of(BaseData().subTargetType, [&](PassiveData::ESubTargetType subType) {
                   return IsSubTarget(origin, subType, *actor);
               });
    });
}

bool PassiveConditionBase::IsSubTarget(const Actor& origin, PassiveData::ESubTargetType type, const Actor& actor) const
{
    using enum PassiveData::ESubTargetType;
    // Both mean the origin's current target, whichever side it is on.
    if (type == Target_Ally || type == Target_Enemy)
        return origin.TargetActor() == &actor;
    if (type != (origin.ActorType() == actor.ActorType() ? AllyInRange : EnemyInRange))
        return false;
    // A range of 0 or less sets no limit; the limit itself is still inside.
    return BaseData().range <= 0 || origin.DistanceTo(actor) <= BaseData().range;
}

void PassiveConditionBase::OnSatisfied(Actor* attacker, Actor* victim)
{
    KindUsage::Note(KindUsage::EFamily::Condition, BaseData().Type());
    m_desc.onConditionSatisfied(attacker, victim);
    // Set after the callback, so that a StackUp it leads to does not wipe out this time: the count
    // ends at 1, not 0.
    m_cooltime = BaseData().conditionCheckCooltime;
    ++m_activeCount;
}

Actor& PassiveConditionBase::Origin(PassiveData::EMainTargetType type) const
{
    return type == PassiveData::EMainTargetType::Caster ? Caster() : Owner();
}

// With one main target and no sub targets a single actor can pass, so its own hub is enough. Null
// sends Listen to the battle's hub.
LocalSkillEventHandler* PassiveConditionBase::OnlyHub() const
{
    if (BaseData().mainTargetType.size() != 1 || !BaseData().subTargetType.empty())
        return nullptr;
    return &Origin(BaseData().mainTargetType.front()).SkillEventHandler();
}

GlobalSkillEventManager& PassiveConditionBase::BattleHub()
{
    return GlobalSkillEventManager::Instance();
}
