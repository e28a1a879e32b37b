/*
 * Turns a hit on an actor into a chain that starts from that actor and ends its links in
 * explosions. MakeChain translates the entry into the dispatcher's form, and OnHitActor adds the
 * shot's caster, skill and reaction.
 */
#include "battle/combat/shots/options/ChainDispatchOption.h"

#include "battle/combat/chains/ChainDispatcher.h"
#include "battle/combat/shots/ProjectileBase.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"

namespace {

ChainDispatcherData MakeChain(const ChainDispatchOption::Data& entry)
{
    // A maximum range of 0 stands for no range given: the chain then reaches 100 and picks the
    // closest target, whatever rule the entry names.
    const bool hasRange = entry.maxRange != 0;
    ChainDispatcherData chain;
    chain.minRange = entry.minRange;
    chain.maxRange = hasRange ? entry.maxRange : 100;
    chain.speed = entry.speed;
    chain.spreadCount = entry.spreadCount;
    chain.dispatchCount = entry.dispatchCount;
    chain.targetRule = hasRange ? entry.targetRule : EChainPriorityType::Closest;
    chain.impactType = ChainDispatcherData::EImpactType::Explosion;
    chain.explosionData = {
        entry.onGround,       entry.explosionEffect,       entry.explosionEffectOffset, entry.explosionEffectSize,
        entry.explosionSound, entry.explosionCollisionInfo};
    chain.chainLinkData = {entry.effectType, entry.effect, entry.effectOffset, entry.effectAfterDelay};
    return chain;
}

}

void ChainDispatchOption::OnInit()
{
    m_hitActorType = Shot().HitActorType();
}

void ChainDispatchOption::OnHitActor(Actor& target)
{
    // This override replaces the base's handling, so it has to check the condition itself.
    if (Condition() != ECondition::HitImpact)
        return;
    ProjectileBase& shot = Shot();
    GameLogicHandler::Logic().CreateChainDispatcher({MakeChain(EntryAs<Data>()), &target, m_hitActorType,
                                                     &shot.GetReactionInfo(), shot.SkillActionUID(),
                                                     shot.Caster().Get(), shot.GetSkillInfo(), &shot});
}
