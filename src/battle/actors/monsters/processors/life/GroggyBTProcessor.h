#pragma once

#include "battle/actors/monsters/SkilledAction.h"
#include "battle/actors/monsters/processors/BaseBTProcessor.h"
#include "battle/flow/camera/CameraPushIn.h"

#include <cstdint>

namespace Tarnwick::BTProcessor {

// The monster's guard is broken: the stage slows down, the camera moves in, and for a while it only takes hits.
class GroggyBTProcessor final : public BaseBTProcessor
{
public:
    using BaseBTProcessor::BaseBTProcessor;

    void OnStart() override;
    void OnUpdate() override;
    void OnStop() override;

private:
    enum class EState : std::uint8_t
    {
        Start,
        Loop,
        End
    };

    void StageTheMoment();
    void UpdateStart(float dt);
    void UpdateLoop(float dt);
    void UpdateEnd();
    void PlayLoop();

    // Times are seconds.
    EState m_state = EState::Start;
    float m_timer = 0;          // left of the start or the loop
    float m_hitTimer = 0;       // left of a flinch within the loop
    float m_groggyDuration = 0; // of the loop
    SkilledAction m_recovery;
    CameraPushIn m_camera;
};

}
