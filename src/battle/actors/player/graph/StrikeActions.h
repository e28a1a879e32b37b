#pragma once

#include "battle/actors/player/graph/PlayerActionTask.h"
#include "engine/Math.h"
#include "gamedesign/tables/EActorStatusType.h"

struct PlayerDashAttackSkillData;
struct PlayerMovingSkillData;

// How a player attacks and uses skills. Without its skill's row each of them fails.
namespace GraphTasks::Player {

// The base of the three: one skill's action at a time, timed at its speed.
class StrikeAction : public PlayerActionTask
{
protected:
    // Takes the skill's weapon in hand and its speed from the statistic.
    void TakeSkill(const PlayerSkillInfo& skill, Tarnwick::EActorStatusType speedStatus);
    // One of the skill's weapon; the timer takes its length.
    void PlaySkillAction(std::string_view key, float transition, float offset, bool loop = false);
    void LookAtTarget(bool immediately = false) const;
    // Closes in on the target until it is within the skill's range.
    void UpdateAttach();
    void StartCombo(bool needsTarget) const;
    void RaiseSkillStart() const;
    // Only if the action came as far as its first attack.
    void RaiseSkillFinish() const;
    bool StopAndEnd(bool success);
    bool IsOut() const; // dead or immobilised
    bool IsCalledAway() const { return Is(EAIState::Victory) || Is(EAIState::LevelUp); }

    const PlayerSkillInfo* m_skillInfo = nullptr;
    float m_timer = 0; // seconds of the action's own time
    float m_speedMultiplier = 1;
    bool m_attach = false;
};

// One attack of the chain "Attack1", "Attack2" …, with its follow-ups.
class AttackAction final : public StrikeAction
{
public:
    std::string Info() const override { return Summary("공격"); }

private:
    void OnBegin() override;
    void OnCustomUpdate() override;
    void OnStop() override;

    void DoAttack(const PlayerSkillInfo* skill);
    bool CheckInterrupt();
    bool HasChainEnded() const;
};
ENGINE_RECORD(AttackAction);

// Freezes its action part of the way, runs up to the target round obstacles, and plays the rest.
class DashAttackAction final : public StrikeAction
{
public:
    std::string Info() const override { return Summary("대시 어택"); }

private:
    void OnBegin() override;
    void OnCustomUpdate() override;
    void OnStop() override;

    bool CheckInterrupt();
    void BeginDash();
    void Dash();
    void EndDash();

    const PlayerDashAttackSkillData* m_dashAttackData = nullptr;
    float m_stopAniTimer = 0; // seconds until the dash
    bool m_isDashing = false;
    bool m_isRight = false;            // the side on which it passes obstacles
    float m_checkPositionInterval = 0; // seconds until it steers again
    engine::Vector3 m_prevPosition;    // where it last had made way
    std::int32_t m_stuckCount = 0;
};
ENGINE_RECORD(DashAttackAction);

// The chosen or forced skill, with its follow-ups. A moving skill has a start, a loop and an end, and can be steered.
class SkillAction final : public StrikeAction
{
public:
    std::string Info() const override { return Summary("스킬 사용"); }

private:
    enum class EMovingState : std::uint8_t
    {
        Start,
        Loop,
        End,
    };

    void OnBegin() override;
    void OnCustomUpdate() override;
    void OnStop() override;

    void DoSkill(const PlayerSkillInfo* skill);
    void Aim(bool followsPad);
    bool CheckInterrupt();
    void DoComboSkill();
    bool IsComboSkillExist() const;
    void Steer();
    void EnterNextMovingState();

    const PlayerMovingSkillData* m_movingSkillData = nullptr; // null for other skills
    EMovingState m_movingState = EMovingState::Start;
    float m_findTargetTimer = 0; // seconds
};
ENGINE_RECORD(SkillAction);

}
