/*
 * Describes the level row as a record: its base, then its members.
 */
#include "gamedesign/tables/AccountLevelTable.h"

ENGINE_DESCRIBE(AccountLevelTable, "AccountLevelTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(needAccountExp, rewardID, maxStamina);
}
