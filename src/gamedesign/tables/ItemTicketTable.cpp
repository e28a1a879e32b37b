/*
 * Describes ticket items by kind, description and grade.
 */
#include "gamedesign/tables/ItemTicketTable.h"

ENGINE_DESCRIBE(ItemTicketTable, "ItemTicketTable")
{
    record.Base<ItemTable>();
    ENGINE_MEMBERS(subType, description, grade);
}
