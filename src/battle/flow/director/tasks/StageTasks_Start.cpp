#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/camera/CameraController.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/director/tasks/LevelDesignActionTask.h"
#include "battle/flow/director/tasks/StageTasks.h"
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/map/MapController.h"
#include "battle/flow/state/BattleAccess.h"
#include "battle/flow/tutorial/SituationSignReceiver.h"
#include "battle/presentation/hud/IMainUI.h"
#include "engine/Error.h"
#include "engine/graph/GraphRegister.h"
#include "engine/text/Format.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "resources/ResourceHandler.h"
#include "screens/core/IUIAssetHandler.h"
#include "screens/core/LoadingUI.h"
#include "services/ISoundHandler.h"

using CorvexSDK::Legacy::Game::BT::LevelDesignActionTask;
using run_state::Hud;

namespace {

// Places the player, unseen, and lifts the loading curtain.
class InitStage final : public LevelDesignActionTask
{
public:
    float duration = 1;          // seconds
    float closeLoadingDelay = 0; // seconds; 0: the curtain stays

    std::string Info() const override { return "Stage 초기화"; }

private:
    void OnBegin() override
    {
        GameLogicManager& logic = GameLogicHandler::Logic();
        const DungeonTable& stage = m_levelDesign->Data();
        const engine::Vector2Int cell{engine::SaturateToInt32(stage.playerSpawnPoint.x),
                                      engine::SaturateToInt32(stage.playerSpawnPoint.y)};
        const engine::Vector3 position = m_levelDesign->MapController().ConvertWorldPosition(cell, true);
        m_duration = duration;
        m_loadingDelay = closeLoadingDelay;

        PlayerActor* player = logic.CreatePlayerActor(logic.LogicDesc().playerID, position, engine::Quaternion(), "",
                                                      stage.inGamePlayerStatusID);
        if (player == nullptr) {
            m_levelDesign->SetState(LevelDesign::EState::StageFail);
            return;
        }
        player->SetVisibleAllAndLock(false, false, true);
        logic.CameraController().SetTarget(*player);
        GameLogicHandler::Sound().SetAudioListenerParent(&player->Object());
        logic.FindPortal();
        Hud().ShowPauseButton(false);
        Hud().SetTouchBlocker(true);
        Hud().InitAutoButton();
    }

    void OnCustomUpdate() override
    {
        if (m_loadingDelay > 0 && (m_loadingDelay -= DeltaTime()) <= 0)
            LiftCurtain();
        m_duration -= DeltaTime();
        if (m_duration <= 0 && m_loadingDelay <= 0)
            EndAction(true);
    }

    void OnStop() override
    {
        if (GameLogicHandler::Logic().LogicDesc().playTutorialWave)
            GameLogicHandler::SituationSignReceiver().SendSituationSign(Tarnwick::ESituationEnum::INIT_STAGE, -1);
    }

    static void LiftCurtain()
    {
        if (auto* curtain = dynamic_cast<Tarnwick::UI::LoadingUI*>(
                GameLogicHandler::Resource().UI().GetUI(Tarnwick::UIManager::EUIType::LoadingUI))) {
            curtain->PlayEnding();
            curtain->ReserveClose();
        }
    }

    float m_duration = 0;
    float m_loadingDelay = 0;
};
ENGINE_RECORD(InitStage);

ENGINE_DESCRIBE(InitStage, "InitStage")
{
    record.Base<LevelDesignActionTask>();
    ENGINE_MEMBERS(duration, closeLoadingDelay);
}

// Waits a moment, then lets the player's own graph play its entrance. A stage that could not make its player is lost.
class PlayerSpawn final : public LevelDesignActionTask
{
public:
    std::string Info() const override { return "플레이어 등장!!!"; }

private:
    void OnBegin() override { m_delay = GameLogicHandler::Logic().InGameConstants().PlayerAppearDelay; }

    void OnCustomUpdate() override
    {
        if ((m_delay -= DeltaTime()) <= 0)
            EndAction(true);
    }

    void OnStop() override
    {
        GameLogicManager& logic = GameLogicHandler::Logic();
        Hud().SetTouchBlocker(false);
        PlayerActor* player = logic.FindPlayer();
        if (player == nullptr)
            return;
        m_levelDesign->SetState(LevelDesign::EState::StartWave);
        player->PlayerAI().SetAIState(EAIState::Appear);
        if (logic.LogicDesc().playTutorialWave)
            player->AppendPassives(player, logic.InGameConstants().TutorialPassive, true);
    }

    float m_delay = 0;
};
ENGINE_RECORD(PlayerSpawn);

ENGINE_DESCRIBE(PlayerSpawn, "PlayerSpawn")
{
    record.Base<LevelDesignActionTask>();
}

// These two only mark a place in a graph: they run until a While above them ends them.
class Transition final : public LevelDesignActionTask
{
public:
    bool fadeIn = false;
    float time = 0;
    float delay = 0;

    std::string Info() const override
    {
        return engine::Format(fadeIn ? "Fade In ({0} / {1})" : "Fade Out ({0} / {1})", time, delay);
    }
};
ENGINE_RECORD(Transition);

ENGINE_DESCRIBE(Transition, "Transition")
{
    record.Base<LevelDesignActionTask>();
    ENGINE_MEMBERS(fadeIn, time, delay);
}

class OpenSelectWeaponUI final : public LevelDesignActionTask
{
public:
    std::string Info() const override { return "무기선택 UI Open"; }
};
ENGINE_RECORD(OpenSelectWeaponUI);

ENGINE_DESCRIBE(OpenSelectWeaponUI, "OpenSelectWeaponUI")
{
    record.Base<LevelDesignActionTask>();
}

// For actors' graphs as well.
class CheckStageState : public engine::ConditionTask
{
public:
    LevelDesign::EState state{};

    std::string Info() const override { return engine::Format("{0} 상태이면", engine::EnumerationText(state)); }

private:
    bool OnCheck() override { return run_state::HasDirector() && run_state::Director().State() == state; }
};
ENGINE_RECORD(CheckStageState);

ENGINE_DESCRIBE(CheckStageState, "CheckStageState")
{
    record.Base<engine::ConditionTask>();
    ENGINE_MEMBERS(state);
}

class CheckLevelDesignState final : public CheckStageState
{
public:
    std::string Info() const override { return engine::Format("상태가 {0} 이면", engine::EnumerationText(state)); }
};
ENGINE_RECORD(CheckLevelDesignState);

ENGINE_DESCRIBE(CheckLevelDesignState, "CheckLevelDesignState")
{
    record.Base<CheckStageState>();
}

}

void RegisterStageStartTasks()
{
    engine::GraphRegister::Add<InitStage, PlayerSpawn, Transition, OpenSelectWeaponUI, CheckStageState,
                               CheckLevelDesignState>();
}
