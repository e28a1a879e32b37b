/*
 * Describes profile decorations; the shared item columns come first.
 */
#include "gamedesign/tables/ItemProfileTable.h"

ENGINE_DESCRIBE(ItemProfileTable, "ItemProfileTable")
{
    record.Base<ItemTable>();
    ENGINE_MEMBERS(questID, subType, order, description);
}
