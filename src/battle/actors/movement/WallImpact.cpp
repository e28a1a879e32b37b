/*
 * Decides what a wall does to a thrown actor. Meet looks up the wall by the key in the present
 * reaction, deals its damage, and then stops, reflects or rebounds the actor. A rebound throws it
 * with the wall's own push and stores a new reaction, whose key comes from that push; so one wall
 * can lead to the next, with the same attacker.
 */
#include "battle/actors/movement/WallImpact.h"

#include "battle/actors/ai/BaseAI.h"
#include "battle/actors/core/Actor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/combat/hits/DamageProcessor.h"
#include "battle/combat/hits/HitReactionProcessor.h"
#include "battle/combat/hits/KnockBack.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/Log.h"
#include "gamedesign/tuning/ReactionConstants.h"

#include <cmath>

namespace WallImpact {

namespace {

using EWallType = WallConstants::EDynamicWallType;
using Tarnwick::HitReactionProcessor;
using Wall = WallConstants::DynamicWallData;

void DealDamage(Actor& victim, Actor& attacker, const Wall& wall)
{
    const float defence =
        victim.Status().CalcDefence(attacker.Status().GetValueFloat(Tarnwick::EActorStatusType::Penetration));
    const float divisor = DamageProcessor::CorrectionFactor(defence);

    FunctionContext context = FunctionContext::Begin(true, true);
    // Rounded up: a base value of 1.5, an attack power of 100 and a divisor of 1.6 give 93.75, so
    // 94.
    context.value = engine::SaturateToInt32(std::ceil(wall.baseValue * attacker.Status().CalcAtkPower() / divisor));
    victim.OnHit(&attacker, context, "");
}

Actor::Reaction MakeReaction(const Actor& actor, const Wall& wall)
{
    Actor::Reaction reaction;
    reaction.isWallImpact = true;
    reaction.hitInfo = actor.CurrentHitReaction().hitInfo;
    const ReactionStatus& settings = actor.RS();
    // A shield, or settings that ignore walls, leave the reaction without an override, a state or
    // an action.
    if (actor.Status().HasShield() || settings.IgnoreWallImpact())
        return reaction;

    reaction.overrideHitReaction = true;
    // The order decides: an actor that supersedes wall impacts is merely hit, even by a wall that
    // knocks out.
    if (settings.SupersedeWallImpact()) {
        reaction.state = EHitState::Hit;
    } else if (wall.type == EWallType::KnockOut) {
        reaction.state = EHitState::KnockOut;
        // Points into the wall's table entry, which must outlast the reaction.
        reaction.knockOutInfo = &wall.knockOutInfo;
        reaction.actionID = wall.knockOutInfo.actionID;
    } else if (!settings.IgnoreHitReaction()) {
        const auto count = static_cast<std::int32_t>(settings.hitActions.size());
        reaction.state = EHitState::KnockBack;
        reaction.actionID = settings.hitActions[GameLogicHandler::Logic().RollDice(0, count)];
    }
    return reaction;
}

void Rebound(Actor& actor, Actor* attacker, const Wall& wall, engine::Vector3 normal)
{
    actor.AI().SetAIState(EAIState::HitReaction);
    Actor::Reaction reaction = MakeReaction(actor, wall);

    const std::string_view pushKey =
        HitReactionProcessor::ComparePushKey(wall.knockOutInfo.pushKey, wall.knockOutInfo.pushGroupKey);
    // Without a push the actor is not thrown, and its present reaction stays as it was.
    if (pushKey.empty())
        return;
    const Hit::PushInfo* push = nullptr;
    if (GameLogicHandler::Logic().ReactionConstants().TryGetPushData(pushKey, push)) {
        reaction.wallImpactKey = HitReactionProcessor::CompareWallImpactKey(push->wallKey, push->wallGroupKey);
        reaction.wallImpactAttacker = attacker;
        Throw(actor, *push, normal);
    } else {
        // The reaction is still set, but gets no wall key from a push.
        engine::Log::WarningOnce("A wall names the unknown push \"" + std::string(pushKey) + '"');
    }
    actor.SetHitReactionInfo(nullptr, reaction);
}

}

const Wall* Meet(Actor& actor, engine::Vector3 normal)
{
    const Actor::Reaction& present = actor.CurrentHitReaction();
    // A reaction without a key was not meant to meet walls.
    if (actor.RS().IgnoreWallImpact() || present.wallImpactKey.empty())
        return nullptr;
    const auto& walls = GameLogicHandler::Logic().WallConstants().WallDataDict;
    const auto found = walls.find(present.wallImpactKey);
    if (found == walls.end())
        return nullptr;
    const Wall& wall = found->second;

    // Read before Rebound replaces the present reaction. With the attacker gone there is no
    // damage, but the wall does the rest.
    Actor* attacker = present.wallImpactAttacker.Get();
    if (attacker != nullptr)
        DealDamage(actor, *attacker, wall);
    // Such a wall has dealt its damage by now, though the answer is null.
    if (wall.type == EWallType::None) {
        actor.MC().ReactionStop();
        return nullptr;
    }
    if (wall.type == EWallType::Reflect)
        actor.MC().Reflect(normal);
    else
        Rebound(actor, attacker, wall, normal);
    return &wall;
}

void StartHitStop(Actor& actor, const Wall& wall)
{
    actor.StartHitStop("WallHitStop", wall.hitStopDuration, wall.hitStopTimeScale);
}

void Throw(Actor& actor, const Hit::PushInfo& push, engine::Vector3 direction)
{
    // The direction goes to the push only; the spin has its own entry, which may be null.
    KnockBack::Start(actor, push, direction);
    KnockBack::Spin(actor, push.spinInfo.get());
}

}
