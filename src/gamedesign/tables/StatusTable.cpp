/*
 * Describes the status row: the string-keyed base comes first, then the integer columns in the
 * order in which the struct declares them.
 */
#include "gamedesign/tables/StatusTable.h"

ENGINE_DESCRIBE(StatusTable, "StatusTable")
{
    record.Base<CorvexSDK::GameDesignData_String>();
    ENGINE_MEMBERS(maxHP, atkPower, defence, maxShield, moveSpeed, moveActionSpeed, baseAtkSpeed, skillAtkSpeed,
                   attackCount, HPRegenValue, HPRegenTime, damageIncrease, damageReduction, knockOutMax,
                   knockOutRegenDelay, endurability, endurabilityRecoveryCooltime, endurabilityRecoveryValue,
                   endurabilityRecoveryTerm, groggyTime, lineCount);
}
