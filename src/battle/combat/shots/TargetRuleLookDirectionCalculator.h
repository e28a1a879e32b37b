#pragma once

#include "battle/combat/shots/ProjectileDesc.h"

// Aims a shot that is being launched. The directions need not have length 1.
struct TargetRuleLookDirectionCalculator
{
    const ProjectileDesc& shot;
    engine::Vector3 position;
    engine::Vector3 launchAngles; // pitch and yaw, degrees

    engine::Vector3 CalculateTargetRuleLookDir() const;
    // The caster must have one.
    engine::Vector3 ToTarget() const;

private:
    engine::Vector3 BoneDirection() const;
    engine::Vector3 DefaultDirection() const;
};
