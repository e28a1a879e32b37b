/*
 * Describes one roulette slot: the base, then five integer members.
 */
#include "gamedesign/tables/RouletteSlotTable.h"

ENGINE_DESCRIBE(RouletteSlotTable, "RouletteSlotTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(slotNumber, weight, rewardLimit, rewardID, slotBGType);
}
