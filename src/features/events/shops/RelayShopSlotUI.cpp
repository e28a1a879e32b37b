/*
 * Draws the steps of a relay shop and sells the next one. ShowSteps turns the model into a list of
 * step numbers, SetOn derives a slot's state from the number bought, ShowState switches the parts
 * to match, and OnPurchase answers a press by that same state. HideStamp and PlayStamp work apart
 * from this, to replay the stamp of a step that already counts as bought.
 */
#include "features/events/shops/RelayShopSlotUI.h"

#include "features/quests/RewardSlots.h"
#include "gamedesign/tables/ShopProductTable.h"
#include "screens/widgets/WidgetParts.h"

#include <numeric>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(RelayShopSlotUI, "Tarnwick.UI.RelayShopSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_textName, m_itemSlots, m_offer, m_btnPurchased, m_goHighlight, m_goLock, m_goStamp, m_animator,
                   m_goArrow, m_goArrowHighlight, m_goBadge, m_textBadge);
}

ENGINE_DESCRIBE(RelayShopSlotUIList, "Tarnwick.UI.RelayShopSlotUIList")
{
    record.Base<ListAdapter>();
}

void RelayShopSlotUI::OnCreated()
{
    // Both buttons end in OnPurchase, which goes by the slot's state and not by the button
    // pressed.
    m_clicks.push_back(m_offer->Clicked().Subscribe([this] { OnPurchase(); }));
    m_clicks.push_back(m_btnPurchased->Clicked().Subscribe([this] { OnPurchase(); }));
    for (const auto& slot : m_itemSlots)
        slot->SetMethod(ItemClicksOf(*this, m_model));
}

void RelayShopSlotUI::SetOn(std::size_t step, std::shared_ptr<EventRelayShopUIModel> model)
{
    m_model = std::move(model);
    // The event must have a FocusShop, and the step must lie within its GroupProducts.
    const TargetShopProductDetail& shop = *m_model->Event().FocusShop;
    const ShopProductTable& product = *shop.GroupProducts.at(step);
    const std::size_t bought = m_model->Event().BoughtSteps();
    // With 2 steps bought, steps 0 and 1 are Rewarded, 2 is Progress and 3 onward are UnReached,
    // so no more than one step is for sale at a time.
    m_slotState = step < bought ? SlotState::Rewarded : step == bought ? SlotState::Progress : SlotState::UnReached;
    m_textName->SetText(Translated(product.name));
    ShowReward(m_itemSlots, product.rewardID);
    SetShown(m_goArrow, step + 1 < shop.GroupProducts.size());
    // Lights the arrow that leads from the last step bought to the one in progress: with 2 bought,
    // that of step 1. The final step has no arrow, as nothing follows it.
    SetShown(m_goArrowHighlight, step + 1 == bought);
    ShowState(product);
}

void RelayShopSlotUI::ShowState(const ShopProductTable& product) const
{
    const bool isBought = m_slotState == SlotState::Rewarded;
    SetShown(m_btnPurchased, isBought);
    SetShown(m_goStamp, isBought);
    SetShown(m_goHighlight, m_slotState == SlotState::Progress);
    SetShown(m_goLock, m_slotState == SlotState::UnReached);
    SetShown(m_goBadge, !isBought && !product.tagLabel.empty());
    m_textBadge->SetText(Translated(product.tagLabel));
    if (isBought)
        return m_offer->Hide();
    // Only the step in progress takes the last ad time into its price; one not yet reached is
    // priced with an empty time and shown disabled.
    if (m_slotState == SlotState::Progress)
        m_offer->Show(m_model->PriceOf(product, m_model->Event().FocusShop->LastAdTime));
    else
        m_offer->Show(m_model->PriceOf(product, {}), EUIDisplayState::Disable);
}

void RelayShopSlotUI::HideStamp() const
{
    SetShown(m_goStamp, false);
}

void RelayShopSlotUI::PlayStamp() const
{
    SetShown(m_goStamp, true);
    m_animator->Play("Stamp");
}

void RelayShopSlotUI::OnPurchase() const
{
    const std::shared_ptr<EventRelayShopUIModel> model = m_model; // what it does may refill the slot
    // State is tested before price, so a step out of reach tells of the step that must come first,
    // even when the player could not pay either.
    if (m_slotState == SlotState::Rewarded)
        model->PopupToast("[UI_SHOP_POPUP_BUY_LIMIT_NOTI_TEXT]");
    else if (m_slotState == SlotState::UnReached)
        model->PopupToast("[UI_RELAYSHOP_NEED_BEFOR_STEP_BUY_NOTI_TEXT]");
    else if (!m_offer->Price().CanPay)
        model->PopupToast("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]");
    else
        model->TryShopProduct(model->Event().FocusShop->ShopID());
}

void RelayShopSlotUIList::ShowSteps(std::shared_ptr<EventRelayShopUIModel> model)
{
    m_model = std::move(model);
    std::vector<std::size_t> steps(m_model->Event().FocusShop->GroupProducts.size());
    // An entry is just its own index, so 4 products give 0, 1, 2, 3, and SetOn finds the product
    // by it.
    std::iota(steps.begin(), steps.end(), 0);
    UpdateModel(std::move(steps));
}

}
