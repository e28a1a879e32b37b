/*
 * Registers the two keyed entries, one for a single projectile, one for a salvo.
 */
#include "gamedesign/tuning/ProjectileDataGroup.h"

ENGINE_DESCRIBE(ProjectileDataGroup, "ProjectileDataGroup")
{
    ENGINE_MEMBERS(key, projectileData, reactionInfo);
}

ENGINE_DESCRIBE(GroupProjectileDataGroup, "GroupProjectileDataGroup")
{
    ENGINE_MEMBERS(key, data);
}
