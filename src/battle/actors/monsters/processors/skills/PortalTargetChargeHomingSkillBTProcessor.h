#pragma once

#include "battle/actors/monsters/processors/skills/SteeredChargeBTProcessor.h"

namespace Tarnwick::BTProcessor {

// A charge at the monster's portal in a defence stage; the player can only stand in its way.
class PortalTargetChargeHomingSkillBTProcessor final : public SteeredChargeBTProcessor
{
public:
    using SteeredChargeBTProcessor::SteeredChargeBTProcessor;

private:
    bool IsInterrupted() const override;
    void Rush() override { Home(); }
    float ContactDistance() const override;
    void TurnToGoal(float speed) const override;
    bool HasArrived() const override;
};

}
