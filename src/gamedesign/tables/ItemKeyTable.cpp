/*
 * Describes key items with their reset period and key count.
 */
#include "gamedesign/tables/ItemKeyTable.h"

ENGINE_DESCRIBE(ItemKeyTable, "ItemKeyTable")
{
    record.Base<ItemTable>();
    ENGINE_MEMBERS(subType, description, grade, keyResetType, resetKeyCount);
}
