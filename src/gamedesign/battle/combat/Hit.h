#pragma once

#include "engine/Enumeration.h"
#include "gamedesign/battle/combat/ReactionBase.h"

#include <cstdint>
#include <memory>
#include <string>

namespace CorvexSDK {

class Well512;

}

// How a hit moves and stops the one it strikes. The keys lead to the tuning asset ReactionConstants; where a group key
// is set, one of the group's keys is used.
struct Hit : ReactionBase
{
    ENGINE_NESTED_ENUM(EKnockBackType, std::int32_t, "Hit+EKnockBackType", Push = 0, Pull = 1);
    ENGINE_NESTED_ENUM(EHitStopTarget, std::int32_t, "Hit+EHitStopTarget", None = 0, Both = 1, Target = 2, Caster = 3);
    ENGINE_NESTED_ENUM(EPush, std::int32_t, "Hit+EPush", None = 0, Direction = 1, Radial_Attacker = 2,
                       Radial_Projectile = 3, Custom = 4, CustomRandom = 5, HitActorBack = 6);
    ENGINE_NESTED_ENUM(EPull, std::int32_t, "Hit+EPull", None = 0, Direction = 1, Radial_Attacker = 2,
                       Radial_Projectile = 3, Custom = 4, CustomRandom = 5, HitActorFront = 6);

    // The values of the following records are drawn anew at each call, also when their spread is 0. A battle gives its
    // own dice.

    struct SpinInfo
    {
        float xAxis = 0;
        float xAxisMin = 0; // how far below the nominal value a draw may lie
        float xAxisMax = 0; // how far above it
        float yAxis = 0;
        float yAxisMin = 0;
        float yAxisMax = 0;
        float zAxis = 0;
        float zAxisMin = 0;
        float zAxisMax = 0;
        float spinSpeed = 0;
        float spinSpeedMin = 0;
        float spinSpeedMax = 0;
        float deceleration = 0;
        float spinFactor = 0.01f; // share of the speed lost per step

        // In this order for each spin.
        float XValue(CorvexSDK::Well512& dice) const;
        float YValue(CorvexSDK::Well512& dice) const;
        float ZValue(CorvexSDK::Well512& dice) const;
        float SpeedValue(CorvexSDK::Well512& dice) const;
    };

    struct PushInfo
    {
        std::string key;
        EPush pushType{};
        float customAngle = 0; // degrees
        float pushForce = 0;   // 0 or less: no horizontal push
        float pushForceMin = 0;
        float pushForceMax = 0;
        float pushDeceleration = 0; // per second
        float pushFactor = 0.01f;   // share lost per step, as the factors below
        float aerialForce = 0;      // 0 or less: no lift
        float aerialForceMin = 0;
        float aerialForceMax = 0;
        float gravity = 0;
        float aerialUpFactor = 0.01f;
        float fallAcceleration = 0;
        float aerialDownFactor = 0.01f;
        std::shared_ptr<const SpinInfo> spinInfo; // null: no spin
        std::string wallGroupKey;
        std::string wallKey;

        bool UsePush() const { return pushType != EPush::None; }
        float PushValue(CorvexSDK::Well512& dice) const;
        float AerialValue(CorvexSDK::Well512& dice) const;
    };

    struct PullInfo
    {
        std::string key;
        EPull pullType{};
        float customAngle = 0; // degrees
        float pullForce = 0;
        float pullForceMin = 0;
        float pullForceMax = 0;
        float pullDeceleration = 0;
        float pullFactor = 0;
        float aerialForce = 0;
        float aerialForceMin = 0;
        float aerialForceMax = 0;
        float gravity = 0;
        float fallAcceleration = 0;
        float aerialUpFactor = 0;
        float aerialDownFactor = 0;
        std::shared_ptr<const SpinInfo> spinInfo; // null: no spin
        std::string wallGroupKey;
        std::string wallKey;

        bool UsePull() const { return pullType != EPull::None; }
        float PullValue(CorvexSDK::Well512& dice) const;
        float AerialValue(CorvexSDK::Well512& dice) const;
    };

    struct KnockOutInfo
    {
        std::string key;
        std::string actionID;
        std::string pushGroupKey;
        std::string pushKey;
        std::string pullGroupKey;
        std::string pullKey;
        float upActionSpeed = 1; // while rising
        float downActionSpeed = 1;
    };

    std::int32_t knockOutPoint = 0; // taken from the target's gauge
    std::string knockOutGroupKey;
    std::string knockOutKey;
    std::string overrideKnockOutGroupKey; // for a target that is knocked out already
    std::string overrideKnockOutKey;
    std::string hitEffectKey = "Slash";
    EKnockBackType knockBackType{};
    std::string pushGroupKey;
    std::string pushKey;
    std::string pullGroupKey;
    std::string pullKey;
    EHitStopTarget hitStopType{};
    float hitStopDuration = 0;            // seconds
    float hitStopTimeScale = 0;           // clamped into 0.001 to 1 when applied
    float duringKnockHitStopDuration = 0; // more for a target that is knocked out already
    float duringKnockHitStopTimeScale = 0;

    bool UseHitStop() const { return hitStopType != EHitStopTarget::None; }
};
ENGINE_RECORD(Hit::SpinInfo);
ENGINE_RECORD(Hit::PushInfo);
ENGINE_RECORD(Hit::PullInfo);
ENGINE_RECORD(Hit::KnockOutInfo);
ENGINE_RECORD(Hit);
