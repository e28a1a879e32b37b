/*
 * Sends the claims for the daily reward and stores the result. The plain claim and the one after
 * an ad are the same order, told apart by isAds, and share one response method.
 */
#include "features/attendance/AttendanceMaster.h"

#include "features/attendance/AttendanceLobby.h"
#include "modes/IGameMasterHandler.h"
#include "net/orders/QuestOrders.h"
#include "net/orders/QuestResults.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserCacheWriter.h"

namespace Tarnwick {

namespace {

std::shared_ptr<Network::OrderSend::CGetAttendanceRewardRequest> ClaimOrder(std::int32_t attendanceID, bool isAds)
{
    auto order = std::make_shared<Network::OrderSend::CGetAttendanceRewardRequest>();
    order->attendanceID = attendanceID;
    order->isAds = isAds;
    return order;
}

}

void AttendanceMaster::ClaimByItself(std::int32_t attendanceID)
{
    // While such an order is still waiting, a second call adds nothing.
    if (!Master().HasOrder(Network::EOrderID::DailyAttendanceRewardRequest))
        Master().ShotOrder(ClaimOrder(attendanceID, false));
}

void AttendanceMaster::TryAttendanceReward(std::int32_t attendanceID)
{
    ShotByPlayer(ClaimOrder(attendanceID, false));
}

void AttendanceMaster::TryAttendanceRewardByAds(std::int32_t attendanceID)
{
    // The order is sent from the ad's callback, so the claim does not leave before that runs.
    if (!Master().IsBusy())
        Master().ProcessRunAd([this, attendanceID] { Master().ShotOrder(ClaimOrder(attendanceID, true)); });
}

void AttendanceMaster::DailyAttendanceRewardResponse(const Result<Listen::CGetAttendanceRewardResponse>& result)
{
    constexpr std::int32_t WholeWeek = 7;
    if (result->ResponseCode != EOrderResponse::Success)
        return ToastRefusal(result->ResponseCode);
    // Exactly 7 counts: steps 6 and 8 report nothing.
    if (result->UserAttendanceData->step == WholeWeek)
        Master().ReportAttendance7Day();
    // Must come before the lobby is told, because the board reads the stored record again.
    UserWriter().UpdateAttendance(*result->UserAttendanceData);
    // AttendanceCnt thus counts days and not rewards: a day with both claims adds 1.
    if (result->UserAttendanceData->attendanceState() == EAttendanceState::Attended) { // and not an advert's reward
        EternalState counters = User().GetEternalState();
        ++counters.AttendanceCnt;
        UserWriter().UpdateEternalState(counters);
    }
    if (auto* lobby = Lobby<AttendanceLobby>())
        lobby->ResultDailyAttendance(result->ResultGetItems);
}

}
