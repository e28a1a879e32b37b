#pragma once

#include "engine/Math.h"

#include <cstdint>

class Actor;
class ProjectileBase;
struct ProjectileData;
struct ReactionInfo;
struct SkillInfo;

// The order to fire one shot: ProjectileBase::Desc. Caster, data and reaction are required; data and reaction must
// outlive the shot.
struct ProjectileDesc
{
    Actor* caster = nullptr;
    ProjectileBase* parentProjectile = nullptr; // the shot that fires it
    Actor* offsetActor = nullptr;               // whose place and facing it starts from; null: the caster
    const ProjectileData* projectileData = nullptr;
    const ReactionInfo* reactionInfo = nullptr;
    const SkillInfo* skillInfo = nullptr;
    std::uint32_t skillActionUID = 0;
    float speedMultiplier = 1; // of its time, when it runs on the caster's clock
    bool isNoneFly = false;    // its offset is in the world's axes, and it follows nothing
    engine::Vector3 addPos;
    engine::Quaternion addRot;
};
