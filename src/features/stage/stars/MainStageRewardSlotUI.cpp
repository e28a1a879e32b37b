/*
 * Shows one main stage with its three star rewards and turns taps into requests. The handlers are
 * attached once, on creation, and read the stage and callbacks held by the row at the moment of
 * the tap. SetOn can therefore give the row another stage without wiring it again.
 */
#include "features/stage/stars/MainStageRewardSlotUI.h"

#include "features/stage/StageInfos.h"
#include "screens/widgets/StageTexts.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(MainStageRewardSlotUI, "Tarnwick.UI.MainStageRewardSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_rect, m_textStage, m_textLock, m_goLock, m_imgBg, m_imgActor);
    ENGINE_MEMBERS(m_starReward1Cell, m_starReward2Cell, m_starReward3Cell, m_btnStar1, m_btnStar2, m_btnStar3);
}

void MainStageRewardSlotUI::OnCreated()
{
    // The grade is copied into the handler, so the cells keep 1, 2 and 3 after the loop has moved
    // on.
    for (std::int32_t grade = 1; RewardCell * cell : Cells())
        cell->slot->SetMethod(std::bind_front(&MainStageRewardSlotUI::OnStageStarRewardSlot, this, grade++));
    // All three stars share a handler, because the tooltip order names the stage and not the star.
    for (const auto& star : {m_btnStar1, m_btnStar2, m_btnStar3})
        m_starClicks.push_back(star->Clicked().Subscribe([this] { OnStarCondition(); }));
}

void MainStageRewardSlotUI::SetOn(const UserDungeonInfo& info)
{
    // Undoes an earlier SetOff.
    Object().SetActive(true);
    // Kept for the taps, which come after this call has returned.
    m_dungeonInfo = info;
    m_textStage->SetText(StageTitle(*info.table));
    m_textLock->SetText(info.IsOpen() ? "" : UnlockText(*info.table));
    SetShown(m_goLock, !info.IsOpen());
    SetIcon(m_imgBg, AtlasTarget::StageIcon, info.StageBgIcon());
    SetIcon(m_imgActor, AtlasTarget::StageIcon, info.StageActorIcon());
    for (std::int32_t grade = 1; const RewardCell* cell : Cells())
        cell->Show(info, grade++);
}

// The request names the stage, so one tap claims all its stars that are due.
void MainStageRewardSlotUI::OnStageStarRewardSlot(std::int32_t grade, const CellClickData& click) const
{
    // The grade only decides between claiming and showing the item; it is not passed on.
    if (CanReceiveReward(m_dungeonInfo, grade))
        CallIfSet(slotMethod.MainStageStarReward, m_dungeonInfo.GroupLv(), m_dungeonInfo.StepLv());
    else
        CallIfSet(slotMethod.OnClickItemCell, click);
}

void MainStageRewardSlotUI::OnStarCondition()
{
    CallIfSet(slotMethod.OpenStageStarTooltipPopup,
              StageStarTooltipPopupOrder::Below(Object(), m_dungeonInfo.GroupLv(), m_dungeonInfo.StepLv()));
}

}
