/*
 * Two graph actions hand a stage's waves on to each other through the level design's state.
 * InitWave moves to the next wave in StartWave, counts its start delay while banner, music and
 * pick fall due, and then sets Battle. RunWave drives the main wave and the event waves in Battle;
 * at the end of the main wave it sets StartWave again or clears the stage. Both end themselves on
 * an update that finds another state, so the new state has to be set before the next action runs.
 */
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/camera/CameraController.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/director/tasks/LevelDesignActionTask.h"
#include "battle/flow/director/tasks/StageTasks.h"
#include "battle/flow/events/InGameEventBus.h"
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/offers/ModuleHandler.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/state/BattleAccess.h"
#include "battle/flow/waves/Wave.h"
#include "battle/presentation/hud/IMainUI.h"
#include "engine/Log.h"
#include "engine/graph/GraphRegister.h"
#include "engine/text/Format.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "services/ISoundHandler.h"

#include <optional>

using CorvexSDK::Legacy::Game::BT::LevelDesignActionTask;
using EState = LevelDesign::EState;
using run_state::Hud;

namespace {

void PlayMusic(const std::string& clipName)
{
    GameLogicHandler::Sound().PlayBGM(Tarnwick::EPlaylistType::Dungeon, clipName, true);
}

// Goes on to the next wave and fills its start delay: the step's banner and music, and a pick.
class InitWave final : public LevelDesignActionTask
{
public:
    std::string Info() const override { return "Wave 초기화 하고 대기"; }

private:
    void OnBegin() override
    {
        GameLogicManager& logic = GameLogicHandler::Logic();
        // ChangeNextWave comes first, because CurrentWave() below has to name the new wave
        // already. Only the first wave of a step waits for a banner and music.
        m_awaitsDescription = m_levelDesign->ChangeNextWave().isFirstWavePerStep;
        m_waveData = &m_levelDesign->GetWaveData(m_levelDesign->CurrentWave());
        // A powerUpDelay of 0 means that this wave offers no pick, not that it offers one at once.
        m_awaitsPowerUp = m_waveData->powerUpDelay > 0;
        m_timer = 0;

        logic.CameraController().SetWaveCameraFOV(0);
        const auto [normals, elites, bosses] = LevelDesign::TargetsOf(*m_waveData);
        // One elite or boss is enough to hide the experience display. A wave of normals leaves it
        // as it was; nothing here shows it again.
        if (elites > 0 || bosses > 0)
            Hud().SetActiveExpUI(false);
        if (!m_waveData->speechBubbleKey.empty())
            m_levelDesign->AddSpeechBubble(m_waveData->speechBubbleKey, logic.FindPlayer());
    }

    void OnCustomUpdate() override
    {
        // Something else may move the stage on during the delay; the wave then must not be started
        // any more.
        if (m_levelDesign->State() != EState::StartWave) {
            EndAction(true);
            return;
        }
        GameLogicManager& logic = GameLogicHandler::Logic();
        m_timer += DeltaTime();
        if (m_awaitsDescription)
            m_awaitsDescription = !TryDescribeStep();
        // With powerUpDelay 1 and startDelay 3 the pick opens on the first update at or past 1
        // second, and the battle starts at 3. If both fall due in one update, the pick still opens
        // first. With a powerUpDelay beyond startDelay the state is Battle by then, and no pick
        // opens.
        if (m_awaitsPowerUp && m_timer >= m_waveData->powerUpDelay) {
            m_awaitsPowerUp = false;
            logic.ModuleHandler().TryOpenModuleRequestUI(logic.InGameConstants().firstPowerUpDelay, true, -1,
                                                         logic.LogicDesc().playTutorialWave, m_waveData->powerUpCount);
        }
        if (m_timer >= m_waveData->startDelay)
            StartBattle();
    }

    // False while it is too early.
    bool TryDescribeStep() const
    {
        ContinueGameService& record = GameLogicHandler::ContinueGameService();
        // The flag is taken only if the record is enabled, and just once. This first banner skips
        // the description delay, and its music is the step's own, or that of step 1 where the step
        // names none.
        if (record.IsEnableSetContinueData() && std::exchange(record.IsFirstSetUI, false)) {
            const std::string& ofStep = m_levelDesign->GetWaveStepData(m_levelDesign->CurrentWaveStep()).waveBGM;
            Hud().PlayPhase(*m_levelDesign);
            PlayMusic(ofStep.empty() ? m_levelDesign->GetWaveStepData(1).waveBGM : ofStep);
            return true;
        }
        const DungeonTable::DungeonType type = m_levelDesign->Data().type;
        // These two types get their music at once and no banner. The others return false until the
        // delay is over, and OnCustomUpdate asks again: with a delay of 0.5 and updates of 0.2
        // seconds, the third one, at 0.6, shows it.
        if (type != DungeonTable::DungeonType::GoldRush && type != DungeonTable::DungeonType::CandyDrop) {
            if (m_timer < GameLogicHandler::Logic().InGameConstants().OnDescriptionDelay)
                return false;
            Hud().PlayPhase(*m_levelDesign);
        }
        PlayMusic(m_waveData->waveBGM);
        return true;
    }

    void StartBattle()
    {
        // RunWave ends at once in any state but Battle, so this is set before the action ends.
        m_levelDesign->SetState(EState::Battle);
        m_levelDesign->StartWaveDuration();
        Hud().ShowWaveDescription(m_waveData->waveDesc, m_waveData->waveDescDuration);
        CameraController& camera = GameLogicHandler::Logic().CameraController();
        camera.SetSettingKey(m_levelDesign->Data().ID);
        // Replaces the 0 that OnBegin set for the time of the delay.
        camera.SetWaveCameraFOV(m_waveData->waveCameraFov);
        EndAction(true);
    }

    const WaveTable* m_waveData = nullptr;
    float m_timer = 0; // seconds since it began
    bool m_awaitsDescription = false;
    bool m_awaitsPowerUp = false;
};
ENGINE_RECORD(InitWave);

ENGINE_DESCRIBE(InitWave, "InitWave")
{
    record.Base<LevelDesignActionTask>();
}

// Runs the main wave to its end, and beside it the event waves that triggers add. Those go on in the next main wave.
class RunWave final : public LevelDesignActionTask
{
public:
    std::string Info() const override { return "Wave 진행 중"; }

private:
    // One row of an event wave with its own delay count, so that several can wait and run side by
    // side.
    struct EventWave
    {
        ::Wave Wave;
        float StartDelay = 0; // seconds
        float DelayAccTime = 0;
    };

    void OnBegin() override
    {
        // The listener holds this task, and the bus outlives it, so both OnStop and OnAbandon have
        // to end the subscription.
        m_insertions = InGameEventBus::Subscribe(
            [this](const InGameEventBus::AddEventWaveParam& wave) { OnInsertEventWave(wave); });
        // Each run builds a new Wave in place of the last one. The flag is true for the main wave
        // and false for event waves.
        m_wave.emplace(*m_levelDesign, m_levelDesign->GetWaveData(m_levelDesign->CurrentWave()), true);
    }

    void OnCustomUpdate() override
    {
        // While the time scale is 0 nothing moves on: no wave, no delay, not even the check of the
        // state.
        if (m_levelDesign->ContinueGameTimeScale == 0)
            return;
        if (m_levelDesign->State() != EState::Battle) {
            EndAction(true);
            return;
        }
        m_wave->CustomUpdate(DeltaTime());
        if (m_wave->IsDone())
            EndMainWave();
        UpdateEventWaves(DeltaTime());
    }

    void EndMainWave()
    {
        // With 10 as the last wave, the end of wave 9 leads back to StartWave, and the end of wave
        // 10 clears the stage.
        if (m_levelDesign->CurrentWave() < m_levelDesign->LastWave()) {
            m_levelDesign->SetState(EState::StartWave);
        } else {
            if (m_levelDesign->IsEventDungeon())
                LevelDesign::KillAllMonsters();
            m_levelDesign->ClearStage();
        }
        EndAction(true);
    }

    void UpdateEventWaves(float dt)
    {
        for (EventWave& event : m_eventWaves) {
            // The update that completes the delay does not run the wave yet. With a StartDelay of
            // 1 and updates of 0.4 seconds, the count reaches 1.2 on the third, and the wave first
            // runs on the fourth.
            if (event.DelayAccTime < event.StartDelay)
                event.DelayAccTime += dt;
            else
                event.Wave.CustomUpdate(dt);
        }
        // Finished waves go after the loop, since erasing inside it would invalidate its
        // iterators.
        std::erase_if(m_eventWaves, [](const EventWave& event) { return event.Wave.IsDone(); });
    }

    void OnInsertEventWave(const InGameEventBus::AddEventWaveParam& parameter)
    {
        // One ID can stand for several rows. Each becomes a wave of its own with the same delay;
        // an unknown ID is logged and adds nothing.
        const CorvexSDK::RowList<WaveTable> rows = WaveTable::FindGroup(parameter.EventWaveID);
        if (rows.empty()) {
            engine::Log::Error(Wave::NoRowsText(parameter.EventWaveID));
            return;
        }
        for (const WaveTable* row : rows)
            m_eventWaves.push_back({Wave(*m_levelDesign, *row, false), parameter.StartDelay});
        engine::Log::Information(
            engine::Format("이벤트 웨이브 추가됨 ID : {0}, 딜레이 : {1}", parameter.EventWaveID, parameter.StartDelay));
    }

    void OnStop() override
    {
        m_insertions.End();
        m_wave->CleanUp();
    }

    void OnAbandon() override { m_insertions.End(); }

    std::optional<Wave> m_wave;
    // Neither OnBegin nor OnStop empties this, which is how unfinished event waves carry over into
    // this task's next run.
    std::vector<EventWave> m_eventWaves;
    engine::Subscription m_insertions;
};
ENGINE_RECORD(RunWave);

ENGINE_DESCRIBE(RunWave, "RunWave")
{
    record.Base<LevelDesignActionTask>();
}

}

// Both tasks live in the unnamed namespace, so only code in here can name them to the register.
void RegisterWaveTasks()
{
    engine::GraphRegister::Add<InitWave, RunWave>();
}
