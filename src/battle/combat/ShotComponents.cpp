/*
 * Hands the component types that combat objects are made of to the engine's component register, in
 * a single call.
 */
#include "battle/combat/ShotComponents.h"

#include "battle/combat/chains/ChainLink.h"
#include "battle/combat/drops/FieldDropItem.h"
#include "battle/combat/shots/ActorImpactProjectile.h"
#include "battle/combat/shots/HomingProjectile.h"
#include "battle/combat/shots/HowitzerProjectile.h"
#include "battle/combat/shots/NormalProjectile.h"
#include "battle/combat/shots/PhysicsProjectile.h"
#include "battle/combat/telegraphs/IndicatorShapes.h"
#include "battle/combat/zones/AntiProjectileAreaEffect.h"
#include "battle/combat/zones/MovingAreaEffect.h"
#include "battle/combat/zones/PassiveAreaEffect.h"
#include "engine/scene/ComponentRegister.h"

void RegisterShotComponents()
{
    // A new kind of shot needs both its include above and its place in this list.
    engine::ComponentRegister::Add<NormalProjectile, HomingProjectile, HowitzerProjectile, ActorImpactProjectile,
                                   PhysicsProjectile>();
    engine::ComponentRegister::Add<PullingAreaEffect, PushingAreaEffect, PassiveAreaEffect, AntiProjectileAreaEffect>();
    // ChainLink is what ChainDispatcher spawns from the object pool; the dispatcher itself is not
    // registered here.
    engine::ComponentRegister::Add<Indicator_Circle, Indicator_Box, Indicator_Tube, ChainLink, FieldDropItem>();
}
