#pragma once

#include "engine/OrderedMap.h"
#include "gamedesign/tuning/ProjectileDataGroup.h"

#include <string>
#include <vector>

// Projectiles and salvoes. The common ones are maps; those of the player's weapons and of the monsters are lists.
struct ProjectileConstants
{
    engine::OrderedMap<std::string, ProjectileDataGroup> projectileDatas;
    engine::OrderedMap<std::string, std::vector<GroupProjectileData>> groupProjectileDatas;
    std::vector<ProjectileDataGroup> m_projectileList;
    std::vector<GroupProjectileDataGroup> m_projectileGroupList;

    const std::vector<ProjectileDataGroup>& ProjectileList() const { return m_projectileList; }
    const std::vector<GroupProjectileDataGroup>& ProjectileGroupList() const { return m_projectileGroupList; }
};
ENGINE_RECORD(ProjectileConstants);

// The author's source of an exported file of salvoes.
struct GroupProjectileConstants
{
    std::string fileName;
    std::vector<GroupProjectileDataGroup> m_projectileDataList;

    const std::vector<GroupProjectileDataGroup>& ProjectileGroupList() const { return m_projectileDataList; }
    std::string JsonPath() const;
};
ENGINE_RECORD(GroupProjectileConstants);
