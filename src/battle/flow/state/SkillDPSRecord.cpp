/*
 * Derives one skill's averages and shares from its running sums at each call, so no result is
 * stored.
 */
#include "battle/flow/state/SkillDPSRecord.h"

#include "engine/Math.h"

namespace {

float Divide(std::int64_t damage, float by)
{
    return by > 0 ? static_cast<float>(damage) / by : 0;
}

}

std::int32_t SkillDPSRecord::CountBase_DPS() const
{
    // Integer division drops the fraction first: 11 damage in 4 attacks gives 2.
    return accAttackCount > 0 ? engine::SaturateToInt32(static_cast<double>(TotalDamage() / accAttackCount)) : 0;
}

std::int32_t SkillDPSRecord::PlayTimeBase_DPS() const
{
    return engine::SaturateToInt32(Divide(TotalDamage(), m_dpsAccTime));
}

float SkillDPSRecord::AnimationBase_DPS() const
{
    return Divide(TotalDamage(), m_animationAccTime);
}

std::int32_t SkillDPSRecord::PercentOfTotal(std::int64_t damage) const
{
    // Halves go to the even number: 1 of 8 is 12.5 percent and gives 12.
    return engine::SaturateToInt32(engine::RoundHalfToEven(Divide(damage, static_cast<float>(TotalDamage())) * 100));
}

void SkillDPSRecord::UpdateAccTime(float dt)
{
    if (m_enableAnimationTimeUpdate)
        m_animationAccTime += dt;
    m_dpsAccTime += dt;
    IsDirty.Raise();
}
