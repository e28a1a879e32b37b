/*
 * Runs a broken guard through three states: the start action, a loop that takes hits, and the
 * recovery. OnStart cancels the current skill and starts slow motion, dimming and the camera move
 * beside the first action. A hit in the loop only plays a flinch and does not extend the time. The
 * run ends with false after the recovery or with true on death, and OnStop cleans up hit state and
 * camera for both.
 */
#include "battle/actors/monsters/processors/life/GroggyBTProcessor.h"

#include "battle/actors/monsters/MonsterAI.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/camera/CameraController.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/hud/IMainUI.h"
#include "gamedesign/tuning/InGameConstants.h"

namespace Tarnwick::BTProcessor {

void GroggyBTProcessor::OnStart()
{
    m_ai.SetAITask(BaseAI::GROGGY);
    m_ai.ClearAICache();
    m_ai.CancelSkill();
    StageTheMoment();

    m_state = EState::Start;
    m_hitTimer = 0;
    m_timer = Play({.key = "GroggyStart"});
    // The status value covers start and loop together: 5 seconds with a start of 1.2 leave 3.8 for
    // the loop. The recovery comes on top. If the start is longer than the whole, the loop ends in
    // its first update.
    m_groggyDuration = m_actor.Status().GetValueFloat(EActorStatusType::GroggyTime) - m_timer;
    m_actor.MC().SpinStop();
    m_actor.SetGroggyLoopAni(false);

    GameLogicHandler::Logic().Cache().GroggyRecord.RecordGroggy(m_actor.ID());
    GameLogicHandler::ContinueGameService().SetMonsterGroggyCount(m_actor.ID());
}

void GroggyBTProcessor::StageTheMoment()
{
    const InGameConstants& tuning = GameLogicHandler::Logic().InGameConstants();
    GameLogicHandler::Clock().LevelDesignClock()->AppendInstantTimeScale("Groggy", tuning.GroggyBulletTimeDuration,
                                                                         tuning.GroggyBulletTimeScale);
    GameLogicHandler::Logic().IMainUI().Dimed(tuning.GroggyDimedDuration, tuning.GroggyDimedAlpha,
                                              tuning.GroggyFadeInDuration, tuning.GroggyFadeOutDuration);
    m_camera.Start({
        .movesIn = tuning.GroggyCameraDuration > 0,
        .inDuration = tuning.GroggyCameraInDuration,
        .keepDuration = tuning.GroggyCameraDuration - tuning.GroggyCameraInDuration - tuning.GroggyFadeOutDuration,
        .outDuration = tuning.GroggyCameraOutDuration,
        .positionOffset = tuning.GroggyCameraPositionOffset,
        .rotationOffset = tuning.GroggyCameraRotationOffset,
        .addFOV = tuning.GroggyCameraAddFOV,
    });
}

void GroggyBTProcessor::OnUpdate()
{
    if (m_actor.IsDead()) {
        EndAction(true);
        // EndAction has already run OnStop, so nothing of this run may be updated afterwards.
        return;
    }
    // In the recovery the camera steps at the speed of that action, so the two stay together.
    m_camera.Update(StepTime() * (m_state == EState::End ? m_recovery.Speed() : 1));
    switch (m_state) {
    case EState::Start:
        UpdateStart(StepTime());
        break;
    case EState::Loop:
        UpdateLoop(StepTime());
        break;
    case EState::End:
        UpdateEnd();
        break;
    }
}

void GroggyBTProcessor::UpdateStart(float dt)
{
    m_timer -= dt;
    if (m_timer > 0)
        return;
    GameLogicHandler::Logic().Player().AI().ClearCoolTime();
    PlayLoop();
    m_state = EState::Loop;
    m_timer = m_groggyDuration;
}

void GroggyBTProcessor::UpdateLoop(float dt)
{
    if (m_ai.CheckAIState(EAIState::HitReaction)) {
        m_hitTimer = Play({.key = "GroggyHit"});
        // Releasing the state consumes the hit; left set, it would restart the flinch in every
        // step.
        m_ai.ReleaseAIState(EAIState::HitReaction);
        m_actor.CurrentHitReaction().overrideHitReaction = false;
    }
    m_timer -= dt;
    if (m_timer <= 0) {
        m_actor.SetGroggyLoopAni(false);
        m_recovery.Play(m_actor, "GroggyEnd");
        // The end of the loop is tested before the end of a flinch, so a flinch that runs out in
        // the same step cannot restart the loop over the recovery.
        m_state = EState::End;
    } else if (RunsOut(m_hitTimer, dt)) {
        PlayLoop();
    }
}

void GroggyBTProcessor::UpdateEnd()
{
    BattleCache::SetHPUI(m_actor);
    if (m_recovery.Advance(StepTime())) {
        m_actor.ReleaseGroggy();
        EndAction(false);
    }
}

void GroggyBTProcessor::PlayLoop()
{
    m_actor.SetGroggyLoopAni(true);
    Play({.key = "GroggyLoop", .loop = true});
}

void GroggyBTProcessor::OnStop()
{
    m_actor.ClearHitInfo();
    m_ai.ReleaseAIState(EAIState::HitReaction);
    // Death can cut the camera move short, so the offsets are dropped at once, over 0 seconds.
    GameLogicHandler::Logic().CameraController().SetAddOffset({}, {}, 0);
}

}
