#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>

namespace Tarnwick {

ENGINE_ENUM(EAttendanceType, std::int32_t, "Tarnwick.EAttendanceType", DailyAttendance, EventAttendance);

}

// Calendars that reward attendance.
struct AttendanceTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(AttendanceTable);

    Tarnwick::EAttendanceType type{};
    bool rotationUse = false; // starts again after its last day
    std::string name;
    std::string description;
    std::int32_t attendanceGroupID = 0;
    std::string startTime; // "yyyy-MM-dd HH:mm", as endTime, which is included
    std::string endTime;
};
ENGINE_RECORD(AttendanceTable);
