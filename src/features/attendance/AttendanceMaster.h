#pragma once

#include "master/MasterFeature.h"

namespace Tarnwick {

class AttendanceMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    // The claim that the board sends by itself: it waits its turn, and is not sent twice.
    void ClaimByItself(std::int32_t attendanceID);
    void TryAttendanceReward(std::int32_t attendanceID);
    // The second claim of a day, after a rewarded ad.
    void TryAttendanceRewardByAds(std::int32_t attendanceID);

    void DailyAttendanceRewardResponse(const Result<Listen::CGetAttendanceRewardResponse>& result) override;
};

}
