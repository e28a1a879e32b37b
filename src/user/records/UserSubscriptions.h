#pragma once

#include "engine/DateTime.h"
#include "gamedesign/tables/BuffBenefitTable.h"

#include <cstdint>

namespace Tarnwick {

struct UserSubscriptionData
{
    std::int32_t subscriptionId = 0;
    engine::DateTime endTime; // the earliest time: it never ran
    std::int32_t activeCount = 0;
    engine::DateTime rewardedTime;

    // A subscription that the player never bought.
    static UserSubscriptionData VirtualInit(std::int32_t subscriptionId) { return {.subscriptionId = subscriptionId}; }
    bool IsActivate(engine::DateTime now) const { return now <= endTime; }
};

// An advantage of running subscriptions, summed over them.
struct EntryBuffState
{
    EEntryBuffType Type{};
    std::int32_t Value = 0;
};

// The hot deals that can be bought now.
struct HotDealInfo
{
    bool able = false;
    std::int32_t ableCount = 0;
    engine::DateTime lastAbleTime;                                // the last one's end
    engine::DateTime firstAbleTime = engine::DateTime::Largest(); // the first one's end
};

}
