/*
 * Describes the starting statistics of an actor to the engine. The columns carry bare numbers, so
 * their units have to be taken from the header and EActorStatusType.
 */
#include "gamedesign/tables/DefaultStatusTable.h"

ENGINE_DESCRIBE(DefaultStatusTable, "DefaultStatusTable")
{
    // The string variant of the base, because the struct derives from it; the two have to name the
    // same base.
    record.Base<CorvexSDK::GameDesignData_String>();
    // Listed in the header's order, which is not that of EActorStatusType, so a column's position
    // here must not be used as a statistic's number.
    ENGINE_MEMBERS(maxHP, atkPower, defence, maxShield, criticalRate, criticalAmount, dodge, dodgeReductionRate,
                   moveSpeed, moveActionSpeed, baseAtkSpeed, skillAtkSpeed, attackCount, HPRegenValue, HPRegenTime,
                   dmgMin, dmgMax, weaponAtk, weaponExpertise, comboDmgRate, addComboDmg, criticalDefence,
                   damageIncrease, damageReduction, baseAtkDmg, baseAtkValue, skillDmg, skillValue, vamp, baseAtkVamp,
                   skillVamp, accuracy, knockOutMax, knockOutRegenDelay, endurability, endurabilityRecoveryValue,
                   endurabilityRecoveryCooltime, endurabilityRecoveryTerm, groggyTime, cooldown, wit, witRate,
                   maxHPRate, lvMaxHP, lvMaxHPRate, atkPowerRate, lvAtkPower, lvAtkPowerRate, defenceRate, lvDefence,
                   lvDefenceRate, dmgIncreaseToNors, dmgReductionToNors, dmgIncreaseToBosses, dmgReductionToBosses,
                   addGroggyPoint, penetration, resurrection, reroll, goldGrowth, stageIdleGold, stageIdleExp,
                   recoverPower, useBlock);
}
