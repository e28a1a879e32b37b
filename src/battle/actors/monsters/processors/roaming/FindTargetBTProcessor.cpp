/*
 * Searches for a target and, on success, starts the combat timer if its time is still negative.
 */
#include "battle/actors/monsters/processors/roaming/FindTargetBTProcessor.h"

#include "battle/actors/monsters/MonsterActor.h"

namespace Tarnwick::BTProcessor {

void FindTargetBTProcessor::OnStart()
{
    if (m_actor.SearchTarget() && m_actor.CombatTime() < 0)
        m_actor.StartCombatTimer();
    EndAction(false);
}

}
