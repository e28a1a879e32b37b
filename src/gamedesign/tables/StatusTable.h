#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

// A group is the levels of one statusID: its first row is level 1, and the last one serves all levels above. The
// columns add to DefaultStatusTable's, except lineCount, which replaces it.
struct StatusTable : CorvexSDK::GameDesignData_String
{
    GAME_DESIGN_LOOKUPS(StatusTable);

    std::int32_t maxHP = 0;
    std::int32_t atkPower = 0;
    std::int32_t defence = 0;
    std::int32_t maxShield = 0;
    std::int32_t moveSpeed = 0;
    std::int32_t moveActionSpeed = 0;
    std::int32_t baseAtkSpeed = 0;
    std::int32_t skillAtkSpeed = 0;
    std::int32_t attackCount = 0;
    std::int32_t HPRegenValue = 0;
    std::int32_t HPRegenTime = 0;
    std::int32_t damageIncrease = 0;
    std::int32_t damageReduction = 0;
    std::int32_t knockOutMax = 0;
    std::int32_t knockOutRegenDelay = 0;
    std::int32_t endurability = 0;
    std::int32_t endurabilityRecoveryCooltime = 0;
    std::int32_t endurabilityRecoveryValue = 0;
    std::int32_t endurabilityRecoveryTerm = 0;
    std::int32_t groggyTime = 0;
    std::int32_t lineCount = 0;
};
ENGINE_RECORD(StatusTable);
