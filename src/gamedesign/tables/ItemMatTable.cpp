/*
 * Describes material items, adding three columns to the shared ones.
 */
#include "gamedesign/tables/ItemMatTable.h"

ENGINE_DESCRIBE(ItemMatTable, "ItemMatTable")
{
    record.Base<ItemTable>();
    ENGINE_MEMBERS(subType, description, grade);
}
