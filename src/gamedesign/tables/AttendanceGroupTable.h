#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>

// A group is the days of one calendar, ascending.
struct AttendanceGroupTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(AttendanceGroupTable);

    std::int32_t step = 0; // day
    std::int32_t rewardID = 0;
};
ENGINE_RECORD(AttendanceGroupTable);
