#pragma once

#include <cstdint>

namespace Tarnwick {

// The rules of stamina. -1 stands for a rule that the tables lack.
struct StaminaChargeInfo
{
    std::int32_t Max = 0;
    std::int32_t RegenIntervalSec = 0;
    std::int32_t RegenValue = 0; // in each interval
    std::int32_t GemCost = 0;    // of one purchase
    std::int32_t GemGetValue = 0;
    std::int32_t GemDailyLimit = 0; // purchases a day
    std::int32_t AdInterval = 0;    // seconds between two adverts
    std::int32_t AdGetValue = 0;
    std::int32_t AdDailyLimit = 0;
};

}
