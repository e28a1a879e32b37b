#pragma once

#include "lobby/core/LobbyFeature.h"
#include "resources/items/PureItemData.h"

#include <cstdint>

struct AttendanceTable;

namespace Tarnwick {

enum class EAttendanceState : std::int32_t;
struct UserAttendanceData;

// The daily reward, and one more of it for an ad. Days go by the calendar of the game clock.
class AttendanceLobby final : public LobbyFeature
{
public:
    static constexpr std::int32_t DailyID = 1; // the calendar that has a board

    // What the player has taken today; the record may be of an earlier day.
    static EAttendanceState StateToday(const UserAttendanceData& record);
    // All days were taken, and the calendar does not begin anew.
    static bool IsFinished(const AttendanceTable& calendar, const UserAttendanceData& record);

    explicit AttendanceLobby(OutGameManager& lobby);

    // Opens the board if there is something to take today, and tells whether it did. With force it opens anyway while
    // the calendar runs, and the answer is false.
    bool TryOpenAttendanceUI(std::int32_t attendanceID, bool isForceOpen);
    // The board has opened, or a new day has begun under it.
    void ClaimToday();
    // The player asks for the second reward; before the first one, he gets that.
    void TryAttendanceRewardByAds();

    void ResultDailyAttendance(const PureItemList& rewards);
};

}
