#pragma once

#include "features/attendance/AttendanceLobby.h"
#include "features/quests/QuestLobby.h"
#include "lobby/core/ScreenModel.h"
#include "user/records/UserQuests.h"

namespace Tarnwick {
struct CellClickData;
}

namespace Tarnwick::UI {

struct DailyAttendanceUIModel : ScreenModel<UIManager::EUIType::DailyAttendanceUI>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;

    UserAttendanceData DailyAttendanceData;
    std::function<void()> ClaimToday = Bind(&AttendanceLobby::ClaimToday);
    std::function<void()> TryAttendanceRewardByAds = Bind(&AttendanceLobby::TryAttendanceRewardByAds);
    // The player has come to see it.
    std::function<void()> OnRunExperienceContents =
        Bind(&IOutGameManager::RunExperienceContents, EContentsType::Attendance);
    std::function<void()> OnRunContentsJoin = Bind(&QuestLobby::RunContentsJoin, EContentJoinType::Attendance);
    std::function<void()> OnContentsJoin = Bind(&QuestLobby::TryContentsJoin, EContentJoinType::Attendance);
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);
    // Installed by the view: a claim was answered. It shows the rewards once the stamp has come down.
    std::function<void(std::function<void()> showRewards)> RefreshReward;
};

}
