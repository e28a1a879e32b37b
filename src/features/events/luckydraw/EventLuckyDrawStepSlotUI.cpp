/*
 * Draws one reward of the point steps and works out whether it is claimed, can be claimed or is
 * still out of reach.
 */
#include "features/events/luckydraw/EventLuckyDrawStepSlotUI.h"

#include "engine/text/Format.h"
#include "gamedesign/tables/PointStepTable.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(EventLuckyDrawStepSlotUI, "Tarnwick.UI.EventLuckyDrawStepSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_btnStepSlot, m_imgCanGet, m_imgAlreadyHave, m_textStep, m_itemSlotUI);
}

ENGINE_DESCRIBE(EventLuckyDrawStepSlotUIList, "Tarnwick.UI.EventLuckyDrawStepSlotUIList")
{
    record.Base<ListAdapter>();
}

void EventLuckyDrawStepSlotUI::OnCreated()
{
    m_clicked = m_btnStepSlot->Clicked().Subscribe([this] { CallIfSet(OnClickStepSlot); });
}

void EventLuckyDrawStepSlotUI::UpdateViews(const EventLuckyDrawStepSlotDesc& desc)
{
    const PointStepTable& step = *desc.pointStepTable;
    // Claimed steps are tested first, whatever the points. For step 3 at 50 points, a rewarded
    // step of 3 gives complete; with a rewarded step of 2, 50 points give rewardable and 49 give
    // proceeding.
    const EProgressType progress = desc.rewardedStep >= step.step   ? EProgressType::complete
                                   : desc.nowValue < step.needPoint ? EProgressType::proceeding
                                                                    : EProgressType::rewardable;
    m_itemSlotUI->UpdateView(*desc.itemInfo);
    m_textStep->SetText(engine::Format("{0}", step.needPoint));
    SetShown(m_imgAlreadyHave, progress == EProgressType::complete);
    SetShown(m_imgCanGet, progress == EProgressType::rewardable);
    // The button covers the item slot, so it is hidden unless there is something to claim;
    // otherwise it would take the presses meant for the item.
    SetShown(m_btnStepSlot, progress == EProgressType::rewardable);
}

}
