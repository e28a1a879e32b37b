/*
 * Describes miscellaneous items; the shared item columns come first.
 */
#include "gamedesign/tables/ItemETCTable.h"

ENGINE_DESCRIBE(ItemETCTable, "ItemETCTable")
{
    record.Base<ItemTable>();
    ENGINE_MEMBERS(subType, grade, description, maxCount, substituteRewardID, substitute);
}
