#pragma once

#include "battle/actors/monsters/processors/BaseBTProcessor.h"

namespace Tarnwick::BTProcessor {

// Parks the monster for good when an event stage has ended.
class EventStageEndBTProcessor final : public BaseBTProcessor
{
public:
    using BaseBTProcessor::BaseBTProcessor;

    void OnStart() override;
};

}
