/*
 * A list of day slots, each fed a pair of day and quest ID. The list keeps the item-click handler
 * and hands a relay of it to a slot in SetUp, while Show fills the slot from its entry.
 */
#pragma once

#include "engine/ui/Label.h"
#include "screens/core/lists/SlotList.h"
#include "screens/widgets/items/ItemSlotUI.h"

#include <utility>
#include <vector>

namespace Tarnwick::UI {

// A day of an event with the rewards of its headline quest.
class DailyQuestDetailSlotUI : public engine::Component
{
public:
    void InitSlot(const ItemSlotUI::ClickMethod& clickItem);
    // Day and quest ID.
    void SetOn(std::pair<std::int32_t, std::int32_t> headline);
    void SetOff() { Object().SetActive(false); }

private:
    ENGINE_DESCRIBES_PRIVATE(DailyQuestDetailSlotUI);

    engine::Ref<engine::Label> m_textDay;
    // The number of widgets here caps the rewards that can be shown; SetOn switches off the ones
    // left over.
    std::vector<engine::Ref<ItemSlotUI>> m_itemSlotUIList;
};
ENGINE_RECORD(DailyQuestDetailSlotUI);

class DailyQuestDetailSlotUIList : public SlotList<std::pair<std::int32_t, std::int32_t>, DailyQuestDetailSlotUI>
{
public:
    void InitList(ItemSlotUI::ClickMethod clickItem) { m_onClickItem = std::move(clickItem); }

private:
    void SetUp(DailyQuestDetailSlotUI& slot) override { slot.InitSlot(Relay(m_onClickItem)); }
    void Show(DailyQuestDetailSlotUI& slot, const Entry& headline, std::int32_t) override { slot.SetOn(headline); }

    ItemSlotUI::ClickMethod m_onClickItem;
};
ENGINE_RECORD(DailyQuestDetailSlotUIList);

}
