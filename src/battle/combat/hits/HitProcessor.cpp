/*
 * Takes one hit through all its steps, with a FunctionContext on the stack that each step reads or
 * fills. Damage comes first because it can refuse the hit, and then nothing else follows. The
 * later steps rely on a hit that succeeded, though it may have been blocked or dealt no damage.
 */
#include "battle/combat/hits/HitProcessor.h"

#include "battle/actors/core/Actor.h"
#include "battle/combat/TriggerDepth.h"
#include "battle/combat/functions/FunctionProcessor.h"
#include "battle/combat/hits/DamageProcessor.h"
#include "battle/combat/hits/HitReactionProcessor.h"
#include "battle/combat/hits/ShakeCameraReaction.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/flow/state/SkillInfo.h"
#include "gamedesign/battle/combat/ReactionInfo.h"

namespace {

FunctionContext BeginContext(const HitProcessor::Desc& desc)
{
    // Starts as a success, so a reaction without damage goes straight on to the body's reaction
    // and the functions.
    FunctionContext context = FunctionContext::Begin(true, true);
    context.groggyPoint = desc.skillInfo != nullptr ? desc.skillInfo->groggyPoint : 0;
    context.skillInfo = desc.skillInfo;
    context.attackEventUID = desc.reactionInfo->UID;
    context.skillActionUID = desc.skillActonUID;
    return context;
}

void ShakeForHit(const HitProcessor::Desc& desc)
{
    const ShakeCamera& shake = desc.reactionInfo->shakeCamera;
    // A struck player shakes the camera even when the record asks for no shake or names none; for
    // other targets the record alone decides.
    if (desc.target->IsPlayerTeam() && (!shake.IsEnabled || shake.shakeDataKey.empty()))
        ShakeCameraReaction::Do("Default_PlayerHit", desc.hitProcessUID);
    else if (shake.IsEnabled)
        ShakeCameraReaction::Do(shake.shakeDataKey, desc.hitProcessUID);
}

void Give(const HitProcessor::Desc& desc, Actor& taker,
          std::span<const std::shared_ptr<const FunctionData::Base>> functions, const std::vector<PassiveID>& passives)
{
    // The caster is the giver in both calls, also when it is the taker. No passive caster is set,
    // so Choose falls back to the giver.
    FunctionProcessor::Do({.functionGiver = desc.caster,
                           .functionTaker = &taker,
                           .functionDataArray = functions,
                           .skillInfo = desc.skillInfo,
                           .skillActionUID = desc.skillActonUID});
    taker.AppendPassives(desc.caster, passives, false);
}

}

void HitProcessor::BeginRun()
{
    ShakeCameraReaction::BeginRun();
    Tarnwick::HitReactionProcessor::BeginRun();
}

void HitProcessor::Do(Desc& desc)
{
    const ReactionInfo& reaction = *desc.reactionInfo;
    const TriggerDepth depth(reaction.UID);
    // Tested before anything is dealt, so a hit too deep in a chain leaves no trace.
    if (depth.IsTooDeep())
        return;

    FunctionContext context = BeginContext(desc);
    if (reaction.dealDamage.IsEnabled)
        DamageProcessor::Do(desc, context);
    if (!context.success) {
        // A refused or dodged hit on a groggy target breaks the combo that DamageProcessor::Do has
        // just counted up.
        if (desc.target->IsGroggy())
            GameLogicHandler::Logic().Cache().ClearComboCount();
        return;
    }

    if (reaction.hit && reaction.hit->IsEnabled)
        Tarnwick::HitReactionProcessor::Do(desc, context);
    ShakeForHit(desc);
    Give(desc, *desc.target, reaction.function, reaction.passiveID);
    Give(desc, *desc.caster, reaction.casterFunction, reaction.casterPassiveID);
}
