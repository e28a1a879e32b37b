#pragma once

#include "battle/actors/monsters/processors/skills/SteeredChargeBTProcessor.h"

namespace Tarnwick::BTProcessor {

// A charge that follows the monster's target, and may bounce off walls and off those it hits.
class ChargeHomingSkillBTProcessor final : public SteeredChargeBTProcessor
{
public:
    using SteeredChargeBTProcessor::SteeredChargeBTProcessor;

private:
    bool Begin(const MonsterSkillData& data) override;
    void Rush() override;
    void TurnToGoal(float speed) const override;
    void OnStruck(const Actor& victim) override;
    void Leave() override;

    bool m_reflect = false;   // it has bounced off an actor, and neither homes nor ends for a while
    float m_reflectTimer = 0; // seconds since
};

}
