/*
 * Registers both holders of projectile data and builds an export path from fileName, which goes in
 * unchanged: "boss" ends the path with "boss.json".
 */
#include "gamedesign/tuning/ProjectileConstants.h"

ENGINE_DESCRIBE(ProjectileConstants, "ProjectileConstants")
{
    ENGINE_MEMBERS(projectileDatas, groupProjectileDatas, m_projectileList, m_projectileGroupList);
}

ENGINE_DESCRIBE(GroupProjectileConstants, "GroupProjectileConstants")
{
    ENGINE_MEMBERS(fileName, m_projectileDataList);
}

std::string GroupProjectileConstants::JsonPath() const
{
    return "Assets/AddressableResources/GameDesign/ProjectileData/" + fileName + ".json";
}
