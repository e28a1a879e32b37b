#pragma once

#include "battle/actors/monsters/processors/skills/SkillBTProcessor.h"

#include <cstdint>

namespace Tarnwick::BTProcessor {

// A skill that is wound up, held for a time without turning, and then let go.
class CastingSkillBTProcessor final : public SkillBTProcessor
{
public:
    using SkillBTProcessor::SkillBTProcessor;

private:
    enum class CastingPhase : std::uint8_t
    {
        CastingStart,
        CastingLoop,
        Shot
    };

    std::string_view TaskName() const override;
    bool Begin(const MonsterSkillData& data) override;
    void Advance() override;
    void Leave() override;

    CastingPhase m_phase = CastingPhase::CastingStart;
    float m_loopDuration = 0; // seconds of action time
};

}
