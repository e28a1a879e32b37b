#pragma once

#include "engine/ui/Label.h"
#include "gamedesign/tables/PointStepTable.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/lists/SlotList.h"
#include "screens/widgets/items/ItemSlotUI.h"

namespace Tarnwick::UI {

// One item that a step of the packages' points gives, with the points that it takes. A step with several items has a
// slot for each.
class HotDealPackageStepSlotUI : public engine::Component
{
public:
    struct HotDealPackageStepSlotDesc
    {
        const PointStepTable* pointStepTable = nullptr;
        std::shared_ptr<ItemInfo> itemInfo;
        std::int32_t nowValue = 0;     // the player's points
        std::int32_t rewardedStep = 0; // the last one that he has claimed
    };

    std::function<void()> OnClickStepSlot; // claims what is reached
    void SetClickItemMethod(ItemSlotUI::ClickMethod click) { m_itemSlotUI->SetMethod(std::move(click)); }

    void UpdateViews(const HotDealPackageStepSlotDesc& desc);

private:
    ENGINE_DESCRIBES_PRIVATE(HotDealPackageStepSlotUI);

    void OnCreated() override;

    engine::Ref<ItemSlotUI> m_itemSlotUI;
    engine::Ref<engine::Label> m_textStep;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnStepSlot; // shown while there is something to claim
    engine::Subscription m_clicked;
};
ENGINE_RECORD(HotDealPackageStepSlotUI);

// The track of all steps.
class HotDealPackageStepSlotUIList
    : public SlotList<HotDealPackageStepSlotUI::HotDealPackageStepSlotDesc, HotDealPackageStepSlotUI>
{
public:
    void InitList(ItemSlotUI::ClickMethod clickItem, std::function<void()> clickStepSlot);

private:
    void SetUp(HotDealPackageStepSlotUI& slot) override;
    void Show(HotDealPackageStepSlotUI& slot, const Entry& entry, std::int32_t) override { slot.UpdateViews(entry); }

    ItemSlotUI::ClickMethod m_clickItem;
    std::function<void()> m_clickStepSlot;
};
ENGINE_RECORD(HotDealPackageStepSlotUIList);

}
