/*
 * Builds a reward's items and deals them out to slots by position.
 */
#include "features/quests/RewardSlots.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

bool ShowReward(std::span<const engine::Ref<ItemSlotUI>> slots, std::int32_t rewardID)
{
    IUtilFunction::ItemInfoList items;
    const bool isFound = Design().TryBuildRewardItemInfoList(rewardID, items);
    if (!isFound)
        engine::Log::Error(engine::Format("보상 정보가 올바르지 않습니다. ({0})", rewardID));
    // With 4 slots and 2 items, places 0 and 1 are filled, 2 and 3 switched off.
    for (std::size_t place = 0; place < slots.size(); ++place) {
        if (place < items.size())
            slots[place]->UpdateView(*items[place]);
        else
            slots[place]->SetOff();
    }
    return isFound;
}

}
