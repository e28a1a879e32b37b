#pragma once

#include "engine/Math.h"
#include "gamedesign/actions/EffectPlacement.h"

#include <string_view>

class Actor;

namespace CorvexSDK::Legacy::Game {

class EffectBehaviour;

// Where on an actor an effect belongs. Offsets and scale do not count on a virtual bone, which has its own.
struct AttachDesc
{
    EAttachType attachType = EAttachType::None;
    EBoneType boneType = EBoneType::Virtual;
    EBonePositionType bonePositionType = EBonePositionType::None; // with Virtual
    std::string_view realBoneName;                                // with Real
    engine::Vector3 positionOffset;
    engine::Vector3 rotationOffset; // degrees
    float scale = 1;
};

// The actor's own origin stands in for a bone that it lacks.
void AdjustAsAttachType(EffectBehaviour& effect, Actor& actor, const AttachDesc& desc);

}
