#pragma once

#include "battle/actors/monsters/processors/roaming/WalkingBTProcessor.h"

#include <cstdint>

namespace Tarnwick::BTProcessor {

// Closes in on the target until the chosen skill is in range, and waits there facing it until the skill can start. It
// decides anew after each cycle of its action.
class KeepDistanceFromTargetBTProcessor final : public WalkingBTProcessor
{
public:
    KeepDistanceFromTargetBTProcessor(MonsterActor& actor, EndCallback endAction);

    void OnStart() override;
    void OnUpdate() override;

private:
    enum class EActionType : std::uint8_t
    {
        Idle,
        Move
    };

    bool IsWaitingForCooltime() const;
    bool IsInterrupted() const;
    bool IsInRange() const;
    // Where a running target will be.
    engine::Vector3 Goal() const;
    void RefreshDirection();
    bool TryMove();
    void TryIdle();
    void StandInDefaultPose();
    void ShowMove();

    const std::string& m_idleActionName;
    EActionType m_actionType = EActionType::Idle;
    float m_actionTimer = 0;        // seconds into the present cycle
    float m_actionDuration = 0;     // of a cycle
    std::int32_t m_updateFrame = 0; // updates since the last search for a path
    engine::Vector3 m_moveDirection;
};

}
