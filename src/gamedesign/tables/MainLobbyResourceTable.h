#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <string>

// The schedule of the stage screen's backgrounds.
struct MainLobbyResourceTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(MainLobbyResourceTable);

    std::string startTime; // "yyyy-MM-dd HH:mm", as endTime
    std::string endTime;
    std::string changeBackground; // name of an authored background
};
ENGINE_RECORD(MainLobbyResourceTable);
