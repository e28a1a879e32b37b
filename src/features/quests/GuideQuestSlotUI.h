#pragma once

#include "screens/core/controls/ImageHolder.h"
#include "screens/widgets/items/ItemSlotUI.h"
#include "user/records/UserQuests.h"

namespace Tarnwick::UI {

// One step in the list of guide quests: its number, its reward, and the line to the next step.
class GuideQuestSlotUI : public engine::Component
{
public:
    // A tap on the reward claims it while that is possible, and else asks for its tooltip.
    void InitResource(ItemSlotUI::ClickMethod clickItemCell, std::function<void()> reward);
    void SetOn(const GuideQuestSlotInfo& info);
    void SetOff() { Object().SetActive(false); }

private:
    ENGINE_DESCRIBES_PRIVATE(GuideQuestSlotUI);

    void OnClickItem(const CellClickData& click) const;

    engine::Ref<engine::SceneObject> m_goLock;
    engine::Ref<engine::SceneObject> m_goArrow; // over the step that the player is at
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imgGuage;
    engine::Ref<ItemSlotUI> m_itemReward;
    engine::Ref<engine::Label> m_textSlotNum;

    ItemSlotUI::ClickMethod OnClickItemCell;
    std::function<void()> OnReward;
    GuideQuestSlotInfo::SlotState m_slotState{};
};
ENGINE_RECORD(GuideQuestSlotUI);

}
