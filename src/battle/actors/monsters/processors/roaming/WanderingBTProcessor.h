#pragma once

#include "battle/actors/monsters/processors/roaming/WalkingBTProcessor.h"

#include <cstdint>

namespace Tarnwick::BTProcessor {

// Strolls for a time while it looks for a target: once toward the player, then one to three times anywhere.
class WanderingBTProcessor final : public WalkingBTProcessor
{
public:
    WanderingBTProcessor(MonsterActor& actor, EndCallback endAction, float wanderingTime);

    void OnStart() override;
    void OnUpdate() override;

private:
    bool FindsTarget();
    void ChooseDirection();

    // All times are seconds.
    float m_wanderingTime; // of a run
    float m_wanderingAccTime = 0;
    float m_retargetingAccTime = 0;
    float m_dirChangeTime = 0; // between two changes of direction in this run
    float m_dirChangeAccTime = 0;
    engine::Vector3 m_randomDir;
    std::int32_t m_randomDirCount = 0; // left before it heads for the player; goes on from run to run
};

}
