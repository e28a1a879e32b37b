/*
 * Describes one battle level: what it needs and what it gives.
 */
#include "gamedesign/tables/PlayerLevelTable.h"

ENGINE_DESCRIBE(PlayerLevelTable, "PlayerLevelTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(needEXP, gainEnergy, passiveID, addModuleResetCount);
}
