#pragma once

#include "battle/actors/monsters/processors/BaseBTProcessor.h"

namespace Tarnwick::BTProcessor {

// Keeps a monster that a snowball has rolled up in a tumbling pose.
class SnowBallBTProcessor final : public BaseBTProcessor
{
public:
    using BaseBTProcessor::BaseBTProcessor;

    void OnStart() override;
    void OnUpdate() override;

private:
    float m_durationAccTime = 0; // seconds of the stage's clock
};

}
