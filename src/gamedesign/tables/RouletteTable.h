#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>
#include <vector>

namespace Tarnwick {

ENGINE_ENUM(ERouletteResetType, std::int32_t, "Tarnwick.ERouletteResetType", None, Daily, Weekly);

}

// The roulettes of events.
struct RouletteTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(RouletteTable);

    struct BonusJackpotData
    {
        std::int32_t ItemID = 0; // ItemETCTable
        std::int32_t Count = 0;  // slots that it fills
    };

    Tarnwick::ERouletteResetType resetType{};
    std::int32_t freeCount = 0; // spins of a reset period, like ADCount
    std::int32_t ADCount = 0;
    std::int32_t coolTime = 0; // seconds between two spins of the same kind
    std::int32_t consumeID = 0;
    std::int32_t bonusRewardID = 0;
    std::vector<BonusJackpotData> bonusJackpot;
    std::string bonusJackpotDesc;
    std::int32_t pointID = 0;
};
ENGINE_RECORD(RouletteTable::BonusJackpotData);
ENGINE_RECORD(RouletteTable);
