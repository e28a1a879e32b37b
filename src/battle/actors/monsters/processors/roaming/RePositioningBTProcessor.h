#pragma once

#include "battle/actors/monsters/SkilledAction.h"
#include "battle/actors/monsters/processors/BaseBTProcessor.h"
#include "engine/Math.h"

namespace Tarnwick::BTProcessor {

// Brings a monster that was left behind to a spot ahead of the player: a warning there, then its entrance.
class RePositioningBTProcessor final : public BaseBTProcessor
{
public:
    using BaseBTProcessor::BaseBTProcessor;

    void OnStart() override;
    void OnUpdate() override;

private:
    void Appear();

    engine::Vector3 m_repositionPoint;
    float m_delayAccTime = 0; // seconds since the warning
    bool m_hasAppeared = false;
    SkilledAction m_appear;
};

}
