#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>

// The account's cores, in the order of the screens.
struct CoreTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(CoreTable);

    std::string name;
    std::int32_t unlockAccountLevel = 0;
    std::string icon; // sprites of the core atlas
    std::string subIcon;
    std::string image;
    std::int32_t coreLevelID = 0; // CoreLevelTable group
};
ENGINE_RECORD(CoreTable);
