#pragma once

#include "engine/DateTime.h"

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

}
