#pragma once

#include "battle/actors/player/graph/PlayerActionTask.h"
#include "engine/navigation/Navigation.h"

// How a player finds a target, gets there, follows the pad or rests.
namespace GraphTasks::Player {

// For the attack or skill that comes next; on auto play a power-up pod comes first. It ends at once.
class FindTargetAction final : public PlayerActionTask
{
public:
    std::string Info() const override { return Summary("타겟을 찾음"); }

    bool m_endActionType = false; // its result
    bool m_releaseSkillWithoutTarget = false;

private:
    void OnBegin() override;
};
ENGINE_RECORD(FindTargetAction);

// The base of the two that run along a path.
class ApproachAction : public PlayerActionTask
{
protected:
    void OnInit() override;
    // True when it has ended the task.
    bool CheckInterrupt(bool hasLostTarget);
    // Its corners; none when there is no path.
    std::span<const engine::Vector3> FindPathTo(const Actor& goal);
    engine::Vector3 OffsetTo(engine::Vector3 corner) const;
    void Run(engine::Vector3 direction) const;

    std::string m_moveActionID;

private:
    void OnStop() override;

    engine::NavigationPath m_path{3};
    std::uint32_t m_areaMask = 0;
};

// Fails once the target is near enough for an attack.
class ApproachToTargetAction final : public ApproachAction
{
public:
    std::string Info() const override { return Summary("타겟에게 접근"); }

private:
    void OnBegin() override;
    void OnCustomUpdate() override;

    float m_findTargetTimer = 0; // seconds
    engine::Vector3 m_moveDirection;
};
ENGINE_RECORD(ApproachToTargetAction);

// Waits beside the pod until that gives its level-up.
class ApproachToPowerUpPodAction final : public ApproachAction
{
public:
    std::string Info() const override { return Summary("파워업에 접근"); }

private:
    void OnBegin() override;
    void OnCustomUpdate() override;
};
ENGINE_RECORD(ApproachToPowerUpPodAction);

// The graph stops it when the pad is let go.
class MoveToInputAction final : public PlayerActionTask
{
public:
    std::string Info() const override { return Summary("입력 방향으로 움직임"); }

private:
    void OnInit() override;
    void OnBegin() override;
    void OnCustomUpdate() override;
    void OnStop() override;

    std::string m_actionID;
};
ENGINE_RECORD(MoveToInputAction);

// Fails at once, so that the graph looks round again at every step.
class IdleAction final : public PlayerActionTask
{
public:
    std::string Info() const override { return Summary("대기"); }

private:
    void OnInit() override;
    void OnBegin() override;

    std::string m_actionID;
};
ENGINE_RECORD(IdleAction);

}
