#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

namespace Tarnwick {

ENGINE_ENUM(EEntryBuffType, std::int32_t, "Tarnwick.EEntryBuffType", None, AdViewSkip, AddEventModePointLimit,
            AddFastIdleDailyCount, AddStageIdleGoldRate, AddStageIdleExpRate, Status_AddResurrection,
            Status_AddModuleReroll);

}

// The buffs that subscriptions grant.
struct BuffBenefitTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(BuffBenefitTable);

    Tarnwick::EEntryBuffType type{};
    std::int32_t value = 0; // a count, or per mille for the kinds named Rate
};
ENGINE_RECORD(BuffBenefitTable);
