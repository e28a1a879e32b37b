/*
 * Holds the monster for a time worked out at the start, or until it is overcome, then clears its
 * after-petrification flag.
 */
#include "battle/actors/monsters/processors/reactions/AfterClearPetrificationBTProcessor.h"

#include "battle/action/ActionPlayer.h"
#include "battle/actors/monsters/MonsterActor.h"

namespace Tarnwick::BTProcessor {

void AfterClearPetrificationBTProcessor::OnStart()
{
    constexpr float WaitInLoop = 0.2f;
    constexpr float WaitAfterEnd = 0.1f;
    const auto& action = m_actor.ActionPlayer().CurrentActionInfo();
    // An action of 1.5 seconds that has played 1.1 gets 0.4 + 0.1 = 0.5 seconds; a loop has no end
    // to wait for.
    m_endTime = action.loop ? WaitInLoop : action.duration - action.elapsed + WaitAfterEnd;
    m_endAccTime = 0;
}

void AfterClearPetrificationBTProcessor::OnUpdate()
{
    m_endAccTime += StepTime();
    if (IsOvercome() || m_endAccTime >= m_endTime)
        EndAction(false);
}

void AfterClearPetrificationBTProcessor::OnStop()
{
    m_actor.SetClearAfterPetrification(false);
}

}
