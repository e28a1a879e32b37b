/*
 * Keeps the conditions that change how an actor takes hits: invincibility, damage immunity,
 * immobilization, afflictions, knock-out and groggy. ResetLastingStates switches groggy off and
 * InitCombatStates turns it back on from the actor's status, so the latter has to come second.
 * Overlapping sources are counted, while immobilization keeps one state chosen by priority.
 * Knock-out and groggy each drain a pool of points on hits and refill it over time through their
 * update methods. Changes are written before the events go out, so listeners see the new state.
 */
#include "battle/actors/body/RendererController.h"
#include "battle/actors/core/Actor.h"
#include "battle/actors/core/LocalSkillEventHandler.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/combat/hits/FunctionContext.h"
#include "battle/combat/hits/HitConditions.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/flow/state/SkillInfo.h"
#include "battle/presentation/world/IEntityUI.h"
#include "engine/scene/Transform.h"
#include "gamedesign/tuning/DamageFontInfoConstants.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "gamedesign/tuning/MonsterConstants.h"
#include "kit/util/FlagExtensions.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace {

using EImmobilizeFlag = MonsterConstants::EImmobilizeState;
using Tarnwick::EActorStatusType;

struct ImmobilizedKind
{
    std::int32_t priority; // the lower, the stronger
    EImmobilizeFlag flag;
};

const ImmobilizedKind& KindOf(EImmobilizedState state)
{
    // Indexed by the value of EImmobilizedState, so the rows must keep the order of the enum and a
    // new state needs its row at the same position. None has the largest number, which lets any
    // real state replace it.
    static constexpr ImmobilizedKind Kinds[] = {{std::numeric_limits<std::int32_t>::max(), EImmobilizeFlag::NotUse},
                                                {2, EImmobilizeFlag::Stun},
                                                {2, EImmobilizeFlag::Paralysis},
                                                {0, EImmobilizeFlag::Petrification},
                                                {1, EImmobilizeFlag::SnowBall},
                                                {2, EImmobilizeFlag::Pressed}};
    const auto index = static_cast<std::size_t>(state);
    // Values outside the table are treated as None; a negative one becomes a huge index in the
    // cast and ends up here too.
    return Kinds[index < std::size(Kinds) ? index : 0];
}

bool IsImmuneTo(const Actor& actor, EImmobilizeFlag flag)
{
    // This early return also protects the cast below, which requires actors outside the player
    // team to carry MonsterConstants.
    if (actor.IsPlayerTeam())
        return false;
    const auto& tuning = static_cast<const MonsterConstants&>(actor.ActorConstants());
    // With useImmobility set, nothing is refused. Otherwise the states in allowImmobilizeState get
    // through: if that holds just Stun, Paralysis is refused, and so is a request for None, whose
    // flag is NotUse.
    return !tuning.useImmobility &&
           (flag == EImmobilizeFlag::NotUse || !FlagExtensions::HasFlag(tuning.allowImmobilizeState, flag));
}

}

void Actor::ResetLastingStates()
{
    m_hitReaction.Clear();
    // Assigned directly, so unlike ClearImmobilized this raises no ImmobilizeEvent.
    m_immobilized = {};
    m_clearAfterPetrification = false;
    ClearAbnormal();
    m_damageImmuneTextIDList.clear();
    m_invincibleTextID.clear();
    m_shieldEffectKey = 0;
    m_useGroggy = m_isGroggy = m_isGroggyLoopAni = m_isReleaseGroggy = false;
    m_endurabilityTimer = m_releaseEndurabilityTimer = 0;
}

void Actor::InitCombatStates()
{
    m_reactionStatus = &m_actorConstants->ReactionStatus;
    m_knockOutPoint = m_status->GetValue(EActorStatusType::KnockOutMax);
    m_knockOutRegenDelay = 0;
    m_currentEndurability = static_cast<float>(m_status->GetValue(EActorStatusType::Endurability));
    // An actor whose Endurability is 0 never becomes groggy, as TryGroggyHit and UpdateGroggy
    // depend on this flag.
    m_useGroggy = m_currentEndurability > 0;
    m_isGroggy = false;
    m_groggyCount = 0;
    m_canInvalidateGroggyUI = false;
    m_ignoreGroggyTimer = 0;
    m_invincible = 0;
    m_conditionInvincible->Clear();
    m_narrowEscape = false;
    m_damageImmune = 0;
}

void Actor::ShowText(std::string_view kind)
{
    if (!kind.empty())
        GameLogicHandler::Logic().IEntityUI().SetDamageUI(*this, kind);
}

void Actor::SetInvincible(bool flag, bool useRimLight)
{
    // Counts the sources, so two switched on and one switched off leaves 1. The floor of 0 keeps
    // an unmatched switch-off from cancelling a later switch-on.
    m_invincible = std::max(m_invincible + (flag ? 1 : -1), 0);
    // The rim light goes off when the last source ends, not when the first one does.
    if (useRimLight && (flag || m_invincible == 0))
        m_renderer->SetMaterialState(EMaterialState::Invincible, flag);
}

void Actor::AddConditionInvincible(const HitConditionBase& condition)
{
    m_conditionInvincible->Add(condition);
}

void Actor::RemoveConditionInvincible(const HitConditionBase& condition)
{
    m_conditionInvincible->Remove(condition);
}

void Actor::SetInvincibleText(std::string_view textID)
{
    if (!textID.empty())
        m_invincibleTextID = textID;
}

void Actor::ShowInvincibleText()
{
    if (Invincible())
        ShowText(m_invincibleTextID);
}

void Actor::SetDamageImmune(bool flag, std::string_view immuneTextID)
{
    std::vector<std::string>& texts = m_damageImmuneTextIDList;
    if (flag) {
        ++m_damageImmune;
        // Immunities without a text are counted but not listed, so the list can be shorter than
        // the count.
        if (!immuneTextID.empty())
            texts.emplace_back(immuneTextID);
    } else {
        if (m_damageImmune > 0)
            --m_damageImmune;
        // Removes one entry, so two sources sharing a text each take away their own. An empty ID
        // matches nothing because none is stored.
        if (const auto text = std::ranges::find(texts, immuneTextID); text != texts.end())
            texts.erase(text);
    }
    // Asks for the state after the count has changed instead of passing the flag on, because
    // another source may still be active.
    m_renderer->SetMaterialState(EMaterialState::DamageImmune, DamageImmune());
}

void Actor::ShowDamageImmuneText()
{
    // Shows the oldest text still listed.
    if (DamageImmune() && !m_damageImmuneTextIDList.empty())
        ShowText(m_damageImmuneTextIDList.front());
}

void Actor::SetNarrowEscape(bool flag, std::string_view fontKey)
{
    m_narrowEscape = flag;
    m_narrowEscapeFontKey = fontKey;
}

void Actor::ToggleShieldEffect()
{
    if (!IsPlayerTeam())
        return;
    Tarnwick::IEffectHandler& effects = GameLogicHandler::Effect();
    const auto play = [&](std::string_view name) {
        return effects.PlayEffectFromInGame(name, &Clock(), {}, {}, 1, &GetTransform(), true);
    };
    // Key 0 means no looping shield effect is held. Swapping it in while stopping lets the next
    // shield start a new effect; each call without a shield plays the broken effect again.
    if (!m_status->HasShield()) {
        effects.StopEffect(std::exchange(m_shieldEffectKey, 0));
        play("FX_Common_ShieldBroken");
    } else if (m_shieldEffectKey == 0) {
        m_shieldEffectKey = play("FX_Common_Shield");
    }
}

bool Actor::TrySetImmobilized(const Immobilized& request)
{
    // A groggy actor accepts no immobilization at all. Invincibility keeps off SnowBall alone; the
    // other states don't look at it here.
    if (m_isGroggy || (request.state == EImmobilizedState::SnowBall && Invincible()))
        return false;
    const ImmobilizedKind& kind = KindOf(request.state);
    if (IsImmuneTo(*this, kind.flag)) {
        ShowText(GameLogicHandler::Logic().DamageFontInfoConstants().GetImmobilizedFontKey(kind.flag));
        return false;
    }
    // A stronger state holds and an equal one is replaced: Petrification (0) refuses SnowBall (1),
    // but Paralysis (2) takes over from Stun (2). A request for None loses to any active state, so
    // ending one is left to ClearImmobilized.
    if (KindOf(m_immobilized.state).priority < kind.priority)
        return false;

    // Copied out first, so both events carry the same caster and state even if a listener changes
    // m_immobilized in between.
    Actor* caster = request.caster.Get();
    const EImmobilizedState state = request.state;
    m_immobilized = request;
    if (state != EImmobilizedState::None) {
        m_skillEventHandler->ImmobilizeEvent.Raise(caster, *this, state, false);
        GlobalSkillEventManager::Instance().ImmobilizeEvent.Raise(caster, *this, state, false);
    }
    return true;
}

void Actor::ClearImmobilized()
{
    // The state is reset before the events, so a listener that calls this again returns at the
    // next check. The caster and duration of the former state stay in place.
    const EImmobilizedState former = std::exchange(m_immobilized.state, EImmobilizedState::None);
    if (former == EImmobilizedState::None)
        return;
    if (former == EImmobilizedState::Petrification)
        m_clearAfterPetrification = true;
    m_skillEventHandler->ImmobilizeEvent.Raise(nullptr, *this, former, true);
    GlobalSkillEventManager::Instance().ImmobilizeEvent.Raise(nullptr, *this, former, true);
}

void Actor::AddAbnormal(Actor* caster, AbnormalState::EState state)
{
    // Several passives can hold the same affliction; it lasts until each has been removed or
    // ClearAbnormal is called.
    ++m_abnormalState.at(static_cast<std::size_t>(state)).count;
    RaiseAbnormal(caster, false);
}

void Actor::RemoveAbnormal(Actor* caster, AbnormalState::EState state)
{
    // ClearAbnormal may have come in between.
    if (HasAbnormal(state))
        --m_abnormalState.at(static_cast<std::size_t>(state)).count;
    // Raised even when other holders remain or nothing was counted. The event doesn't name the
    // state, so listeners have to ask HasAbnormal.
    RaiseAbnormal(caster, true);
}

bool Actor::HasAbnormal(AbnormalState::EState state) const
{
    return m_abnormalState.at(static_cast<std::size_t>(state)).count != 0;
}

void Actor::RaiseAbnormal(Actor* caster, bool isRemoved)
{
    m_skillEventHandler->AbnormalEvent.Raise(caster, *this, isRemoved);
    GlobalSkillEventManager::Instance().AbnormalEvent.Raise(caster, *this, isRemoved);
}

void Actor::SetHitReactionInfo(Actor* attacker, const Reaction& reaction)
{
    // Kept in a local so both events report the same state, even if the first listener replaces or
    // clears the reaction.
    const EHitState state = reaction.state;
    m_hitReaction = reaction;
    m_skillEventHandler->ReactionEvent.Raise(attacker, *this, state);
    GlobalSkillEventManager::Instance().ReactionEvent.Raise(attacker, *this, state);
}

void Actor::ClearHitInfo()
{
    // Clear resets the whole struct, so the wall impact attacker is moved out first and put back
    // afterwards.
    engine::Ref<Actor> attacker = std::move(m_hitReaction.wallImpactAttacker);
    m_hitReaction.Clear();
    m_hitReaction.wallImpactAttacker = std::move(attacker);
}

bool Actor::TryknockOut(std::int32_t point)
{
    const std::int32_t fullPoints = m_status->GetValue(EActorStatusType::KnockOutMax);
    if (fullPoints <= 0)
        return false;
    // An actor already knocked out stays so without losing points, even when the hit brings none.
    if (m_hitReaction.state == EHitState::KnockOut)
        return true;
    if (point <= 0)
        return false;
    // From 100 points, a hit of 60 leaves 40 and returns false; another of 50 stops at 0 and goes
    // on to the knock-out.
    m_knockOutPoint = std::max(m_knockOutPoint - point, 0);
    if (m_knockOutPoint > 0)
        return false;
    // The delay starts once and isn't restarted by later hits. While it runs the pool stays at 0,
    // so any hit with points knocks out again. Without a configured delay the pool is refilled
    // immediately.
    if (m_knockOutRegenDelay <= 0) {
        m_knockOutRegenDelay = m_status->GetValueFloat(EActorStatusType::KnockOutRegenDelay);
        if (m_knockOutRegenDelay <= 0)
            m_knockOutPoint = fullPoints;
    }
    return true;
}

void Actor::UpdateKnockOut(float dt)
{
    if (m_knockOutRegenDelay <= 0)
        return;
    m_knockOutRegenDelay -= dt;
    // The pool comes back in full when the delay runs out, not bit by bit.
    if (m_knockOutRegenDelay <= 0)
        m_knockOutPoint = m_status->GetValue(EActorStatusType::KnockOutMax);
}

void Actor::TryGroggyHit(const FunctionContext& context, Actor* caster)
{
    // Hits that damage the shield, land during the refill after groggy or come too soon after the
    // last counted hit cost no endurability.
    if (!m_useGroggy || context.shieldDamage > 0 || m_isReleaseGroggy || m_ignoreGroggyTimer > 0)
        return;
    m_ignoreGroggyTimer = GameLogicHandler::Logic().InGameConstants().IgnoreGroggyTimer;
    m_canInvalidateGroggyUI = true;

    auto points = static_cast<float>(context.groggyPoint);
    // The caster's bonus counts for hits of type Skill. With groggyPoint 10 and a bonus of 5, an
    // endurability of 12 falls to 0 and groggy begins.
    if (caster != nullptr && context.skillInfo != nullptr && context.skillInfo->Type == SkillInfo::EType::Skill)
        points += static_cast<float>(caster->Status().GetValue(EActorStatusType::AddGroggyPoint));
    m_currentEndurability = std::max(m_currentEndurability - points, 0.0f);
    BattleCache::SetHPUI(*this);

    // A hit that leaves endurability sets the recovery timer below zero, which puts a pause before
    // the normal term: with a cooltime of 3 and a term of 1, the next gain comes after 4 seconds.
    if (m_currentEndurability <= 0)
        EnterGroggy(caster);
    else if (points > 0)
        m_endurabilityTimer = -m_status->GetValueFloat(EActorStatusType::EndurabilityRecoveryCooltime);
}

void Actor::EnterGroggy(Actor* caster)
{
    // Hits on an actor that is already groggy end here, so the count rises and the events fire
    // once per groggy phase.
    if (std::exchange(m_isGroggy, true))
        return;
    const std::int32_t count = ++m_groggyCount;
    if (caster != nullptr && caster != this)
        caster->SkillEventHandler().GroggyEvent.Raise(caster, *this, count);
    m_skillEventHandler->GroggyEvent.Raise(caster, *this, count);
    GlobalSkillEventManager::Instance().GroggyEvent.Raise(caster, *this, count);
}

void Actor::ReleaseGroggy()
{
    m_releaseEndurabilityTimer = 0;
    // Starts the refill in UpdateGroggy. Until it completes, TryGroggyHit ignores hits.
    m_isReleaseGroggy = true;
    m_isGroggy = m_isGroggyLoopAni = false;
}

void Actor::UpdateGroggy(float dt)
{
    if (m_isDead)
        return;
    // Counts down ahead of the groggy check, so the pause between counted hits also runs out while
    // the actor is groggy.
    if (m_ignoreGroggyTimer > 0)
        m_ignoreGroggyTimer -= dt;
    if (!m_useGroggy || m_isGroggy)
        return;
    if (m_isReleaseGroggy)
        RefillAfterGroggy(dt);
    const GameLogicManager& logic = GameLogicHandler::Logic();
    // The flag is read again because the refill may just have ended, in which case normal recovery
    // can start in the same update.
    if (!m_isReleaseGroggy && logic.HasCache() && logic.Cache().IsEndurabilityRecoveryState())
        RecoverEndurability(dt);
}

void Actor::RefillAfterGroggy(float dt)
{
    m_releaseEndurabilityTimer += dt;
    const float duration = GameLogicHandler::Logic().InGameConstants().ResetEndurabilityDuration;
    // A duration of 0 or less completes the refill in one step and avoids the division.
    const float progress = duration > 0 ? engine::Clamp01(m_releaseEndurabilityTimer / duration) : 1;
    // Computed from the elapsed time, not added to the old value, and cut to whole points: with
    // Endurability 50 and a duration of 2, 0.5 seconds give 12.5, stored as 12.
    m_currentEndurability =
        std::trunc(progress * static_cast<float>(m_status->GetValue(EActorStatusType::Endurability)));
    BattleCache::SetHPUI(*this);
    if (progress >= 1) {
        m_endurabilityTimer = 0;
        m_isReleaseGroggy = false;
    }
}

void Actor::RecoverEndurability(float dt)
{
    m_endurabilityTimer += dt;
    if (m_endurabilityTimer < m_status->GetValueFloat(EActorStatusType::EndurabilityRecoveryTerm))
        return;
    // Time beyond the term is dropped, so a long frame yields a single gain.
    m_endurabilityTimer = 0;
    const auto gain = static_cast<float>(m_status->GetValue(EActorStatusType::EndurabilityRecoveryValue));
    const auto full = static_cast<float>(m_status->GetValue(EActorStatusType::Endurability));
    // Capped at the full value: 95 with a gain of 10 and a maximum of 100 becomes 100.
    m_currentEndurability = std::min(m_currentEndurability + gain, full);
    // Recovery refreshes the display once a groggy hit has been counted since InitCombatStates.
    if (m_canInvalidateGroggyUI)
        BattleCache::SetHPUI(*this);
}
