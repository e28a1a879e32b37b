#include "features/quests/GuideQuestSlotUI.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "screens/widgets/WidgetParts.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(GuideQuestSlotUI, "Tarnwick.UI.GuideQuestSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_goLock, m_goArrow, m_imgGuage, m_itemReward, m_textSlotNum);
}

namespace {

using SlotState = GuideQuestSlotInfo::SlotState;

EUIDisplayState LookOf(GuideQuestSlotInfo::GaugeState gauge)
{
    using enum GuideQuestSlotInfo::GaugeState;
    if (gauge == Disabled)
        return EUIDisplayState::Disable;
    return gauge == On ? EUIDisplayState::Normal : EUIDisplayState::NonCondition;
}

}

void GuideQuestSlotUI::InitResource(ItemSlotUI::ClickMethod clickItemCell, std::function<void()> reward)
{
    OnClickItemCell = std::move(clickItemCell);
    OnReward = std::move(reward);
}

void GuideQuestSlotUI::SetOn(const GuideQuestSlotInfo& info)
{
    m_slotState = info.slotState;
    m_textSlotNum->SetText(std::to_string(info.questStep));
    m_imgGuage->SetMode(LookOf(info.gaugeState));
    SetShown(m_goLock, m_slotState == SlotState::Lock);
    SetShown(m_goArrow, m_slotState == SlotState::Rewardable || m_slotState == SlotState::Process);

    if (std::shared_ptr<ItemInfo> reward; Design().TryBuildRewardFirstItemInfo(info.rewardId, reward))
        m_itemReward->UpdateView(*reward);
    else
        engine::Log::Error(engine::Format("{0} 의 보상정보를 찾을 수 없습니다.", info.rewardId));
    m_itemReward->AddOnDimmed(m_slotState == SlotState::Rewarded);
    m_itemReward->AddOnRewardable(m_slotState == SlotState::Rewardable);
    m_itemReward->AddOnHighlight(info.highlight);
    m_itemReward->SetMethod([this](const CellClickData& click) { OnClickItem(click); });
    Object().SetActive(true);
}

void GuideQuestSlotUI::OnClickItem(const CellClickData& click) const
{
    if (m_slotState == SlotState::Rewardable)
        CallIfSet(OnReward);
    else
        CallIfSet(OnClickItemCell, click);
}

}
