#pragma once

#include "gamedesign/tables/ItemIdleRewardTable.h"

#include <cstdint>

namespace Tarnwick {

struct ExpectedIdleReward
{
    std::int32_t count = 0;
    std::int32_t bonus = 0; // of the player's entry buffs, on top of the count
};

// What an idle-reward item would give the player.
class ICheckExpectedIdleReward
{
public:
    virtual ~ICheckExpectedIdleReward() = default;

    virtual ExpectedIdleReward Check(EIdleRewardType type, std::int32_t timeMin) const = 0;
};

}
