#include "battle/actors/ActorComponents.h"

#include "battle/actors/body/Weapon.h"
#include "engine/scene/ComponentRegister.h"

void RegisterActorComponents()
{
    engine::ComponentRegister::Add<Weapon>();
}
