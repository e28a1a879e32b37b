#pragma once

#include "engine/Math.h"

#include <cstdint>

namespace CorvexSDK::Legacy::Action::GameDesign {

// The volume in which an attack, an explosion or the end of a chain hits.
struct CollisionInfo
{
    ENGINE_NESTED_ENUM(EShape, std::int32_t, "CorvexSDK.Legacy.Action.GameDesign.CollisionInfo+EShape", Fan = 0,
                       Box = 1);
    // Flags; 0 stands for the attacker's opponents.
    ENGINE_NESTED_ENUM(EHitActorType, std::int32_t, "CorvexSDK.Legacy.Action.GameDesign.CollisionInfo+EHitActorType",
                       Player = 1, Monster = 2, All = 3);

    EShape shape{};
    engine::Vector3 offset{0, -0.3f, 0}; // of the origin, in the attacker's frame
    float rotationAngle = 0;             // degrees from the attacker's facing
    float angle = 0;                     // of the whole fan, degrees
    float range = 0;                     // of the fan
    float height = 1;                    // of the fan above the origin
    engine::Vector3 size;                // of the box, which stands on the origin and extends forwards
    EHitActorType overrideHitActorType{};
};
ENGINE_RECORD(CollisionInfo);

}
