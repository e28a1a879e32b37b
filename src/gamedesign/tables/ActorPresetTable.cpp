/*
 * Describes the preset row as a record, its base first and its members in the struct's order.
 */
#include "gamedesign/tables/ActorPresetTable.h"

ENGINE_DESCRIBE(ActorPresetTable, "ActorPresetTable")
{
    record.Base<CorvexSDK::GameDesignData_String>();
    ENGINE_MEMBERS(actorLevel, weaponLevel, weaponGrade, gloveLevel, gloveGrade, amuletLevel, amuletGrade, armorLevel,
                   armorGrade, pantsLevel, pantsGrade, bootsLevel, bootsGrade, core1Level, core2Level, core3Level,
                   core4Level, core5Level);
    // The struct has no such field; coreLevels() makes the list from the five core members.
    record.NullMember<std::vector<std::int32_t>>("_coreLevels");
}
