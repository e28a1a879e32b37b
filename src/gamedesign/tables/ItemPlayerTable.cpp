/*
 * Describes character items, which point to a character by playerID.
 */
#include "gamedesign/tables/ItemPlayerTable.h"

ENGINE_DESCRIBE(ItemPlayerTable, "ItemPlayerTable")
{
    record.Base<ItemTable>();
    ENGINE_MEMBERS(playerID, description, grade);
}
