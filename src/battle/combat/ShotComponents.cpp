#include "battle/combat/ShotComponents.h"

#include "battle/combat/shots/ActorImpactProjectile.h"
#include "battle/combat/shots/HomingProjectile.h"
#include "battle/combat/shots/HowitzerProjectile.h"
#include "battle/combat/shots/NormalProjectile.h"
#include "battle/combat/shots/PhysicsProjectile.h"
#include "engine/scene/ComponentRegister.h"

void RegisterShotComponents()
{
    engine::ComponentRegister::Add<NormalProjectile, HomingProjectile, HowitzerProjectile, ActorImpactProjectile,
                                   PhysicsProjectile>();
}
