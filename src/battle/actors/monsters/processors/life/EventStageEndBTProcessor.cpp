/*
 * Cleans up the monster's movement once, then idles, as it never calls EndAction.
 */
#include "battle/actors/monsters/processors/life/EventStageEndBTProcessor.h"

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"

namespace Tarnwick::BTProcessor {

void EventStageEndBTProcessor::OnStart()
{
    m_actor.MC().CleanUp();
}

}
