/*
 * Runs a skill through three phases on one countdown: "CastStart", a looped "CastLoop" and "Shot".
 * Begin starts the first, and Advance moves on when the countdown runs out, until the shot's end
 * closes the run. Aim is updated in the first phase alone.
 */
#include "battle/actors/monsters/processors/skills/CastingSkillBTProcessor.h"

#include "battle/actors/monsters/MonsterAI.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"

namespace Tarnwick::BTProcessor {

std::string_view CastingSkillBTProcessor::TaskName() const
{
    return BaseAI::CASTINGSKILL;
}

bool CastingSkillBTProcessor::Begin(const MonsterSkillData& data)
{
    const auto* casting = dynamic_cast<const MonsterCastingSkillData*>(&data);
    if (casting == nullptr)
        return false;
    m_loopDuration = casting->duration;
    m_timer = PlayPhase("CastStart", -1);
    Aim();
    m_actor.MC().MoveStop();
    m_phase = CastingPhase::CastingStart;
    return true;
}

void CastingSkillBTProcessor::Advance()
{
    // The countdown is in action time: at a multiplier of 2, a loop of 3 seconds is over after
    // 1.5.
    m_timer -= StepTime() * m_speedMultiplier;
    if (m_phase == CastingPhase::CastingStart)
        AimUntilFirstAttack();
    if (m_timer > 0)
        return;

    switch (m_phase) {
    case CastingPhase::CastingStart:
        PlayPhase("CastLoop", 0, true);
        m_phase = CastingPhase::CastingLoop;
        // The loop has no end of its own here, so its length comes from the data and not from
        // PlayPhase.
        m_timer = m_loopDuration;
        break;
    case CastingPhase::CastingLoop:
        m_timer = PlayPhase("Shot", 0);
        m_phase = CastingPhase::Shot;
        break;
    case CastingPhase::Shot:
        EndAction(false);
        break;
    }
}

void CastingSkillBTProcessor::Leave()
{
    m_actor.OnLoopActionFinish();
}

}
