#pragma once

#include "engine/Math.h"
#include "gamedesign/battle/combat/Hit.h"

class Actor;

// Sets an actor moving by an entry of the reaction tuning, scaled by its own reaction settings. The forces are drawn.
namespace KnockBack {

// Along the ground and into the air, each where the entry has a force for it.
void Start(Actor& actor, const Hit::PushInfo& push, engine::Vector3 direction, float liftScale = 1);
void Start(Actor& actor, const Hit::PullInfo& pull, engine::Vector3 direction, float liftScale = 1);
// Nothing for null.
void Spin(Actor& actor, const Hit::SpinInfo* spin);

}
