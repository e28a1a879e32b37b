/*
 * Draws the reward track slot by slot: the list stores the click handlers of the screen, gives
 * them to each slot it sets up, and the slot works out its state from the player's points.
 */
#include "features/packages/deals/HotDealPackageStepSlotUI.h"

#include "resources/items/ItemInfo.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(HotDealPackageStepSlotUI, "Tarnwick.UI.HotDealPackageStepSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_itemSlotUI, m_textStep, m_btnStepSlot);
}

ENGINE_DESCRIBE(HotDealPackageStepSlotUIList, "Tarnwick.UI.HotDealPackageStepSlotUIList")
{
    record.Base<ListAdapter>();
}

void HotDealPackageStepSlotUI::OnCreated()
{
    m_clicked = m_btnStepSlot->Clicked().Subscribe([this] { CallIfSet(OnClickStepSlot); });
}

void HotDealPackageStepSlotUI::UpdateViews(const HotDealPackageStepSlotDesc& desc)
{
    const PointStepTable& step = *desc.pointStepTable;
    const bool isClaimed = desc.rewardedStep >= step.step;
    // With 300 points and step 2 claimed, step 3 at 250 can be claimed and step 4 at 400 cannot.
    // Step 2 shows as claimed whatever the points are.
    const bool isClaimable = !isClaimed && desc.nowValue >= step.needPoint;
    m_itemSlotUI->UpdateView(*desc.itemInfo);
    m_itemSlotUI->AddOnCompleted(isClaimed);
    m_itemSlotUI->AddOnRewardable(isClaimable);
    m_textStep->SetText(std::to_string(step.needPoint));
    // Hidden otherwise, so a claim can start only from a step that is due.
    SetShown(m_btnStepSlot, isClaimable);
}

void HotDealPackageStepSlotUIList::InitList(ItemSlotUI::ClickMethod clickItem, std::function<void()> clickStepSlot)
{
    m_clickItem = std::move(clickItem);
    m_clickStepSlot = std::move(clickStepSlot);
}

void HotDealPackageStepSlotUIList::SetUp(HotDealPackageStepSlotUI& slot)
{
    slot.SetClickItemMethod(Relay(m_clickItem));
    slot.OnClickStepSlot = Relay(m_clickStepSlot);
}

}
