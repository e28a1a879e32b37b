#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "features/events/shops/EventRelayShopUIModel.h"
#include "features/shop/offers/OfferButtons.h"
#include "screens/core/lists/SlotList.h"
#include "screens/widgets/items/ItemSlotUI.h"

namespace Tarnwick::UI {

// A step of the relay shop: bought, the next one to buy, or still ahead.
class RelayShopSlotUI : public engine::Component
{
public:
    ENGINE_NESTED_ENUM(SlotState, std::int32_t, "Tarnwick.UI.RelayShopSlotUI+SlotState", Rewarded, Progress, UnReached);

    void SetOn(std::size_t step, std::shared_ptr<EventRelayShopUIModel> model);
    void SetOff() { Object().SetActive(false); }
    // On a step that was bought.
    void HideStamp() const;
    void PlayStamp() const;

private:
    ENGINE_DESCRIBES_PRIVATE(RelayShopSlotUI);

    void OnCreated() override;
    void OnPurchase() const;
    void ShowState(const ShopProductTable& product) const;

    engine::Ref<engine::Label> m_textName;
    std::vector<engine::Ref<ItemSlotUI>> m_itemSlots;
    engine::Ref<OfferButtons> m_offer;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnPurchased; // lies over a bought step
    engine::Ref<engine::SceneObject> m_goHighlight;
    engine::Ref<engine::SceneObject> m_goLock;
    engine::Ref<engine::SceneObject> m_goStamp;
    engine::Ref<engine::Animator> m_animator;   // of the stamp
    engine::Ref<engine::SceneObject> m_goArrow; // to the next step
    engine::Ref<engine::SceneObject> m_goArrowHighlight;
    engine::Ref<engine::SceneObject> m_goBadge;
    engine::Ref<engine::Label> m_textBadge;

    std::shared_ptr<EventRelayShopUIModel> m_model;
    SlotState m_slotState{};
    std::vector<engine::Subscription> m_clicks;
};
ENGINE_RECORD(RelayShopSlotUI);

// Entries are the places of the steps.
class RelayShopSlotUIList : public SlotList<std::size_t, RelayShopSlotUI>
{
public:
    void ShowSteps(std::shared_ptr<EventRelayShopUIModel> model);

private:
    void Show(Widget& slot, const Entry& step, std::int32_t) override { slot.SetOn(step, m_model); }

    std::shared_ptr<EventRelayShopUIModel> m_model;
};
ENGINE_RECORD(RelayShopSlotUIList);

}
