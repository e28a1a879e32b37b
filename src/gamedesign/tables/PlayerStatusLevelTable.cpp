/*
 * Describes one upgrade level of a character; its base is the GameDesignData_String variant.
 */
#include "gamedesign/tables/PlayerStatusLevelTable.h"

ENGINE_DESCRIBE(PlayerStatusLevelTable, "PlayerStatusLevelTable")
{
    record.Base<CorvexSDK::GameDesignData_String>();
    ENGINE_MEMBERS(level, maxHP, atkPower, ownStatusType, ownStatusValue, module1ID, module1Lv, module2ID, module2Lv,
                   module3ID, module3Lv, module4ID, module4Lv);
    // Neither name has a field: moduleIDs() and moduleLvs() build the arrays from the four
    // numbered pairs, slot 1 at index 0.
    record.NullMember<std::vector<std::int32_t>>("_moduleIDs");
    record.NullMember<std::vector<std::int32_t>>("_moduleLvs");
}
