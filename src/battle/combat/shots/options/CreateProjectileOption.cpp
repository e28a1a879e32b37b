/*
 * Launches another shot by key, with the current shot as parent and the same caster, skill and
 * speed multiplier.
 */
#include "battle/combat/shots/options/CreateProjectileOption.h"

#include "battle/combat/shots/ProjectileBase.h"
#include "battle/combat/shots/ProjectileByKey.h"

void CreateProjectileOption::Act()
{
    // The action UID keeps its default 0, as the new shot belongs to no skill action.
    CreateProjectileByKey(EntryAs<Data>().projectileID, {.caster = Shot().Caster().Get(),
                                                         .parentProjectile = &Shot(),
                                                         .skillInfo = Shot().GetSkillInfo(),
                                                         .speedMultiplier = Shot().SpeedMultiplier()});
}
