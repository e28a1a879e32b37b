// The life of a power-up pod: it appears, waits until the player collects it, and vanishes.
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/monsters/SkilledAction.h"
#include "battle/actors/monsters/graph/MonsterActionTask.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/presentation/hud/IMainUI.h"
#include "battle/presentation/world/IEntityUI.h"
#include "engine/graph/GraphRegister.h"
#include "gamedesign/tuning/InGameConstants.h"

namespace GraphTasks::Monster {

namespace {

// Sets up the pod's state, then its passives, and ends within OnBegin so that the graph can go on
// to the waiting.
struct ProductAppearAction final : MonsterActionTask
{
    std::string Info() const override { return Colored("Product 등장"); }
    void OnBegin() override
    {
        m_actor->InitState();
        m_actor->ApeendPassiveToSelf();
        EndAction(false);
    }
};
ENGINE_RECORD(ProductAppearAction);

ENGINE_DESCRIBE(ProductAppearAction, "GraphTasks.Monster.ProductAppearAction")
{
    record.Base<MonsterActionTask>();
}

// Hands the pod to the player's own graph, which walks onto it and levels up. It ends when the pod has died.
class WaitInteractionAction final : public MonsterActionTask
{
public:
    std::string Info() const override { return Colored("상호작용 대기 중"); }

private:
    // Runs from Delay through WaitInteraction to WaitDead; losing the target starts the delay
    // over.
    enum class EState : std::uint8_t
    {
        Delay,
        WaitInteraction,
        WaitDead
    };

    void OnBegin() override;
    void OnCustomUpdate() override;

    void StartDelay();
    bool IsInReach(const PlayerActor& player) const;
    void Interact(PlayerActor& player);
    void HandOver(PlayerActor& player, EAIState request);
    void LevelUpAtOnce(PlayerActor& player);

    EState m_state = EState::Delay;
    float m_interactionDelay = 0; // seconds left
    SkilledAction m_appear;
};
ENGINE_RECORD(WaitInteractionAction);

ENGINE_DESCRIBE(WaitInteractionAction, "GraphTasks.Monster.WaitInteractionAction")
{
    record.Base<MonsterActionTask>();
}

void WaitInteractionAction::OnBegin()
{
    // Without a target the task ends before the pod plays Appear.
    if (!m_actor->HasTarget()) {
        EndAction(false);
        return;
    }
    m_appear.Play(*m_actor, "Appear");
    StartDelay();
}

void WaitInteractionAction::StartDelay()
{
    m_state = EState::Delay;
    m_interactionDelay = GameLogicHandler::Logic().InGameConstants().PowerUpPodInteractionDelay;
}

void WaitInteractionAction::OnCustomUpdate()
{
    // While there is no target the delay is held at its full length, and the countdown of Appear
    // stands still too.
    if (!m_actor->HasTarget()) {
        StartDelay();
        return;
    }
    // The test of TimeLeft keeps this from running again once Appear is over, so Idle is started a
    // single time. An Appear of 1 second at speed 2 gives way to it after half a second.
    if (m_appear.TimeLeft() > 0 && m_appear.Advance(DeltaTime()))
        Play("Idle", -1, true);

    switch (m_state) {
    case EState::Delay:
        // Tested before the time is taken off, so the state changes one update after the delay has
        // run out. With a delay of 0.5 and steps of 0.25, the third update changes the state and
        // the fourth is the first to test the reach.
        if (m_interactionDelay <= 0)
            m_state = EState::WaitInteraction;
        m_interactionDelay -= DeltaTime();
        break;
    case EState::WaitInteraction:
        // A target that is not a player never collects the pod.
        if (auto* player = dynamic_cast<PlayerActor*>(m_actor->TargetActor()); player != nullptr && IsInReach(*player))
            Interact(*player);
        break;
    case EState::WaitDead:
        if (m_actor->IsDead())
            EndAction(true);
        break;
    }
}

bool WaitInteractionAction::IsInReach(const PlayerActor& player) const
{
    // In reach as soon as the distance is no more than both radii together: with 0.5 and 0.4, from
    // 0.9 on. The player passed in must be the pod's target, since the distance is measured to
    // that.
    return m_actor->DistanceToTarget() <= m_actor->GetColliderRadius() + player.GetColliderRadius();
}

void WaitInteractionAction::Interact(PlayerActor& player)
{
    using EInput = PlayerAI::EEnableInputType;
    const PlayerAI& ai = player.PlayerAI();
    // Nothing has changed when this returns, so the next update simply tries again. A player
    // already told to level up at once is not asked a second time.
    if (!ai.CanPowerUp() || ai.CheckAIState(EAIState::ImmediatelyLevelUp))
        return;

    // During a skill or attack, one enabled input is enough to leave the level-up to the player's
    // graph; with none it happens at once. Otherwise the player must be moving, not immobilized
    // and free of a hit reaction, or the pod keeps waiting.
    if (ai.CheckAITask(BaseAI::SKILL) || ai.CheckAITask(BaseAI::ATTACK)) {
        if (ai.HasFlag(EInput::Attack) || ai.HasFlag(EInput::Skill) || ai.HasFlag(EInput::Move))
            HandOver(player, EAIState::LevelUp);
        else
            LevelUpAtOnce(player);
    } else if (player.MC().MoveType() == MovingController::EMoveType::Move && !player.IsImmobilized() &&
               player.CurrentHitReaction().state == EHitState::None) {
        HandOver(player, EAIState::LevelUp);
    }

    GameLogicManager& logic = GameLogicHandler::Logic();
    // WaitDead shows that one of the branches above has handed the pod over, so the tutorial's
    // speech bubble stays until then.
    if (m_state == EState::WaitDead && logic.LogicDesc().playTutorialWave)
        logic.IEntityUI().ReleaseSpeechBubbleUI(*m_actor);
}

void WaitInteractionAction::HandOver(PlayerActor& player, EAIState request)
{
    // The state alone does not say which pod is meant, so the player is given it before the
    // request is made.
    player.SetTargetProduct(m_actor);
    player.AI().SetAIState(request);
    m_state = EState::WaitDead;
}

// For a player in an action that nothing may interrupt.
void WaitInteractionAction::LevelUpAtOnce(PlayerActor& player)
{
    HandOver(player, EAIState::ImmediatelyLevelUp);
    // The pod is killed here rather than left to the player's graph. The task still ends through
    // WaitDead, in a later update that finds the pod dead.
    m_actor->OnDead(&player, false, false);
    player.AppendPassive(&player, PassiveID("PassiveSkill/Player/Player_Levelup_Effect"), false);
    GameLogicHandler::Logic().IMainUI().PlayPointUp();
}

// It never ends.
class ProductDisappearAction final : public MonsterActionTask
{
public:
    std::string Info() const override { return Colored("Product 없앰"); }

private:
    void OnBegin() override
    {
        // Stops the pod's effects before Dead begins, so they do not last through it.
        GameLogicHandler::Effect().StopAll(*m_actor);
        m_timer = Play("Dead", -1, false);
    }
    void OnCustomUpdate() override
    {
        m_timer -= DeltaTime();
        // The pod is marked for deletion only after the whole length of Dead. The timer then stays
        // at or below 0, so each further update sets the mark again.
        if (m_timer <= 0)
            m_actor->SetDelete(true);
    }

    float m_timer = 0; // seconds left
};
ENGINE_RECORD(ProductDisappearAction);

ENGINE_DESCRIBE(ProductDisappearAction, "GraphTasks.Monster.ProductDisappearAction")
{
    record.Base<MonsterActionTask>();
}

}

void RegisterPodActions()
{
    engine::GraphRegister::Add<ProductAppearAction, WaitInteractionAction, ProductDisappearAction>();
}

}
