/*
 * Turns an entry of the reaction tuning into calls on the actor's moving controller: a push or
 * pull along the ground, a lift and a spin. Strengths are drawn from the battle logic's shared
 * randomizer and multiplied by the actor's own settings, so the number and order of draws here
 * decide what later rolls get. A force of 0 or below skips both its call and its draw.
 */
#include "battle/combat/hits/KnockBack.h"

#include "battle/actors/core/Actor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"

namespace KnockBack {

namespace {

CorvexSDK::Well512& Dice()
{
    return GameLogicHandler::Logic().Randomizer();
}

template <class Entry, class Operation>
void Lift(Actor& actor, const Entry& entry, float scale, Operation operation)
{
    // The scale touches the drawn force alone: 0.5 halves the launch, while gravity and the fall
    // stay as tuned.
    if (entry.aerialForce > 0) {
        (actor.MC().*operation)(entry.AerialValue(Dice()) * actor.RS().aerialMultiplier * scale,
                                entry.gravity * actor.RS().gravityMultiplier, entry.fallAcceleration,
                                entry.aerialUpFactor, entry.aerialDownFactor);
    }
}

}

void Start(Actor& actor, const Hit::PushInfo& push, engine::Vector3 direction, float liftScale)
{
    if (push.pushForce > 0) {
        actor.MC().Push(direction, push.PushValue(Dice()) * actor.RS().pushMultiplier,
                        push.pushDeceleration * actor.RS().decelerationMultiplier, push.pushFactor, true);
    }
    Lift(actor, push, liftScale, &MovingController::PushUp);
}

void Start(Actor& actor, const Hit::PullInfo& pull, engine::Vector3 direction, float liftScale)
{
    if (pull.pullForce > 0) {
        actor.MC().Pull(direction, pull.PullValue(Dice()) * actor.RS().pushMultiplier,
                        pull.pullDeceleration * actor.RS().decelerationMultiplier, pull.pullFactor, true);
    }
    Lift(actor, pull, liftScale, &MovingController::PullUp);
}

void Spin(Actor& actor, const Hit::SpinInfo* spin)
{
    if (spin == nullptr)
        return;
    // Braces draw from left to right.
    const engine::Vector3 axis{spin->XValue(Dice()), spin->YValue(Dice()), spin->ZValue(Dice())};
    // The speed is drawn in a statement of its own, after the three axis values, which keeps the
    // four draws in one fixed order.
    actor.MC().Spin(axis, spin->SpeedValue(Dice()) * actor.RS().spinMultiplier,
                    spin->deceleration * actor.RS().spinDecelerationMultiplier, spin->spinFactor);
}

}
