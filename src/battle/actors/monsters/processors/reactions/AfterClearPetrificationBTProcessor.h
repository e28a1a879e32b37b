#pragma once

#include "battle/actors/monsters/processors/BaseBTProcessor.h"

namespace Tarnwick::BTProcessor {

// Lets the action that a petrification had frozen play out.
class AfterClearPetrificationBTProcessor final : public BaseBTProcessor
{
public:
    using BaseBTProcessor::BaseBTProcessor;

    void OnStart() override;
    void OnUpdate() override;
    void OnStop() override;

private:
    float m_endTime = 0; // seconds
    float m_endAccTime = 0;
};

}
