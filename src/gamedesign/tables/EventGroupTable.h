#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <string>

// Events that share one hub.
struct EventGroupTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(EventGroupTable);

    std::string name;
    std::string iconName;
    std::string newEventDesc; // text key of the side menu's alert; empty: none
};
ENGINE_RECORD(EventGroupTable);
