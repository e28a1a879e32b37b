/*
 * Shows the star rewards of a hard stage and turns taps into calls on the shared actions.
 * OnCreated wires the clicks once, and each SetData then replaces the grade, stage and actions
 * that those clicks read. The actions are empty before the first SetData, so a slot must be filled
 * before it can be tapped.
 */
#include "features/stage/hard/HardModeRewardSlotUI.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/stage/StageInfos.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(HardModeRewardSlotUI, "Tarnwick.UI.HardModeRewardSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_rect, m_btnStar, m_slotCell);
}

void HardModeRewardSlotUI::SetRewardSlot(std::span<const engine::Ref<HardModeRewardSlotUI>> slots,
                                         const UserDungeonInfo& stage, const HardModeActions& actions)
{
    // Grades follow the order of the slots and start at 1: three slots get 1, 2 and 3.
    for (std::int32_t grade = 1; const engine::Ref<HardModeRewardSlotUI>& slot : slots)
        slot->SetData(grade++, stage, actions);
}

void HardModeRewardSlotUI::OnCreated()
{
    m_slotCell.slot->SetMethod([this](const CellClickData& click) { OnClickItem(click); });
    if (m_btnStar)
        m_starClick = m_btnStar->Clicked().Subscribe([this] { OnClickStar(); });
}

void HardModeRewardSlotUI::SetData(std::int32_t grade, const UserDungeonInfo& stage, HardModeActions actions)
{
    m_grade = grade;
    m_dungeonInfo = stage;
    m_actions = std::move(actions);
    // The cell reports whether the grade has an item; without one the slot is hidden and the
    // reward's ID logged.
    const bool hasItem = m_slotCell.Show(stage, grade);
    SetShown(m_rect, hasItem);
    if (!hasItem)
        engine::Log::Error(engine::Format("{0}의 보상정보를 찾을 수 없습니다.", SlotCell::RewardID(stage, grade)));
}

void HardModeRewardSlotUI::OnClickItem(const CellClickData& click) const
{
    // The claim names only the stage, not the grade of the tapped star.
    if (CanReceiveReward(m_dungeonInfo, m_grade))
        CallIfSet(m_actions->HardStageStarRewardAction, m_dungeonInfo.GroupLv(), m_dungeonInfo.StepLv());
    else
        CallIfSet(m_actions->OnClickItemCell, click);
}

void HardModeRewardSlotUI::OnClickStar() const
{
    CallIfSet(m_actions->OpenHardModeToolTipPopupAction, CellOfStar(*m_slotCell.slot), m_dungeonInfo);
}

}
