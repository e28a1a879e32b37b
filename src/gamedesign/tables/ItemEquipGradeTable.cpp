/*
 * Describes equipment grades and their module entries.
 */
#include "gamedesign/tables/ItemEquipGradeTable.h"

// This Module serves startModule; the modules column holds the separate ItemEquipTable::Module, so
// the two types do not mix.
ENGINE_DESCRIBE(ItemEquipGradeTable::Module, "ItemEquipGradeTable+Module")
{
    ENGINE_MEMBERS(ID, Level);
}

ENGINE_DESCRIBE(ItemEquipGradeTable, "ItemEquipGradeTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(grade, enhanceStatusRate, statusType, statusValue, modules, upCostType, upCostValue, upCostAmount,
                   equipLevelLimit, startModule, moduleRandomID);
}
