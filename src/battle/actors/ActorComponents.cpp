/*
 * Adds AnimatedMesh, SimplerFigure and Weapon to the engine's register of component types in a
 * single call.
 */
#include "battle/actors/ActorComponents.h"

#include "battle/action/animation/AnimatedMesh.h"
#include "battle/action/animation/SimplerFigure.h"
#include "battle/actors/body/Weapon.h"
#include "engine/scene/ComponentRegister.h"

void RegisterActorComponents()
{
    engine::ComponentRegister::Add<CorvexSDK::AnimatedMesh, CorvexSDK::SimplerFigure, Weapon>();
}
