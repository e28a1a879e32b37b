/*
 * Ties the concrete battle events to their text names, their base record and their fields.
 * GameDesignEventData heads the family: its block lists the concrete events as derived records,
 * and each of their blocks names it as the base. The C++ layers in between, GameDesignEvent,
 * ProjectileEventData and ProjectileEvent, have no description of their own. Fields declared in
 * those layers are therefore listed by the concrete blocks.
 */
#include "gamedesign/actions/GameDesignEventData.h"

namespace CorvexSDK::Legacy::Action::GameDesign {

ENGINE_DESCRIBE(GameDesignEventData, "CorvexSDK.Legacy.Action.GameDesign.GameDesignEventData")
{
    record.Base<ActionEventData>();
    // These 27 records stand in the order of EGameDesignEventType, from Attack at 1000 to
    // DamageImmune at 1026, so the two lists can be compared side by side. An event that is
    // declared but left out here is not named as a derived record of this base.
    record.Derived<AttackEventData, NormalProjectileEventData, HomingProjectileEventData, HowitzerProjectileEventData,
                   PhysicsProjectileEventData, GroupProjectileEventData, InstantTimeScaleEventData, InvincibleEventData,
                   TeleportEventData, ShakeCameraEventData, CollisionProductEventData, ReactionStatusEventData,
                   OverrideRotateSpeedEventData, IndicatorEventData, MoveEventData, EnableMoveEventData,
                   EnableAttackEventData, EnableSkillEventData, ApplyPassiveEventData, ApplyFunctionEventData,
                   IgnoreTargetEventData, SuicideEventData, MoveInputEventData, TargetRotateEventData,
                   RemoveActorTimeScaleEventData, ColliderRadiusEventData, DamageImmuneEventData>();
    ENGINE_MEMBERS(sortIndex);
}

ENGINE_DESCRIBE(AttackEventData, "CorvexSDK.Legacy.Action.GameDesign.AttackEventData")
{
    record.Base<GameDesignEventData>();
    ENGINE_MEMBERS(repeatCount, tick, collision, reactionInfo);
}

ENGINE_DESCRIBE(NormalProjectileEventData, "CorvexSDK.Legacy.Action.GameDesign.NormalProjectileEventData")
{
    record.Base<GameDesignEventData>();
    // Both fields are inherited in C++: projectile from the ProjectileEvent template, reactionInfo
    // from ProjectileEventData. Base names GameDesignEventData directly, so no block in between
    // describes them, and each of the four projectile events repeats this line.
    ENGINE_MEMBERS(projectile, reactionInfo);
}

ENGINE_DESCRIBE(HomingProjectileEventData, "CorvexSDK.Legacy.Action.GameDesign.HomingProjectileEventData")
{
    record.Base<GameDesignEventData>();
    ENGINE_MEMBERS(projectile, reactionInfo);
}

ENGINE_DESCRIBE(HowitzerProjectileEventData, "CorvexSDK.Legacy.Action.GameDesign.HowitzerProjectileEventData")
{
    record.Base<GameDesignEventData>();
    ENGINE_MEMBERS(projectile, reactionInfo);
}

ENGINE_DESCRIBE(PhysicsProjectileEventData, "CorvexSDK.Legacy.Action.GameDesign.PhysicsProjectileEventData")
{
    record.Base<GameDesignEventData>();
    ENGINE_MEMBERS(projectile, reactionInfo);
}

ENGINE_DESCRIBE(GroupProjectileEventData, "CorvexSDK.Legacy.Action.GameDesign.GroupProjectileEventData")
{
    record.Base<GameDesignEventData>();
    // The group is named by its ID, so unlike the four events above this one has neither
    // projectile data nor a reactionInfo to list.
    ENGINE_MEMBERS(groupProjectileID, createPosition, areaRotationNoise, rotationNoiseRange, attach,
                   disableIfCasterDead);
}

ENGINE_DESCRIBE(InstantTimeScaleEventData, "CorvexSDK.Legacy.Action.GameDesign.InstantTimeScaleEventData")
{
    record.Base<GameDesignEventData>();
    ENGINE_MEMBERS(clockType, name, scaleDuration, timeScale);
}

ENGINE_DESCRIBE(InvincibleEventData, "CorvexSDK.Legacy.Action.GameDesign.InvincibleEventData")
{
    record.Base<GameDesignEventData>();
    ENGINE_MEMBERS(duration, useRimLight, invincibleTextKey);
}

ENGINE_DESCRIBE(TeleportEventData, "CorvexSDK.Legacy.Action.GameDesign.TeleportEventData")
{
    record.Base<GameDesignEventData>();
    // The fields of all three teleport types are listed side by side; teleportType tells which of
    // them count.
    ENGINE_MEMBERS(teleportType, angle, rotationAngle, minRange, maxRange, direction, displacement);
}

ENGINE_DESCRIBE(ShakeCameraEventData, "CorvexSDK.Legacy.Action.GameDesign.ShakeCameraEventData")
{
    record.Base<GameDesignEventData>();
    ENGINE_MEMBERS(shakeDataKey);
}

ENGINE_DESCRIBE(CollisionProductEventData, "CorvexSDK.Legacy.Action.GameDesign.CollisionProductEventData")
{
    record.Base<GameDesignEventData>();
    ENGINE_MEMBERS(name);
}

ENGINE_DESCRIBE(ReactionStatusEventData, "CorvexSDK.Legacy.Action.GameDesign.ReactionStatusEventData")
{
    record.Base<GameDesignEventData>();
    ENGINE_MEMBERS(duration, status);
}

ENGINE_DESCRIBE(OverrideRotateSpeedEventData, "CorvexSDK.Legacy.Action.GameDesign.OverrideRotateSpeedEventData")
{
    record.Base<GameDesignEventData>();
    ENGINE_MEMBERS(duration, speed);
}

ENGINE_DESCRIBE(IndicatorEventData, "CorvexSDK.Legacy.Action.GameDesign.IndicatorEventData")
{
    record.Base<GameDesignEventData>();
    // One flat list serves every shape: radius belongs to a circle, size to a box, innerRadius and
    // outerRadius to a tube. The fields of the other shapes are described too, whatever
    // indicatorType says.
    ENGINE_MEMBERS(duration, castingTime, clockType, destructionType, indicatorType, positionOffset, radius,
                   rotationAngle, size, arcAngle, attach, followActor, innerRadius, outerRadius);
}

ENGINE_DESCRIBE(MoveEventData, "CorvexSDK.Legacy.Action.GameDesign.MoveEventData")
{
    record.Base<GameDesignEventData>();
    ENGINE_MEMBERS(duration, distance, direction, stopActorType);
}

ENGINE_DESCRIBE(EnableMoveEventData, "CorvexSDK.Legacy.Action.GameDesign.EnableMoveEventData")
{
    record.Base<GameDesignEventData>();
    ENGINE_MEMBERS(duration);
}

ENGINE_DESCRIBE(EnableAttackEventData, "CorvexSDK.Legacy.Action.GameDesign.EnableAttackEventData")
{
    record.Base<GameDesignEventData>();
    ENGINE_MEMBERS(duration, nextAttackStartOffset);
}

ENGINE_DESCRIBE(EnableSkillEventData, "CorvexSDK.Legacy.Action.GameDesign.EnableSkillEventData")
{
    record.Base<GameDesignEventData>();
    ENGINE_MEMBERS(duration);
}

ENGINE_DESCRIBE(ApplyPassiveEventData, "CorvexSDK.Legacy.Action.GameDesign.ApplyPassiveEventData")
{
    record.Base<GameDesignEventData>();
    ENGINE_MEMBERS(targetType, passiveID);
}

ENGINE_DESCRIBE(ApplyFunctionEventData, "CorvexSDK.Legacy.Action.GameDesign.ApplyFunctionEventData")
{
    record.Base<GameDesignEventData>();
    // The elements are pointers to FunctionData::Base, so which function an entry holds depends on
    // the object behind the pointer and not on this record.
    ENGINE_MEMBERS(functionData);
}

ENGINE_DESCRIBE(IgnoreTargetEventData, "CorvexSDK.Legacy.Action.GameDesign.IgnoreTargetEventData")
{
    record.Base<GameDesignEventData>();
    ENGINE_MEMBERS(duration, playType);
}

ENGINE_DESCRIBE(SuicideEventData, "CorvexSDK.Legacy.Action.GameDesign.SuicideEventData")
{
    record.Base<GameDesignEventData>();
    ENGINE_MEMBERS(isSkipAnimationWhenDead, onEvent);
}

ENGINE_DESCRIBE(MoveInputEventData, "CorvexSDK.Legacy.Action.GameDesign.MoveInputEventData")
{
    record.Base<GameDesignEventData>();
    ENGINE_MEMBERS(duration, speed, distance, direction, rotateSpeed);
}

ENGINE_DESCRIBE(TargetRotateEventData, "CorvexSDK.Legacy.Action.GameDesign.TargetRotateEventData")
{
    record.Base<GameDesignEventData>();
    // boneName is described even for an event whose onlyBone is false, because the list is fixed
    // for the type and not for the single object.
    ENGINE_MEMBERS(duration, speed, rotateDirection, onlyBone, boneName);
}

ENGINE_DESCRIBE(RemoveActorTimeScaleEventData, "CorvexSDK.Legacy.Action.GameDesign.RemoveActorTimeScaleEventData")
{
    record.Base<GameDesignEventData>();
    ENGINE_MEMBERS(removeType, name);
}

ENGINE_DESCRIBE(ColliderRadiusEventData, "CorvexSDK.Legacy.Action.GameDesign.ColliderRadiusEventData")
{
    record.Base<GameDesignEventData>();
    // There is no duration to list: start and end are two separate events, told apart by
    // eventType.
    ENGINE_MEMBERS(eventType, targetRadius);
}

ENGINE_DESCRIBE(DamageImmuneEventData, "CorvexSDK.Legacy.Action.GameDesign.DamageImmuneEventData")
{
    record.Base<GameDesignEventData>();
    ENGINE_MEMBERS(duration, immuneTextID);
}

}
