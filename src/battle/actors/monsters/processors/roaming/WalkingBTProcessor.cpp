/*
 * Supplies the turning, walking and looping that walking behaviours combine on each update.
 * Turning and walking are separate orders: the walk follows the present facing, so a monster that
 * is still turning moves in a curve.
 */
#include "battle/actors/monsters/processors/roaming/WalkingBTProcessor.h"

#include "battle/action/ActionPlayer.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/status/ActorStatus.h"

namespace Tarnwick::BTProcessor {

// The action name is held by reference and must outlive the processor.
WalkingBTProcessor::WalkingBTProcessor(MonsterActor& actor, EndCallback endAction)
    : BaseBTProcessor(actor, std::move(endAction)), m_pathFinding(actor), m_moveActionName(ActionID("Move"))
{
}

bool WalkingBTProcessor::CannotWalk() const
{
    return IsOvercome() || m_actor.DefaultMoveSpeed() <= 0;
}

bool WalkingBTProcessor::IsFacing(engine::Vector3 direction) const
{
    constexpr float Tolerance = 5; // degrees
    return Angle(m_actor.MC().Forward(), direction) <= Tolerance;
}

bool WalkingBTProcessor::TurnToward(engine::Vector3 direction) const
{
    // Within 5 degrees the turn is stopped, which keeps small changes of heading from causing
    // constant correction.
    if (IsFacing(direction)) {
        m_actor.MC().RotateStop();
        return false;
    }
    m_actor.MC().RotateY(direction, m_actor.DefaultRotateSpeed(), false);
    return true;
}

void WalkingBTProcessor::WalkAhead(float speed) const
{
    m_actor.MC().Move2D(m_actor.MC().Forward(), speed);
}

std::optional<float> WalkingBTProcessor::PlayMove() const
{
    const float rate = m_actor.Status().GetValueFloat(EActorStatusType::MoveActionSpeed);
    return PlayLoop(m_moveActionName, m_actor.Data().baseMoveActionSpeed * rate);
}

std::optional<float> WalkingBTProcessor::PlayLoop(const std::string& actionID, float speed) const
{
    // Lets callers ask on every update without restarting the loop; an empty answer tells them to
    // keep the length they have.
    if (m_actor.ActionPlayer().IsPlaying(actionID))
        return std::nullopt;
    return m_actor.ActionPlayer().PlayAction(actionID, -1, speed, 0, true, nullptr);
}

}
