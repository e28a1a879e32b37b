#pragma once

#include "features/quests/QuestSlotUI.h"
#include "screens/core/lists/SlotGrid.h"

#include <vector>

namespace Tarnwick::UI {

struct EventDailyQuestCellModel
{
    enum class EType
    {
        Quest,
        Separator // of the line that carries the title of what has expired
    };

    UserEachQuestData userData;
    bool closed = false; // expired unfinished
    EType Type = EType::Quest;
};

// The quests of an event's day: those in play, then those that have expired. Both kinds are ordered by themselves.
class EventDailyQuestSlotUIListCategory : public SlotGrid<EventDailyQuestCellModel, QuestSlotUI>
{
public:
    void InitList(std::function<void(const UserEachQuestData&)> click, ItemSlotUI::ClickMethod clickItem);
    // From the first one on. Nothing can be claimed on a day that is still locked.
    void UpdateModel(std::vector<UserEachQuestData> inPlay, std::vector<UserEachQuestData> expired, bool isLocked);

private:
    void SetUp(QuestSlotUI& slot) override;
    void Show(QuestSlotUI& slot, const EventDailyQuestCellModel& cell, std::int32_t index) override;
    void ShowGroup(engine::ListHolder& group, const EventDailyQuestCellModel& first) override;

    std::function<void(const UserEachQuestData&)> m_onClick;
    ItemSlotUI::ClickMethod m_onClickItem;
    bool m_isLocked = false;
};
ENGINE_RECORD(EventDailyQuestSlotUIListCategory);

}
