/*
 * Implements the two popups that ask the player to confirm: one before an offer is bought, one
 * before the daily market is drawn anew. In both, Bind connects the buttons and InitOpenState
 * fills the texts from the model that ShopLobby prepared. A purchase is checked against the price
 * on the button and against the current offer before it is sent. A reroll is sent without such a
 * check, and its result arrives later through ShopMaster.
 */
#include "engine/Log.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/text/Format.h"
#include "features/shop/offers/OfferButtons.h"
#include "features/shop/screen/PurchaseCurrencyUIModel.h"
#include "features/shop/screen/SelectRerollPopupUIModel.h"
#include "features/shop/screen/ShopSlots.h"
#include "gamedesign/tables/ShopTable.h"
#include "lobby/core/ScreenView.h"
#include "resources/items/ItemInfo.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/controls/TextHolder.h"
#include "screens/core/lists/BaseGridScrollViewList.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/PurchaseCurrencyUISlot.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;
using CorvexSDK::Legacy::UI::TextHolder;

// What an offer gives, and the button that buys it for items, an advert or nothing.
class PurchaseCurrencyUI : public ScreenView<PurchaseCurrencyUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(PurchaseCurrencyUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &PurchaseCurrencyUIModel::TryClose);
        On(m_btnDimmed->Clicked(), &PurchaseCurrencyUIModel::TryClose);
        On(m_offer->Clicked(), &PurchaseCurrencyUI::OnPurchase);
        // The list hands back its general entry type, so the entry is cast to the kind that
        // ShowRewards put in. The sorting order of this popup goes along with the click.
        m_rewards->SetSelectCallback([this](const BaseScrollListSlotUI::Entry& entry) {
            const auto reward = std::dynamic_pointer_cast<PurchaseCurrencyUIListData>(entry);
            if (reward != nullptr && m_model != nullptr)
                m_model->OnClickItemCell(reward->ClickData, SortingOrderOf(Object()));
        });
    }

    void InitOpenState() override
    {
        // Offer can be dereferenced because ShopLobby::OpenPurchaseCurrencyUI opens the popup only
        // with one.
        const ITargetShopProductDetail& offer = *m_model->Offer;
        const ShopProductTable& product = *offer.FocusProduct;
        ShowBuyLimit(offer, m_textLimit);
        // OnPurchase later reads the price and the waiting state back from this button, so it has
        // to be filled before a click counts.
        m_offer->Show(m_model->PriceOf(product, offer.LastAdTime));
        ShowRewards(product);
    }

    void ShowRewards(const ShopProductTable& product) const
    {
        std::vector<std::shared_ptr<ItemInfo>> items;
        // A missing reward is logged but does not stop the popup; with no items the list below is
        // hidden.
        if (!Design().TryBuildRewardItemInfoList(product.rewardID, items))
            engine::Log::Error(engine::Format("The product {0} has no reward {1}", product.ID, product.rewardID));
        std::vector<BaseScrollListSlotUI::Entry> entries;
        for (const std::shared_ptr<ItemInfo>& item : items) {
            const auto entry = std::make_shared<PurchaseCurrencyUIListData>();
            entry->RewardItem = item;
            entries.push_back(entry);
        }
        SetShown(m_rewards, !entries.empty());
        m_rewards->SetItems(std::move(entries));
        // Comes after SetItems, so that the new list starts at its top whatever position the
        // former one was left in.
        m_rewards->MoveScrollTo(0, true);
    }

    // The checks run from the price to the offer. While the offer is waiting or cannot be paid, a
    // toast appears and the popup stays open for another try. Once the purchase is sent, or the
    // offer turns out to have expired, the popup closes.
    void OnPurchase()
    {
        const OfferPrice& price = m_offer->Price();
        if (m_offer->IsWaiting())
            return m_model->PopupToast("[UI_TOASTPOPUP_DELAY_TIME_NOTI_TEXT]");
        if (!price.CanPay)
            return m_model->PopupToast("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]");
        if (IsStillSold(*m_model->Offer))
            m_model->TryShopProduct(m_model->Offer->ShopID());
        else
            m_model->PopupToast("[UI_SHOPBOX_EXPIARED_TEXT]");
        m_model->TryClose();
    }

    // A new day may have brought another product, which would be charged instead.
    bool IsStillSold(const ITargetShopProductDetail& offer) const
    {
        // Asks for the offer again and compares the addresses of the product rows, not their
        // contents. If the popup opened with product 101 and the stall now holds 205, the purchase
        // is refused; the same goes for a stall that is empty by now.
        const auto now = m_model->OfferOf(*offer.ShopTable);
        return now != nullptr && now->FocusProduct == offer.FocusProduct;
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<engine::Label> m_textLimit;
    engine::Ref<OfferButtons> m_offer;
    engine::Ref<BaseGridScrollViewList> m_rewards;
};
ENGINE_RECORD(PurchaseCurrencyUI);

ENGINE_DESCRIBE(PurchaseCurrencyUI, "Tarnwick.UI.PurchaseCurrencyUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_textLimit, m_offer, m_rewards);
}

// Asks before the daily market is drawn anew. The server decides whether the player can pay.
class SelectRerollPopupUI : public ScreenView<SelectRerollPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(SelectRerollPopupUI);

    void Bind() override
    {
        for (const auto& button : {m_btnClose, m_btnDimmed, m_btnCancel})
            On(button->Clicked(), &SelectRerollPopupUIModel::TryClose);
        On(m_btnReroll->Clicked(), [this] {
            // The popup does not wait for the answer. A refusal appears as a toast, and a success
            // redraws the shop if it is still open.
            m_model->TryDailyRefresh(true);
            m_model->TryClose();
        });
    }

    void InitOpenState() override
    {
        // The value of this rule is the most draws a day. If it were 5 with 2 done, the text would
        // be built from 3 left out of 5.
        const std::int32_t most = Design().GetGlobalRuleValue(EGlobalRuleID::DAILYSHOP_REROLL_STEP_MAX);
        const RerollPrice price = m_model->GetRerollPrice();
        m_textInfo->SetText(StringConvert::BuildRemainDailyRefreshText(most - price.Done, most));
        // With no further draw to pay for, the cost text is emptied and the null Cost is not
        // touched.
        if (price.Cost == nullptr)
            return m_textCost->SetText("");
        m_textCost->SetText(std::to_string(price.Cost->Count()));
        // Only the look of the cost changes when the player cannot pay; the button still sends the
        // order.
        m_textCost->SetMode(price.CanPay ? EUIDisplayState::Normal : EUIDisplayState::NonCondition);
        SetIcon(m_imgCost, AtlasTarget::StackItemIcon, price.Cost->IconName());
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<OxButton> m_btnCancel;
    engine::Ref<OxButton> m_btnReroll;
    engine::Ref<engine::Label> m_textInfo;
    engine::Ref<TextHolder> m_textCost;
    engine::Ref<engine::Image> m_imgCost;
};
ENGINE_RECORD(SelectRerollPopupUI);

ENGINE_DESCRIBE(SelectRerollPopupUI, "Tarnwick.UI.SelectRerollPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_btnCancel, m_btnReroll, m_textInfo, m_textCost, m_imgCost);
}

}
