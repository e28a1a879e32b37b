/*
 * Describes a price row, whose columns are all inherited, since ConsumeTable declares none itself.
 */
#include "gamedesign/tables/ConsumeTable.h"

ENGINE_DESCRIBE(ConsumeTable, "ConsumeTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(itemType, value_1, value_2, value_3, count);
}
