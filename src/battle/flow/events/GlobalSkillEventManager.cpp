/*
 * Ends the listeners of the events in one list when a run is over; an event left out of that list
 * keeps its listeners into the next run.
 */
#include "battle/flow/events/GlobalSkillEventManager.h"

void GlobalSkillEventManager::CleanUp()
{
    GlobalSkillEventManager& all = Instance();
    const auto clear = [](auto&... events) { (events.Clear(), ...); };
    clear(all.AttackEvent, all.SkillEvent, all.HitEvent, all.CheckHPEvent, all.DeadEvent, all.AbnormalEvent,
          all.ImmobilizeEvent, all.HealEvent, all.PassiveEvent, all.ReactionEvent, all.FunctionEvent, all.GroggyEvent,
          all.ComboUpEvent, all.WaveClearEvent);
}
