/*
 * Holds the starting statistics of an actor as one flat row. Apart from useBlock the fields are
 * 32-bit integers, so the type does not show which are plain amounts and which are per mille. That
 * follows from the place of the matching kind in EActorStatusType, not from the order of the
 * fields here.
 */
#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

// The starting statistics of an actor, by statusID. Those whose kind is EActorStatusType::CriticalRate or above are per
// mille.
struct DefaultStatusTable : CorvexSDK::GameDesignData_String
{
    GAME_DESIGN_LOOKUPS(DefaultStatusTable);

    std::int32_t maxHP = 0;
    std::int32_t atkPower = 0;
    std::int32_t defence = 0;
    std::int32_t maxShield = 0;
    // The first per mille kind: 250 means 25 percent.
    std::int32_t criticalRate = 0;
    std::int32_t criticalAmount = 0;
    std::int32_t dodge = 0;
    std::int32_t dodgeReductionRate = 0;
    std::int32_t moveSpeed = 0;
    std::int32_t moveActionSpeed = 0;
    std::int32_t baseAtkSpeed = 0;
    std::int32_t skillAtkSpeed = 0;
    // A plain count, although it stands among per mille fields: AttackCount comes before
    // CriticalRate in the enumeration.
    std::int32_t attackCount = 0;
    // Plain amount, while HPRegenTime below it is per mille.
    std::int32_t HPRegenValue = 0;
    std::int32_t HPRegenTime = 0;
    std::int32_t dmgMin = 0;
    std::int32_t dmgMax = 0;
    std::int32_t weaponAtk = 0;
    std::int32_t weaponExpertise = 0;
    std::int32_t comboDmgRate = 0;
    std::int32_t addComboDmg = 0;
    std::int32_t criticalDefence = 0;
    std::int32_t damageIncrease = 0;
    std::int32_t damageReduction = 0;
    // Plain, like skillDmg; baseAtkValue and skillValue are per mille.
    std::int32_t baseAtkDmg = 0;
    std::int32_t baseAtkValue = 0;
    std::int32_t skillDmg = 0;
    std::int32_t skillValue = 0;
    std::int32_t vamp = 0;
    std::int32_t baseAtkVamp = 0;
    std::int32_t skillVamp = 0;
    std::int32_t accuracy = 0;
    std::int32_t knockOutMax = 0;
    std::int32_t knockOutRegenDelay = 0;
    // Plain, like the recovery value; the cooltime and term that follow are per mille.
    std::int32_t endurability = 0;
    std::int32_t endurabilityRecoveryValue = 0;
    std::int32_t endurabilityRecoveryCooltime = 0;
    std::int32_t endurabilityRecoveryTerm = 0;
    std::int32_t groggyTime = 0;
    std::int32_t cooldown = 0;
    std::int32_t wit = 0;
    std::int32_t witRate = 0;
    std::int32_t maxHPRate = 0;
    // Plain, while its neighbours maxHPRate and lvMaxHPRate are per mille: 50 here is 50 points,
    // there 5 percent.
    std::int32_t lvMaxHP = 0;
    std::int32_t lvMaxHPRate = 0;
    std::int32_t atkPowerRate = 0;
    std::int32_t lvAtkPower = 0;
    std::int32_t lvAtkPowerRate = 0;
    std::int32_t defenceRate = 0;
    std::int32_t lvDefence = 0;
    std::int32_t lvDefenceRate = 0;
    std::int32_t dmgIncreaseToNors = 0;
    std::int32_t dmgReductionToNors = 0;
    std::int32_t dmgIncreaseToBosses = 0;
    std::int32_t dmgReductionToBosses = 0;
    std::int32_t addGroggyPoint = 0;
    std::int32_t penetration = 0;
    // Plain, like reroll and goldGrowth; from stageIdleGold on the integers are per mille again.
    std::int32_t resurrection = 0;
    std::int32_t reroll = 0;
    std::int32_t goldGrowth = 0;
    std::int32_t stageIdleGold = 0;
    std::int32_t stageIdleExp = 0;
    std::int32_t recoverPower = 0;
    bool useBlock = false; // the actor can block
};
ENGINE_RECORD(DefaultStatusTable);
