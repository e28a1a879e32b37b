#pragma once

#include "screens/core/controls/ImageHolder.h"
#include "screens/widgets/items/ItemSlotUI.h"
#include "user/records/UserStages.h"

namespace Tarnwick::UI {

// The reward of one star of a stage, in the rows of the main stages and in those of hard mode.
struct StarRewardCell
{
    static std::int32_t RewardID(const UserDungeonInfo& stage, std::int32_t grade);
    // False when the reward has no item to show; the cell is then the star alone.
    bool Show(const UserDungeonInfo& stage, std::int32_t grade) const;

    engine::Ref<ItemSlotUI> slot;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> star;
    engine::Ref<engine::SceneObject> rewarded;
    engine::Ref<engine::SceneObject> canReward;
};
ENGINE_RECORD(StarRewardCell);

}
