/*
 * Plays the entrance if the monster has one and readies it for battle in OnStop, so that a monster
 * without an "Appear" action passes through the same steps.
 */
#include "battle/actors/monsters/processors/life/SpawnBTProcessor.h"

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"

namespace Tarnwick::BTProcessor {

void SpawnBTProcessor::OnStart()
{
    if (!HasAction("Appear")) {
        EndAction(false);
        return;
    }
    m_appear.Play(m_actor, "Appear");
    // Comes after Play because the bar's rise is given the entrance's remaining time.
    if (m_actor.IsBossHPMonsterType())
        BattleCache::PlayRiseBossHPUI(m_actor, m_appear.TimeLeft());
    m_actor.SearchTarget();
}

void SpawnBTProcessor::OnUpdate()
{
    if (m_appear.Advance(StepTime()))
        EndAction(false);
}

void SpawnBTProcessor::OnStop()
{
    m_actor.InitState();
    GameLogicHandler::Logic().Cache().AddInitMonsterModule(m_actor);
    if (m_actor.IsBossHPMonsterType())
        BattleCache::AssignBossHPUI(m_actor);
}

}
