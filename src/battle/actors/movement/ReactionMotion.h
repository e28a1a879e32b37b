#pragma once

#include "engine/Bounds.h"
#include "engine/Ref.h"
#include "engine/physics/Collider.h"

// A push along the ground. Every step takes deceleration x step time and the factor's share off its speed.
struct PushMotion
{
    engine::Vector3 direction;
    float force = 0; // units a second
    float deceleration = 0;
    float factor = 0;
    bool useRayHitWall = false;
};

// A launch into the air, with losses as for a push: the first of each pair on the way up.
struct AerialMotion
{
    float force = 0; // units a second
    float gravity = 0;
    float fallAcceleration = 0;
    float upFactor = 0;
    float downFactor = 0;
};

// How a thrown actor flies, and what it knows of the wall ahead. It touches no actor, so a copy can be run ahead.
struct ReactionMotion
{
    // What placing the actor needs to know of the walls.
    struct ReactionSnapshot
    {
        bool usePhysicsOverlap = false; // walls are met by overlap, no longer by the probe
        engine::Ref<engine::Collider> hitWallCollider;
        bool hasWallRaycastHit = false;
        engine::Bounds wallBounds;
        bool isPush = false;
    };

    bool IsRunning() const { return state.isPush || isAerial; }
    // Without the probe.
    void StartPush(const PushMotion& motion);
    void StartAerial(const AerialMotion& motion);
    void ResetPush();

    // Looks for the wall ahead of a sphere. A portal that lets everybody pass ends the push.
    void TryRaycastHitWall(engine::Vector3 center, float radius, engine::Vector3 direction);

    // One step of each, which moves the position. Rise answers whether it has just come above the probed wall.
    bool Rise(engine::Vector3& position, float dt);
    void LandIfLow(engine::Vector3& position);
    void Slide(engine::Vector3& position, float dt);
    void EndPushIfSpent();

    // Each gives the normal of a wall's face that is met and was not the last one reported, else zero.
    engine::Vector3 MeetProbedWall(engine::Vector3 position, float bodyWidth) const;
    engine::Vector3 MeetOverlappedWall(engine::Vector3 position, engine::Vector3 formerPosition, float radius);
    // A body's width off the probed wall.
    engine::Vector3 OffTheWall(engine::Vector3 normal, float bodyWidth, float height) const;

    ReactionSnapshot state;
    bool isAerial = false;
    engine::Vector3 velocity; // x and z: the direction of the push; y: the speed upwards
    PushMotion push;          // its force is the present one
    AerialMotion aerial;
    engine::Ref<engine::Collider> probedWall;
    engine::Vector3 rayHitWallPoint; // on the ground
    float rayHitWallHeight = 0;
    engine::Vector3 prevReflectDirection; // the normal that was reported last
};
