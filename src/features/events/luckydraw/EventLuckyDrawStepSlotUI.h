/*
 * Shows a lucky draw's point rewards as a list of slots. The page gives the list its entries and
 * two callbacks, one for a press on an item and one for a claim. The list passes both on to its
 * slots in SetUp and fills a slot from its entry in Show. A slot keeps no copy of the entry, so
 * its look changes just when it is shown again.
 */
#pragma once

#include "engine/ui/Label.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/lists/SlotList.h"
#include "screens/widgets/items/ItemSlotUI.h"

struct PointStepTable;

namespace Tarnwick::UI {

// A reward for the points that a lucky draw earns.
class EventLuckyDrawStepSlotUI : public engine::Component
{
public:
    // One entry stands for one reward item, so a step with two items has two entries with the same
    // step and points.
    struct EventLuckyDrawStepSlotDesc
    {
        std::int32_t nowValue = 0; // the player's points
        // Steps up to and including this one count as claimed; with a value of 2, steps 1 and 2
        // are complete.
        std::int32_t rewardedStep = 0;
        // Not owned, and read without a check: it must be set before UpdateViews and stay valid as
        // long as the entry is in use.
        const PointStepTable* pointStepTable = nullptr;
        std::shared_ptr<ItemInfo> itemInfo; // one of the step's
    };
    ENGINE_NESTED_ENUM(EProgressType, std::int32_t, "Tarnwick.UI.EventLuckyDrawStepSlotUI+EProgressType", none,
                       proceeding, rewardable, complete);

    // Needs both the step and the item to be set, as it reads them unchecked.
    void UpdateViews(const EventLuckyDrawStepSlotDesc& desc);
    void SetOff() { Object().SetActive(false); }
    void SetClickItemMethod(ItemSlotUI::ClickMethod click) { m_itemSlotUI->SetMethod(std::move(click)); }
    void SetClickSlotMethod(std::function<void()> click) { OnClickStepSlot = std::move(click); }

private:
    ENGINE_DESCRIBES_PRIVATE(EventLuckyDrawStepSlotUI);

    void OnCreated() override;

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnStepSlot; // lies over a reward that can be claimed
    engine::Ref<engine::SceneObject> m_imgCanGet;
    engine::Ref<engine::SceneObject> m_imgAlreadyHave;
    engine::Ref<engine::Label> m_textStep;
    engine::Ref<ItemSlotUI> m_itemSlotUI;

    // Takes no argument, so a claim does not say which slot was pressed.
    std::function<void()> OnClickStepSlot;
    engine::Subscription m_clicked;
};
ENGINE_RECORD(EventLuckyDrawStepSlotUI);

class EventLuckyDrawStepSlotUIList
    : public SlotList<EventLuckyDrawStepSlotUI::EventLuckyDrawStepSlotDesc, EventLuckyDrawStepSlotUI>
{
public:
    // Stores the callbacks that SetUp relays to the slots.
    void InitList(ItemSlotUI::ClickMethod clickItem, std::function<void()> claim)
    {
        m_clickItem = std::move(clickItem);
        m_claim = std::move(claim);
    }

private:
    void SetUp(Widget& slot) override
    {
        slot.SetClickItemMethod(Relay(m_clickItem));
        slot.SetClickSlotMethod(Relay(m_claim));
    }
    void Show(Widget& slot, const Entry& desc, std::int32_t) override { slot.UpdateViews(desc); }

    ItemSlotUI::ClickMethod m_clickItem;
    std::function<void()> m_claim;
};
ENGINE_RECORD(EventLuckyDrawStepSlotUIList);

}
