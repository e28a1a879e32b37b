// The actions of a monster that only stands there: in a battle, and as the figure of the lobby's boss challenge.
#include "battle/actors/monsters/MonsterAI.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/monsters/graph/MonsterActionTask.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/graph/GraphRegister.h"
#include "gamedesign/tuning/ActorFigureConstants.h"

namespace GraphTasks::Monster {

namespace {

// Puts the monster at rest and ends within OnBegin, so the graph goes on at once while the looped
// action keeps playing.
struct IdleAction final : MonsterActionTask
{
    std::string Info() const override { return Colored("대기"); }
    void OnBegin() override
    {
        m_actor->AI().SetAITask(BaseAI::IDLE);
        m_actor->AI().ClearAICache();
        m_actor->MC().MoveStop();
        // An Idle loop that is already on is left alone, so running this task again does not start
        // it over.
        if (!IsPlaying("Idle"))
            Play("Idle", -1, true);
        EndAction(false);
    }
};
ENGINE_RECORD(IdleAction);

ENGINE_DESCRIBE(IdleAction, "GraphTasks.Monster.IdleAction")
{
    record.Base<MonsterActionTask>();
}

// Keeps the figure before the camera of its view until the view asks for another state.
class FigureAction : public MonsterActionTask
{
protected:
    explicit FigureAction(EAIState endingState) : m_endingState(endingState) {}

    void OnBegin() override
    {
        // With both at 0 no action counts as unfinished, so UpdatePhase can start the first one
        // right here, also when the task runs again.
        m_timer = 0;
        m_duration = 0;
        UpdatePhase();
    }
    // False while the last one still plays, or this one is on already.
    bool TryPlayNext(std::string_view key, float transition, bool loop)
    {
        // An action of 2 seconds holds back the next until m_timer reaches 2. After that a loop
        // goes on by itself, because IsPlaying refuses its own key.
        if (m_timer < m_duration || IsPlaying(key))
            return false;
        m_timer = 0;
        m_duration = Play(key, transition, loop);
        return true;
    }

private:
    virtual void UpdatePhase() = 0;

    void OnCustomUpdate() final
    {
        // Checked before anything else, so the frame that ends the task neither moves the figure
        // nor starts another action.
        if (m_actor->AI().CheckAIState(m_endingState)) {
            EndAction(false);
            return;
        }
        m_timer += DeltaTime();
        Place();
        UpdatePhase();
    }
    void Place() const
    {
        // Without an anchor the figure stays where it is, but its timer and its actions go on.
        const auto anchor = GetBlackboard().Get<engine::Ref<engine::Transform>>("ProfilePosition");
        if (!anchor)
            return;
        // A figure without an entry under its own ID uses the common one. The offset is added
        // along the world's axes, whatever the anchor's rotation: an anchor at (1, 2, 0) with
        // Offset (0, -1) and Distance 5 gives (1, 1, 5).
        const auto& figures = GameLogicHandler::Logic().ActorFigureConstants();
        const auto own = figures.FigureDatas.find(m_actor->ID());
        const auto& figure = own != figures.FigureDatas.end() ? own->second : figures.commonFigureData;
        m_actor->MC().SetPosition3D(anchor->Position() +
                                    engine::Vector3{figure.Offset.x, figure.Offset.y, figure.Distance});
    }

    EAIState m_endingState;
    float m_timer = 0;    // seconds since the last action began
    float m_duration = 0; // of that action
};

// Plays LobbyAppear once, then loops LobbyIdle until the AI state is LobbyIdle, when the graph can
// pass to another task.
class LobbyBossChallengeAction final : public FigureAction
{
public:
    LobbyBossChallengeAction() : FigureAction(EAIState::LobbyIdle) {}
    std::string Info() const override { return Colored("[보스 챌린지 UI]\n등장 및 대기"); }

private:
    void OnBegin() override
    {
        // Must come before the base's OnBegin, which calls UpdatePhase at once; otherwise a second
        // run would skip LobbyAppear.
        m_hasAppeared = false;
        FigureAction::OnBegin();
    }
    void UpdatePhase() override
    {
        // The flag turns true only when LobbyAppear has really started. From then on TryPlayNext
        // itself holds LobbyIdle back until the appearance has run its length.
        if (m_hasAppeared)
            TryPlayNext("LobbyIdle", -1, true);
        else
            m_hasAppeared = TryPlayNext("LobbyAppear", 0, false);
    }

    bool m_hasAppeared = false;
};
ENGINE_RECORD(LobbyBossChallengeAction);

ENGINE_DESCRIBE(LobbyBossChallengeAction, "GraphTasks.Monster.LobbyBossChallengeAction")
{
    record.Base<MonsterActionTask>();
}

// The counterpart that only loops LobbyIdle, and ends when the AI state asks for LobbyAppear.
class LobbyBossChallengeIdleAction final : public FigureAction
{
public:
    LobbyBossChallengeIdleAction() : FigureAction(EAIState::LobbyAppear) {}
    std::string Info() const override { return Colored("[보스 챌린지 UI]\n대기"); }

private:
    void UpdatePhase() override { TryPlayNext("LobbyIdle", 0, true); }
};
ENGINE_RECORD(LobbyBossChallengeIdleAction);

ENGINE_DESCRIBE(LobbyBossChallengeIdleAction, "GraphTasks.Monster.LobbyBossChallengeIdleAction")
{
    record.Base<MonsterActionTask>();
}

}

void RegisterFigureActions()
{
    engine::GraphRegister::Add<IdleAction, LobbyBossChallengeAction, LobbyBossChallengeIdleAction>();
}

}
