/*
 * Registers the hero's actor as an engine component, then the tasks its graphs use.
 */
#include "battle/actors/player/PlayerComponents.h"

#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/player/graph/PlayerGraphTasks.h"
#include "engine/scene/ComponentRegister.h"

void RegisterPlayerComponents()
{
    engine::ComponentRegister::Add<PlayerActor>();
    RegisterPlayerGraphTasks();
}
