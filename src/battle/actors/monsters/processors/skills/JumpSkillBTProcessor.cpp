/*
 * Takes the monster through crouch, flight and landing on one countdown, and keeps a warning at
 * the spot where it is forecast to come down. The movement controller runs the leap ahead and
 * answers with a landing spot and a flight time, which the other methods share through m_landing
 * and m_flightTime. In the crouch the forecast rests on trial forces; Leap draws the real ones,
 * and their flight time sets the length of the jump phase. Begin must have set the skill data and
 * the attack shape before the rest can run.
 */
#include "battle/actors/monsters/processors/skills/JumpSkillBTProcessor.h"

#include "battle/actors/monsters/MonsterAI.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/flow/clocks/ClockManager.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/SkillInfo.h"
#include "engine/Log.h"
#include "gamedesign/json/IJsonDataHandler.h"
#include "resources/ResourceHandler.h"

namespace Tarnwick::BTProcessor {

namespace {

constexpr std::int32_t UpdatesPerPrediction = 2;
constexpr float IndicatorHeight = 0.1f;

// A part without force draws nothing.
std::pair<PushMotion, AerialMotion> RollLeap(const Hit::PushInfo& leap, engine::Vector3 direction)
{
    CorvexSDK::Well512& dice = GameLogicHandler::Logic().Randomizer();
    const float pushForce = leap.pushForce > 0 ? leap.PushValue(dice) : 0;
    const float aerialForce = leap.aerialForce > 0 ? leap.AerialValue(dice) : 0;
    return {{direction, pushForce, leap.pushDeceleration, leap.pushFactor, true},
            {aerialForce, leap.gravity, leap.fallAcceleration, leap.aerialUpFactor, leap.aerialDownFactor}};
}

}

std::string_view JumpSkillBTProcessor::TaskName() const
{
    return BaseAI::JUMPSKILL;
}

bool JumpSkillBTProcessor::Begin(const MonsterSkillData& data)
{
    m_indicatorGenerator.CleanUp();
    const auto* jump = dynamic_cast<const MonsterJumpSkillData*>(&data);
    if (jump == nullptr) {
        engine::Log::WarningOnce("스킬 데이터가 유효하지 않습니다. " + data.skillKey);
        return false;
    }
    // The search is repeated only when the data differs from that of the last run. A search that
    // found nothing is kept too, so the same data does not go through it again.
    if (std::exchange(m_skillData, jump) != jump)
        m_collisionInfo = FindAttackShape();
    m_frameCnt = 0;
    Aim();

    m_actionState = EActionState::Ready;
    const float length = Play({.key = data.actionID, .suffix = "Ready", .speed = CrouchSpeed(), .skill = m_skillInfo});
    // A speed of zero would divide by zero; the timer is then 0 and the first Advance leaps.
    m_timer = CrouchSpeed() > 0 ? length / CrouchSpeed() : 0;
    ShowIndicator();
    return true;
}

float JumpSkillBTProcessor::CrouchSpeed() const
{
    return m_speedMultiplier * m_skillData->readyAnimSpeed;
}

void JumpSkillBTProcessor::Advance()
{
    // After the crouch the timer runs in plain step time, because the flight time comes from the
    // movement, to which the skill's speed is not passed.
    const float step = StepTime() * (m_actionState == EActionState::Ready ? CrouchSpeed() : 1);
    m_timer -= step;
    m_indicatorGenerator.CustomUpdate(step);
    if (m_actionState == EActionState::Ready)
        Crouch();
    else if (m_actionState == EActionState::Jump)
        Fly();
    else if (m_timer <= 0)
        EndAction(false);
}

void JumpSkillBTProcessor::Crouch()
{
    Aim();
    if (m_timer <= 0) {
        m_actionState = EActionState::Jump;
        PlayPhase("Jump", -1);
        // Has to come before the timer is set, as it replaces the trial flight time with that of
        // the real forces.
        Leap();
        m_timer = m_flightTime;
    } else if (IsPredictionDue()) {
        PredictLeap();
        MoveIndicator();
    }
}

void JumpSkillBTProcessor::Fly()
{
    if (m_timer <= 0) {
        m_actionState = EActionState::Finish;
        m_timer = PlayPhase("Finish", -1);
    } else if (IsPredictionDue()) {
        // This serves the warning alone. It writes m_flightTime again, but m_timer keeps the
        // length it got at the leap.
        PredictRunningLeap(StepTime());
        MoveIndicator();
    }
}

bool JumpSkillBTProcessor::IsPredictionDue()
{
    // From 0 the counter goes 1, 0, 1, 0, so a forecast is due at every second call. It runs on
    // from the crouch into the flight.
    m_frameCnt = (m_frameCnt + 1) % UpdatesPerPrediction;
    return m_frameCnt == 0;
}

float JumpSkillBTProcessor::SimulationStep() const
{
    return ClockManager::FrameTime * m_actor.Clock().TimeScale();
}

// The forces drawn here are dropped after the forecast. Leap draws its own, so where the data
// gives a spread, the real landing can differ from the last one shown in the crouch.
void JumpSkillBTProcessor::PredictLeap()
{
    const auto [push, aerial] = RollLeap(m_skillData->pushInfo, m_actor.DirectionToTarget());
    std::tie(m_landing, m_flightTime) = m_actor.MC().FastForwardWithReaction(SimulationStep(), push, aerial);
}

void JumpSkillBTProcessor::Leap()
{
    const auto [push, aerial] = RollLeap(m_skillData->pushInfo, m_actor.DirectionToTarget());
    MovingController& movement = m_actor.MC();
    movement.Push(push.direction, push.force, push.deceleration, push.factor, push.useRayHitWall);
    movement.PushUp(aerial.force, aerial.gravity, aerial.fallAcceleration, aerial.upFactor, aerial.downFactor);
    // The controller now holds the push and the rise, so this forecast follows the motion under
    // way and needs no forces. It must come after both calls.
    PredictRunningLeap(SimulationStep());
}

void JumpSkillBTProcessor::PredictRunningLeap(float step)
{
    std::tie(m_landing, m_flightTime) = m_actor.MC().FastForwardWithReaction(step);
}

// The first phase in the order Ready, Jump, Finish that has an attack event supplies the shape.
// The result points into that event, which must stay loaded for as long as m_collisionInfo is
// used.
const JumpSkillBTProcessor::CollisionInfo* JumpSkillBTProcessor::FindAttackShape()
{
    using CorvexSDK::Legacy::Action::GameDesign::AttackEventData;
    const IJsonDataHandler& timelines = GameLogicHandler::Resource().Json();
    for (const std::string_view suffix : {"Ready", "Jump", "Finish"}) {
        if (const auto* attack =
                timelines.FindGameDesignEventData<AttackEventData>(ActionID(m_skillData->actionID, suffix)))
            return &attack->collision;
    }
    engine::Log::WarningOnce("AttackEvent를 찾을 수 없습니다. " + ActionID(m_skillData->actionID));
    return nullptr;
}

void JumpSkillBTProcessor::ShowIndicator()
{
    if (m_collisionInfo == nullptr)
        return;
    // Fills the landing and the flight time that the description below reads. The warning covers
    // the crouch and the flight: a timer of 0.5 and a flight of 0.8 make 1.3 seconds.
    PredictLeap();
    m_indicatorGenerator.Play({.shape = m_collisionInfo->shape,
                               .radius = m_collisionInfo->range,
                               .boxSize = m_collisionInfo->size,
                               .duration = m_flightTime + m_timer,
                               .position = IndicatorPosition(),
                               .rotation = engine::Quaternion::FromEuler(0, m_collisionInfo->rotationAngle, 0),
                               .arcAngle = m_collisionInfo->angle});
}

void JumpSkillBTProcessor::MoveIndicator()
{
    if (m_collisionInfo != nullptr)
        m_indicatorGenerator.SetPosition(IndicatorPosition());
}

engine::Vector3 JumpSkillBTProcessor::IndicatorPosition() const
{
    // Only the length of the offset counts, laid out along the facing: (3, 0, 4) puts the warning
    // 5 ahead of the landing. Callers must have checked m_collisionInfo for null.
    return (m_landing + m_actor.MC().Forward2D() * m_collisionInfo->offset.Length()).WithY(IndicatorHeight);
}

void JumpSkillBTProcessor::OnInterrupted()
{
    if (!m_actor.IsDead() && !SlidesOnWhenInterrupted())
        m_actor.MC().ReactionStop();
}

void JumpSkillBTProcessor::Leave()
{
    m_indicatorGenerator.CleanUp();
    m_actor.MC().PushStop();
    m_actor.MC().AerialStop();
}

}
