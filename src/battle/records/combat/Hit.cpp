/*
 * Lists the members of Hit and its nested infos for the engine's record system, and rolls the
 * values that vary from hit to hit. Each value method passes an authored number with its minimum
 * and maximum to the current battle dice. No result is stored, so a caller that needs the same
 * number twice has to keep it.
 */
#include "battle/records/combat/Hit.h"

#include "battle/flow/IBattleDice.h"

ENGINE_DESCRIBE(Hit::SpinInfo, "Hit+SpinInfo")
{
    ENGINE_MEMBERS(xAxis, xAxisMin, xAxisMax, yAxis, yAxisMin, yAxisMax, zAxis, zAxisMin, zAxisMax, spinSpeed,
                   spinSpeedMin, spinSpeedMax, deceleration, spinFactor);
}

// Only pushForce and aerialForce have a range beside them and a method that rolls them.
ENGINE_DESCRIBE(Hit::PushInfo, "Hit+PushInfo")
{
    ENGINE_MEMBERS(key, pushType, customAngle, pushForce, pushForceMin, pushForceMax, pushDeceleration, pushFactor,
                   aerialForce, aerialForceMin, aerialForceMax, gravity, aerialUpFactor, fallAcceleration,
                   aerialDownFactor, spinInfo, wallGroupKey, wallKey);
}

// PushInfo's members under pull names, except that fallAcceleration and aerialUpFactor change
// places, so the two lists don't match by position.
ENGINE_DESCRIBE(Hit::PullInfo, "Hit+PullInfo")
{
    ENGINE_MEMBERS(key, pullType, customAngle, pullForce, pullForceMin, pullForceMax, pullDeceleration, pullFactor,
                   aerialForce, aerialForceMin, aerialForceMax, gravity, fallAcceleration, aerialUpFactor,
                   aerialDownFactor, spinInfo, wallGroupKey, wallKey);
}

// Refers to its push and pull by group key and key, and doesn't contain them.
ENGINE_DESCRIBE(Hit::KnockOutInfo, "Hit+KnockOutInfo")
{
    ENGINE_MEMBERS(key, actionID, pushGroupKey, pushKey, pullGroupKey, pullKey, upActionSpeed, downActionSpeed);
}

ENGINE_DESCRIBE(Hit, "Hit")
{
    // Brings in what ReactionBase describes; the list below adds Hit's further members.
    record.Base<ReactionBase>();
    ENGINE_MEMBERS(knockOutPoint, knockOutGroupKey, knockOutKey, overrideKnockOutGroupKey, overrideKnockOutKey,
                   hitEffectKey, knockBackType, pushGroupKey, pushKey, pullGroupKey, pullKey, hitStopType,
                   hitStopDuration, hitStopTimeScale, duringKnockHitStopDuration, duringKnockHitStopTimeScale);
}

float Hit::SpinInfo::XValue() const
{
    // The dice are looked up at each call, so the roll goes to whichever are current at that
    // moment.
    return IBattleDice::Current().RollAround(xAxis, xAxisMin, xAxisMax);
}

float Hit::SpinInfo::YValue() const
{
    return IBattleDice::Current().RollAround(yAxis, yAxisMin, yAxisMax);
}

float Hit::SpinInfo::ZValue() const
{
    return IBattleDice::Current().RollAround(zAxis, zAxisMin, zAxisMax);
}

float Hit::SpinInfo::SpeedValue() const
{
    return IBattleDice::Current().RollAround(spinSpeed, spinSpeedMin, spinSpeedMax);
}

float Hit::PushInfo::PushValue() const
{
    return IBattleDice::Current().RollAround(pushForce, pushForceMin, pushForceMax);
}

float Hit::PushInfo::AerialValue() const
{
    // A separate roll from PushValue's, so the two forces of one push don't share a result.
    return IBattleDice::Current().RollAround(aerialForce, aerialForceMin, aerialForceMax);
}

float Hit::PullInfo::PullValue() const
{
    return IBattleDice::Current().RollAround(pullForce, pullForceMin, pullForceMax);
}

float Hit::PullInfo::AerialValue() const
{
    return IBattleDice::Current().RollAround(aerialForce, aerialForceMin, aerialForceMax);
}
