/*
 * Describes the hit records field by field for the engine's record system and draws their
 * randomised values. Each value method passes a nominal value and its two spreads to NextAround on
 * the caller's dice, so nothing is cached and the records stay unchanged. Since the dice are
 * shared by the whole battle, the sequence of calls decides which value each one receives.
 */
#include "gamedesign/battle/combat/Hit.h"

#include "kit/core/Well512.h"

ENGINE_DESCRIBE(Hit::SpinInfo, "Hit+SpinInfo")
{
    ENGINE_MEMBERS(xAxis, xAxisMin, xAxisMax, yAxis, yAxisMin, yAxisMax, zAxis, zAxisMin, zAxisMax, spinSpeed,
                   spinSpeedMin, spinSpeedMax, deceleration, spinFactor);
}

ENGINE_DESCRIBE(Hit::PushInfo, "Hit+PushInfo")
{
    ENGINE_MEMBERS(key, pushType, customAngle, pushForce, pushForceMin, pushForceMax, pushDeceleration, pushFactor,
                   aerialForce, aerialForceMin, aerialForceMax, gravity, aerialUpFactor, fallAcceleration,
                   aerialDownFactor, spinInfo, wallGroupKey, wallKey);
}

ENGINE_DESCRIBE(Hit::PullInfo, "Hit+PullInfo")
{
    // The members follow their declaration, where fallAcceleration comes before aerialUpFactor,
    // the other way round than in PushInfo.
    ENGINE_MEMBERS(key, pullType, customAngle, pullForce, pullForceMin, pullForceMax, pullDeceleration, pullFactor,
                   aerialForce, aerialForceMin, aerialForceMax, gravity, fallAcceleration, aerialUpFactor,
                   aerialDownFactor, spinInfo, wallGroupKey, wallKey);
}

ENGINE_DESCRIBE(Hit::KnockOutInfo, "Hit+KnockOutInfo")
{
    ENGINE_MEMBERS(key, actionID, pushGroupKey, pushKey, pullGroupKey, pullKey, upActionSpeed, downActionSpeed);
}

ENGINE_DESCRIBE(Hit, "Hit")
{
    // The fields of ReactionBase come in through this base; the list below has only the ones Hit
    // declares itself.
    record.Base<ReactionBase>();
    ENGINE_MEMBERS(knockOutPoint, knockOutGroupKey, knockOutKey, overrideKnockOutGroupKey, overrideKnockOutKey,
                   hitEffectKey, knockBackType, pushGroupKey, pushKey, pullGroupKey, pullKey, hitStopType,
                   hitStopDuration, hitStopTimeScale, duringKnockHitStopDuration, duringKnockHitStopTimeScale);
}

float Hit::SpinInfo::XValue(CorvexSDK::Well512& dice) const
{
    return dice.NextAround(xAxis, xAxisMin, xAxisMax);
}

float Hit::SpinInfo::YValue(CorvexSDK::Well512& dice) const
{
    return dice.NextAround(yAxis, yAxisMin, yAxisMax);
}

float Hit::SpinInfo::ZValue(CorvexSDK::Well512& dice) const
{
    return dice.NextAround(zAxis, zAxisMin, zAxisMax);
}

float Hit::SpinInfo::SpeedValue(CorvexSDK::Well512& dice) const
{
    return dice.NextAround(spinSpeed, spinSpeedMin, spinSpeedMax);
}

// The spreads are distances from the nominal value, not bounds: a pushForce of 10 with
// pushForceMin 2 and pushForceMax 3 is drawn between 8 and 13.
float Hit::PushInfo::PushValue(CorvexSDK::Well512& dice) const
{
    return dice.NextAround(pushForce, pushForceMin, pushForceMax);
}

float Hit::PushInfo::AerialValue(CorvexSDK::Well512& dice) const
{
    return dice.NextAround(aerialForce, aerialForceMin, aerialForceMax);
}

float Hit::PullInfo::PullValue(CorvexSDK::Well512& dice) const
{
    return dice.NextAround(pullForce, pullForceMin, pullForceMax);
}

float Hit::PullInfo::AerialValue(CorvexSDK::Well512& dice) const
{
    return dice.NextAround(aerialForce, aerialForceMin, aerialForceMax);
}
