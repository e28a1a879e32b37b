#pragma once

#include "gamedesign/battle/combat/Hit.h"
#include "gamedesign/json/PassiveID.h"

#include <memory>
#include <string>
#include <vector>

namespace FunctionData {
struct Base;
}

struct DealDamage : ReactionBase
{
    float skillPowerMultiplier = 1;
};
ENGINE_RECORD(DealDamage);

struct ShakeCamera : ReactionBase
{
    std::string shakeDataKey = "Default"; // of a preset in ReactionConstants
};
ENGINE_RECORD(ShakeCamera);

// All that one hit does to its target and its caster.
struct ReactionInfo
{
    std::string UID; // of the attack event
    DealDamage dealDamage;
    std::shared_ptr<const Hit> hit = std::make_shared<Hit>(); // kept by the actor that was hit; null: as disabled
    ShakeCamera shakeCamera;
    std::vector<std::shared_ptr<const FunctionData::Base>> function;
    std::vector<PassiveID> passiveID;
    std::vector<std::shared_ptr<const FunctionData::Base>> casterFunction;
    std::vector<PassiveID> casterPassiveID;
};
ENGINE_RECORD(ReactionInfo);
