/*
 * Describes the item columns that derived tables include through Base.
 */
#include "gamedesign/tables/ItemTable.h"

ENGINE_DESCRIBE(ItemTable, "ItemTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(name, itemType, icon);
}
