/*
 * Drops the listeners of an actor's combat events in one call and leaves the other events'
 * listeners subscribed.
 */
#include "battle/actors/core/LocalSkillEventHandler.h"

void LocalSkillEventHandler::CleanUp()
{
    const auto clear = [](auto&... events) { (events.Clear(), ...); };
    // An event added to the class keeps its listeners through CleanUp unless it is listed here
    // too.
    clear(AttackEvent, SkillEvent, HitEvent, CheckHPEvent, DeadEvent, AbnormalEvent, ImmobilizeEvent, HealEvent,
          PassiveEvent, ReactionEvent, FunctionEvent, GroggyEvent, ComboUpEvent);
}
