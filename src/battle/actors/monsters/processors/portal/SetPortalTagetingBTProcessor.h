#pragma once

#include "battle/actors/monsters/processors/BaseBTProcessor.h"

namespace Tarnwick::BTProcessor {

// Gives the monster the nearest active portal as its goal, unless its present one is still active, and fails at once.
class SetPortalTagetingBTProcessor final : public BaseBTProcessor
{
public:
    using BaseBTProcessor::BaseBTProcessor;

    void OnStart() override;
};

}
