#pragma once

#include "gamedesign/battle/combat/ProjectileData.h"
#include "gamedesign/battle/combat/ReactionInfo.h"

#include <memory>
#include <string>
#include <vector>

// A projectile and what its hits do, by key.
struct ProjectileDataGroup
{
    std::string key;
    std::shared_ptr<const ProjectileData> projectileData = std::make_shared<NormalProjectileData>();
    ReactionInfo reactionInfo;
};
ENGINE_RECORD(ProjectileDataGroup);

// A salvo, by key.
struct GroupProjectileDataGroup
{
    std::string key;
    std::vector<GroupProjectileData> data;
};
ENGINE_RECORD(GroupProjectileDataGroup);
