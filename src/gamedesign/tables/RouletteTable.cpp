/*
 * Describes a roulette and its jackpot entries.
 */
#include "gamedesign/tables/RouletteTable.h"

// Described on its own because bonusJackpot is a list of this type; it has no base to name.
ENGINE_DESCRIBE(RouletteTable::BonusJackpotData, "RouletteTable+BonusJackpotData")
{
    ENGINE_MEMBERS(ItemID, Count);
}

ENGINE_DESCRIBE(RouletteTable, "RouletteTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(resetType, freeCount, ADCount, coolTime, consumeID, bonusRewardID, bonusJackpot, bonusJackpotDesc,
                   pointID);
}
