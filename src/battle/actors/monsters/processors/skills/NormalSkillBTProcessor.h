#pragma once

#include "battle/actors/monsters/processors/skills/SkillBTProcessor.h"
#include "battle/combat/telegraphs/IndicatorGenerator.h"

struct MonsterNormalSkillData;

namespace Tarnwick::BTProcessor {

// A skill of one action, which may warn on the ground where its first attack or shot will be.
class NormalSkillBTProcessor final : public SkillBTProcessor
{
public:
    using SkillBTProcessor::SkillBTProcessor;

    void OnAbandon() override { Leave(); }

private:
    std::string_view TaskName() const override;
    bool Begin(const MonsterSkillData& data) override;
    void Advance() override;
    void Leave() override { m_indicatorGenerator.CleanUp(); }

    void ShowIndicator(const MonsterNormalSkillData& data);

    IndicatorGenerator m_indicatorGenerator;
};

}
