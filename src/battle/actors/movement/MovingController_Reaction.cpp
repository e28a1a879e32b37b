/*
 * Carries out pushes and launches. Push, PushUp and Reflect only change m_motion; UpdateReaction
 * then works out one step on a local position, in the order launch, push, overlapped wall, and
 * places the actor last, so that Position() is still the step's start while walls are tested. A
 * wall is told to the AI's listener, which may start, turn or stop the motion in the middle of
 * that step. Simulate runs similar steps on a copy of the motion, tells nobody, and gives the
 * place and time of the end.
 */
#include "battle/actors/ai/BaseAI.h"
#include "battle/actors/body/SwitcherController.h"
#include "battle/actors/core/Actor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/flow/clocks/ClockManager.h"
#include "battle/flow/map/MapController.h"

#include <algorithm>

using engine::Vector3;

namespace {

// Ends a prediction that would not end by itself, such as a push without losses that meets no
// wall. With steps of 0.02 seconds that is after 40 seconds.
constexpr std::int32_t MostSimulatedSteps = 2000;

// By a copy, for the listener may put another in its place.
void TellOfWall(const Actor& actor, Vector3 normal)
{
    if (const BaseAI::ContactEvent listener = actor.AI().OnContactEvent())
        listener(normal);
}

}

// Walking and timed moves are shut out from here until neither a push nor a launch is left and the
// type returns to Move.
void MovingController::EnterReaction()
{
    m_moveType = EMoveType::Reaction;
    ClearVelocity();
}

void MovingController::Probe(ReactionMotion& motion, Vector3 direction) const
{
    motion.TryRaycastHitWall(CenterPosition(), m_actor->BaseData().colliderRadius, direction);
}

void MovingController::StartPush(ReactionMotion& motion, const PushMotion& push) const
{
    motion.StartPush(push);
    // After the start, which forgets the wall of the push before. Here the probe may also end the
    // push at once, at an open portal.
    if (push.useRayHitWall)
        Probe(motion, push.direction);
}

void MovingController::Push(Vector3 direction, float force, float deceleration, float factor, bool useRayHitWall)
{
    // Written this way round, the test turns away a force that is no number as well.
    if (!(force > 0))
        return;
    EnterReaction();
    RotateY(-direction, m_actor->BaseData().pushRotateSpeed, false);
    StartPush(m_motion, {direction, force, deceleration, factor, useRayHitWall});
}

void MovingController::PushUp(float force, float gravity, float fallAcceleration, float upFactor, float downFactor)
{
    if (!(force > 0))
        return;
    EnterReaction();
    m_motion.StartAerial({force, gravity, fallAcceleration, upFactor, downFactor});
}

void MovingController::Reflect(Vector3 direction)
{
    // The upward speed stays, so a launch goes on. The direction should have length 1, since Slide
    // multiplies it by the force. The new probe finds the wall that lies that way.
    m_motion.velocity = direction.WithY(m_motion.velocity.y);
    Probe(m_motion, direction);
}

void MovingController::PushStop()
{
    m_motion.ResetPush();
    AfterReactionPartStopped();
}

void MovingController::AerialStop()
{
    m_motion.velocity.y = 0;
    m_motion.isAerial = false;
    m_tm->SetPosition(Position().Flat());
    AfterReactionPartStopped();
}

// A push and a launch can run together, so stopping one leaves the actor in the reaction while the
// other runs. Walking and drift are cleared in either case.
void MovingController::AfterReactionPartStopped()
{
    m_moveDirection = m_pushingVelocity = {};
    if (m_motion.IsRunning())
        return;
    m_moveType = EMoveType::Move;
    if (m_isAboveWall)
        RestoreBody();
}

// Stopping a launch puts the actor on the ground, even one that was not launched.
void MovingController::ReactionStop()
{
    PushStop();
    AerialStop();
    SpinStop();
}

void MovingController::RestoreBody()
{
    m_isAboveWall = false;
    // The dead do not get their body back.
    if (!m_actor->IsDead())
        m_actor->SC().TrySetSwitch({ESwitcherType::EnableCollider, true, EPrioirty::Logic, true});
}

float MovingController::BodyWidth() const
{
    const Vector3 size = m_collider->GetBounds().Size();
    return std::max(size.x, size.z);
}

void MovingController::UpdateReaction(float dt)
{
    Vector3 position = Position();
    std::optional<ReactionSnapshot> snapshot;
    if (m_motion.isAerial)
        UpdateAerial(position, dt);
    if (m_motion.state.isPush) {
        m_motion.Slide(position, dt);
        const float width = m_motion.state.hasWallRaycastHit ? BodyWidth() : 0;
        if (const Vector3 normal = m_motion.MeetProbedWall(position, width); normal != Vector3()) {
            position = m_motion.OffTheWall(normal, width, position.y);
            ReportContact(normal, position, snapshot);
        }
        m_motion.EndPushIfSpent();
    }
    if (const Vector3 normal = m_motion.MeetOverlappedWall(position, Position(), m_collider->Radius());
        normal != Vector3())
        ReportContact(normal, position, snapshot);

    if (!m_motion.isAerial)
        position.y = std::min(position.y, Position().y); // a listener may have set it down
    // Losses, a landing or a listener may have ended the last part in this step, without passing
    // through AfterReactionPartStopped.
    if (!m_motion.IsRunning()) {
        m_moveType = EMoveType::Move;
        RestoreBody();
    }
    // The position was worked out with the walls known at the contact. A push begun by the
    // listener has wiped them from m_motion, hence the snapshot.
    UpdateReactionPosition(position, snapshot.value_or(m_motion.state));
}

void MovingController::UpdateAerial(Vector3& position, float dt)
{
    if (m_actor->IsPlayerTeam() && !m_motion.state.isPush)
        m_motion.state.usePhysicsOverlap = true;
    // Rise stands first because it moves the position for both teams. It answers true once per
    // probed wall, and m_isAboveWall remembers to switch the body on again.
    if (m_motion.Rise(position, dt) && !m_actor->IsPlayerTeam()) {
        m_isAboveWall = true;
        m_actor->SC().TrySetSwitch({ESwitcherType::EnableCollider, false, EPrioirty::Logic});
    }
    m_motion.LandIfLow(position);
}

void MovingController::ReportContact(Vector3 normal, Vector3& position, std::optional<ReactionSnapshot>& snapshot)
{
    if (!m_actor->AI().OnContactEvent()) {
        m_motion.ResetPush();
        // Back to where the step began, but with the height that the launch has reached.
        position = Position().WithY(position.y);
        return;
    }
    m_hasCollision = true;
    snapshot = m_motion.state;
    TellOfWall(*m_actor, normal);
    // Only after the listener has run: a push that it starts clears this field, and the face just
    // met would be reported again.
    m_motion.prevReflectDirection = normal;
}

void MovingController::UpdateReactionPosition(Vector3 position, const ReactionSnapshot& state)
{
    position.y = position.y > 0 ? position.y : 0;
    std::optional<engine::Bounds> entered;
    if (state.usePhysicsOverlap && state.hitWallCollider) {
        const engine::Bounds wall = state.hitWallCollider->GetBounds();
        // For a push the height does not count: with a wall from 0 to 4 the test is made at 2,
        // however high the actor is. A launch alone can pass above.
        if (wall.Contains(state.isPush ? position.WithY(wall.center.y) : position))
            entered = wall;
    } else if (state.hasWallRaycastHit && state.wallBounds.Contains(position + m_collider->Center())) {
        entered = state.wallBounds;
    }
    if (entered) {
        TellOfWall(*m_actor, MapController::GetBoundaryNormal(position, *entered));
        position = Position().WithY(m_motion.isAerial ? position.y : std::min(position.y, Position().y));
    }
    Place(position);
}

MovingController::Prediction MovingController::FastForwardWithReaction(float dt)
{
    return m_moveType == EMoveType::Reaction ? Simulate(m_motion, dt) : Prediction(Position(), 0);
}

MovingController::Prediction MovingController::FastForwardWithReaction(float dt, const PushMotion& push,
                                                                       const AerialMotion& aerial)
{
    // A part with no force of its own leaves the copy's as it is, so a running push or launch is
    // predicted further. The push comes first, for it overwrites the upward speed.
    ReactionMotion motion = m_motion;
    if (push.force > 0)
        StartPush(motion, push);
    if (aerial.force > 0)
        motion.StartAerial(aerial);
    return motion.IsRunning() ? Simulate(std::move(motion), dt) : Prediction(Position(), 0);
}

MovingController::Prediction MovingController::Simulate(ReactionMotion motion, float dt)
{
    Prediction end(Position(), 0);
    if (!(dt > 0))
        return m_lastPrediction.value_or(end);
    for (std::int32_t step = 0; step < MostSimulatedSteps; ++step) {
        // Time is counted in whole steps: an end in the 30th step of 0.02 gives 0.6 seconds.
        end.second += dt;
        if (ReactionRoutine(motion, end.first, dt) || !motion.IsRunning())
            break;
    }
    m_lastPrediction = end;
    return end;
}

bool MovingController::ReactionRoutine(ReactionMotion& motion, Vector3& position, float dt) const
{
    const Vector3 former = position;
    bool hasMetWall = false;
    if (motion.isAerial) {
        motion.Rise(position, dt);
        motion.LandIfLow(position);
    }
    if (motion.state.isPush) {
        motion.Slide(position, dt);
        if (const Vector3 normal = motion.MeetProbedWall(position, BodyWidth()); normal != Vector3()) {
            position = motion.OffTheWall(normal, BodyWidth(), position.y);
            hasMetWall = true;
        }
        if (motion.state.usePhysicsOverlap)
            motion.Slide(position, Tarnwick::ClockManager::FrameTime);
        motion.EndPushIfSpent();
    }
    // A normal other than zero means that hitWallCollider has been set. The height becomes the
    // wall's top plus half the body's: 3 and 1 give 4.
    if (motion.MeetOverlappedWall(position, former, m_collider->Radius()) != Vector3()) {
        position.y = motion.state.hitWallCollider->GetBounds().Max().y + m_collider->GetBounds().halfSize.y;
        hasMetWall = true;
    }
    position.y = position.y > 0 ? position.y : 0;
    return hasMetWall;
}
