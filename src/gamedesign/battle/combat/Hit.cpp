#include "gamedesign/battle/combat/Hit.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"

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
    record.Base<ReactionBase>();
    ENGINE_MEMBERS(knockOutPoint, knockOutGroupKey, knockOutKey, overrideKnockOutGroupKey, overrideKnockOutKey,
                   hitEffectKey, knockBackType, pushGroupKey, pushKey, pullGroupKey, pullKey, hitStopType,
                   hitStopDuration, hitStopTimeScale, duringKnockHitStopDuration, duringKnockHitStopTimeScale);
}

float Hit::SpinInfo::XValue() const
{
    return GameLogicHandler::Logic().RollAround(xAxis, xAxisMin, xAxisMax);
}

float Hit::SpinInfo::YValue() const
{
    return GameLogicHandler::Logic().RollAround(yAxis, yAxisMin, yAxisMax);
}

float Hit::SpinInfo::ZValue() const
{
    return GameLogicHandler::Logic().RollAround(zAxis, zAxisMin, zAxisMax);
}

float Hit::SpinInfo::SpeedValue() const
{
    return GameLogicHandler::Logic().RollAround(spinSpeed, spinSpeedMin, spinSpeedMax);
}

float Hit::PushInfo::PushValue() const
{
    return GameLogicHandler::Logic().RollAround(pushForce, pushForceMin, pushForceMax);
}

float Hit::PushInfo::AerialValue() const
{
    return GameLogicHandler::Logic().RollAround(aerialForce, aerialForceMin, aerialForceMax);
}

float Hit::PullInfo::PullValue() const
{
    return GameLogicHandler::Logic().RollAround(pullForce, pullForceMin, pullForceMax);
}

float Hit::PullInfo::AerialValue() const
{
    return GameLogicHandler::Logic().RollAround(aerialForce, aerialForceMin, aerialForceMax);
}
