#pragma once

#include "battle/actors/monsters/processors/skills/ChargeSkillBTProcessor.h"

namespace Tarnwick::BTProcessor {

// A charge that never steers. A wall ends it, turns it or is ignored, as its data says.
class ChargeStraightSkillBTProcessor final : public ChargeSkillBTProcessor
{
public:
    using ChargeSkillBTProcessor::ChargeSkillBTProcessor;

private:
    bool Begin(const MonsterSkillData& data) override;
    void Launch() override;
    void Rush() override;
    bool ProbesWallsOnRebound() const override { return !Reflects(EReflectTarget::Wall); }
    void OnComboOfOtherKind() override;
    void Leave() override;

    void OnWallContact();

    bool m_ignoresObstacles = false;
};

}
