#pragma once

#include "engine/Record.h"

#include <cstdint>
#include <string>
#include <vector>

// The billiards mini-game: its physics, and which monsters come when.
struct EventBilliardsConstants
{
    ENGINE_NESTED_ENUM(AniType, std::int32_t, "EventBilliardsConstants+AniType", Spawn = 0, Idle = 1, Walk = 2,
                       Despawn = 3);

    struct AniData
    {
        EventBilliardsConstants::AniType AniType{};
        std::string AniName; // animation state
    };

    struct MonData
    {
        std::int32_t ID = 0;
        engine::AssetReference Template;
        float Weight = 0;
        float Scale = 0;
        float MoveSpeed = 0;
        float ColliderRadius = 0;
        std::int32_t RewardDropCount = 0;
        float Drag = 0;
        float Friction = 0;
        float Bounciness = 0;
        float StopMinThreshold = 0;
        std::vector<AniData> AniDatas;
    };

    struct MonSpawnData
    {
        std::int32_t ID = 0;               // of a MonData
        std::int32_t SpawnProbability = 0; // percent; with less than 100 in all, sometimes nothing comes
    };

    struct SpawnData
    {
        std::int32_t ScheduleCount = 0; // turns in a row
        std::int32_t MonSpawnCount = 0; // monsters in each turn
        std::vector<MonSpawnData> MonSpawnDatas;
    };

    std::int32_t AutoShotTime = 5; // seconds until the launcher shoots by itself
    float LauncherRotateSpeed = 50;
    float BulletColliderRadius = 0;
    float BulletForce = 4000;
    std::int32_t BulletColliderCount = 10;
    float BulletDrag = 0;
    float BulletFriction = 0;
    float BulletBounciness = 0;
    float WallFriction = 0.1f;
    float WallBounciness = 0.9f;
    float BulletStopMinThreshold = 40;     // a slower ball counts as stopped
    float BulletCollisionScaleRate = 0.1f; // the ball loses at each collision
    float MinBallSize = 0.5f;
    std::vector<MonData> MonDatas;
    std::vector<SpawnData> SpawnDatas; // after the last one the first comes again
};
ENGINE_RECORD(EventBilliardsConstants::AniData);
ENGINE_RECORD(EventBilliardsConstants::MonData);
ENGINE_RECORD(EventBilliardsConstants::MonSpawnData);
ENGINE_RECORD(EventBilliardsConstants::SpawnData);
ENGINE_RECORD(EventBilliardsConstants);
