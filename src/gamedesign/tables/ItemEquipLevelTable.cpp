/*
 * Describes equipment levels: the status, its value and the price.
 */
#include "gamedesign/tables/ItemEquipLevelTable.h"

ENGINE_DESCRIBE(ItemEquipLevelTable, "ItemEquipLevelTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(level, status, value, consumeID);
}
