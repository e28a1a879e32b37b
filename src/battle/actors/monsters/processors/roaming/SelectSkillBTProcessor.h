#pragma once

#include "battle/actors/monsters/processors/BaseBTProcessor.h"

namespace Tarnwick::BTProcessor {

// Chooses the next skill and fails at once, so that its driver goes on in the same step.
class SelectSkillBTProcessor final : public BaseBTProcessor
{
public:
    using BaseBTProcessor::BaseBTProcessor;

    void OnStart() override;
};

}
