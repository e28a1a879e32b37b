#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/camera/CameraPushIn.h"
#include "battle/flow/clocks/EntityClock.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/director/tasks/LevelDesignActionTask.h"
#include "battle/flow/director/tasks/StageTasks.h"
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleAccess.h"
#include "battle/flow/tutorial/SituationSignReceiver.h"
#include "battle/presentation/hud/IMainUI.h"
#include "battle/presentation/world/IEntityUI.h"
#include "engine/graph/GraphRegister.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "services/ISoundHandler.h"

using CorvexSDK::Legacy::Game::BT::LevelDesignActionTask;
using run_state::Hud;

// None of these tasks ends: each completes the dungeon, and the battle is left from its result.
namespace {

constexpr std::string_view ClearTimeScale = "StageClear";
constexpr float SweepInterval = 0.5f; // seconds

const InGameConstants& Tuning()
{
    return GameLogicHandler::Logic().InGameConstants();
}

void EndTutorial()
{
    if (GameLogicHandler::Logic().LogicDesc().playTutorialWave)
        GameLogicHandler::SituationSignReceiver().EndTutorial();
}

class Delay
{
public:
    void Start(float seconds)
    {
        m_seconds = seconds;
        m_passed = 0;
    }
    // True once, in the step that takes it past its end.
    bool RunsOut(float dt)
    {
        if (!m_seconds || (m_passed += dt) <= *m_seconds)
            return false;
        m_seconds.reset();
        return true;
    }

private:
    std::optional<float> m_seconds;
    float m_passed = 0;
};

CameraPushIn::Desc ClearCamera()
{
    return {.movesIn = Tuning().ClearCameraDuration > 0,
            .inDuration = Tuning().ClearCameraInDuration,
            .keepDuration = Tuning().ClearCameraDuration - Tuning().ClearCameraInDuration,
            .outDuration = Tuning().ClearCameraOutDuration,
            .positionOffset = Tuning().ClearCameraPositionOffset,
            .rotationOffset = Tuning().ClearCameraRotationOffset,
            .addFOV = Tuning().ClearCameraAddFOV};
}

// Slow motion, the hero's pose, and the monsters that are left fall.
class StageClear final : public LevelDesignActionTask
{
public:
    std::string Info() const override { return "스테이지 공략 성공"; }

private:
    void OnBegin() override
    {
        m_levelDesign->SetPlayTimeUpdate(false);
        m_levelDesign->Clock().AppendInstantTimeScale(ClearTimeScale, Tuning().ClearInstantTimeDuration,
                                                      Tuning().ClearInstantTimeScale);
        m_isOnPlayerVictory = false;
        m_result.Start(Tuning().OpenDelayVictory);
        m_camera.Start(ClearCamera());
        EndTutorial();
        GameLogicHandler::Sound().StopSoundBGM(Tuning().OpenDelayVictory);
        Hud().OnStageClear();
    }

    void OnCustomUpdate() override
    {
        const float dt = DeltaTime();
        m_camera.Update(dt);
        if (!m_levelDesign->Clock().HasInstantTimeScale(ClearTimeScale) && !std::exchange(m_isOnPlayerVictory, true)) {
            run_state::Player().PlayerAI().SetAIState(EAIState::Victory);
            GameLogicHandler::Logic().IEntityUI().SetVisible(false); // or his bar lies over his face
        }
        if (m_result.RunsOut(dt))
            GameLogicHandler::Logic().OnCompleteDungeon(true);
        if ((m_sinceSweep += dt) >= SweepInterval) {
            m_sinceSweep = 0;
            LevelDesign::KillAllMonsters();
        }
    }

    Delay m_result;
    CameraPushIn m_camera;
    bool m_isOnPlayerVictory = false;
    float m_sinceSweep = SweepInterval;
};
ENGINE_RECORD(StageClear);

ENGINE_DESCRIBE(StageClear, "StageClear")
{
    record.Base<LevelDesignActionTask>();
}

// An event dungeon shows its finish sign, then its result.
class StageEnd final : public LevelDesignActionTask
{
public:
    std::string Info() const override { return "스테이지 종료"; }

private:
    void OnBegin() override
    {
        const DungeonTable::DungeonType type = m_levelDesign->Data().type;
        const bool isSignedAtOnce =
            type == DungeonTable::DungeonType::GoldRush || type == DungeonTable::DungeonType::CandyDrop;
        const float signDelay = isSignedAtOnce ? 0 : Tuning().OpenDelayDefenceModeFinishUI;
        m_levelDesign->SetPlayTimeUpdate(false);
        m_finishSign.Start(signDelay);
        GameLogicHandler::Sound().StopSoundBGM(signDelay + Tuning().OpenDelayStageEnd);
    }

    void OnCustomUpdate() override
    {
        if (m_finishSign.RunsOut(DeltaTime())) {
            Hud().OnStageEnd();
            m_result.Start(Tuning().OpenDelayStageEnd);
        } else if (m_result.RunsOut(DeltaTime())) {
            GameLogicHandler::Logic().OnCompleteDungeon(true);
        }
    }

    Delay m_finishSign;
    Delay m_result;
};
ENGINE_RECORD(StageEnd);

ENGINE_DESCRIBE(StageEnd, "StageEnd")
{
    record.Base<LevelDesignActionTask>();
}

class StageFail final : public LevelDesignActionTask
{
public:
    std::string Info() const override { return "스테이지 공략 실패"; }

private:
    void OnBegin() override
    {
        m_levelDesign->SetPlayTimeUpdate(false);
        m_result.Start(Tuning().OpenDelayDefeat);
        EndTutorial();
        GameLogicHandler::Sound().StopSoundBGM(Tuning().OpenDelayDefeat);
        Hud().OnStageFail();
    }

    void OnCustomUpdate() override
    {
        if (m_result.RunsOut(DeltaTime()))
            GameLogicHandler::Logic().OnCompleteDungeon(false);
    }

    Delay m_result;
};
ENGINE_RECORD(StageFail);

ENGINE_DESCRIBE(StageFail, "StageFail")
{
    record.Base<LevelDesignActionTask>();
}

}

void RegisterStageEndTasks()
{
    engine::GraphRegister::Add<StageClear, StageEnd, StageFail>();
}
