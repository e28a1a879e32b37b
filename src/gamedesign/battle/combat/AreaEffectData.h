#pragma once

#include "engine/Math.h"
#include "gamedesign/actions/CollisionInfo.h"

#include <cstdint>
#include <string>

// When a projectile creates its area effect: AreaEffectBase::ESpawnType.
ENGINE_ENUM(EAreaEffectSpawnType, std::int32_t, "AreaEffectBase+ESpawnType",
            Init = 0); // when it starts

struct AreaEffectCollision
{
    ENGINE_NESTED_ENUM(EShape, std::int32_t, "AreaEffectCollision+EShape", Circle = 0, Box = 1);

    EShape shape{};
    engine::Vector3 offset;
    CorvexSDK::Legacy::Action::GameDesign::CollisionInfo::EHitActorType overrideActorType{};
    float range = 0;         // of the circle, on the ground plane
    float rotationAngle = 0; // of the box in the world, degrees
    engine::Vector3 size;    // of the box; y is the greatest height in the world
    bool followParentRotation = false;
};
ENGINE_RECORD(AreaEffectCollision);

// A zone that a projectile carries, by kind.
struct AreaEffectData
{
    ENGINE_NESTED_ENUM(EType, std::int32_t, "AreaEffectData+EType", Pulling = 0, Passive = 1, AntiProjectile = 2,
                       Pushing = 3);
    ENGINE_NESTED_ENUM(EDesturctionType, std::int32_t, "AreaEffectData+EDesturctionType", Duration = 0,
                       Dead = 1); // also with the caster

    virtual ~AreaEffectData() = default;
    virtual EType Type() const { return EType::Pulling; }

    std::string key;
    EDesturctionType destructionType{};
    float duration = 0; // seconds
    std::string effect; // empty: none
    engine::Vector3 effectOffset;
    float effectScale = 0;
    AreaEffectCollision areaEffectCollision;
};
ENGINE_RECORD(AreaEffectData);

// A zone that moves the actors within a band of distances.
struct MovingAreaEffectData : AreaEffectData
{
    // TargetRate: startSpeed is a factor of the actor's own speed.
    ENGINE_NESTED_ENUM(ESpeedType, std::int32_t, "PullingAreaEffectData+ESpeedType", Fixed = 0, TargetRate = 1);

    float minRange = 0;
    float maxRange = 0;
    ESpeedType speedType{};
    float startSpeed = 0;
};
ENGINE_RECORD(MovingAreaEffectData);

struct PullingAreaEffectData : MovingAreaEffectData
{
    ENGINE_NESTED_ENUM(EPullingType, std::int32_t, "PullingAreaEffectData+EPullingType", Radial = 0, Directional = 1);

    EType Type() const override { return EType::Pulling; }

    EPullingType pullingType{};
};
ENGINE_RECORD(PullingAreaEffectData);

struct PushingAreaEffectData : MovingAreaEffectData
{
    ENGINE_NESTED_ENUM(EPushingType, std::int32_t, "PushingAreaEffectData+EPushingType", Radial = 0, Directional = 1);

    EType Type() const override { return EType::Pushing; }

    EPushingType pushingType{};
};
ENGINE_RECORD(PushingAreaEffectData);

struct PassiveAreaEffectData : AreaEffectData
{
    EType Type() const override { return EType::Passive; }

    std::string passiveId;           // "type/subtype/ID"
    float interval = 0;              // seconds between two applications
    bool usePassiveDuration = false; // the passive may outlive the zone
};
ENGINE_RECORD(PassiveAreaEffectData);

struct AntiProjectileAreaEffectData : AreaEffectData
{
    ENGINE_NESTED_ENUM(EEffectType, std::int32_t, "AntiProjectileAreaEffectData+EEffectType", Reflect = 0, Slow = 1);
    ENGINE_NESTED_ENUM(EReflectType, std::int32_t, "AntiProjectileAreaEffectData+EReflectType",
                       Direction = 0, // back the way it came
                       Radial = 1);   // mirrored about the collision normal
    // Whom a reflected projectile hits; None: the same as before.
    ENGINE_NESTED_ENUM(EChangeActorType, std::int32_t, "AntiProjectileAreaEffectData+EChangeActorType", None = 0,
                       Player = 1, Monster = 2, All = 3);

    struct ReflectEffectData
    {
        std::string effect; // empty: none
        float effectScale = 0;
        engine::Vector3 effectOffset;
        EReflectType reflectType{};
        float reflectYAngleNoise = 0; // degrees either way
        float reflectSpeedScale = 0;
        float reflectAccelerationScale = 0;
        float reflectFactorScale = 0;
        EChangeActorType changeActorType{};
    };

    struct SlowEffectData
    {
        float changeSpeedScale = 0;
        bool deleteProjectile = false;
        float deleteDelay = 0;    // seconds within the zone
        std::string deleteEffect; // empty: none
        float deleteEffectScale = 0;
        engine::Vector3 deleteEffectOffset;
    };

    EType Type() const override { return EType::AntiProjectile; }

    EEffectType effectType{};
    ReflectEffectData reflectEffectData;
    SlowEffectData slowEffectData;
};
ENGINE_RECORD(AntiProjectileAreaEffectData::ReflectEffectData);
ENGINE_RECORD(AntiProjectileAreaEffectData::SlowEffectData);
ENGINE_RECORD(AntiProjectileAreaEffectData);
