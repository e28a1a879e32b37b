/*
 * Describes the three fields of a weapon's skill data to the engine.
 */
#include "gamedesign/tuning/WeaponSkillConstants.h"

ENGINE_DESCRIBE(WeaponSkillConstants, "WeaponSkillConstants")
{
    ENGINE_MEMBERS(DefaultEquipID, MaxAttackCount, SkillDict);
}
