/*
 * Declares the card of an event stage and the list that fills such cards. The list's UpdateModel
 * keeps the page model and hands its Stages to SlotList; Show then passes a stage together with
 * that page to the card's UpdateViews.
 */
#pragma once

#include "features/events/stages/EventStageUIModel.h"
#include "features/stage/StageCardUI.h"
#include "screens/core/lists/SlotList.h"
#include "screens/widgets/ranks/EventStageRewardSlotUI.h"

namespace Tarnwick::UI {

// A stage of an event, with what it costs and what its stars pay.
class EventStageSlotUI : public StageCardUI
{
public:
    void UpdateViews(const UserDungeonInfo& stage, std::shared_ptr<const EventStageUIModel> page);

private:
    ENGINE_DESCRIBES_PRIVATE(EventStageSlotUI);

    void OnStartStage() override;
    void ShowCost();
    void ShowRewards();

    engine::Ref<engine::Image> m_imgCost;
    engine::Ref<CorvexSDK::Legacy::UI::TextHolder> m_textCost;
    std::vector<engine::Ref<Script::UI::Slot::EventStageRewardSlotUI>> m_rewardSlots; // from the first star on

    std::shared_ptr<const EventStageUIModel> m_page;
};
ENGINE_RECORD(EventStageSlotUI);

class EventStageSlotUIList : public SlotList<UserDungeonInfo, EventStageSlotUI>
{
public:
    void UpdateModel(std::shared_ptr<const EventStageUIModel> page)
    {
        // Set before the base call, since Show gives m_page to the cards and the moved-from
        // argument is empty by then.
        m_page = std::move(page);
        SlotList::UpdateModel(m_page->Stages);
    }

private:
    void Show(EventStageSlotUI& slot, const UserDungeonInfo& stage, std::int32_t) override
    {
        slot.UpdateViews(stage, m_page);
    }

    std::shared_ptr<const EventStageUIModel> m_page;
};
ENGINE_RECORD(EventStageSlotUIList);

}
