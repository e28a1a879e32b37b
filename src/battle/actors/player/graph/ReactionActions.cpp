// What the hero plays while hits and immobilising states have hold of it.
#include "battle/action/ActionPlayer.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/movement/WallImpact.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/player/graph/PlayerActionTask.h"
#include "battle/flow/clocks/EntityClock.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/graph/GraphRegister.h"
#include "gamedesign/tuning/GameConstants.h"
#include "gamedesign/tuning/PlayerConstants.h"

#include <algorithm>
#include <utility>

namespace GraphTasks::Player {

namespace {

struct ImmobilizedPose
{
    EImmobilizedState state;
    std::string_view key; // of an action that loops
    bool isOwn;           // the character's action, not the common one
    float speed;
    float offset;      // seconds
    float freezeAfter; // seconds; 0: never
};
constexpr ImmobilizedPose ImmobilizedPoses[] = {
    {EImmobilizedState::Stun, "Stun", false, 1, 0, 0},
    {EImmobilizedState::Paralysis, "Hit1", false, 1, 0, 0.2f},
    {EImmobilizedState::Petrification, "Hit1", true, 0, 0, 0.01f},
    {EImmobilizedState::SnowBall, "KnockOut1Loop", false, 1, 0, 0},
    {EImmobilizedState::Pressed, "KnockOut1End", false, 1, 0.5f, 0.2f},
};

const GameConstants& Tuning()
{
    return GameLogicHandler::Logic().GameConstants();
}

// A new state or an overriding hit starts it over. It succeeds only by death, so that the graph goes on below it.
class HitReactionAction final : public PlayerActionTask
{
public:
    std::string Info() const override { return Summary("맞는 리액션"); }

private:
    void OnBegin() override { DoReaction(); }
    void OnCustomUpdate() override;
    void OnStop() override;
    void OnAbandon() override { m_ai->SetContactEvent({}); }

    void DoReaction();
    void StartImmobilized();
    void StartKnockOut(bool isWallImpact);
    void StartFlinch();
    bool CheckInterrupt();
    void UpdateKnockBack();
    void UpdateKnockOut();
    void Land();
    void OnWallContact(engine::Vector3 normal) const;
    // True in the step in which the pose freezes.
    bool FreezeWhenDue();
    void SetActionSpeed(float speed) const { m_actor->ActionPlayer().SetActionSpeed(speed); }

    // As they were at the start.
    EImmobilizedState m_immobilizedCache = EImmobilizedState::None;
    EHitState m_state = EHitState::None;
    std::string m_actionKey;
    const Hit::KnockOutInfo* m_knockOutInfo = nullptr;

    // Seconds left: of the first action, of getting up, and until the pose freezes.
    float m_timer = 0;
    float m_endTimer = 0;
    float m_stopAniTimer = 0;
    bool m_stopKnockBackAni = false;
    bool m_isFalling = false;
    bool m_isKnockOutEnd = false;
};
ENGINE_RECORD(HitReactionAction);

ENGINE_DESCRIBE(HitReactionAction, "GraphTasks.Player.HitReactionAction")
{
    record.Base<PlayerActionTask>();
}

void HitReactionAction::DoReaction()
{
    Release({EAIState::HitReaction});
    DropSkill();
    m_ai->ReleaseForceSkill();
    BeginTask(BaseAI::REACTION);
    m_ai->SetContactEvent([this](engine::Vector3 normal) { OnWallContact(normal); });

    Actor::Reaction& reaction = m_actor->CurrentHitReaction();
    reaction.overrideHitReaction = false;
    const bool isWallImpact = std::exchange(reaction.isWallImpact, false);
    m_state = reaction.state;
    m_actionKey = reaction.actionID;
    m_knockOutInfo = reaction.knockOutInfo;
    m_immobilizedCache = m_actor->CurrentImmobilized().state;
    m_stopAniTimer = 0;

    if (m_actor->IsImmobilized())
        StartImmobilized();
    else if (m_state == EHitState::KnockOut)
        StartKnockOut(isWallImpact);
    else
        StartFlinch();
}

void HitReactionAction::StartImmobilized()
{
    const auto pose = std::ranges::find(ImmobilizedPoses, m_immobilizedCache, &ImmobilizedPose::state);
    if (pose != std::end(ImmobilizedPoses)) {
        m_actor->ActionPlayer().PlayAction(pose->isOwn ? OwnAction(pose->key) : CommonAction(pose->key),
                                           UsualTransition, pose->speed, pose->offset, true, nullptr);
        m_stopAniTimer = pose->freezeAfter;
    }
    m_actor->MC().SpinStop();
    m_actor->MC().MoveStop();
}

void HitReactionAction::StartKnockOut(bool isWallImpact)
{
    const std::vector<std::string>& substitutes = m_actor->RS().supersedWallImpactActions;
    if (isWallImpact && m_actor->RS().SupersedeWallImpact() && !substitutes.empty()) {
        const std::int32_t index = GameLogicHandler::Logic().RollDice(0, static_cast<std::int32_t>(substitutes.size()));
        m_timer = PlayOnce(CommonAction(substitutes[index]), Tuning().HitTransition);
    } else {
        m_timer = PlayOnce(CommonAction(m_actionKey + "Start"), Tuning().KnockOutTransition);
    }
    m_isFalling = false;
    m_isKnockOutEnd = false;
}

void HitReactionAction::StartFlinch()
{
    m_timer = m_actionKey.empty() ? 0 : PlayOnce(CommonAction(m_actionKey), Tuning().HitTransition);
    if (m_state != EHitState::KnockBack)
        return;
    m_stopAniTimer = m_actor->PlayerConstants().KnockBackAniStopTime;
    m_stopKnockBackAni = m_stopAniTimer <= 0;
    if (m_stopKnockBackAni)
        SetActionSpeed(0);
}

void HitReactionAction::OnCustomUpdate()
{
    if (CheckInterrupt())
        return;
    if (m_immobilizedCache != EImmobilizedState::None) {
        FreezeWhenDue();
        if (!m_actor->IsImmobilized())
            Fail();
    } else if (m_state == EHitState::KnockBack) {
        UpdateKnockBack();
    } else if (m_state == EHitState::KnockOut) {
        UpdateKnockOut();
    } else if (CountDown(m_timer)) {
        Fail();
    }
}

bool HitReactionAction::CheckInterrupt()
{
    if (m_actor->IsDead())
        return Succeed();
    if (m_actor->IsImmobilized() && m_actor->CurrentImmobilized().state != m_immobilizedCache) {
        m_actor->MC().PushStop();
        DoReaction();
        return true;
    }
    if (Is(EAIState::HitReaction) && m_actor->CurrentHitReaction().overrideHitReaction) {
        DoReaction();
        return true;
    }
    if (YieldsToSkill() || YieldsToMove())
        return Fail();
    if (AllowsAttack())
        return HasTargetForAttack(1) && Fail();

    // The running reaction absorbs a hit that does not override it.
    Release({EAIState::HitReaction});
    m_actor->CurrentHitReaction().overrideHitReaction = false;
    return false;
}

bool HitReactionAction::FreezeWhenDue()
{
    if (m_stopAniTimer <= 0 || !CountDown(m_stopAniTimer))
        return false;
    SetActionSpeed(0);
    return true;
}

void HitReactionAction::UpdateKnockBack()
{
    if (FreezeWhenDue())
        m_stopKnockBackAni = true;
    if (!m_stopKnockBackAni) {
        if (CountDown(m_timer))
            Fail();
    } else if (!m_actor->MC().IsReaction()) {
        SetActionSpeed(1);
        m_stopKnockBackAni = false;
    }
}

void HitReactionAction::UpdateKnockOut()
{
    if (m_timer > 0) {
        if (CountDown(m_timer) && !m_actor->RS().SupersedeWallImpact()) {
            PlayLoop(CommonAction(m_actionKey + "Loop"), Tuning().KnockOutTransition);
            SetActionSpeed(m_knockOutInfo != nullptr ? m_knockOutInfo->upActionSpeed : 1);
        }
        return;
    }
    if (m_isKnockOutEnd) {
        if (CountDown(m_endTimer))
            Fail();
        return;
    }
    MovingController& movement = m_actor->MC();
    if (movement.IsFalling() && !std::exchange(m_isFalling, true))
        SetActionSpeed(m_knockOutInfo != nullptr ? m_knockOutInfo->downActionSpeed : 1);
    if (!movement.IsAerial())
        Land();
    if (!movement.IsReaction())
        movement.SpinStop();
}

void HitReactionAction::Land()
{
    m_isKnockOutEnd = true;
    m_actor->CurrentHitReaction().Clear();
    if (m_actor->RS().SupersedeWallImpact())
        Fail();
    else
        m_endTimer = PlayOnce(CommonAction(m_actionKey + "End"), 0);
}

void HitReactionAction::OnWallContact(engine::Vector3 normal) const
{
    const WallConstants::DynamicWallData* wall = WallImpact::Meet(*m_actor, normal);
    if (wall == nullptr)
        return;
    if (!m_actor->IsDead())
        WallImpact::StartHitStop(*m_actor, *wall);
    m_actor->MC().Shake(true);
}

void HitReactionAction::OnStop()
{
    m_actor->MC().SpinStop();
    m_ai->SetContactEvent({});
    DropSkillUnlessDue();
    if (!m_actor->IsDead())
        m_actor->CurrentHitReaction().Clear();
}

class SnowBallAction final : public PlayerActionTask
{
public:
    std::string Info() const override { return Summary("스노우볼"); }

private:
    static constexpr float MaxDurationTime = 2;

    void OnBegin() override
    {
        m_durationAccTime = 0;
        PlayLoop(CommonAction("KnockOut1Loop"));
        m_ai->ClearAICache();
        Release({EAIState::HitReaction});
        m_actor->MC().ReactionStop();
        OnCustomUpdate(); // the first step counts too
    }
    void OnCustomUpdate() override
    {
        m_durationAccTime += GameLogicHandler::Logic().LevelDesign().Clock().DeltaTime();
        if (m_actor->CurrentImmobilized().state != EImmobilizedState::SnowBall || m_durationAccTime >= MaxDurationTime)
            Fail();
    }

    float m_durationAccTime = 0; // seconds of the stage's clock
};
ENGINE_RECORD(SnowBallAction);

ENGINE_DESCRIBE(SnowBallAction, "GraphTasks.Player.SnowBallAction")
{
    record.Base<PlayerActionTask>();
}

}

void RegisterReactionActions()
{
    engine::GraphRegister::Add<HitReactionAction, SnowBallAction>();
}

}
