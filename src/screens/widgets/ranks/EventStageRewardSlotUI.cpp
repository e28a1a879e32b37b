/*
 * Shows the reward for one star of an event stage and sorts out the taps. UpdateViews stores the
 * model, fills the item slot with its marks, and sets the star by whether its grade is reached.
 * The handlers read the stored model at the tap, so they follow the latest fill.
 */
#include "screens/widgets/ranks/EventStageRewardSlotUI.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "screens/widgets/WidgetParts.h"
#include "user/rules/Design.h"
#include "user/rules/DungeonClearGrade.h"

namespace Script::UI::Slot {

using namespace Tarnwick;
using namespace Tarnwick::UI;

ENGINE_DESCRIBE(EventStageRewardSlotUI::ItemSlotGroup, "Script.UI.Slot.EventStageRewardSlotUI+ItemSlotGroup")
{
    ENGINE_MEMBERS(m_itemSlot, m_goRewarded, m_goRewardable);
}

ENGINE_DESCRIBE(EventStageRewardSlotUI, "Script.UI.Slot.EventStageRewardSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_imgHolderStar, m_slotCell, m_btnStar);
}

void EventStageRewardSlotUI::OnCreated()
{
    m_btnStar->Clicked().Add(this, &EventStageRewardSlotUI::OnStar);
}

void EventStageRewardSlotUI::UpdateViews(EventStageRewardSlotUIModel model)
{
    m_model = std::move(model);
    UpdateReward();
    m_imgHolderStar->SetMode(m_model.IsReached() ? EUIDisplayState::Normal : EUIDisplayState::Disable);
}

void EventStageRewardSlotUI::UpdateReward()
{
    const DungeonTable* stage = m_model.userDungeonInfo.table;
    const std::int32_t rewardID =
        stage != nullptr ? DungeonClearGrade(stage->starMissionCondition).GetRewardID(m_model.grade) : 0;
    std::shared_ptr<ItemInfo> item;
    // On failure the slot and its marks keep what they had, while UpdateViews still sets the star.
    if (!Design().TryBuildRewardFirstItemInfo(rewardID, item))
        return engine::Log::Error(engine::Format("{0}가 유효하지 않습니다.", rewardID));

    m_slotCell.itemSlotUI().OnClickMethod = [this](const CellClickData& cell) { OnClickItem(cell); };
    m_slotCell.itemSlotUI().UpdateView(*item);
    // At most one of the two is shown. For grade 2 with clear grade 3, a rewarded grade of 1 makes
    // it due and one of 2 makes it rewarded; with clear grade 1 neither is shown.
    SetShown(m_slotCell.m_goRewardable, m_model.IsDue());
    SetShown(m_slotCell.m_goRewarded, m_model.IsReached() && !m_model.IsDue());
}

void EventStageRewardSlotUI::OnClickItem(const CellClickData& cell)
{
    if (m_model.IsDue())
        CallIfSet(m_model.EventStageStarReward, m_model.userDungeonInfo.GroupLv(), m_model.userDungeonInfo.StepLv());
    else
        CallIfSet(m_model.OnClickItem, cell);
}

void EventStageRewardSlotUI::OnStar()
{
    const UserDungeonInfo stage = m_model.userDungeonInfo; // the action may refill this row
    CallIfSet(m_model.OnClickStar, m_slotCell.itemSlotUI(), stage);
}

}
