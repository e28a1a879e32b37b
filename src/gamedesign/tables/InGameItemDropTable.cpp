/*
 * Describes monster drops: gold, item, weight and the text switch.
 */
#include "gamedesign/tables/InGameItemDropTable.h"

ENGINE_DESCRIBE(InGameItemDropTable, "InGameItemDropTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(gold, itemID, weight, showGoldText);
}
