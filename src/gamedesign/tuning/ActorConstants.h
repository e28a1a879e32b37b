#pragma once

#include "engine/OrderedMap.h"
#include "gamedesign/actions/EffectPlacement.h"
#include "gamedesign/battle/actors/ReactionStatus.h"
#include "gamedesign/battle/actors/VirtualBoneInfo.h"
#include "gamedesign/json/PassiveID.h"

#include <cstdint>
#include <string>
#include <vector>

// What the tuning of all battle actors has in common.
struct ActorConstants
{
    float rayCastRadiusRate = 1; // of the ray casts of movement events
    bool UseSimpleBT = false;    // the AI runs the built-in tasks instead of a behaviour graph
    std::string GraphName;
    bool DisableCollider = false;
    bool UseAnimatedMesh = false; // baked animations
    bool UseFixedBone = false;    // one bone stands for all
    std::string FixedBoneName;
    std::int32_t EquipWeaponDamage = 0;
    ::ReactionStatus ReactionStatus;
    float KnockBackAniStopTime = 0; // seconds into the animation
    bool LookAttackerWhenHit = false;
    engine::OrderedMap<EBonePositionType, VirtualBoneInfo> VirtualBoneDict;
    bool UseAccumulation = false; // without effect, as the two that follow
    float AccumulationDuration = 0;
    std::int32_t AccumulationTriggerTargetCount = 0;
    std::vector<PassiveID> passiveID; // those the actor begins with
};
ENGINE_RECORD(ActorConstants);
