#include "battle/actors/player/PlayerComponents.h"

#include "PlayerGraphTasks.h"
#include "battle/actors/player/PlayerActor.h"
#include "engine/scene/ComponentRegister.h"

void RegisterPlayerComponents()
{
    engine::ComponentRegister::Add<PlayerActor>();
    RegisterPlayerGraphTasks();
}
