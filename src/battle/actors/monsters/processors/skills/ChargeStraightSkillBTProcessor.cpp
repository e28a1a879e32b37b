/*
 * Runs a charge on a heading it does not steer. Launch sets a contact event when a wall is to end
 * the charge, and its handler recoils into the finishing action; otherwise Rush may bounce off
 * walls, unless the data ignores them. When the timer runs out, Rush finishes the charge.
 */
#include "battle/actors/monsters/processors/skills/ChargeStraightSkillBTProcessor.h"

#include "battle/actors/monsters/MonsterAI.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "engine/Clock.h"

namespace Tarnwick::BTProcessor {

bool ChargeStraightSkillBTProcessor::Begin(const MonsterSkillData& data)
{
    const auto* charge = dynamic_cast<const MonsterChargeSkillData*>(&data);
    if (charge == nullptr)
        return false;
    m_ignoresObstacles = charge->IgnoreObstacle;
    BeginCharge(*charge);
    ListenForStrikes();
    return true;
}

void ChargeStraightSkillBTProcessor::Launch()
{
    const bool endsAtWall = !m_ignoresObstacles && !Reflects(EReflectTarget::Wall);
    if (endsAtWall)
        m_ai.SetContactEvent([this](engine::Vector3) { OnWallContact(); });
    StartRush(endsAtWall);
}

void ChargeStraightSkillBTProcessor::OnWallContact()
{
    if (IsCharging() && !m_actor.RS().IgnoreWallImpact())
        Recoil("WallHitStop", true);
}

void ChargeStraightSkillBTProcessor::Rush()
{
    constexpr float BounceReach = 1.5f; // of the body's radius
    // After a bounce the wall can still be within reach, so the next one waits two fixed steps:
    // 0.04 seconds at a step of 0.02.
    const bool mayBounce = IsRushing() && m_reflectUpdateAccTime >= 2 * static_cast<float>(engine::Time::FixedStep()) &&
                           m_charge->actorImpactType == EImpact::None && !m_ignoresObstacles &&
                           m_charge->reflectTarget != EReflectTarget::None;
    if (mayBounce && TryBounceOffWall(BounceReach * m_actor.GetColliderRadius(), ProbesWallsOnRebound()))
        m_reflectUpdateAccTime = 0;

    // This also ends the charge in the step in which TestContact has emptied the timer.
    if (m_timer <= 0) {
        Finish();
        m_actor.MC().ReactionStop();
    }
}

void ChargeStraightSkillBTProcessor::OnComboOfOtherKind()
{
    m_actor.MC().ReactionStop();
}

void ChargeStraightSkillBTProcessor::Leave()
{
    m_actor.OnLoopActionFinish();
    ChargeSkillBTProcessor::Leave();
}

}
