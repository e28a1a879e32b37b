/*
 * Applies hits, heals and death to an actor and ends the projectiles tied to its life. OnHit
 * passes one context through the pre-damage events, the invincible and immune checks, the shield
 * and then HP, so each step sees what the earlier ones left in it. When HP drops below 1 it hands
 * over to OnDead, which marks the actor dead, takes it out of battle and then raises the death
 * events. Two projectile lists wait for the actor's death and for the end of a loop action.
 */
#include "battle/actors/ai/SkillComboProcess.h"
#include "battle/actors/body/RendererController.h"
#include "battle/actors/core/Actor.h"
#include "battle/actors/core/LocalSkillEventHandler.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/combat/hits/FunctionContext.h"
#include "battle/combat/shots/ProjectileBase.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/hud/IMainUI.h"
#include "battle/presentation/world/IEntityUI.h"

namespace {

// Ending one may list another.
void FinishAll(std::vector<engine::Ref<ProjectileBase>>& listed)
{
    if (listed.empty())
        return;
    // The list is emptied before the loop, so a projectile registered from within Done() goes into
    // the fresh member list and cannot disturb this iteration. It stays there until the next call.
    for (const engine::Ref<ProjectileBase>& projectile : std::exchange(listed, {})) {
        if (projectile)
            projectile->Done();
    }
}

}

void Actor::OnAttack(Actor&, FunctionContext& context)
{
    if (context.vamp <= 0)
        return;
    m_status->Heal(this, context.vamp);
    BattleCache::SetHPUI(*this);
    GameLogicHandler::Logic().IEntityUI().SetDamageUI(*this, context.vamp, "Recover");
}

void Actor::OnHit(Actor* attacker, FunctionContext& context, std::string_view)
{
    GameLogicManager& logic = GameLogicHandler::Logic();
    GlobalSkillEventManager& battleEvents = GlobalSkillEventManager::Instance();
    if (context.onEvent) {
        // Raised before any amount is zeroed or dealt, first on this actor's own handler, then on
        // the battle-wide one.
        m_skillEventHandler->HitBeforeDamageEvent.Raise(attacker, *this, context);
        battleEvents.HitBeforeDamageEvent.Raise(attacker, *this, context);
    }
    // Invincibility cancels both amounts, while damage immunity below cancels the HP part alone.
    // With value 50 and shieldDamage 20, an invincible actor takes 0 and 0, an immune one 0 to HP
    // and 20 to the shield.
    if (Invincible()) {
        context.shieldDamage = context.value = 0;
        context.showDamageUI = false;
    }
    if (DamageImmune()) {
        context.value = 0;
        context.showDamageUI = false;
        ShowDamageImmuneText();
    }
    if (context.fixDamageValue && !Invincible())
        context.value = 1;

    // The record gets the shield amount if the shield accepted the damage, otherwise 0.
    const std::int32_t toShield =
        m_status->DealDamageToShield(attacker, context.shieldDamage) ? context.shieldDamage : 0;
    m_status->DealDamage(attacker, context.value);
    logic.Cache().PlayerDamageRecord.RecordDamage(context.value, toShield, context.skillInfo, attacker, this);

    m_renderer->SetMaterialState(EMaterialState::Hit, true);
    // Tested after the damage is dealt: an actor held at 1 HP by a narrow escape shows no damage
    // number.
    if (context.showDamageUI && !(m_narrowEscape && m_status->HP() == 1))
        logic.IEntityUI().SetDamageUI(*this, context);
    if (context.onEvent) {
        m_skillEventHandler->HitEvent.Raise(attacker, *this, context);
        battleEvents.HitEvent.Raise(attacker, *this, context);
    }
    BattleCache::SetHPUI(*this);

    if (attacker != nullptr) {
        attacker->SCP().CheckCondtion({attacker, this, context.dodge, context.attackEventUID, context.skillActionUID,
                                       SkillComboCondition::ConditionType::Attack});
    }
    // Comes last, so hit listeners, the HP display and the attacker's combo check are done before
    // the actor leaves battle.
    if (m_status->HP() < 1)
        OnDead(attacker, true, false);
}

void Actor::OnHeal(Actor* caster, FunctionContext& context)
{
    m_status->Heal(caster, context.value);
    BattleCache::SetHPUI(*this);
    if (!context.onEvent)
        return;
    // A self-heal skips this raise, since the next one reaches the same handler.
    if (caster != nullptr && caster != this)
        caster->SkillEventHandler().HealEvent.Raise(caster, *this, context);
    m_skillEventHandler->HealEvent.Raise(caster, *this, context);
    GlobalSkillEventManager::Instance().HealEvent.Raise(caster, *this, context);
}

void Actor::OnDead(Actor* attacker, bool onEvent, bool isLastDead)
{
    if (m_isDead)
        return;
    // Set before anything else runs, so a death triggered again from the cleanup or a listener
    // stops at the check above.
    m_isDead = true;
    m_status->SetHP(0);
    LeaveBattle();
    // The last death still goes through LeaveBattle but raises no DeadEvent.
    if (isLastDead || !onEvent)
        return;
    if (attacker != nullptr && attacker != this)
        attacker->SkillEventHandler().DeadEvent.Raise(attacker, *this, nullptr);
    m_skillEventHandler->DeadEvent.Raise(attacker, *this, nullptr);
    GlobalSkillEventManager::Instance().DeadEvent.Raise(attacker, *this, nullptr);
}

void Actor::OnDeadInsidePortal()
{
    // Does the cleanup alone: HP and m_isDead keep their values and no event is raised.
    LeaveBattle();
}

void Actor::LeaveBattle()
{
    GameLogicHandler::Effect().StopAllIfOnDead(*this);
    LeaveScreens();
    FinishAll(m_deadDestructionProjectileList);
}

void Actor::LeaveScreens()
{
    const GameLogicManager& logic = GameLogicHandler::Logic();
    logic.IEntityUI().OnDead(*this);
    logic.IMainUI().OnDead(*this);
    m_damageFontAnimationCurveKeys.clear();
}

void Actor::RegisterDeadDestructionProjectile(ProjectileBase& projectile)
{
    m_deadDestructionProjectileList.emplace_back(projectile);
}

void Actor::RegisterLoopActionFinishDestructionProjectileList(ProjectileBase& projectile)
{
    m_loopActionFinishDestructionProjectileList.emplace_back(projectile);
}

void Actor::OnLoopActionFinish()
{
    FinishAll(m_loopActionFinishDestructionProjectileList);
}

void Actor::ForgetFinishedProjectiles()
{
    // An empty reference counts as finished. Entries are dropped without calling Done().
    const auto isFinished = [](const engine::Ref<ProjectileBase>& projectile) {
        return !projectile || projectile->IsDone();
    };
    std::erase_if(m_deadDestructionProjectileList, isFinished);
    std::erase_if(m_loopActionFinishDestructionProjectileList, isFinished);
}
