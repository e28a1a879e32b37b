/*
 * Works out the path of a thrown actor on a position that the caller owns. The start methods set
 * the speeds, Rise and Slide take off the losses and then move, and the two Meet methods tell
 * whether a wall is reached. The wall found by the probe counts until usePhysicsOverlap is set;
 * from then on each step looks for overlaps instead. Losses go by FrameTime and movement by dt, so
 * a slower clock shortens a step's way but not its loss of speed.
 */
#include "battle/actors/movement/ReactionMotion.h"

#include "battle/flow/clocks/ClockManager.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/map/MapController.h"
#include "battle/flow/map/Portal.h"
#include "engine/physics/Physics.h"

#include <array>

using engine::Vector3;

namespace {

constexpr float FrameTime = Tarnwick::ClockManager::FrameTime;
constexpr float LandingHeight = 0.05f;
constexpr float WeakestPush = 0.01f;
// About 162 degrees away from the push's direction.
constexpr float CosineOfBehind = -0.95f;
constexpr float ProbeLength = 13;

bool IsOpenPortal(const engine::Collider& collider)
{
    const GameLogicManager& logic = GameLogicHandler::Logic();
    Portal* portal = nullptr;
    return logic.LogicDesc().dungeonType == DungeonTable::DungeonType::Defence &&
           logic.TryGetPortal(collider.InstanceID(), portal) && !portal->EnableCollision();
}

}

void ReactionMotion::StartPush(const PushMotion& motion)
{
    push = motion;
    // This overwrites the upward speed too, so a launch that goes with a push has to be started
    // after it.
    velocity = motion.direction.Normalized();
    prevReflectDirection = {};
    state.isPush = true;
    state.hasWallRaycastHit = false;
    state.usePhysicsOverlap = false;
    state.hitWallCollider = nullptr;
}

void ReactionMotion::StartAerial(const AerialMotion& motion)
{
    aerial = motion;
    velocity.y = motion.force;
    isAerial = true;
}

void ReactionMotion::ResetPush()
{
    push.force = 0;
    // The upward speed and what is known of the walls stay, for a launch may go on.
    velocity.x = velocity.z = 0;
    state.isPush = false;
}

void ReactionMotion::TryRaycastHitWall(Vector3 center, float radius, Vector3 direction)
{
    std::array<engine::CastHit, 1> room;
    const auto hits =
        engine::Physics::SweepSphere(center, radius, direction, ProbeLength, LevelDesign::WallLayerMask(), room);
    // Cleared first, so that neither a miss nor an open portal leaves the former wall in force.
    state.hasWallRaycastHit = false;
    if (hits.empty())
        return;
    const engine::CastHit& hit = hits.front();
    if (IsOpenPortal(*hit.collider)) {
        ResetPush();
        return;
    }
    probedWall = hit.collider;
    state.hasWallRaycastHit = true;
    state.wallBounds = hit.collider->GetBounds();
    // For a wall that stands on the ground this is its top: from 0 to 4, the center 2 plus half of
    // 4.
    if (hit.collider->Kind() != engine::EColliderKind::Sphere)
        rayHitWallHeight = state.wallBounds.center.y + state.wallBounds.Max().y * 0.5f;
    rayHitWallPoint = hit.point.Flat();
}

bool ReactionMotion::Rise(Vector3& position, float dt)
{
    const float speed = velocity.y;
    // The factor slows the rise but quickens the fall: with 0.1, and apart from gravity, 10
    // becomes 9 and -4 becomes -4.4.
    velocity.y = speed > 0 ? speed - FrameTime * aerial.gravity - speed * aerial.upFactor
                           : speed - FrameTime * aerial.fallAcceleration + speed * aerial.downFactor;
    position.y += velocity.y * dt;
    if (!state.hasWallRaycastHit || state.usePhysicsOverlap || !(position.y > rayHitWallHeight))
        return false;
    // This makes the answer true only once, and hands the walls over to the overlap test.
    state.usePhysicsOverlap = true;
    return true;
}

void ReactionMotion::LandIfLow(Vector3& position)
{
    // One that still rises is low only because its clock is slow.
    if (position.y > LandingHeight || velocity.y > 0)
        return;
    position.y = velocity.y = 0;
    isAerial = false;
}

void ReactionMotion::Slide(Vector3& position, float dt)
{
    // Losses come before the move: with a FrameTime of 0.02, force 10, deceleration 20 and factor
    // 0.1, the step already runs at 10 - 0.4 - 1 = 8.6.
    push.force = push.force - FrameTime * push.deceleration - push.force * push.factor;
    position.x += velocity.x * push.force * dt;
    position.z += velocity.z * push.force * dt;
}

void ReactionMotion::EndPushIfSpent()
{
    if (!(push.force >= WeakestPush))
        ResetPush();
}

Vector3 ReactionMotion::MeetProbedWall(Vector3 position, float bodyWidth) const
{
    if (!state.hasWallRaycastHit || state.usePhysicsOverlap || !probedWall)
        return {};
    const Vector3 toWall = (rayHitWallPoint - position).Flat();
    // A fast step can jump past the wall's point. It then lies behind the actor, further off than
    // the body's width, and still counts as met.
    if (toWall.Length() > bodyWidth && engine::Dot(velocity.Flat(), toWall.Normalized()) >= CosineOfBehind)
        return {};
    const Vector3 normal = MapController::GetBoundaryNormal(position, probedWall->GetBounds());
    return normal != prevReflectDirection ? normal : Vector3();
}

Vector3 ReactionMotion::MeetOverlappedWall(Vector3 position, Vector3 formerPosition, float radius)
{
    if (!state.usePhysicsOverlap)
        return {};
    std::array<engine::Collider*, 1> room{};
    const auto walls = engine::Physics::OverlapSphere(position, radius, LevelDesign::WallLayerMask(), room);
    if (walls.empty())
        return {};
    // Kept even when the face was reported before, because placing the actor reads it.
    state.hitWallCollider = walls.front();
    // From the former position, since the new one may already be inside the wall or beyond it.
    const Vector3 normal = MapController::GetBoundaryNormal(formerPosition, walls.front()->GetBounds());
    return normal != prevReflectDirection ? normal : Vector3();
}

Vector3 ReactionMotion::OffTheWall(Vector3 normal, float bodyWidth, float height) const
{
    return (rayHitWallPoint + normal * bodyWidth).WithY(height);
}
