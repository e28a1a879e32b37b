/*
 * Loops a tumbling action while the monster is in the snowball state, for at most two seconds.
 * Starting also cancels its skill, drops the pending hit reaction and stops reaction movement.
 */
#include "battle/actors/monsters/processors/reactions/SnowBallBTProcessor.h"

#include "battle/action/ActionPlayer.h"
#include "battle/actors/monsters/MonsterAI.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/flow/clocks/EntityClock.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"

namespace Tarnwick::BTProcessor {

void SnowBallBTProcessor::OnStart()
{
    m_durationAccTime = 0;
    Play({.key = "KnockOut1Loop", .loop = true});
    m_actor.ActionPlayer().SetActionSpeed(1);
    m_ai.CancelSkill();
    m_ai.ReleaseAIState(EAIState::HitReaction);
    m_actor.MC().ReactionStop();
}

void SnowBallBTProcessor::OnUpdate()
{
    constexpr float MaxDurationTime = 2;
    // Time comes from the stage's clock and not from StepTime, so the limit follows the stage's
    // pace.
    m_durationAccTime += GameLogicHandler::Logic().LevelDesign().Clock().DeltaTime();
    if (m_actor.CurrentImmobilized().state != EImmobilizedState::SnowBall || m_durationAccTime >= MaxDurationTime)
        EndAction(false);
}

}
