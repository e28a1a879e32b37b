/*
 * Decides whether the daily board opens and which claim the player may make, always from the
 * stored attendance record. The record is only as new as the last claim, so StateToday first
 * brings it to the present day. Claims go to AttendanceMaster, which updates the record and then
 * calls ResultDailyAttendance to refresh the lobby and the board.
 */
#include "features/attendance/AttendanceLobby.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/attendance/AttendanceMaster.h"
#include "features/attendance/DailyAttendanceUIModel.h"
#include "gamedesign/tables/AttendanceGroupTable.h"
#include "gamedesign/tables/AttendanceTable.h"
#include "lobby/core/OutGameManager.h"
#include "modes/IGameMasterHandler.h"
#include "screens/widgets/WidgetParts.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

using UI::DailyAttendanceUIModel;

// A record whose last reward was on an earlier day counts as not yet attended: Attended from
// yesterday becomes NotYetAttended today. EOE is passed on whatever the day, so that an unknown
// state is not taken for a claim that is due.
EAttendanceState AttendanceLobby::StateToday(const UserAttendanceData& record)
{
    const EAttendanceState state = record.attendanceState();
    return state == EAttendanceState::EOE || DateTimeHelper::CheckSameDay(record.lastRewardTime)
               ? state
               : EAttendanceState::NotYetAttended;
}

// The group has one row for each day. With 7 rows, step 6 leaves a day to take and step 7 is the
// end, unless the calendar rotates.
bool AttendanceLobby::IsFinished(const AttendanceTable& calendar, const UserAttendanceData& record)
{
    const auto days = static_cast<std::int32_t>(AttendanceGroupTable::FindGroup(calendar.attendanceGroupID).size());
    return !calendar.rotationUse && record.step >= days;
}

AttendanceLobby::AttendanceLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<DailyAttendanceUIModel>();
}

// The checks run from the calendar to the player's record, and each failure returns false. Force
// skips only the question whether a reward is due: the calendar must still exist, have days and be
// running.
bool AttendanceLobby::TryOpenAttendanceUI(std::int32_t attendanceID, bool isForceOpen)
{
    if (attendanceID != DailyID || Lobby().CheckOpenModel(DailyAttendanceUIModel::Screen))
        return false;
    const AttendanceTable* calendar = nullptr;
    if (!Design().TryFindAttendanceTable(attendanceID, calendar)) {
        engine::Log::Error(engine::Format("ID({0})로 테이블을 찾을 수 없습니다.", attendanceID));
        return false;
    }
    if (AttendanceGroupTable::FindGroup(calendar->attendanceGroupID).empty()) {
        engine::Log::Error(engine::Format("ID({0})로 테이블을 찾을 수 없습니다.", calendar->attendanceGroupID));
        return false;
    }
    // Zero means that now lies within the period. Only a player who asked for the board is told
    // that it does not.
    if (DateTimeHelper::CheckTimeInBetween(calendar->startTime, calendar->endTime, DateTimeHelper::Now()) != 0) {
        if (isForceOpen)
            Lobby().PopupToastLocal("[UI_TOASTPOPUP_ATTENDANCE_SCHEDULE_NOT_TEXT]");
        return false;
    }
    const auto records = User().GetUserAttendance();
    const auto record = records.find(attendanceID);
    if (record == records.end()) {
        engine::Log::Error(engine::Format("ID({0})로 유저 출석 정보를 찾을 수 없습니다.", attendanceID));
        return false;
    }
    // On the way into a stage the board does not open by itself, even with a reward waiting.
    const bool isDue = !Lobby().Master().IsEnteringStage() && !IsFinished(*calendar, record->second) &&
                       StateToday(record->second) == EAttendanceState::NotYetAttended;
    if (isDue || isForceOpen)
        Lobby().RegisterOpenQueueingUI(DailyAttendanceUIModel::Screen, Lobby().NewModel<DailyAttendanceUIModel>());
    return isDue && !isForceOpen;
}

// Does nothing if today's reward was taken, so it can be called again on each opening.
void AttendanceLobby::ClaimToday()
{
    const auto record = User().GetDailyAttendance();
    if (record && StateToday(*record) == EAttendanceState::NotYetAttended)
        Master<AttendanceMaster>().ClaimByItself(DailyID);
}

void AttendanceLobby::TryAttendanceRewardByAds()
{
    const auto record = User().GetDailyAttendance();
    if (IsBusy() || !record)
        return;
    // One button serves the whole day: the first press claims, the next shows the ad, and after
    // that there is a toast. EOE ends in the default branch.
    switch (StateToday(*record)) {
    case EAttendanceState::NotYetAttended:
        return Master<AttendanceMaster>().TryAttendanceReward(DailyID);
    case EAttendanceState::Attended:
        return Master<AttendanceMaster>().TryAttendanceRewardByAds(DailyID);
    case EAttendanceState::Ads:
        return Lobby().PopupToastLocal("[UI_TOASTPOPUP_DAILYCOUNT_NOTI_TEXT]");
    default:
        engine::Log::Error("The server's state of attendance is unknown: " + std::to_string(record->state));
    }
}

void AttendanceLobby::ResultDailyAttendance(const PureItemList& rewards)
{
    Lobby().RefreshSideAttendance();
    Lobby().UpdateCurrency();
    if (const auto board = Lobby().OpenModel<DailyAttendanceUIModel>()) {
        board->Read(Lobby().UserHandler());
        // The board is given the reward list as a callback, to show it when its own display is
        // ready. Without an open board the list is not shown.
        UI::CallIfSet(board->RefreshReward,
                      Lobby().Bind(&OutGameManager::ResultRewardList, rewards, OutGameManager::Action()));
    }
}

}
