#pragma once

#include "engine/Record.h"
#include "gamedesign/actions/EffectPlacement.h"

#include <string>

// An effect that a passive shows on its actor.
struct EffectSetting
{
    std::string effect; // template key; empty: none
    EBoneType boneType{};
    EBonePositionType effectPoint{}; // with Virtual
    EAttachType attachType{};
    std::string realBoneName; // with Real
};
ENGINE_RECORD(EffectSetting);
