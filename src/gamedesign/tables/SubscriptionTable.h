#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>
#include <vector>

namespace Tarnwick {

ENGINE_ENUM(ESubscriptionType, std::int32_t, "Tarnwick.ESubscriptionType", None, Eternal, Period);

}

// The subscriptions, in the order of their slots.
struct SubscriptionTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(SubscriptionTable);

    Tarnwick::ESubscriptionType type{};
    bool bundleIncluded = false; // part of the all-in-one purchase
    std::int32_t order = 0;
    std::int32_t shopID = 0;
    std::int32_t extensionShopID = 0; // while an extension is allowed
    std::int32_t getPeriodDays = 0;
    std::int32_t buyRewardID = 0;
    std::int32_t dailyRewardID = 0;
    std::vector<std::int32_t> buffList; // BuffBenefitTable
    std::string templateName;
    std::string rewardTemplateName;
};
ENGINE_RECORD(SubscriptionTable);
