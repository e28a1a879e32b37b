/*
 * Registers SettingData and its fields with the engine; the list repeats the struct, so a new
 * field needs adding here too.
 */
#include "services/store/SettingData.h"

namespace Tarnwick {

ENGINE_DESCRIBE(SettingData, "Tarnwick.SettingData")
{
    ENGINE_MEMBERS(IsVibration, IsPush, IsNightPush, IsActiveDamageUI, IsActivePlayerHPUI, IsActiveNormalHPUI,
                   IsOptimizeSkillEffect, IsOptimizeNormalMonster, VolumeBGM, VolumeSFX, QualityType);
}

}
