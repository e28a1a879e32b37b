/*
 * Describes one upgrade step: the base, then level and price reference.
 */
#include "gamedesign/tables/PlayerUpgradeLevelTable.h"

ENGINE_DESCRIBE(PlayerUpgradeLevelTable, "PlayerUpgradeLevelTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(level, upgradeConsumeID);
}
