/*
 * Holds what the battle half of an action's timeline can order, one struct of plain data for each
 * kind of event. Each kind has a number that Hash returns, so code that holds only a
 * GameDesignEventData can tell which struct is behind it. GameDesignEvent supplies that override
 * for most kinds; ProjectileEvent does so for the four that embed projectile data, which it also
 * hands out as the common ProjectileData. ENGINE_RECORD follows each concrete struct and pairs
 * with its description in the source file.
 */
#pragma once

#include "engine/Math.h"
#include "gamedesign/actions/ActionEventData.h"
#include "gamedesign/actions/CollisionInfo.h"
#include "gamedesign/actions/EEventPlayType.h"
#include "gamedesign/battle/actors/ReactionStatus.h"
#include "gamedesign/battle/combat/ProjectileData.h"
#include "gamedesign/battle/combat/ReactionInfo.h"
#include "gamedesign/json/PassiveID.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace CorvexSDK::Legacy::Action::GameDesign {

// What an action does: attacks, projectiles, movement, states. One of this very class is invalid.
struct GameDesignEventData : ActionEventData
{
    // Only Attack has a written number and the rest count up from it: NormalProjectile is 1001,
    // DamageImmune 1026. A kind inserted in the middle would shift all later numbers, and with
    // them what Hash returns, so a new one belongs at the end. Starting at 1000 also keeps these
    // numbers apart from those of the art events, 0 to 7.
    ENGINE_NESTED_ENUM(EGameDesignEventType, std::int32_t,
                       "CorvexSDK.Legacy.Action.GameDesign.GameDesignEventData+EGameDesignEventType", Attack = 1000,
                       NormalProjectile, HomingProjectile, HowitzerProjectile, PhysicsProjectile, GroupProjectile,
                       InstantTimeScale, Invincible, Teleport, ShakeCamera, CollisionProduct, ReactionStatus,
                       OverrideRotateSpeed, Indicator, Move, EnableMove, EnableAttack, EnableSkill, ApplyPassiveEvent,
                       ApplyFunctionEvent, IgnoreTarget, Suicide, MoveInput, TargetRotateEvent, RemoveActorTimeScale,
                       ColliderRadius, DamageImmune);
    // None is 6 and not 0, so a value-initialised EReaction means Up; the absence of a reaction
    // has to be set explicitly.
    ENGINE_NESTED_ENUM(EReaction, std::int32_t, "CorvexSDK.Legacy.Action.GameDesign.GameDesignEventData+EReaction",
                       Up = 0, Down = 1, Left = 2, Right = 3, LeftOrUp = 4, RightOrUp = 5, None = 6);

    // Eight bits, where the art events have 32: an index above 127 does not fit.
    std::int8_t sortIndex = -1; // the author's
};
ENGINE_RECORD(GameDesignEventData);

// Fixes the kind of a struct at compile time: the template argument becomes the result of Hash, so
// an AttackEventData answers 1000 without storing a field. Two structs with the same Kind could no
// longer be told apart by Hash.
template <GameDesignEventData::EGameDesignEventType Kind>
struct GameDesignEvent : GameDesignEventData
{
    std::int32_t Hash() const override { return static_cast<std::int32_t>(Kind); }
};

struct AttackEventData : GameDesignEvent<GameDesignEventData::EGameDesignEventType::Attack>
{
    std::int32_t repeatCount = 0; // hit checks; 0 counts as 1
    float tick = 0;               // seconds between two checks
    CollisionInfo collision;
    ReactionInfo reactionInfo;
};
ENGINE_RECORD(AttackEventData);

// Fires a projectile.
struct ProjectileEventData : GameDesignEventData
{
    // Lets code read the projectile of any of the four kinds without knowing its concrete data
    // type. The override returns a reference into the event itself, so the reference must not
    // outlive the event.
    virtual const ProjectileData& Projectile() const = 0;

    ReactionInfo reactionInfo;
};

// Data must derive from ProjectileData, or Projectile could not return it as a reference to that
// base. Hash is overridden again here because this branch descends from ProjectileEventData and
// not from GameDesignEvent.
template <GameDesignEventData::EGameDesignEventType Kind, class Data>
struct ProjectileEvent : ProjectileEventData
{
    std::int32_t Hash() const override { return static_cast<std::int32_t>(Kind); }
    const ProjectileData& Projectile() const override { return projectile; }

    Data projectile;
};

// Adds nothing to the template; the named struct gives the record and its description a type to
// refer to. The three below work alike.
struct NormalProjectileEventData
    : ProjectileEvent<GameDesignEventData::EGameDesignEventType::NormalProjectile, NormalProjectileData>
{
};
ENGINE_RECORD(NormalProjectileEventData);

struct HomingProjectileEventData
    : ProjectileEvent<GameDesignEventData::EGameDesignEventType::HomingProjectile, HomingProjectileData>
{
};
ENGINE_RECORD(HomingProjectileEventData);

struct HowitzerProjectileEventData
    : ProjectileEvent<GameDesignEventData::EGameDesignEventType::HowitzerProjectile, HowitzerProjectileData>
{
};
ENGINE_RECORD(HowitzerProjectileEventData);

struct PhysicsProjectileEventData
    : ProjectileEvent<GameDesignEventData::EGameDesignEventType::PhysicsProjectile, PhysicsProjectileData>
{
};
ENGINE_RECORD(PhysicsProjectileEventData);

// Stands outside ProjectileEventData: it carries an ID instead of projectile data, so code that
// looks for that base does not find it.
struct GroupProjectileEventData : GameDesignEvent<GameDesignEventData::EGameDesignEventType::GroupProjectile>
{
    ENGINE_NESTED_ENUM(ECreatePositionType, std::int32_t,
                       "CorvexSDK.Legacy.Action.GameDesign.GroupProjectileEventData+ECreatePositionType", Caster = 0,
                       Target = 1);

    std::string groupProjectileID;        // of the projectile tuning
    ECreatePositionType createPosition{}; // whose place the group takes
    bool areaRotationNoise = false;       // the group is turned at random
    // Counts only with areaRotationNoise. A value of 30 turns the group by at most 30 degrees to
    // either side, while the default already covers the full circle.
    float rotationNoiseRange = 360;       // degrees either way
    bool attach = false;                  // the positions turn with the caster
    bool disableIfCasterDead = false;
};
ENGINE_RECORD(GroupProjectileEventData);

struct InstantTimeScaleEventData : GameDesignEvent<GameDesignEventData::EGameDesignEventType::InstantTimeScale>
{
    ENGINE_NESTED_ENUM(EClockType, std::int32_t,
                       "CorvexSDK.Legacy.Action.GameDesign.InstantTimeScaleEventData+EClockType", LevelDesign = 1,
                       Camera = 2, PlayerGroup = 3, EnemyGroup = 4, Entity = 5);

    EClockType clockType{};  // 0 is no clock
    std::string name;        // of the scale on that clock
    float scaleDuration = 0; // seconds
    // The default of 0 is the scale of a stopped clock; 1 would leave its speed unchanged.
    float timeScale = 0;
};
ENGINE_RECORD(InstantTimeScaleEventData);

struct InvincibleEventData : GameDesignEvent<GameDesignEventData::EGameDesignEventType::Invincible>
{
    float duration = 0; // seconds
    bool useRimLight = true;
    std::string invincibleTextKey;
};
ENGINE_RECORD(InvincibleEventData);

struct TeleportEventData : GameDesignEvent<GameDesignEventData::EGameDesignEventType::Teleport>
{
    ENGINE_NESTED_ENUM(ETeleportType, std::int32_t,
                       "CorvexSDK.Legacy.Action.GameDesign.TeleportEventData+ETeleportType", Random = 0, Direction = 1,
                       AbsolutePosition = 2);
    ENGINE_NESTED_ENUM(EDirection, std::int32_t, "CorvexSDK.Legacy.Action.GameDesign.TeleportEventData+EDirection",
                       Front = 0, Back = 1, Left = 2, Right = 3);

    ETeleportType teleportType{};
    float angle = 0;         // width of the random arc, degrees
    float rotationAngle = 0; // end of the arc, from the target's facing to its right
    float minRange = 0;      // distance from the target
    float maxRange = 0;
    EDirection direction{};       // side of the target, with Direction
    // The second component is z and not height: (2, -3) means 2 along x and -3 along z.
    engine::Vector2 displacement; // from the target along x and z, with AbsolutePosition
};
ENGINE_RECORD(TeleportEventData);

struct ShakeCameraEventData : GameDesignEvent<GameDesignEventData::EGameDesignEventType::ShakeCamera>
{
    std::string shakeDataKey; // of a preset in ReactionConstants
};
ENGINE_RECORD(ShakeCameraEventData);

struct CollisionProductEventData : GameDesignEvent<GameDesignEventData::EGameDesignEventType::CollisionProduct>
{
    std::string name;
};
ENGINE_RECORD(CollisionProductEventData);

struct ReactionStatusEventData : GameDesignEvent<GameDesignEventData::EGameDesignEventType::ReactionStatus>
{
    float duration = 0;    // seconds
    ReactionStatus status; // in place of the actor's own
};
ENGINE_RECORD(ReactionStatusEventData);

struct OverrideRotateSpeedEventData : GameDesignEvent<GameDesignEventData::EGameDesignEventType::OverrideRotateSpeed>
{
    float duration = 0; // seconds
    float speed = 0;
};
ENGINE_RECORD(OverrideRotateSpeedEventData);

struct IndicatorEventData : GameDesignEvent<GameDesignEventData::EGameDesignEventType::Indicator>
{
    // Not the EClockType of InstantTimeScaleEventData, though LevelDesign is 1 in both: Caster,
    // the default, exists only here.
    ENGINE_NESTED_ENUM(EClockType, std::int32_t, "CorvexSDK.Legacy.Action.GameDesign.IndicatorEventData+EClockType",
                       Caster = 0, LevelDesign = 1);
    // Chooses which of the two times below ends the indicator. In Game::EDestructionType, Duration
    // is 1 and not 0, so the numbers of the two enums cannot be exchanged.
    ENGINE_NESTED_ENUM(EDestructionType, std::int32_t,
                       "CorvexSDK.Legacy.Action.GameDesign.IndicatorEventData+EDestructionType", Duration = 0,
                       CastingTime = 1);
    ENGINE_NESTED_ENUM(EType, std::int32_t, "CorvexSDK.Legacy.Action.GameDesign.IndicatorEventData+EType", Circle = 0,
                       Box = 1, Tube = 2);
    ENGINE_NESTED_ENUM(EFollowActor, std::int32_t, "CorvexSDK.Legacy.Action.GameDesign.IndicatorEventData+EFollowActor",
                       Caster = 0, Target = 1);

    float duration = 0; // seconds
    float castingTime = 0;
    EClockType clockType{};
    EDestructionType destructionType{};
    EType indicatorType{};
    engine::Vector3 positionOffset{0, 0.1f, 0};
    float radius = 0;        // of a circle
    float rotationAngle = 0; // degrees
    engine::Vector2 size;    // of a box
    float arcAngle = 0;      // of a sector, degrees
    bool attach = false;
    EFollowActor followActor{};
    float innerRadius = 0; // of a tube
    float outerRadius = 0;
};
ENGINE_RECORD(IndicatorEventData);

struct MoveEventData : GameDesignEvent<GameDesignEventData::EGameDesignEventType::Move>
{
    // Plain alternatives, not flags as in CollisionInfo::EHitActorType: BossElite is 3 but does
    // not stand for Player and MonsterAll together. Compare these values for equality and do not
    // test their bits.
    ENGINE_NESTED_ENUM(EStopActorType, std::int32_t, "CorvexSDK.Legacy.Action.GameDesign.MoveEventData+EStopActorType",
                       None = 0, Player = 1, MonsterAll = 2, BossElite = 3, Normal = 4, All = 5);

    float duration = 0; // seconds
    float distance = 0;
    engine::Vector3 direction;      // in the actor's frame
    EStopActorType stopActorType{}; // who stops it on the way
};
ENGINE_RECORD(MoveEventData);

struct EnableMoveEventData : GameDesignEvent<GameDesignEventData::EGameDesignEventType::EnableMove>
{
    float duration = 0; // seconds
};
ENGINE_RECORD(EnableMoveEventData);

struct EnableAttackEventData : GameDesignEvent<GameDesignEventData::EGameDesignEventType::EnableAttack>
{
    float duration = 0;              // seconds
    // With 0.3 the next attack begins at its 0.3-second mark; the default of 0 plays it from its
    // start.
    float nextAttackStartOffset = 0; // seconds into the next attack
};
ENGINE_RECORD(EnableAttackEventData);

struct EnableSkillEventData : GameDesignEvent<GameDesignEventData::EGameDesignEventType::EnableSkill>
{
    float duration = 0; // seconds
};
ENGINE_RECORD(EnableSkillEventData);

struct ApplyPassiveEventData : GameDesignEvent<GameDesignEventData::EGameDesignEventType::ApplyPassiveEvent>
{
    ENGINE_NESTED_ENUM(ETargetType, std::int32_t,
                       "CorvexSDK.Legacy.Action.GameDesign.ApplyPassiveEventData+ETargetType", Me = 0, Target = 1);

    ETargetType targetType{};
    std::vector<PassiveID> passiveID;
};
ENGINE_RECORD(ApplyPassiveEventData);

struct ApplyFunctionEventData : GameDesignEvent<GameDesignEventData::EGameDesignEventType::ApplyFunctionEvent>
{
    // The event holds its functions through shared pointers to const, so an object may have other
    // holders too and cannot be changed through this list.
    std::vector<std::shared_ptr<const FunctionData::Base>> functionData;
};
ENGINE_RECORD(ApplyFunctionEventData);

struct IgnoreTargetEventData : GameDesignEvent<GameDesignEventData::EGameDesignEventType::IgnoreTarget>
{
    float duration = 0; // seconds
    // Duration by default, so the event undoes itself. With Start the undoing is left to another
    // event.
    EEventPlayType playType{};
};
ENGINE_RECORD(IgnoreTargetEventData);

struct SuicideEventData : GameDesignEvent<GameDesignEventData::EGameDesignEventType::Suicide>
{
    bool isSkipAnimationWhenDead = true;
    bool onEvent = false;
};
ENGINE_RECORD(SuicideEventData);

struct MoveInputEventData : GameDesignEvent<GameDesignEventData::EGameDesignEventType::MoveInput>
{
    float duration = 0; // seconds
    float speed = 0;
    // A second limit beside duration: whichever is reached first ends the movement.
    float distance = 0;        // ends it too
    engine::Vector3 direction; // in the actor's frame
    float rotateSpeed = 0;     // above 0: the player steers
};
ENGINE_RECORD(MoveInputEventData);

struct TargetRotateEventData : GameDesignEvent<GameDesignEventData::EGameDesignEventType::TargetRotateEvent>
{
    ENGINE_NESTED_ENUM(ERotateDirection, std::int32_t,
                       "CorvexSDK.Legacy.Action.GameDesign.TargetRotateEventData+ERotateDirection", Near = 0, Left = 1,
                       Right = 2);

    float duration = 0; // seconds
    float speed = 0;
    ERotateDirection rotateDirection{};
    bool onlyBone = false; // turns the bone instead of the actor
    std::string boneName;
};
ENGINE_RECORD(TargetRotateEventData);

struct RemoveActorTimeScaleEventData : GameDesignEvent<GameDesignEventData::EGameDesignEventType::RemoveActorTimeScale>
{
    // Each is the default, so an event that leaves removeType unset needs a name to say what it
    // removes.
    ENGINE_NESTED_ENUM(ERemoveType, std::int32_t,
                       "CorvexSDK.Legacy.Action.GameDesign.RemoveActorTimeScaleEventData+ERemoveType", Each = 0,
                       All = 1);

    ERemoveType removeType{};
    std::string name; // with Each
};
ENGINE_RECORD(RemoveActorTimeScaleEventData);

// A change of radius takes two events: nothing here limits it in time, so a Start relies on a
// later End.
struct ColliderRadiusEventData : GameDesignEvent<GameDesignEventData::EGameDesignEventType::ColliderRadius>
{
    ENGINE_NESTED_ENUM(EEventType, std::int32_t,
                       "CorvexSDK.Legacy.Action.GameDesign.ColliderRadiusEventData+EEventType", Start = 0, End = 1);

    EEventType eventType{};
    float targetRadius = 0; // with Start
};
ENGINE_RECORD(ColliderRadiusEventData);

// Has the same shape as a shortened InvincibleEventData but is a kind of its own: Hash gives 1026
// here and 1007 there.
struct DamageImmuneEventData : GameDesignEvent<GameDesignEventData::EGameDesignEventType::DamageImmune>
{
    float duration = 0; // seconds
    std::string immuneTextID;
};
ENGINE_RECORD(DamageImmuneEventData);

}
