#pragma once

#include "battle/actors/monsters/processors/roaming/WalkingBTProcessor.h"
#include "engine/Ref.h"

class Portal;

namespace Tarnwick::BTProcessor {

// Walks to the nearest open portal: first straight along the stage's depth, then into it.
class DefenseMode_MoveTowardPortalBTProcessor final : public WalkingBTProcessor
{
public:
    using WalkingBTProcessor::WalkingBTProcessor;

    void OnStart() override;
    void OnUpdate() override;

private:
    bool IsInterrupted() const;
    bool SeesPlayer() const;
    engine::Vector3 FindDirection(engine::Vector3 portal);

    engine::Ref<Portal> m_closestPortal;
};

}
