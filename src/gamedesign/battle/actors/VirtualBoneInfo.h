#pragma once

#include "engine/Math.h"

#include <string>

// A named point on an actor's model, for effects, damage numbers, bars and icons.
struct VirtualBoneInfo
{
    std::string boneT; // bone of the model; empty: the actor's own origin
    engine::Vector3 offsetPosition;
    engine::Quaternion offsetRotation; // turns the scaled offset
    engine::Vector3 offsetScale = engine::Vector3::One();

    engine::Vector3 CalcWorldPosition(engine::Vector3 bonePosition) const;
};
ENGINE_RECORD(VirtualBoneInfo);
