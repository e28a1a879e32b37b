/*
 * Fills the panel of event groups at each opening. Slots are cloned when the list outgrows those
 * at hand and are kept afterwards; all are switched off before the first ones are filled, so
 * leftovers of a longer list stay hidden.
 */
#include "lobby/home/side/EventGroupUI.h"

#include "gamedesign/tables/EventGroupTable.h"
#include "screens/widgets/WidgetParts.h"
#include "user/rules/Design.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(EventGroupUI, "Tarnwick.UI.EventGroupUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_slotTemplate, m_btnDimmed, m_rows);
}

namespace {

// Groups after the twelfth in the model's list are not shown.
constexpr std::size_t MostGroups = 12;
constexpr std::size_t SlotsPerRow = 4;

}

void EventGroupUI::Bind()
{
    On(m_btnDimmed->Clicked(), &EventGroupUI::Close);
}

void EventGroupUI::InitOpenState()
{
    m_model->OnRunExperienceContents(EContentsType::Event);

    const std::size_t count = std::min(m_model->EventGroupList.size(), MostGroups);
    MakeSlots(count);
    for (const engine::Ref<EventGroupSlotUI>& slot : m_slots)
        slot->SetOff();
    for (std::size_t index = 0; index < count; ++index)
        ShowGroup(*m_slots[index], m_model->EventGroupList[index]);
    // Rounds up: 5 groups give (5 + 3) / 4 = 2 rows, 4 give 1 and none give 0.
    ShowFirst(m_rows, static_cast<std::int32_t>((count + SlotsPerRow - 1) / SlotsPerRow));
}

void EventGroupUI::MakeSlots(std::size_t count)
{
    while (m_slots.size() < count) {
        // Slots 0 to 3 go to row 0 and 4 to 7 to row 1; with two rows, slot 8 is held to row 1 as
        // well.
        engine::SceneObject& row = *m_rows[std::min(m_slots.size() / SlotsPerRow, m_rows.size() - 1)];
        m_slots.emplace_back(m_slotTemplate->Object().Clone(&row).GetComponent<EventGroupSlotUI>());
    }
}

void EventGroupUI::ShowGroup(EventGroupSlotUI& slot, std::int32_t eventGroupID)
{
    const EventGroupTable* row = nullptr;
    // An ID without a table row leaves its slot switched off.
    if (!Design().TryFindEventGroupTable(eventGroupID, row))
        return;
    slot.SetMethod(m_model->OpenEventUI);
    slot.UpdateView({row->ID, row->iconName, row->name, m_model->CheckEventGroupAlert(eventGroupID)});
}

}
