#pragma once

#include "screens/core/EUIDisplayState.h"
#include "screens/popups/TooltipPopupOrder.h"
#include "user/records/HeldRecords.h"
#include "user/records/UserStages.h"

#include <memory>
#include <vector>

namespace CorvexSDK::Legacy::UI {
class ImageHolder;
}

namespace Tarnwick {
class IUserHandler;
}

// What the lists of stages share: the stages of the tables, each with the player's record.
namespace Tarnwick::UI {

class ItemSlotUI;

// Of one kind of stages. It shows later writes; null counts as none.
using StageRecords = std::shared_ptr<const HeldRecords<DungeonKey, UserDungeonData>>;

// The one that the home screen shows.
NowDungeonState FocusedMainStage(const IUserHandler& player);

// In the table's order.
std::vector<UserDungeonInfo> MainStageInfos(const StageRecords& mainRecords);
// A hard stage is open once the main stage of its levels is cleared, also before it has a record.
std::vector<UserDungeonInfo> HardStageInfos(const StageRecords& mainRecords, const StageRecords& hardRecords);

// Names the main stage to clear first; empty for the first one.
std::string UnlockText(const DungeonTable& mainStage);

// The star of that grade is reached, and its reward is not yet paid.
inline bool CanReceiveReward(const UserDungeonInfo& stage, std::int32_t grade)
{
    return stage.ClearGrade() >= grade && stage.RewardedGrade() < grade;
}

inline EUIDisplayState NormalIf(bool isMet)
{
    return isMet ? EUIDisplayState::Normal : EUIDisplayState::NonCondition;
}

// Where the star's missions are told: beside its reward.
CellExtraInfo CellOfStar(const ItemSlotUI& reward);

// The landscape and its monster, dark while the stage is closed.
void ShowStageIcons(const UserDungeonInfo& stage, CorvexSDK::Legacy::UI::ImageHolder& background,
                    CorvexSDK::Legacy::UI::ImageHolder& actor);

}
