#pragma once

#include "engine/Math.h"
#include "gamedesign/actions/EffectPlacement.h"

class Actor;

// Where the elements that follow an actor belong.
namespace Tarnwick::UI::ScreenPoints {

// In the world; the actor's own position when it has no such virtual bone.
engine::Vector3 OfBone(Actor& actor, EBonePositionType type);
// The scale that such a bone gives to what sits on it; 1 without one.
engine::Vector3 ScaleOfBone(const Actor& actor, EBonePositionType type);

// In pixels, at depth 0. The origin while there is no main camera.
engine::Vector3 FromWorld(engine::Vector3 position);
// From pixels to 0 … 1 across the screen.
engine::Vector2 ToViewport(engine::Vector3 point);
// Turns what points to the right along the direction.
engine::Quaternion Towards(engine::Vector2 direction, float extraDegrees = 0);

}
