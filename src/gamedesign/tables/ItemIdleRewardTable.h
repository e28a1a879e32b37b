#pragma once

#include "gamedesign/tables/ItemTable.h"

#include <cstdint>
#include <string>

namespace Tarnwick {

ENGINE_ENUM(EIdleRewardType, std::int32_t, "Tarnwick.EIdleRewardType", None, Gold, AccountExp, BothBase, Rapid);

}

// Items that pay out idle rewards of the player's tier.
struct ItemIdleRewardTable : ItemTable
{
    GAME_DESIGN_LOOKUPS(ItemIdleRewardTable);

    std::string description;
    std::int32_t grade = 0;
    Tarnwick::EIdleRewardType subType{};
    std::int32_t idleTime = 0; // minutes paid out
};
ENGINE_RECORD(ItemIdleRewardTable);
