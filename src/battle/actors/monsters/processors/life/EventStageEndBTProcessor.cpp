#include "battle/actors/monsters/processors/life/EventStageEndBTProcessor.h"

#include "MovingController.h"
#include "battle/actors/monsters/MonsterActor.h"

namespace Tarnwick::BTProcessor {

void EventStageEndBTProcessor::OnStart()
{
    m_actor.MC().CleanUp();
}

}
