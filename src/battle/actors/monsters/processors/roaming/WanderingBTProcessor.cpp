/*
 * Lets a monster roam for a set time while it looks for a target. Headings alternate between one
 * toward the player and a rolled number of random ones, so it drifts after the player without a
 * straight chase. The run ends when the time is up, a target is found, the player is too far away
 * or the monster cannot walk.
 */
#include "battle/actors/monsters/processors/roaming/WanderingBTProcessor.h"

#include "battle/actors/monsters/MonsterAI.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"

namespace Tarnwick::BTProcessor {

namespace {

// Seconds.
constexpr float RetargetingInterval = 0.5f;
constexpr float OriginDirChangeTime = 1;
constexpr float DirTimeNoiseRange = 0.5f;

}

WanderingBTProcessor::WanderingBTProcessor(MonsterActor& actor, EndCallback endAction, float wanderingTime)
    : WalkingBTProcessor(actor, std::move(endAction)), m_wanderingTime(wanderingTime)
{
}

void WanderingBTProcessor::OnStart()
{
    m_ai.ClearAICache();
    m_wanderingAccTime = 0;
    m_retargetingAccTime = 0;
    // Rolled once per run, giving 0.5 to 1.5 seconds between changes of heading.
    m_dirChangeTime = OriginDirChangeTime + GameLogicHandler::Logic().RollDice(-DirTimeNoiseRange, DirTimeNoiseRange);
    // Starting at the full interval makes the first update choose a heading at once.
    m_dirChangeAccTime = m_dirChangeTime;
    m_ai.SetAITask(BaseAI::MOVE);
}

void WanderingBTProcessor::OnUpdate()
{
    const float dt = StepTime();
    m_wanderingAccTime += dt;
    m_dirChangeAccTime += dt;
    m_retargetingAccTime += dt;
    const float limit = GameLogicHandler::Logic().LevelDesign().Data().targetDistanceLimit;
    // The search stands last, so it is skipped when another reason already ends the run.
    if (CannotWalk() || m_actor.IsPlayerBeyond(limit) || FindsTarget()) {
        EndAction(false);
        return;
    }

    if (m_dirChangeAccTime >= m_dirChangeTime)
        ChooseDirection();
    TurnToward(m_randomDir);
    WalkAhead(m_actor.GetChaseSpeed());
    PlayMove();
    if (m_wanderingAccTime >= m_wanderingTime)
        EndAction(false);
}

bool WanderingBTProcessor::FindsTarget()
{
    if (m_retargetingAccTime < RetargetingInterval)
        return false;
    // Reset even when the search fails, which spaces searches at least half a second apart.
    m_retargetingAccTime = 0;
    return m_actor.SearchTarget();
}

void WanderingBTProcessor::ChooseDirection()
{
    GameLogicManager& logic = GameLogicHandler::Logic();
    // A roll of 2 gives one heading toward the player, two random ones, then the player again. The
    // count is not reset at the start, so it carries over between runs.
    if (m_randomDirCount > 0) {
        --m_randomDirCount;
        m_randomDir = {logic.RollDice(-1.f, 1.f), 0, logic.RollDice(-1.f, 1.f)};
    } else if (const Actor* player = logic.FindPlayer()) {
        if (!m_pathFinding.TryFindMoveDirection(player->MC().Position(), m_randomDir))
            m_randomDir = m_actor.MC().Forward();
        m_randomDirCount = logic.RollDice(1, 4);
    } else {
        // Without a player the timer is not reset, so the next update tries again and the old
        // heading stays.
        return;
    }
    m_dirChangeAccTime = 0;
}

}
