/*
 * Reads single numbers from the global rules and finds account levels, either by number or by
 * walking the level rows with a total of experience.
 */
#include "gamedesign/tables/AccountLevelTable.h"
#include "resources/lookups/IUtilFunction.h"

namespace Tarnwick {

std::int32_t IUtilFunction::GetGlobalRuleValue(EGlobalRuleID rule) const
{
    const GlobalRuleTable* row = GlobalRuleTable::Find(engine::EnumerationText(rule));
    // A missing rule gives -1, which looks the same as a rule whose value is -1;
    // GetStaminaChargeInfo passes it on field by field.
    return row != nullptr ? row->value : -1;
}

StaminaChargeInfo IUtilFunction::GetStaminaChargeInfo() const
{
    return {
        .Max = GetGlobalRuleValue(EGlobalRuleID::STAMINA_MAX),
        .RegenIntervalSec = GetGlobalRuleValue(EGlobalRuleID::STAMINA_REGEN_INTERVAL),
        .RegenValue = GetGlobalRuleValue(EGlobalRuleID::STAMINA_REGEN_GET),
        .GemCost = GetGlobalRuleValue(EGlobalRuleID::STAMINA_BUY_GEM),
        .GemGetValue = GetGlobalRuleValue(EGlobalRuleID::STAMINA_BUY_GET),
        .GemDailyLimit = GetGlobalRuleValue(EGlobalRuleID::STAMINA_BUY_DAILY_COUNT),
        .AdInterval = GetGlobalRuleValue(EGlobalRuleID::STAMINA_BUY_ADVIEW_INTERVAL),
        .AdGetValue = GetGlobalRuleValue(EGlobalRuleID::STAMINA_BUY_ADVIEW_GET),
        .AdDailyLimit = GetGlobalRuleValue(EGlobalRuleID::STAMINA_BUY_ADVIEW_DAILY_COUNT),
    };
}

bool IUtilFunction::TryFindAccountLevelTable(std::int32_t level, const AccountLevelTable*& row) const
{
    return (row = AccountLevelTable::Find(level)) != nullptr;
}

bool IUtilFunction::TryFindAccountLevelTableByTotalExp(std::int64_t totalExp, std::int64_t& remainExp,
                                                       const AccountLevelTable*& row) const
{
    row = nullptr;
    remainExp = -1;
    for (const AccountLevelTable* level : AccountLevelTable::FindAll()) {
        // The first row is taken without reading its needAccountExp; a later row's value is the
        // cost of reaching it from the row before, so rows must stand in ascending level order.
        // With costs 0, 100 and 150, a total of 260 leaves 160, then 10, at the third row.
        if (row == nullptr) {
            remainExp = totalExp;
        } else if (remainExp >= level->needAccountExp) {
            remainExp -= level->needAccountExp;
        } else {
            break;
        }
        row = level;
    }
    return row != nullptr;
}

}
