/*
 * Moves, pushes, teleports and turns the actor through its MovingController, or turns a single
 * bone through an override. Dashes and teleports finish at once: a dash leaves a tween running in
 * the controller, a teleport sets the position directly. Pushes and turns work from OnUpdate until
 * CountDown ends them, and OnEnd then stops the motion or gives the bone back. Target directions
 * and offsets need a target, which the callers check first.
 */
#include "battle/action/events/MovementEvents.h"

#include "battle/actors/body/BoneController.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Transform.h"
#include "gamedesign/tables/MonsterActorTable.h"
#include "gamedesign/tuning/ActorConstants.h"
#include "kit/util/ELayer.h"

#include <algorithm>
#include <cmath>

namespace CorvexSDK::Legacy::Action::GameDesign {

using engine::Quaternion;
using engine::Vector3;
using EStopActorType = MoveEventData::EStopActorType;

namespace {

// A dash cut down to this length or less is dropped.
constexpr float ShortestDash = 0.05f;

// Layers do not tell monster ranks apart, so three types share the monster layer and Stops sorts
// the hits afterwards.
std::uint32_t StopMask(EStopActorType type)
{
    switch (type) {
    case EStopActorType::Player:
        return LayerMask(ELayer::Player);
    case EStopActorType::MonsterAll:
    case EStopActorType::BossElite:
    case EStopActorType::Normal:
        return LayerMask(ELayer::Monster);
    case EStopActorType::All:
        return LayerMask(ELayer::Player, ELayer::Monster);
    default:
        return 0;
    }
}

bool Stops(EStopActorType type, const Actor& actor)
{
    using EMonsterType = MonsterActorTable::EMonsterType;
    if (type == EStopActorType::BossElite)
        return actor.IsMonsterType(EMonsterType::Boss) || actor.IsMonsterType(EMonsterType::Elite);
    // For the types other than BossElite and Normal the layer mask has already decided, so any
    // actor passes.
    return type != EStopActorType::Normal || actor.IsMonsterType(EMonsterType::Normal);
}

// The short way, evenly along the chord.
Quaternion Blend(Quaternion from, Quaternion to, float fraction)
{
    const float share = engine::Clamp01(fraction);
    // A quaternion and its negative are the same rotation. When the two point apart, from is
    // negated: a share of 0.25 gives weights -0.75 and 0.25. The sum is shorter than a unit
    // quaternion, hence the normalizing.
    const float kept = Dot(from, to) < 0 ? share - 1 : 1 - share;
    return Quaternion{from.x * kept + to.x * share, from.y * kept + to.y * share, from.z * kept + to.z * share,
                      from.w * kept + to.w * share}
        .Normalized();
}

}

void MoveEvent::OnStart()
{
    // Finishing first covers the early return too; the tween needs no further updates from this
    // event.
    Finish();
    MovingController& body = Owner().MC();
    const Vector3 direction = (body.Rotation() * Data().direction).Normalized();
    const float distance = FreeDistance(direction);
    float time = Data().duration;
    if (distance < Data().distance) {
        if (distance <= ShortestDash)
            return;
        // Keeps the speed of a shortened dash: 6 in 0.3 seconds, cut to 2, takes 0.1. The action's
        // speed then divides that, unless it is zero or less.
        time = time * distance / Data().distance;
    }
    body.MoveTween(body.Position() + direction * distance, Info().Speed() > 0 ? time / Info().Speed() : time);
}

float MoveEvent::FreeDistance(Vector3 direction) const
{
    const Actor& actor = Owner();
    const auto* player = dynamic_cast<const PlayerActor*>(&actor);
    const float radius = player != nullptr ? player->GetAreaRadius() : actor.GetColliderRadius();
    const Vector3 center = actor.MC().CenterPosition();
    float free = Data().distance;

    std::array<engine::CastHit, 6> room; // five, and the actor itself
    for (const engine::CastHit& hit :
         engine::Physics::SweepSphere(center, radius * actor.ActorConstants().rayCastRadiusRate, direction,
                                      Data().distance, StopMask(Data().stopActorType), room)) {
        // The sweep can hit the actor itself and colliders that belong to no actor; neither limits
        // the dash.
        const Actor* other = GameLogicHandler::Logic().FindActor(*hit.collider);
        // Leaves the two bodies touching: centres 5 apart with radii of 0.5 each give 4.
        // Overlapping bodies give a negative value, which OnStart drops as too short.
        if (other != nullptr && other != &actor && Stops(Data().stopActorType, *other))
            free = std::min(free, Distance(other->MC().Position(), actor.MC().Position()) - other->GetColliderRadius() -
                                      radius);
    }
    const std::uint32_t walls = LayerMask(ELayer::PortalWall) | LevelDesign::WallLayerMask();
    for (const engine::CastHit& hit : engine::Physics::CastRay(center, direction, Data().distance, walls, room)) {
        if (hit.distance < free)
            free = hit.distance - radius;
    }
    return free;
}

void MoveInputEvent::OnStart()
{
    if (Owner().ActorType() != EActorType::Player)
        return Finish();
    // Whichever limit comes first ends the push: distance 3 at speed 6 takes 0.5 seconds, even if
    // the duration is 1. A speed of zero leaves the duration alone.
    m_duration = Data().speed != 0 ? std::min(Data().distance / Data().speed, Data().duration) : Data().duration;
    Push();
}

void MoveInputEvent::OnUpdate(float dt)
{
    Push();
    if (Data().rotateSpeed > 0) {
        // The cast relies on OnStart having finished the event for any other actor type.
        const Vector3 input = static_cast<PlayerActor&>(Owner()).PlayerAI().InputDirection();
        // In a backward push the body faces away from the input, so that it travels towards it.
        if (input == Vector3())
            Owner().MC().RotateStop();
        else
            Owner().MC().RotateY(Data().direction.z < 0 ? -input : input, Data().rotateSpeed, false);
    }
    CountDown(dt);
}

void MoveInputEvent::OnEnd()
{
    // The type is checked again so that an event refused in OnStart does not stop a monster's own
    // movement.
    if (Owner().ActorType() == EActorType::Player)
        Owner().MC().MoveStop();
}

void MoveInputEvent::Push() const
{
    // Uses the current rotation, so repeating it in each update lets steering bend the path.
    Owner().MC().Move2D(Owner().MC().Rotation() * Data().direction, Data().speed);
}

void TeleportEvent::OnStart()
{
    Finish();
    if (!Owner().HasTarget())
        return;
    const Actor& target = *Owner().TargetActor();
    MovingController& body = Owner().MC();
    // The position comes before the turn, so that the actor faces the target from its new place.
    body.SetPosition(body.InsideWalls(target.MC().Position() + OffsetFrom(target)));
    body.LookTarget(Owner().DefaultRotateSpeed(), false);
}

// An absolute displacement keeps to the world's axes, while a random one turns with the target's
// facing. The remaining type sets the two bodies edge to edge: radii of 0.5 and 1 give a gap of
// 1.5.
Vector3 TeleportEvent::OffsetFrom(const Actor& target) const
{
    using EDirection = TeleportEventData::EDirection;
    const MovingController& body = target.MC();
    if (Data().teleportType == TeleportEventData::ETeleportType::AbsolutePosition)
        return Vector3::FromXZ(Data().displacement);
    if (Data().teleportType == TeleportEventData::ETeleportType::Random)
        return Quaternion::LookRotation(body.Forward()) * RollOffset();

    // Left and right as seen by one who faces the target.
    const EDirection side = Data().direction;
    const Vector3 axis = side == EDirection::Front || side == EDirection::Back ? body.Forward() : body.Right();
    const float gap = Owner().GetColliderRadius() + target.GetColliderRadius();
    return axis.Flat() * (side == EDirection::Front || side == EDirection::Left ? gap : -gap);
}

// Evenly over the area of a piece of a ring.
Vector3 TeleportEvent::RollOffset() const
{
    const TeleportEventData& data = Data();
    GameLogicManager& dice = GameLogicHandler::Logic();
    // Rolling the squared distance and taking the root makes up for the larger area further out:
    // for a range of 1 to 3 the middle roll is 5, which gives about 2.24 instead of 2.
    const float distance = std::sqrt(dice.RollDice(data.minRange * data.minRange, data.maxRange * data.maxRange));
    // Angles run from the x axis towards z, so 90 lies straight ahead. A rotationAngle of 45 with
    // an angle of 90 covers 45 to 135, centred on the front.
    const float first = 90 - data.rotationAngle;
    const float angle = dice.RollDice(first, first + data.angle) * engine::DegreesToRadians;
    return {distance * std::cos(angle), 0, distance * std::sin(angle)};
}

void TargetRotateEvent::OnStart()
{
    m_duration = Data().duration;
    // Drops any override of an earlier run, so that a missing modifier leaves TurnBone and OnEnd
    // nothing to work on.
    m_boneOverride = nullptr;
    if (!Data().onlyBone)
        return;
    BoneController::BoneModifier* modifier = Owner().BC().GetModifier(Data().boneName);
    if (modifier == nullptr)
        return Finish();
    m_bone = modifier->Bone();
    m_boneOverride = modifier->CreateOverride<LocalRotationBoneOverride>();
}

void TargetRotateEvent::OnUpdate(float dt)
{
    // For a bone, speed times dt is a share of the remaining turn, not an angle. Without a target
    // nothing turns, but the time still counts down.
    if (Owner().HasTarget() && Data().onlyBone)
        TurnBone(TurnDirection(), Data().speed * dt);
    else if (Owner().HasTarget())
        Owner().MC().LookTargetFromEvent(Data().speed, TurnDirection());
    CountDown(dt);
}

void TargetRotateEvent::OnEnd()
{
    if (!Data().onlyBone)
        Owner().MC().RotateStop();
    if (LocalRotationBoneOverride* rotation = m_boneOverride.Get()) {
        // Restore needs the override, so it comes before Release.
        rotation->Restore();
        rotation->Release();
    }
}

// Right and left follow the body's current facing, so a turning body keeps its goal to the side.
Vector3 TargetRotateEvent::TurnDirection() const
{
    using ERotateDirection = TargetRotateEventData::ERotateDirection;
    const MovingController& body = Owner().MC();
    if (Data().rotateDirection == ERotateDirection::Near)
        return (Owner().TargetActor()->MC().Position() - body.Position()).Normalized();
    return Data().rotateDirection == ERotateDirection::Right ? body.Right() : -body.Right();
}

void TargetRotateEvent::TurnBone(Vector3 direction, float fraction) const
{
    // A zero vector has no direction to look along.
    if (m_boneOverride && direction != Vector3())
        m_boneOverride->Set(Blend(m_bone->LocalRotation(), Quaternion::LookRotation(direction.Flat()), fraction));
}

void OverrideRotateSpeedEvent::Switch(bool isOn)
{
    Owner().MC().SetRotateSpeed(isOn ? Data().speed : 0);
}

// Undoes nothing by itself: the radius stays until an event of another type than Start resets it.
void ColliderRadiusEvent::OnStart()
{
    if (Data().eventType == ColliderRadiusEventData::EEventType::Start)
        Owner().MC().SetColliderRadius(Data().targetRadius);
    else
        Owner().MC().ResetColliderRadius();
}

}
