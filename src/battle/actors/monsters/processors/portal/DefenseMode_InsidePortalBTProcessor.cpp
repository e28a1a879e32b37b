/*
 * Takes a monster out of the fight in OnStart and then lets ActorFloatUp carry it into the portal.
 * OnUpdate steps the float and a delay counter side by side; the counter reports the monster to
 * the level, and the finished float marks it for deletion.
 */
#include "battle/actors/monsters/processors/portal/DefenseMode_InsidePortalBTProcessor.h"

#include "battle/actors/monsters/MonsterAI.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/physics/Collider.h"
#include "gamedesign/tuning/InGameConstants.h"

namespace Tarnwick::BTProcessor {

DefenseMode_InsidePortalBTProcessor::DefenseMode_InsidePortalBTProcessor(MonsterActor& actor, EndCallback endAction)
    : BaseBTProcessor(actor, std::move(endAction)), m_actorFloatUp(actor)
{
}

void DefenseMode_InsidePortalBTProcessor::OnStart()
{
    m_ai.SetAITask(BaseAI::DEAD);
    m_ai.ClearAICache();
    SwitchColliderOff();
    m_actor.MC().HitCollider().SetEnabled(false);
    m_actor.OnDeadInsidePortal();
    m_actor.LeaveWave();
    m_actor.MC().CleanUp();
    // Without a visible portal this is complete at once, and the first update marks the monster
    // for deletion.
    m_actorFloatUp.Init();
}

void DefenseMode_InsidePortalBTProcessor::OnUpdate()
{
    if (!m_actor.IsInsidePortal()) {
        EndAction(false);
        return;
    }
    GameLogicManager& logic = GameLogicHandler::Logic();
    m_actorFloatUp.Update(StepTime());
    m_lifeSubDelayAccTime += StepTime();
    if (m_lifeSubDelayAccTime >= logic.InGameConstants().defenseModeLifeSubDelay) {
        logic.LevelDesign().OnMonsterDeadInsidePortal(m_actor.MonsterType());
        // Starts the delay over, so a monster still present after another full delay is reported
        // again.
        m_lifeSubDelayAccTime = 0;
    }
    if (m_actorFloatUp.Complete())
        m_actor.SetDelete(true);
}

}
