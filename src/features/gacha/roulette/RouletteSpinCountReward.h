/*
 * Declares the list of spin count rewards and the slot it repeats. The list is built by SetInfo,
 * while the total is set on its own, so a new count needs no rebuilding of the slots.
 */
#pragma once

#include "screens/widgets/items/ItemSlotUI.h"

#include <cstdint>
#include <vector>

struct PointStepTable;

namespace Tarnwick::UI {

// What a number of spins gives.
class RouletteSpinCountRewardSlot : public engine::Component
{
public:
    void SetInfo(const PointStepTable& step, const ItemSlotUI::ClickMethod& onClick);

private:
    ENGINE_DESCRIBES_PRIVATE(RouletteSpinCountRewardSlot);

    engine::Ref<ItemSlotUI> itemSlot;
    engine::Ref<engine::Label> txtSpinCount;
};
ENGINE_RECORD(RouletteSpinCountRewardSlot);

// All spins of an event, and the rewards on their way.
class RouletteSpinCountReward : public engine::Component
{
public:
    void SetInfo(std::int32_t pointID, const ItemSlotUI::ClickMethod& onClick);
    void SetTotalSpinCount(std::int32_t count) { txtTotalSpinCount->SetText(std::to_string(count)); }

private:
    ENGINE_DESCRIBES_PRIVATE(RouletteSpinCountReward);

    engine::Ref<engine::Label> txtTotalSpinCount;
    // The template that the slots in m_slots are copied from.
    engine::Ref<RouletteSpinCountRewardSlot> tfOrgSlot;
    // Kept between calls and handed to ShowCopies again each time, in the order of the steps.
    std::vector<engine::Ref<RouletteSpinCountRewardSlot>> m_slots;
};
ENGINE_RECORD(RouletteSpinCountReward);

}
