/*
 * Shows the rewards for reaching certain numbers of spins. The steps found under a point ID each
 * get a slot copied from one template, which then shows the points needed and the first item of
 * the step's reward.
 */
#include "features/gacha/roulette/RouletteSpinCountReward.h"

#include "features/gacha/roulette/Copies.h"
#include "gamedesign/tables/PointStepTable.h"
#include "resources/items/ItemInfo.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(RouletteSpinCountRewardSlot, "Tarnwick.UI.RouletteSpinCountRewardSlot")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(itemSlot, txtSpinCount);
}

ENGINE_DESCRIBE(RouletteSpinCountReward, "Tarnwick.UI.RouletteSpinCountReward")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(txtTotalSpinCount, tfOrgSlot);
}

void RouletteSpinCountRewardSlot::SetInfo(const PointStepTable& step, const ItemSlotUI::ClickMethod& onClick)
{
    txtSpinCount->SetText(std::to_string(step.needPoint));
    itemSlot->SetMethod(onClick);
    // When no item can be built, the count and click method are already new, but the item view is
    // left as it was.
    if (std::shared_ptr<ItemInfo> item; Design().TryBuildRewardFirstItemInfo(step.rewardID, item))
        itemSlot->UpdateView(*item);
}

void RouletteSpinCountReward::SetInfo(std::int32_t pointID, const ItemSlotUI::ClickMethod& onClick)
{
    const auto steps = PointStepTable::FindGroup(pointID);
    // Has to come before the loop, which relies on a slot in m_slots for each step.
    ShowCopies(tfOrgSlot, steps.size(), m_slots);
    for (std::size_t index = 0; index < steps.size(); ++index)
        m_slots[index]->SetInfo(*steps[index], onClick);
}

}
