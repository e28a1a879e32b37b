#pragma once

#include "engine/Math.h"
#include "gamedesign/tuning/WallConstants.h"

class Actor;

// What a wall does to an actor that is thrown against it; heroes and monsters share it.
namespace WallImpact {

// The wall that the actor's present reaction names hurts it, and stops, turns or throws it; a throw leaves a new
// reaction. The normal points out of the wall. Null when it ignores the wall or was merely stopped.
const WallConstants::DynamicWallData* Meet(Actor& actor, engine::Vector3 normal);

void StartHitStop(Actor& actor, const WallConstants::DynamicWallData& wall);

// Push, launch and spin, each where the entry has one, scaled by the actor's reaction settings.
void Throw(Actor& actor, const Hit::PushInfo& push, engine::Vector3 direction);

}
