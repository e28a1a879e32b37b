/*
 * Draws the reward of one star: its first item, whether the star is reached, and whether the
 * reward is paid or waiting. Without an item both marks stay off.
 */
#include "features/stage/stars/StarRewardCell.h"

#include "features/stage/StageInfos.h"
#include "screens/widgets/WidgetParts.h"
#include "user/rules/Design.h"
#include "user/rules/DungeonClearGrade.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(StarRewardCell, "Tarnwick.UI.StarRewardCell")
{
    ENGINE_MEMBERS(slot, star, rewarded, canReward);
}

std::int32_t StarRewardCell::RewardID(const UserDungeonInfo& stage, std::int32_t grade)
{
    return DungeonClearGrade(stage.table->starMissionCondition).GetRewardID(grade);
}

bool StarRewardCell::Show(const UserDungeonInfo& stage, std::int32_t grade) const
{
    std::shared_ptr<ItemInfo> item;
    const bool hasItem = Design().TryBuildRewardFirstItemInfo(RewardID(stage, grade), item);
    if (hasItem)
        slot->UpdateView(*item);
    else
        slot->SetOff();
    const bool isReached = stage.ClearGrade() >= grade;
    const bool isClaimable = CanReceiveReward(stage, grade);
    star->SetMode(NormalIf(isReached));
    // Reached but no longer claimable means paid. With a clear grade of 2, star 1 can get this
    // mark, star 3 cannot.
    SetShown(rewarded, hasItem && isReached && !isClaimable);
    SetShown(canReward, hasItem && isClaimable);
    return hasItem;
}

}
