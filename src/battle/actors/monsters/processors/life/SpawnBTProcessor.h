#pragma once

#include "battle/actors/monsters/SkilledAction.h"
#include "battle/actors/monsters/processors/BaseBTProcessor.h"

namespace Tarnwick::BTProcessor {

// The monster's entrance, if it has one. Only after it can the monster be fought.
class SpawnBTProcessor final : public BaseBTProcessor
{
public:
    using BaseBTProcessor::BaseBTProcessor;

    void OnStart() override;
    void OnUpdate() override;
    void OnStop() override;

private:
    SkilledAction m_appear;
};

}
