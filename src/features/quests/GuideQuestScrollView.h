#pragma once

#include "features/quests/GuideQuestSlotUI.h"
#include "screens/core/lists/DragWatch.h"
#include "screens/core/lists/SlotList.h"

namespace Tarnwick::UI {

// The guide quests in a row that comes to rest with one of them in its middle. Its padding lets the first and the last
// get there too.
class GuideQuestScrollView : public SlotList<GuideQuestSlotInfo, GuideQuestSlotUI>
{
public:
    void InitResource(ItemSlotUI::ClickMethod clickItemCell, std::function<void()> reward);
    void SetItems(std::vector<GuideQuestSlotInfo> steps);
    // Steps count from 1.
    void ScrollToStep(std::int32_t step);
    // The position runs from 0 to 1.
    std::int32_t ConvertScrollPosToCellIdx(double position);

    engine::Event<> ScrollingStarted;
    engine::Event<std::int32_t> ScrollingEnded; // with the ID of the quest in the middle

private:
    void OnUpdate() override;
    void SetUp(GuideQuestSlotUI& slot) override { slot.InitResource(Relay(OnClickItemCell), Relay(OnReward)); }
    void Show(GuideQuestSlotUI& slot, const GuideQuestSlotInfo& step, std::int32_t) override { slot.SetOn(step); }

    ItemSlotUI::ClickMethod OnClickItemCell;
    std::function<void()> OnReward;
    DragWatch m_watch;
};
ENGINE_RECORD(GuideQuestScrollView);

}
