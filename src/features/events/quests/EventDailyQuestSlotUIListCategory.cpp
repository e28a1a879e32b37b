/*
 * Lays out the quests of a day in one grid: those in play, then a separator cell, then the expired
 * ones. UpdateModel sorts the two kinds and builds the cells, Show fills a slot from its cell, and
 * ShowGroup opens or closes a group's header by the group's first cell. Both click handlers are
 * stored by InitList and reach the slots as relays.
 */
#include "features/events/quests/EventDailyQuestSlotUIListCategory.h"

#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/GridHeaderUI.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(EventDailyQuestSlotUIListCategory, "Tarnwick.UI.EventDailyQuestSlotUIListCategory")
{
    record.Base<ListAdapter>();
}

void EventDailyQuestSlotUIListCategory::InitList(std::function<void(const UserEachQuestData&)> click,
                                                 ItemSlotUI::ClickMethod clickItem)
{
    m_onClick = std::move(click);
    m_onClickItem = std::move(clickItem);
}

void EventDailyQuestSlotUIListCategory::UpdateModel(std::vector<UserEachQuestData> inPlay,
                                                    std::vector<UserEachQuestData> expired, bool isLocked)
{
    using enum EventDailyQuestCellModel::EType;
    // Set before the cells are handed over, since Show reads it when it fills a slot.
    m_isLocked = isLocked;
    SortQuests(inPlay);
    SortQuests(expired);
    std::vector<EventDailyQuestCellModel> cells;
    for (const UserEachQuestData& quest : inPlay)
        cells.push_back({.userData = quest});
    // The separator exists only if something follows it: 3 quests in play and 2 expired give 6
    // cells, 3 and none give 3.
    if (!expired.empty())
        cells.push_back({.Type = Separator});
    for (const UserEachQuestData& quest : expired)
        cells.push_back({.userData = quest, .closed = true});
    SlotGrid::UpdateModel(std::move(cells));
    View().ScrollTo(0);
}

void EventDailyQuestSlotUIListCategory::SetUp(QuestSlotUI& slot)
{
    slot.OnClick = Relay(m_onClick);
    slot.SetMethod(Relay(m_onClickItem));
}

void EventDailyQuestSlotUIListCategory::Show(QuestSlotUI& slot, const EventDailyQuestCellModel& cell, std::int32_t)
{
    // A separator holds no quest, just a default userData, so its slot is switched off instead of
    // filled.
    if (cell.Type == EventDailyQuestCellModel::EType::Separator)
        return slot.SetOff();
    slot.UpdateView(cell.userData);
    slot.AddUpdateLocking(m_isLocked || cell.closed);
    slot.AddUpdateDimmed(cell.closed);
}

void EventDailyQuestSlotUIListCategory::ShowGroup(engine::ListHolder& group, const EventDailyQuestCellModel& first)
{
    auto* header = group.Root().GetComponent<GridHeaderUI>();
    if (first.Type == EventDailyQuestCellModel::EType::Separator)
        header->ShowHeader(Translated("[UI_EVENT_NEWBIEQUEST_CLOSEQUEST_DESC_TEXT]"));
    else
        header->CloseHeader();
    View().MeasureAfterLayout();
}

}
