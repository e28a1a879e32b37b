/*
 * Describes a weighted product entry: the base, then two integers.
 */
#include "gamedesign/tables/ShopRandomProductTable.h"

ENGINE_DESCRIBE(ShopRandomProductTable, "ShopRandomProductTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(shopProductID, weight);
}
