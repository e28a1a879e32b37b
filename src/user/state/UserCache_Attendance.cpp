/*
 * Keeps attendance records by attendance ID and finds the daily one through the design table.
 */
#include "user/rules/Design.h"
#include "user/state/UserCache.h"

namespace Tarnwick {

UserCache::ByID<UserAttendanceData> UserCache::GetUserAttendance() const
{
    return m_attendance;
}

std::optional<UserAttendanceData> UserCache::GetDailyAttendance() const
{
    const AttendanceTable* row = nullptr;
    if (!Design().TryFindAttendanceTable(EAttendanceType::DailyAttendance, row))
        return std::nullopt;
    // Records are keyed by the row's ID, so the type has to be resolved to a row first. A missing
    // record gives nullopt, just like a missing row.
    const auto attendance = m_attendance.find(row->ID);
    return attendance != m_attendance.end() ? std::optional(attendance->second) : std::nullopt;
}

void UserCache::UpdateAttendance(const UserAttendanceData& updateAttendance)
{
    m_attendance[updateAttendance.attendanceID] = updateAttendance;
}

}
