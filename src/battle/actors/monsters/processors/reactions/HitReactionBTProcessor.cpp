/*
 * Runs a monster's hit reaction as a small state machine. StartReaction copies the actor's
 * reaction data into members and branches into an immobilised state, a knock-out or a flinch, the
 * last of which also covers knock-backs. Each update first lets CheckInterrupt end or restart the
 * reaction, and then advances the timers of the branch in hand. Those timers are shared between
 * the branches, so every start must reset them.
 */
#include "battle/actors/monsters/processors/reactions/HitReactionBTProcessor.h"

#include "battle/action/ActionPlayer.h"
#include "battle/actors/monsters/MonsterAI.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/movement/WallImpact.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "gamedesign/tuning/GameConstants.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "gamedesign/tuning/MonsterConstants.h"

#include <algorithm>

namespace Tarnwick::BTProcessor {

namespace {

constexpr std::int32_t MaxReactionCount = 20;

struct ImmobilizedPose
{
    EImmobilizedState state;
    std::string_view action; // loops; empty: the present one goes on
    float speed;
    float freezeAfter; // seconds; 0: never
};
// A state without a row, and so without a pose, still stops the monster. Petrification lets the
// present action run on for 0.5 seconds before it freezes.
constexpr ImmobilizedPose ImmobilizedPoses[] = {
    {EImmobilizedState::Stun, "Stun", 1, 0},
    {EImmobilizedState::Paralysis, "Hit1", 1, 0.2f},
    {EImmobilizedState::Petrification, "", 1, 0.5f},
    {EImmobilizedState::Pressed, "Hit1", 0, 0.01f},
};

const GameConstants& Tuning()
{
    return GameLogicHandler::Logic().GameConstants();
}

}

void HitReactionBTProcessor::OnStart()
{
    m_reactionCount = 0;
    StartReaction();
}

// Also called in mid-run by CheckInterrupt, so what belongs to a single reaction is reset here or
// in the branch it calls. The wall count is left alone because it spans the whole run.
void HitReactionBTProcessor::StartReaction()
{
    m_ai.SetAITask(BaseAI::REACTION);
    m_ai.ReleaseAIState(EAIState::HitReaction);
    m_ai.ClearAICache();
    m_ai.SetContactEvent([this](engine::Vector3 normal) { OnWallContact(normal); });

    Actor::Reaction& reaction = m_actor.CurrentHitReaction();
    // Both flags are used up here. A leftover override could restart the reaction again, and a
    // leftover wall flag would make a later knock-out count as a wall impact.
    reaction.overrideHitReaction = false;
    const bool isWallImpact = std::exchange(reaction.isWallImpact, false);
    m_state = reaction.state;
    m_actionKey = reaction.actionID;
    m_upActionSpeed = reaction.knockOutInfo != nullptr ? reaction.knockOutInfo->upActionSpeed : 1;
    m_downActionSpeed = reaction.knockOutInfo != nullptr ? reaction.knockOutInfo->downActionSpeed : 1;
    m_immobilizedCache = m_actor.CurrentImmobilized().state;
    m_endTimer = 0;
    m_stopAniTimer = 0;

    const MonsterSkillGroup* group = m_ai.CurrentSkillGroup();
    if (m_actor.IsImmobilized() || (group != nullptr && group->comboStopWhenReaction))
        m_ai.CancelSkill();

    // Immobilisation outranks the kind of hit, so a stunned monster that is also knocked out takes
    // the stun's pose.
    if (m_actor.IsImmobilized())
        StartImmobilized();
    else if (m_state == EHitState::KnockOut)
        StartKnockOut(isWallImpact);
    else
        StartFlinch();
}

void HitReactionBTProcessor::StartImmobilized()
{
    m_actor.MC().SpinStop();
    m_actor.MC().MoveStop();
    const auto pose = std::ranges::find(ImmobilizedPoses, m_immobilizedCache, &ImmobilizedPose::state);
    if (pose == std::end(ImmobilizedPoses))
        return;
    if (!pose->action.empty())
        Play({.key = pose->action, .speed = pose->speed, .loop = true});
    m_stopAniTimer = pose->freezeAfter;
}

void HitReactionBTProcessor::StartKnockOut(bool isWallImpact)
{
    const std::vector<std::string>& substitutes = m_actor.RS().supersedWallImpactActions;
    // A substitute action needs all three: a wall impact, a status that supersedes it, and a list
    // that is not empty.
    if (isWallImpact && m_actor.RS().SupersedeWallImpact() && !substitutes.empty()) {
        const std::int32_t index = GameLogicHandler::Logic().RollDice(0, static_cast<std::int32_t>(substitutes.size()));
        m_timer = Play({.key = substitutes[index], .transition = Tuning().HitTransition});
    } else {
        m_timer = Play({.key = m_actionKey, .suffix = "Start", .transition = Tuning().KnockOutTransition});
    }
    m_isFalling = false;
    m_isKnockOutEnd = false;
}

void HitReactionBTProcessor::StartFlinch()
{
    // Without an action the timer starts at 0, so a plain flinch ends on its first update.
    m_timer = m_actionKey.empty() ? 0 : Play({.key = m_actionKey, .transition = Tuning().HitTransition});
    m_stopKnockBackAni = false;
    if (m_state != EHitState::KnockBack)
        return;
    m_endTimer = GameLogicHandler::Logic().InGameConstants().KnockBackAddDuration;
    m_stopAniTimer = m_actor.MonsterConstants().KnockBackAniStopTime;
    // A stop time of zero or less freezes the pose at once, since a timer at 0 stands for no
    // freeze.
    if (m_stopAniTimer <= 0) {
        FreezePose();
        m_stopKnockBackAni = true;
    }
}

void HitReactionBTProcessor::OnUpdate()
{
    if (CheckInterrupt())
        return;
    const float dt = StepTime();
    // Tested before the kind of hit, in the same order as in StartReaction, so that the update
    // matches the branch that was started.
    if (m_immobilizedCache != EImmobilizedState::None) {
        if (RunsOut(m_stopAniTimer, dt))
            FreezePose();
        if (!m_actor.IsImmobilized())
            EndAction(false);
    } else if (m_state == EHitState::KnockBack) {
        UpdateKnockBack(dt);
    } else if (m_state == EHitState::KnockOut) {
        UpdateKnockOut(dt);
    } else if ((m_timer -= dt) <= 0) {
        EndAction(false);
    }
}

// The order decides which event wins. Death, grogginess and a snowball end the run before a new
// immobilisation or an overriding hit can restart it, and either restart goes ahead of the portal
// test.
bool HitReactionBTProcessor::CheckInterrupt()
{
    const EImmobilizedState immobilized = m_actor.CurrentImmobilized().state;
    if (m_actor.IsDead() || (m_actor.UseGroggy() && m_actor.IsGroggy()) || immobilized == EImmobilizedState::SnowBall) {
        EndAction(true);
    } else if (m_actor.IsImmobilized() && immobilized != m_immobilizedCache) {
        m_actor.MC().PushStop();
        StartReaction();
    } else if (m_ai.CheckAIState(EAIState::HitReaction) && m_actor.CurrentHitReaction().overrideHitReaction) {
        StartReaction();
    } else if (m_actor.IsInsidePortal()) {
        EndAction(true);
    } else {
        // The running reaction absorbs a hit that does not override it.
        m_ai.ReleaseAIState(EAIState::HitReaction);
        m_actor.CurrentHitReaction().overrideHitReaction = false;
        return false;
    }
    return true;
}

// Goes through up to three phases: the pose frozen while the push lasts, the rest of the hit
// action, then an idle wait. The action's timer stands still while the pose is frozen.
void HitReactionBTProcessor::UpdateKnockBack(float dt)
{
    if (RunsOut(m_stopAniTimer, dt)) {
        m_stopKnockBackAni = true;
        FreezePose();
    }
    if (m_stopKnockBackAni) {
        if (!m_actor.MC().IsReaction()) {
            m_actor.ActionPlayer().SetActionSpeed(1);
            m_stopKnockBackAni = false;
        }
    } else if (m_timer <= 0) {
        if ((m_endTimer -= dt) <= 0)
            EndAction(false);
    } else if (RunsOut(m_timer, dt)) {
        Play({.key = "Idle", .transition = Tuning().HitTransition, .loop = true});
        // A remainder below zero in m_timer shortens the wait: with -0.03 left there, a wait of
        // 0.5 becomes 0.47.
        m_endTimer += m_timer;
    }
}

// The first action must run out before falling or landing is looked at, even if the monster is
// already on the ground.
void HitReactionBTProcessor::UpdateKnockOut(float dt)
{
    MovingController& movement = m_actor.MC();
    if (m_timer > 0) {
        if (RunsOut(m_timer, dt) && !m_actor.RS().SupersedeWallImpact())
            PlayKnockOutLoop(m_actionKey, m_upActionSpeed);
        return;
    }
    // Checked ahead of Land, so the time for getting up first counts down on the update after the
    // landing.
    if (m_isKnockOutEnd && (m_endTimer -= dt) <= 0) {
        EndAction(false);
        return;
    }
    // The exchange sets the flag and yields its old value, so the falling speed is applied once
    // per knock-out.
    if (movement.IsFalling() && !std::exchange(m_isFalling, true))
        m_actor.ActionPlayer().SetActionSpeed(m_downActionSpeed);
    if (!m_isKnockOutEnd && !movement.IsAerial())
        Land();
    if (!movement.IsReaction())
        movement.SpinStop();
}

void HitReactionBTProcessor::Land()
{
    // Set first so that later updates do not land again.
    m_isKnockOutEnd = true;
    m_actor.CurrentHitReaction().Clear();
    m_actor.MC().SpinStop();
    if (m_actor.RS().SupersedeWallImpact())
        EndAction(false);
    else
        m_endTimer = Play({.key = m_actionKey, .suffix = "End", .transition = 0});
}

void HitReactionBTProcessor::FreezePose() const
{
    m_actor.ActionPlayer().SetActionSpeed(0);
}

void HitReactionBTProcessor::OnWallContact(engine::Vector3 normal)
{
    // The count passes 20 only after the 21st wall, so contacts from the 22nd on are ignored for
    // the rest of the run.
    if (m_reactionCount > MaxReactionCount)
        return;
    if (const WallConstants::DynamicWallData* wall = WallImpact::Meet(m_actor, normal)) {
        WallImpact::StartHitStop(m_actor, *wall);
        m_actor.MC().Shake(true);
        ++m_reactionCount;
    }
}

void HitReactionBTProcessor::OnStop()
{
    m_actor.MC().SpinStop();
    // The callback captures this object, so it must be taken off whenever the run ends; OnAbandon
    // does the same.
    m_ai.SetContactEvent({});
    if (!m_actor.IsDead())
        m_actor.CurrentHitReaction().Clear();
}

void HitReactionBTProcessor::OnAbandon()
{
    m_ai.SetContactEvent({});
}

}
