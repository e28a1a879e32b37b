/*
 * Describes equipment and its module entries.
 */
#include "gamedesign/tables/ItemEquipTable.h"

// Not a column of ItemEquipTable itself: ItemEquipGradeTable uses it for its modules.
ENGINE_DESCRIBE(ItemEquipTable::Module, "ItemEquipTable+Module")
{
    ENGINE_MEMBERS(ID, Level);
}

ENGINE_DESCRIBE(ItemEquipTable, "ItemEquipTable")
{
    record.Base<ItemTable>();
    ENGINE_MEMBERS(equipType, templateNameL, templateNameR, equipLevelID, boneNameL, boneNameR, actionName,
                   originGrade);
}
