/*
 * Joins the design rows of a core and of its level and reads its answers straight from them, with
 * nothing copied. The accessors follow coreTable or coreLevelTable without a check, so both must
 * be set before the first call.
 */
#pragma once

#include "gamedesign/tables/CoreLevelTable.h"
#include "gamedesign/tables/CoreTable.h"
#include "gamedesign/tables/ModuleTable.h"

#include <cstdint>

namespace Tarnwick {

// A core at one level.
struct CoreInfo
{
    const CoreTable* coreTable = nullptr;
    const CoreLevelTable* coreLevelTable = nullptr;
    const ModuleTable* moduleTable = nullptr; // null when the level gives no module

    std::int32_t CoreID() const { return coreTable->ID; }
    std::int32_t UnlockLevel() const { return coreTable->unlockAccountLevel; }
    std::int32_t CoreLevelID() const { return coreLevelTable->ID; }
    std::int32_t Level() const { return coreLevelTable->level; }
    EActorStatusType StatusType() const { return coreLevelTable->status; }
    std::int32_t StatusValue() const { return coreLevelTable->value; }
    // Goes by the ID in the level row, not by moduleTable; 0 or a negative ID means no module.
    bool HasModule() const { return coreLevelTable->moduleID > 0; }
    std::int32_t ModuleID() const { return coreLevelTable->moduleID; }
};

}
