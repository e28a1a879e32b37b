/*
 * Describes the projectile records to the engine by name, members and inheritance, and holds the
 * few rules for homing data. ProjectileData carries what all kinds share, and five derived kinds
 * build on it; its options form a second hierarchy with four kinds. Both hierarchies are stated
 * from two ends: the base names its derived types, and each derived type names its base. For
 * homing data, AddSection tests the pending addData against each stored section with RangesOverlap
 * before it joins the list.
 */
#include "gamedesign/battle/combat/ProjectileData.h"

#include "engine/Log.h"

ENGINE_DESCRIBE(SizeChangeData, "SizeChangeData")
{
    ENGINE_MEMBERS(useSizeChange, sizeChangeDuration, arrivalRadius, arrivalInnerRadius, resizeRepeat, effectResizeType,
                   effectRadiusTargetObject, effectStartRadius, effectArrivalRadius);
}

ENGINE_DESCRIBE(ProjectileData::TargetRule, "ProjectileData+TargetRule")
{
    ENGINE_MEMBERS(ruleType, rotationYAngle, rotationXAngle, useGroundPos);
}

ENGINE_DESCRIBE(ProjectileData::ProjectileOptionData, "ProjectileData+ProjectileOptionData")
{
    // These are the concrete kinds behind the base pointers in ProjectileOptions.
    record.Derived<ProjectileData::ExplosionOptionData, ProjectileData::SummonOptionData,
                   ProjectileData::CreateProjectileOptionData, ProjectileData::ChainDispatchOptionData>();
    ENGINE_MEMBERS(optionCondition, delay, repeatSpan, repeatCount);
}

ENGINE_DESCRIBE(ProjectileData::ExplosionOptionData::SubOption, "ProjectileData+ExplosionOptionData+SubOption")
{
    ENGINE_MEMBERS(checkConditions, hitCount, damage, subActionType, decreaseRange);
}

// Relies on the base's optionType(), which answers Explosion; the other three kinds override it.
ENGINE_DESCRIBE(ProjectileData::ExplosionOptionData, "ProjectileData+ExplosionOptionData")
{
    record.Base<ProjectileData::ProjectileOptionData>();
    ENGINE_MEMBERS(useIndicator, castingTime, explosionEffect, explosionSound, explosionEffectOffset,
                   explosionEffectSize, explosionCollision, subOption);
}

ENGINE_DESCRIBE(ProjectileData::SummonOptionData, "ProjectileData+SummonOptionData")
{
    record.Base<ProjectileData::ProjectileOptionData>();
    ENGINE_MEMBERS(spawnMonster);
}

ENGINE_DESCRIBE(ProjectileData::CreateProjectileOptionData, "ProjectileData+CreateProjectileOptionData")
{
    record.Base<ProjectileData::ProjectileOptionData>();
    ENGINE_MEMBERS(projectileID);
}

ENGINE_DESCRIBE(ProjectileData::ChainDispatchOptionData, "ProjectileData+ChainDispatchOptionData")
{
    record.Base<ProjectileData::ProjectileOptionData>();
    ENGINE_MEMBERS(minRange, maxRange, speed, spreadCount, dispatchCount, targetRule, effectType, effect, effectOffset,
                   effectAfterDelay, onGround, explosionEffect, explosionEffectOffset, explosionEffectSize,
                   explosionSound, explosionCollisionInfo);
}

ENGINE_DESCRIBE(ProjectileData, "ProjectileData")
{
    record.Derived<NormalProjectileData, HomingProjectileData, HowitzerProjectileData, ActorImpactProjectileData,
                   PhysicsProjectileData>();
    ENGINE_MEMBERS(duration, useCasterClock, effect, effectOffset, aimTarget, rotationYAngle, rotationXAngle,
                   useTargetRule, targetRule, effectScale, shape, radius, size, innerRadius, height, positionOffset,
                   overrideHitActorType, hitCount, interval, destructionType, useActorImpact, useActorRefelct,
                   includeCaster, useWallImpact, useWallReflect, wallReflectCount, useFloorImpact,
                   ignoreColliderSizeFromFloorImpact, useScreenIndicator, screenIndicatorIcon, inactiveWhenScreenOut,
                   ProjectileOptions, useAreaEffect, areaEffectSpawnType, areaEffectKey, sizeChangeData, useSnowBall,
                   snowBallEndKnockOutKey, snowBallKnockOutPoint, snowBallEndEffect, snowBallAttachRadiusRatio,
                   snowBallRotateSpeed, attachOnlyCenterPos);
}

// Has no Type() override, because the base already answers Normal.
ENGINE_DESCRIBE(NormalProjectileData, "NormalProjectileData")
{
    record.Base<ProjectileData>();
    ENGINE_MEMBERS(moveType, attachTargetType, attachType, attachGround, boneName, instantiatePositionType, flySpeed,
                   flyAcceleration, flyFactor, flyDelay, useTargetDistanceImpact);
}

ENGINE_DESCRIBE(HomingProjectileData::SectionHomingData, "HomingProjectileData+SectionHomingData")
{
    // The fields from speed to useGroundPosition are inherited from HomingMovement, which has no
    // record of its own, so they are listed here as if they were the section's.
    ENGINE_MEMBERS(rangeMin, rangeMax, speed, acceleration, moveFactor, rotateSpeed, homingRange, homingDelay,
                   homingAngle, useGroundPosition);
}

ENGINE_DESCRIBE(HomingProjectileData, "HomingProjectileData")
{
    record.Base<ProjectileData>();
    // Only ProjectileData is named as a base, so the fields of the second base, HomingMovement,
    // have to be listed here too.
    ENGINE_MEMBERS(homingDataType, targetType, retargetType, forceRetargetOnCreation, speed, acceleration, moveFactor,
                   rotateSpeed, homingRange, homingDelay, homingAngle, useGroundPosition, sectionHomingDatas, addData);
}

ENGINE_DESCRIBE(HowitzerProjectileData, "HowitzerProjectileData")
{
    record.Base<ProjectileData>();
    ENGINE_MEMBERS(speed, useDuration, moveDuration, peakHeight, distance, finishEffect, finishSound,
                   finishEffectOffset, finishEffectScale, useIndicator, explosionCollision, startDelay);
}

// Adds no fields; it differs from the base only in its Type().
ENGINE_DESCRIBE(ActorImpactProjectileData, "ActorImpactProjectileData")
{
    record.Base<ProjectileData>();
}

ENGINE_DESCRIBE(PhysicsProjectileData, "PhysicsProjectileData")
{
    record.Base<ProjectileData>();
    ENGINE_MEMBERS(direction, speed, usePush, useAerial, pushForce, pushForceMin, pushForceMax, pushDecceleration,
                   pushFactor, aerialForce, aerialForceMin, aerialForceMax, gravity, fallAcceleration, aerialUpFactor,
                   aerialDownFactor);
}

// Stands outside the hierarchy: it refers to its projectile by key and adds a placement and a
// delay.
ENGINE_DESCRIBE(GroupProjectileData, "GroupProjectileData")
{
    ENGINE_MEMBERS(projectileKey, position, rotation, objectPositionNoise, delay);
}

bool HomingProjectileData::CanUseRetarget() const
{
    // Compares the whole value, not the Caster bit: All (3) contains Caster (2) but still allows
    // retargeting, and so does Default (0).
    return targetType != EHomingTargetType::Caster;
}

bool HomingProjectileData::RangesOverlap(const SectionHomingData& a, const SectionHomingData& b)
{
    // The strict first test lets a begin exactly where b ends: with b from 0 to 5, a from 5 to 10
    // fails 5 < 5 and counts as separate, while a from 3 to 8 passes both tests and overlaps.
    return a.rangeMin < b.rangeMax && a.rangeMax >= b.rangeMin;
}

void HomingProjectileData::AddSection()
{
    for (const SectionHomingData& section : sectionHomingDatas) {
        // The pending section goes first, since the two arguments are not compared alike. One
        // overlap is enough to log the error and leave the list unchanged; an empty list accepts
        // the first section untested.
        if (RangesOverlap(addData, section)) {
            engine::Log::Error("추가할 수 없습니다. 범위가 겹칩니다.");
            return;
        }
    }
    // Stores a copy in order of adding, not of range. addData keeps its values, so a second call
    // with 0 to 5 still in it is refused.
    sectionHomingDatas.push_back(addData);
}
