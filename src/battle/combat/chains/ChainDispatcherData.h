#pragma once

#include "gamedesign/actions/CollisionInfo.h"
#include "gamedesign/battle/combat/ChainTypes.h"

#include <string_view>

// How the links of a chain look. Here and below, the texts lie in authored data.
struct ChainLinkData
{
    using EEffectType = EChainEffectType;

    EEffectType effectType{};
    std::string_view effectName;
    engine::Vector3 effectOffset; // of both ends; y is the height above the ground
    float afterDelay = 0;         // seconds that a link stays after it has arrived
};

// How one chain spreads and strikes.
struct ChainDispatcherData
{
    using EPriorityType = EChainPriorityType;

    enum class EImpactType : std::int32_t
    {
        Projectile = 0,
        Explosion = 1,
    };

    struct ExplosionData
    {
        bool onGround = false; // else at the height of its target
        std::string_view effect;
        engine::Vector3 effectOffset;
        float effectSize = 0;
        std::string_view sound;
        CorvexSDK::Legacy::Action::GameDesign::CollisionInfo collisionInfo;
    };

    float minRange = 0; // of the next targets, on the ground plane
    float maxRange = 0;
    float speed = 0;                // units per second; 0 or less: links arrive in their first step
    std::int32_t spreadCount = 0;   // links from each impact
    std::int32_t dispatchCount = 0; // generations
    EPriorityType targetRule{};
    EImpactType impactType{};
    std::string_view projectileId;
    ExplosionData explosionData;
    ChainLinkData chainLinkData;
};
