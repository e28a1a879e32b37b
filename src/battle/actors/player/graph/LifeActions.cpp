// The moments of the hero's battle that are not fighting: entrance, level-up, death and return, and the stage's end.
#include "battle/action/ActionPlayer.h"
#include "battle/actors/body/SwitcherController.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/player/graph/PlayerActionTask.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/clocks/EntityClock.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/hud/IMainUI.h"
#include "engine/Log.h"
#include "engine/graph/GraphRegister.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "services/store/OxPrefs.h"

#include <algorithm>
#include <utility>

namespace GraphTasks::Player {

namespace {

GameLogicManager& Logic()
{
    return GameLogicHandler::Logic();
}

// Done within its first step: it resets the hero's state and succeeds at once.
struct SpawnAction final : PlayerActionTask
{
    std::string Info() const override { return Summary("스폰"); }
    void OnBegin() override
    {
        m_actor->InitState();
        Succeed();
    }
};
ENGINE_RECORD(SpawnAction);

ENGINE_DESCRIBE(SpawnAction, "GraphTasks.Player.SpawnAction")
{
    record.Base<PlayerActionTask>();
}

// Its end gives the hero its statistics and modules, and a resumed battle what it had.
class AppearAction final : public PlayerActionTask
{
public:
    std::string Info() const override { return Summary("등장"); }

private:
    void OnBegin() override
    {
        Release({EAIState::Appear});
        m_ai->ClearAICache();
        m_actor->SetVisibleAll(true, false, true);
        // Has to follow SetVisibleAll, which may show the weapons along with the body. They stay
        // hidden during the entrance until OnStop shows them.
        m_actor->ShowWeaponAll(false, false, true);
        m_timer = PlayOnce(OwnAction("Appear"), 0);
        Logic().Cache().InitRequestModuleList();
    }
    void OnCustomUpdate() override
    {
        // The end of the entrance is reported as a failure, not a success. The hand-over to the
        // battle is done in OnStop.
        if (CountDown(m_timer))
            Fail();
    }
    void OnStop() override;
    static void Restore(ContinueGameService& record);

    float m_timer = 0; // seconds left
};
ENGINE_RECORD(AppearAction);

ENGINE_DESCRIBE(AppearAction, "GraphTasks.Player.AppearAction")
{
    record.Base<PlayerActionTask>();
}

void AppearAction::OnStop()
{
    // The stage has held the model hidden until now; from here on actions may hide and show it.
    m_actor->SC().ClearPriority(ESwitcherType::Visible);
    m_actor->UnlockWeaponVisible();

    ContinueGameService& record = Logic().ContinueGameService();
    // Decides two things below: which level the statistics are computed for, and whether Restore
    // runs.
    const bool isResumed = record.IsEnableSetContinueData();
    m_actor->AppendOutGameInfo();
    // A fresh battle starts at level 1, a resumed one at the recorded level. The outgame
    // information is appended before this, so that the calculation can take it in.
    m_actor->Status().ReCalcStatus(Logic().LevelDesign().Data().inGamePlayerStatusID, isResumed ? record.GetLevel() : 1,
                                   true);
    Logic().Cache().AddInitPlayerModule();
    record.SetPlayerHP(m_actor->Status().HP());
    m_actor->ShowWeaponAll(true, false, true);
    // Comes after the statistics and the initial modules, so that the restored state is laid over
    // a complete hero.
    if (isResumed)
        Restore(record);
    // During the tutorial wave the button is not brought up here.
    if (!Logic().LogicDesc().playTutorialWave)
        Logic().IMainUI().ShowPauseButton(true);
}

// Runs only for a resumed battle, called from OnStop. Modules and passives are loaded before the
// player's HP, so that the HP is set on a hero that already has them.
void AppearAction::Restore(ContinueGameService& record)
{
    record.LoadModule();
    record.LoadPassive();
    record.LoadResurrectionCount();
    record.LoadRerollCount();
    record.LoadPlayerHP();
    Logic().LevelDesign().ContinueGameTimeScale = 1;
    record.LoadPowerUpPod();
}

// Steps onto the power-up pod, uses it up and poses.
class LevelUpAction final : public PlayerActionTask
{
public:
    std::string Info() const override { return Summary("레벨 업 포즈"); }

private:
    // None means that this run took nothing over, so OnStop has nothing to give back. Tween is the
    // short wait on the pod, during which nothing interrupts; LevelUp is the pose, which can be
    // broken off.
    enum class ELevelUpState
    {
        None,
        Tween,
        LevelUp,
    };

    static constexpr float Delay = 0.1f; // seconds on the pod before the pose

    void OnBegin() override;
    void OnCustomUpdate() override;
    void OnStop() override;

    void StartPose();
    bool CheckInterrupt();
    // Empty when there is none.
    std::string_view ReasonToBreakOff() const;
    bool IsLevelUpPodExist() const;
    // Null once it is used up.
    Actor* Pod() const;

    ELevelUpState m_levelUpState = ELevelUpState::None;
    float m_timer = 0; // seconds left of that state
};
ENGINE_RECORD(LevelUpAction);

ENGINE_DESCRIBE(LevelUpAction, "GraphTasks.Player.LevelUpAction")
{
    record.Base<PlayerActionTask>();
}

void LevelUpAction::OnBegin()
{
    // An immediate level-up was complete when its pod died.
    const bool wantsPose = Is(EAIState::LevelUp);
    // Both requests are dropped, including the immediate one that needs no pose, so that neither
    // starts this action again.
    Release({EAIState::LevelUp, EAIState::ImmediatelyLevelUp});
    m_levelUpState = wantsPose ? ELevelUpState::Tween : ELevelUpState::None;
    if (!wantsPose) {
        Fail();
        return;
    }

    BeginTask(BaseAI::LEVELUP);
    const Actor* pod = Pod();
    // If the pod is already gone, the hero is set to its own position and so stays where it is.
    m_actor->MC().SetPosition((pod != nullptr ? pod : m_actor)->MC().Position());
    PlayOnce(WeaponAction("Move"));
    m_timer = Delay;
    // Taken back in OnStop by an undo with the same type and priority; the two have to match.
    m_actor->SC().TrySetSwitch({ESwitcherType::EnableCollider, false, EPrioirty::Logic});
    m_actor->SetTarget(nullptr);
    // Recovery is paused from here until OnStop turns it on again.
    Logic().Cache().SetEndurabilityRecoveryState(false);
}

// The interrupt is tested before the countdown. Once it has failed the task, the countdown is
// skipped, so the same step cannot also succeed.
void LevelUpAction::OnCustomUpdate()
{
    if (m_levelUpState == ELevelUpState::Tween) {
        if (CountDown(m_timer))
            StartPose();
    } else if (!CheckInterrupt() && CountDown(m_timer)) {
        Succeed();
    }
}

void LevelUpAction::StartPose()
{
    // A turn of 180 degrees about the vertical axis, so the pose faces -z whichever way the hero
    // came.
    m_actor->MC().SetRotation(engine::Quaternion::FromEuler({0, -180, 0}));
    m_levelUpState = ELevelUpState::LevelUp;
    // Asked for again, because the pod may have died or been deleted during the delay.
    if (Actor* pod = Pod())
        pod->OnDead(m_actor, false, false);
    // The timer that counted the delay now counts the pose.
    m_timer = PlayOnce(OwnAction("LevelUp"));
    Logic().IMainUI().PlayPointUp();
    Tarnwick::OxPrefs::SetInt("CLEARED_TUTORIAL_ID", 1);
}

// With moving, attacking and skills all disabled the pose cannot be broken off; one of them being
// enabled is enough to look for a reason.
bool LevelUpAction::CheckInterrupt()
{
    using enum PlayerAI::EEnableInputType;
    if (!m_ai->CheckEnableInput(Move) && !m_ai->CheckEnableInput(Attack) && !m_ai->CheckEnableInput(Skill))
        return false;
    const std::string_view reason = ReasonToBreakOff();
    if (reason.empty())
        return false;
    engine::Log::Information(reason);
    return Fail();
}

// The first reason that applies wins: another pod in reach, then movement, then a skill. The views
// point to string literals, so they stay valid after the return.
std::string_view LevelUpAction::ReasonToBreakOff() const
{
    if (IsLevelUpPodExist())
        return "파워업 있어서 중단";
    if (Is(EAIState::MoveInput))
        return "움직여서 중단";
    return WantsSkill() ? "스킬사용해서 중단" : "";
}

bool LevelUpAction::IsLevelUpPodExist() const
{
    const float reach = Logic().InGameConstants().PowerUpPodFindDistance;
    const auto& pods = Logic().ActiveMonsterByType[static_cast<std::size_t>(MonsterActorTable::EMonsterType::Product)];
    return std::ranges::any_of(pods, [&](const MonsterActor* pod) {
        // The hero's own pod is left out, or the pose would interrupt itself. Squares are compared
        // to save the root: with a reach of 3, a pod at 2.5 gives 6.25 against 9.
        return !pod->IsDelete() && pod != m_actor->TargetProduct() &&
               engine::SquaredDistance(pod->MC().Position(), m_actor->MC().Position()) < reach * reach;
    });
}

// Covers both ways a pod can be spent, dead or marked for deletion, so callers need only test for
// null.
Actor* LevelUpAction::Pod() const
{
    Actor* pod = m_actor->TargetProduct();
    return pod != nullptr && !pod->IsDead() && !pod->IsDelete() ? pod : nullptr;
}

void LevelUpAction::OnStop()
{
    // OnBegin gave up before switching anything, so there is no collider or recovery to restore.
    if (m_levelUpState == ELevelUpState::None)
        return;
    // Runs after a finished pose and after an interrupted one alike, so the collider cannot stay
    // off because the hero moved away.
    m_actor->SC().TrySetSwitch(
        {.Type = ESwitcherType::EnableCollider, .State = true, .Priority = EPrioirty::Logic, .IsUndo = true});
    DropSkillUnlessDue();
    Logic().Cache().SetEndurabilityRecoveryState(true);
}

// Asks once for a resurrection, and succeeds when that is granted.
class DeadAction final : public PlayerActionTask
{
public:
    std::string Info() const override { return Summary("<b>주금</b>"); }

private:
    static constexpr float OfferDelay = 0.5f; // seconds after the action's end

    void OnBegin() override
    {
        m_ai->SetAITask(BaseAI::DEAD);
        // Cleared at each start, so that a later death asks again.
        m_deadFlag = false;
        m_actor->SC().TrySetSwitch({ESwitcherType::EnableCollider, false, EPrioirty::Logic});
        m_actor->MC().ReactionStop();
        // A death action of 2 seconds leads to the offer after 2.5.
        m_timer = PlayOnce(CommonAction("Dead")) + OfferDelay;
    }
    void OnCustomUpdate() override
    {
        // Counted by hand, because it has to follow the stage's clock.
        m_timer -= Logic().LevelDesign().Clock().DeltaTime();
        if (m_timer > 0)
            return;
        // The timer stays at or below zero from now on, so this line is reached in each later
        // step; the exchange lets just the first one ask.
        if (!std::exchange(m_deadFlag, true))
            Logic().TryResurrection();
        // Checked in the same step as the request, so an immediate grant is not delayed. Without
        // one the action goes on waiting.
        if (Is(EAIState::Resurrect))
            Succeed();
    }

    float m_timer = 0;       // seconds left, on the stage's clock
    bool m_deadFlag = false; // it has asked
};
ENGINE_RECORD(DeadAction);

ENGINE_DESCRIBE(DeadAction, "GraphTasks.Player.DeadAction")
{
    record.Base<PlayerActionTask>();
}

// Plays the return to life at the speed that the resurrection skill sets, and succeeds when it is
// over. It depends on that skill being in the battle's cache and fails without it.
class ResurrectAction final : public PlayerActionTask
{
public:
    std::string Info() const override { return Summary("부활"); }

private:
    void OnBegin() override
    {
        // The killing blow has left its reaction, which death took the place of.
        Release({EAIState::Resurrect, EAIState::HitReaction});
        m_actor->CurrentHitReaction().Clear();
        BeginTask(BaseAI::RESURRECT);
        const PlayerSkillInfo* skill = Logic().Cache().GetPlayerSkillInfo("Sword01_Resurrect");
        if (skill == nullptr) {
            engine::Log::WarningOnce("The hero returns without the skill \"Sword01_Resurrect\"");
            Fail();
            return;
        }
        // Kept for the countdown too, so that timer and animation run at the same pace: 3 seconds
        // at a speed of 1.5 are over after 2.
        m_speedMultiplier = skill->skillData->actionSpeed;
        m_timer = m_actor->ActionPlayer().PlayAction(OwnAction("Resurrect"), UsualTransition, m_speedMultiplier, 0,
                                                     false, skill);
    }
    void OnCustomUpdate() override
    {
        if (CountDown(m_timer, m_speedMultiplier))
            Succeed();
    }

    float m_timer = 0; // seconds left at speed 1
    float m_speedMultiplier = 1;
};
ENGINE_RECORD(ResurrectAction);

ENGINE_DESCRIBE(ResurrectAction, "GraphTasks.Player.ResurrectAction")
{
    record.Base<PlayerActionTask>();
}

// The pose, then idling without end.
class VictoryAction final : public PlayerActionTask
{
public:
    std::string Info() const override { return Summary("승리 포즈"); }

private:
    void OnBegin() override
    {
        Release({EAIState::Victory});
        BeginTask(BaseAI::VICTORY);
        m_timer = PlayOnce(OwnAction("Victory"));
        m_actor->MC().ReactionStop();
        m_actor->ShowWeaponAll(false, false, true);
        // Needs m_timer, so it has to stay behind PlayOnce. If the pose has no length, idling
        // begins at once.
        OnCustomUpdate(); // the first step counts too
    }
    void OnCustomUpdate() override
    {
        // Starts the idle action anew each time it runs out. Neither success nor failure is
        // reported, so the task ends only from outside.
        if (CountDown(m_timer))
            m_timer = PlayOnce(WeaponAction("Idle"));
    }

    float m_timer = 0; // seconds left of the action that plays
};
ENGINE_RECORD(VictoryAction);

ENGINE_DESCRIBE(VictoryAction, "GraphTasks.Player.VictoryAction")
{
    record.Base<PlayerActionTask>();
}

// It never ends: the hero stays as it is, but runs no further, nor on the spot.
struct EventStageEndAction final : PlayerActionTask
{
    std::string Info() const override { return Summary("스테이지 종료"); }
    void OnBegin() override
    {
        m_ai->ClearAICache();
        m_actor->MC().MoveStop();
        // A looping action, such as a run, would carry on without movement, so idling takes its
        // place. An action that plays once is left to finish.
        if (m_actor->ActionPlayer().CurrentActionInfo().loop)
            KeepLooping(WeaponAction("Idle"));
    }
};
ENGINE_RECORD(EventStageEndAction);

ENGINE_DESCRIBE(EventStageEndAction, "GraphTasks.Player.EventStageEndAction")
{
    record.Base<PlayerActionTask>();
}

}

// Makes the tasks above available to the graphs. A new one needs its record, its description and
// an entry in this list.
void RegisterLifeActions()
{
    engine::GraphRegister::Add<SpawnAction, AppearAction, LevelUpAction, DeadAction, ResurrectAction, VictoryAction,
                               EventStageEndAction>();
}

}
