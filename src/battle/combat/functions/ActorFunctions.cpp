// The functions that act on their taker.

#include "battle/actors/body/SwitcherController.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/combat/functions/FunctionOperations.h"
#include "battle/combat/functions/StatusAmounts.h"
#include "battle/combat/hits/FunctionContext.h"
#include "battle/combat/hits/HitEffects.h"
#include "battle/combat/hits/HitProcessor.h"
#include "battle/combat/passives/KeptEffects.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleAccess.h"
#include "battle/presentation/hud/IMainUI.h"
#include "battle/presentation/hud/MainUIModel.h"
#include "engine/Global.h"
#include "gamedesign/battle/combat/ReactionInfo.h"

#include <algorithm>

namespace FunctionOperations {

namespace {

using StatusAmounts::Ceiling;
using StatusAmounts::ESource;

// DoSkillCooltimeReduction refills this shared list on each call, so nothing may rely on its
// content afterwards.
engine::Global<std::vector<ESkillSlot>> coolingSlots; // kept for its memory

// False when there is nothing for it to strike.
bool TrySplitDamage(FunctionData::DamageProcess::DealTo dealTo, std::int32_t amount, bool hasShield,
                    FunctionContext& context)
{
    using enum FunctionData::DamageProcess::DealTo;
    // Base goes to the shield if there is one and to health otherwise, while Both deals the full
    // amount to each instead of dividing it. For 30 damage against a shield, Base sets just
    // shieldDamage to 30, Both sets both fields to 30, and OnlyHP sets just value.
    if (dealTo == OnlyHP || dealTo == Both || (dealTo == Base && !hasShield))
        context.value = amount;
    if (hasShield && (dealTo == OnlyShield || dealTo == Both || dealTo == Base))
        context.shieldDamage = amount;
    return hasShield || dealTo != OnlyShield;
}

// Gathers the named slots that fail CheckSkillCooltime, then cuts the list down to randomCount; a
// count of 0 keeps them all. Slots without a cooltime are left out, and the caller depends on
// that.
void ChooseCoolingSlots(PlayerAI& player, const FunctionData::SkillCooltimeReduction& function,
                        std::vector<ESkillSlot>& slots)
{
    slots.clear();
    for (const ESkillSlot slot : function.targetSkillSlot) {
        if (player.GetCooltime(slot) != nullptr && !player.CheckSkillCooltime(slot))
            slots.push_back(slot);
    }
    if (function.randomCount == 0)
        return;
    if (slots.size() > 2) {
        for (ESkillSlot& slot : slots)
            std::swap(slot, slots[GameLogicHandler::Logic().RollDice(0, static_cast<std::int32_t>(slots.size()))]);
    }
    // The smaller number wins so that resize cannot add slots nobody named: asking for 3 out of 2
    // leaves 2.
    slots.resize(std::min<std::size_t>(function.randomCount, slots.size()));
}

void Shorten(BaseAI::Cooltime& cooltime, const FunctionData::SkillCooltimeReduction& function)
{
    using enum FunctionData::SkillCooltimeReduction::EReductionType;
    if (function.reductionType == Current) {
        // The rate applies to the time left, and the flat value comes on top: with 10 left, a rate
        // of 0.2 and a value of 1 cut 3 and leave 7.
        cooltime.value -= cooltime.value * function.rate + function.value;
    } else if (function.reductionType == Max) {
        const float cut = std::min(cooltime.maxValue * function.rate + function.value, cooltime.maxValue);
        // The time left shrinks by the same share as the maximum, so the progress shown stays the
        // same: 10 of 20, with a rate of 0.25 and no flat value, becomes 7.5 of 15. A maximum of 0
        // cannot be divided by, so the time left is cleared instead.
        cooltime.value -= (cooltime.maxValue > 0 ? cut / cooltime.maxValue : 1) * cooltime.value;
        cooltime.maxValue -= cut;
    }
    // A cut may exceed what is left: 2 seconds less a flat 5 would be -3, and ends as 0.
    cooltime.value = std::max(0.f, cooltime.value);
}

}

void DoDamageProcess(const Desc& desc, const FunctionData::DamageProcess& function)
{
    Actor& taker = *desc.functionTaker;
    const std::int32_t amount =
        Ceiling(function.value * StatusAmounts::Current(Choose(desc, function.calculationTarget),
                                                        static_cast<ESource>(function.calculationType),
                                                        function.calculateStatus));
    FunctionContext context = FunctionContext::Begin(function.showDamageText, function.onEvent);
    // An amount of 0 or less skips the split but still goes on, so both actors are told and the
    // hit effect plays. A positive amount with nothing to strike ends the function before either
    // of them hears of it.
    if (amount > 0 && !TrySplitDamage(function.dealTo, amount, taker.Status().HasShield(), context))
        return;
    // The giver is used without a check, so it must be set for this function. Its side runs before
    // the taker is hit.
    desc.functionGiver->OnAttack(taker, context);
    taker.OnHit(desc.functionGiver, context, "");
    HitEffects{}.Play(taker, function.hitEffectKey);
}

void DoHeal(const Desc& desc, const FunctionData::Heal& function)
{
    Actor& taker = *desc.functionTaker;
    const bool isCalculated = function.calculationType == FunctionData::Heal::ECalculationType::Calculate;
    const std::int32_t amount =
        Ceiling(function.value * StatusAmounts::Current(Choose(desc, function.calculationTarget),
                                                        isCalculated ? ESource::Status : ESource::None,
                                                        function.calculateStatus));
    FunctionContext context = FunctionContext::Begin(function.showHealText, function.onEvent);
    // RecoverPower works as a factor: an amount of 40 at 1.5 comes to 60. With an amount of 0 or
    // less the value stays as Begin left it, and OnHeal is still called.
    if (amount > 0)
        context.value =
            Ceiling(static_cast<float>(amount) * taker.Status().GetValueFloat(ActorStatus::EType::RecoverPower));
    taker.OnHeal(desc.functionGiver, context);
}

// Nobody keeps the key, so the layers last for the battle.
void DoAppendStatus(const Desc& desc, const FunctionData::AppendStatus& function)
{
    using enum FunctionData::AppendStatus::CalculationType;
    Actor& taker = *desc.functionTaker;
    const std::uint32_t key = ActorStatus::GenerateAttributeKey();
    for (const EActorStatusDataType status : function.status) {
        float amount = function.value;
        // Rate scales the taker's own base of the status being raised, so the amount differs from
        // status to status: a value of 0.2 on a base of 50 adds 10. Calculate uses one base status
        // of the chosen actor for the whole list. Otherwise the value is added as it stands.
        if (function.calculationType == Rate)
            amount *= StatusAmounts::Base(taker, status);
        else if (function.calculationType == Calculate)
            amount *= StatusAmounts::Base(Choose(desc, function.calculationTarget), function.baseStatus);
        taker.Status().AppendAdditionalValue(key, ActorStatus::ConvertStatusType(status), amount, true, true);
    }
}

void DoEffect(const Desc& desc, const FunctionData::Effect& function)
{
    KeptEffects::PlayOnce(*desc.functionTaker, function.effectSetting);
}

void DoRemovePassive(const Desc& desc, const FunctionData::RemovePassive& function)
{
    using RemoveType = FunctionData::RemovePassive::RemoveType;
    // A type that matches none of these branches removes nothing.
    if (function.removeType == RemoveType::PassiveType)
        desc.functionTaker->RemovePassive(function.passiveType);
    else if (function.removeType == RemoveType::PassiveSubType)
        desc.functionTaker->RemovePassive(function.passiveSubType);
    else if (function.removeType == RemoveType::PassiveID)
        desc.functionTaker->RemovePassives(function.passiveIDs);
}

void DoReaction(const Desc& desc, const FunctionData::Reaction& function)
{
    if (desc.functionTaker->IsGroggy())
        return;
    // The hit below points at this local, so HitProcessor::Do must have finished with it before
    // this function returns.
    const ReactionInfo reaction{.hit = function.hitInfo};
    HitProcessor::Desc hit{.caster = desc.functionGiver,
                           .target = desc.functionTaker,
                           .reactionInfo = &reaction,
                           .hitProcessUID = GameLogicHandler::Logic().GenerateUID(),
                           .playHitEffect = true,
                           .playHitSound = true};
    HitProcessor::Do(hit);
}

void DoPlaySkill(const Desc& desc, const FunctionData::PlaySkill& function)
{
    Actor& taker = *desc.functionTaker;
    // Takers without a PlayerAI are passed over, and so is a player who is immobilized, in a hit
    // reaction, being pushed or in the air. The HUD plays its part only after the skill has been
    // forced.
    auto* player = taker.GetAI<PlayerAI>();
    if (player == nullptr || taker.IsImmobilized() || taker.CurrentHitReaction().state != EHitState::None ||
        taker.MC().IsPush() || taker.MC().IsAerial())
        return;
    player->OnForceSkill(function.skillID);
    run_state::Hud().PlayRevenge();
}

void DoReflectWhilePushing(const Desc& desc, const FunctionData::ReflectWhilePushing&)
{
    MovingController& movement = desc.functionTaker->MC();
    // The direction handed over is the taker's own level heading; without a push there may be no
    // speed to take it from.
    if (movement.IsPush())
        movement.Reflect(movement.Velocity().Flat().Normalized());
}

void DoObjectHide(const Desc& desc, const FunctionData::ObjectHide& function)
{
    using enum FunctionData::ObjectHide::EHideType;
    // Other values must stop here: the state below is a plain comparison with Enable, so they
    // would act as Disable.
    if (function.hideType != Enable && function.hideType != Disable)
        return;
    desc.functionTaker->SC().TrySetSwitch({.Type = ESwitcherType::ObjectHide,
                                           .State = function.hideType == Enable,
                                           .Priority = EPrioirty::Function,
                                           .ObjectName = function.objectName});
}

void DoIgnoreTarget(const Desc& desc, const FunctionData::IgnoreTarget& function)
{
    const bool starts = function.switchType == FunctionData::IgnoreTarget::ESwitchType::Start;
    // The end frees the switch, for timelines to use again.
    desc.functionTaker->SC().TrySetSwitch(
        {.Type = ESwitcherType::IgnoreTarget, .State = starts, .Priority = EPrioirty::Function, .IsUndo = !starts});
    PlayerActor* player = GameLogicHandler::Logic().FindPlayer();
    // A player who aims at some other actor keeps that target.
    if (player != nullptr && player->TargetActor() == desc.functionTaker)
        player->SetTarget(nullptr);
}

void DoSkillCooltimeReduction(const Desc& desc, const FunctionData::SkillCooltimeReduction& function)
{
    auto* player = desc.functionTaker->GetAI<PlayerAI>();
    if (player == nullptr)
        return;
    ChooseCoolingSlots(*player, function, *coolingSlots);
    for (const ESkillSlot slot : *coolingSlots) {
        // The dereference relies on ChooseCoolingSlots having dropped the slots without a
        // cooltime.
        BaseAI::Cooltime& cooltime = *player->GetCooltime(slot);
        Shorten(cooltime, function);
        auto& shown = run_state::HudModel().GetSkillSlotModel(static_cast<std::int32_t>(slot));
        // The HUD model holds its own copies of the times, so a change to the cooltime has to be
        // written there too and marked as dirty.
        shown.cooltime = cooltime.value;
        shown.maxCooltime = cooltime.maxValue;
        shown.cooltimeDirty = true;
    }
}

}
