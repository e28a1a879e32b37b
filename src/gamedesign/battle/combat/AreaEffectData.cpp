/*
 * Describes the zones that projectiles carry. What zones have in common, with their collision
 * shape as a nested record, sits in AreaEffectData; pulling and pushing share a middle layer, and
 * the other kinds extend the base directly.
 */
#include "gamedesign/battle/combat/AreaEffectData.h"

ENGINE_DESCRIBE(AreaEffectCollision, "AreaEffectCollision")
{
    ENGINE_MEMBERS(shape, offset, overrideActorType, range, rotationAngle, size, followParentRotation);
}

ENGINE_DESCRIBE(AreaEffectData, "AreaEffectData")
{
    // One kind for each value of EType. MovingAreaEffectData is only the layer between, without a
    // Type() of its own.
    record.Derived<PullingAreaEffectData, PushingAreaEffectData, PassiveAreaEffectData, AntiProjectileAreaEffectData>();
    ENGINE_MEMBERS(key, destructionType, duration, effect, effectOffset, effectScale, areaEffectCollision);
}

ENGINE_DESCRIBE(MovingAreaEffectData, "MovingAreaEffectData")
{
    record.Base<AreaEffectData>();
    // speedType serves pushing zones as well, though its enumeration carries a data name from
    // PullingAreaEffectData.
    ENGINE_MEMBERS(minRange, maxRange, speedType, startSpeed);
}

ENGINE_DESCRIBE(PullingAreaEffectData, "PullingAreaEffectData")
{
    record.Base<MovingAreaEffectData>();
    ENGINE_MEMBERS(pullingType);
}

ENGINE_DESCRIBE(PushingAreaEffectData, "PushingAreaEffectData")
{
    record.Base<MovingAreaEffectData>();
    ENGINE_MEMBERS(pushingType);
}

ENGINE_DESCRIBE(PassiveAreaEffectData, "PassiveAreaEffectData")
{
    record.Base<AreaEffectData>();
    ENGINE_MEMBERS(passiveId, interval, usePassiveDuration);
}

ENGINE_DESCRIBE(AntiProjectileAreaEffectData::ReflectEffectData, "AntiProjectileAreaEffectData+ReflectEffectData")
{
    ENGINE_MEMBERS(effect, effectScale, effectOffset, reflectType, reflectYAngleNoise, reflectSpeedScale,
                   reflectAccelerationScale, reflectFactorScale, changeActorType);
}

ENGINE_DESCRIBE(AntiProjectileAreaEffectData::SlowEffectData, "AntiProjectileAreaEffectData+SlowEffectData")
{
    ENGINE_MEMBERS(changeSpeedScale, deleteProjectile, deleteDelay, deleteEffect, deleteEffectScale,
                   deleteEffectOffset);
}

ENGINE_DESCRIBE(AntiProjectileAreaEffectData, "AntiProjectileAreaEffectData")
{
    record.Base<AreaEffectData>();
    // Both blocks are members whatever effectType says, so a Slow zone still has a
    // reflectEffectData.
    ENGINE_MEMBERS(effectType, reflectEffectData, slowEffectData);
}
