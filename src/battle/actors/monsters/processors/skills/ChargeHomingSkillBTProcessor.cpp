/*
 * Adds bounces to a steered charge. Rush looks for walls first and then homes, unless a strike on
 * an actor has set m_reflect; for one second after that the monster keeps to its rebound and Home
 * is not called.
 */
#include "battle/actors/monsters/processors/skills/ChargeHomingSkillBTProcessor.h"

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "engine/Clock.h"

namespace Tarnwick::BTProcessor {

namespace {

constexpr float ReflectTime = 1; // seconds

}

bool ChargeHomingSkillBTProcessor::Begin(const MonsterSkillData& data)
{
    m_reflect = false;
    m_reflectTimer = 0;
    if (!SteeredChargeBTProcessor::Begin(data))
        return false;
    // Needs the base's Begin to have succeeded, because the test of the reflect flags reads
    // m_charge, which is null until a charge is set.
    ListenForStrikes();
    return true;
}

void ChargeHomingSkillBTProcessor::Rush()
{
    if (IsRushing() && Reflects(EReflectTarget::Wall) &&
        m_reflectUpdateAccTime >= static_cast<float>(engine::Time::FixedStep()))
        TryBounceOffWall(m_actor.GetColliderRadius(), false);

    if (!m_reflect) {
        Home();
        return;
    }
    m_reflectTimer += StepTime();
    if (m_reflectTimer >= ReflectTime) {
        m_reflect = false;
        m_reflectTimer = 0;
    }
}

void ChargeHomingSkillBTProcessor::TurnToGoal(float speed) const
{
    m_actor.MC().LookTarget(speed, false);
}

void ChargeHomingSkillBTProcessor::OnStruck(const Actor& victim)
{
    BounceOff(victim);
    m_reflect = true;
}

void ChargeHomingSkillBTProcessor::Leave()
{
    m_actor.OnLoopActionFinish();
    SteeredChargeBTProcessor::Leave();
}

}
