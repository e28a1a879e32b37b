#pragma once

#include "engine/Event.h"

#include <cstdint>
#include <string>

// One line of the HUD's panel of damage per second. The damage record fills it and shares it with the panel.
struct SkillDPSRecord
{
    std::string skillID;
    std::string subID;
    std::string actionID;
    std::int64_t accCriticalDamage = 0;
    std::int64_t accNoneCriticalDamage = 0;
    std::int64_t accShieldDamage = 0;
    std::int32_t accAttackCount = 0;
    engine::Event<> IsDirty;

    std::int64_t TotalDamage() const { return accCriticalDamage + accNoneCriticalDamage + accShieldDamage; }
    // Each is 0 while there is nothing to divide by.
    std::int32_t CountBase_DPS() const;
    std::int32_t PlayTimeBase_DPS() const;
    float AnimationBase_DPS() const;
    std::int32_t CriticalRatio() const { return PercentOfTotal(accCriticalDamage); }
    std::int32_t NoneCriticalRatio() const { return PercentOfTotal(accNoneCriticalDamage); }

    float AnimationAccTime() const { return m_animationAccTime; }
    void UpdateAccTime(float dt);
    void StartAnimationTime() { m_enableAnimationTimeUpdate = true; }
    void StopAnimationTime() { m_enableAnimationTimeUpdate = false; }

private:
    std::int32_t PercentOfTotal(std::int64_t damage) const;

    float m_animationAccTime = 0; // seconds
    float m_dpsAccTime = 0;       // seconds
    bool m_enableAnimationTimeUpdate = false;
};
