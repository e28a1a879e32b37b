/*
 * Shows the relay quest page: the quest list, the amount held of the event's currency, and up to
 * three ways to get more of it, by advert or with items. The model is read first; the view then
 * wires its buttons in Bind and fills itself in InitOpenState. Clicks go out through the model's
 * functions, and no count is changed here.
 */
#include "features/events/hub/EventHubLobby.h"
#include "features/events/hub/EventRelayQuestUIModel.h"
#include "features/quests/QuestSlotUI.h"
#include "features/shop/offers/OfferButtons.h"
#include "gamedesign/tables/CurrencyTable.h"
#include "gamedesign/tables/EventRelayQuestTable.h"
#include "screens/core/GuideCell.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/rules/DailyUses.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

// Needs eventInfo to be set already, since the currency's ID comes from the event's row.
void EventRelayQuestUIModel::Read(const IUserHandler& player)
{
    CurrencyCount = ResetCurrencyOf(*player.User(), Event().eventRelayQuestTable.resetCurrencyID);
}

// Replaces the default, which is named after the UI type, so that events of this kind can each
// have a different template.
std::string EventRelayQuestUIModel::TemplateName() const
{
    return Event().eventRelayQuestTable.templateName;
}

class EventRelayQuestUI : public EventPageView<EventRelayQuestUIModel>
{
public:
    // The purchase area of the page, described to the engine as a record of its own.
    struct PurchaseProductSlot
    {
        engine::Ref<engine::SceneObject> go;
        engine::Ref<engine::Label> textName;
        engine::Ref<engine::Image> imgProduct;
        engine::Ref<OfferButtons> btnAd;
        engine::Ref<engine::Label> textAdCount; // what is left of the day's adverts
        engine::Ref<OfferButtons> btnOnce;
        engine::Ref<engine::Label> textOnce;
        engine::Ref<OfferButtons> btn10Times;
        engine::Ref<engine::Label> text10Times;
    };

private:
    ENGINE_DESCRIBES_PRIVATE(EventRelayQuestUI);

    void Bind() override
    {
        // The first entry is spelled out as a pair because the list's type is deduced from it; the
        // other two follow it. The list is gone after the loop, so each handler keeps its own copy
        // of the action.
        for (const auto& [button, action] : {std::pair(m_slotPurchase.btnAd, EPurchaseAction::BuyAdRequest),
                                             {m_slotPurchase.btnOnce, EPurchaseAction::BuyOnce},
                                             {m_slotPurchase.btn10Times, EPurchaseAction::Buy10Times}})
            On(button->Clicked(), [this, action] { m_model->onPurchaseProduct(m_model->Event().EventID(), action); });
        // Once the advert's wait is over, the button is drawn again, and so are the tabs: TabNoti
        // works out the wait at each call, so the same event record can now give a different
        // answer.
        On(m_slotPurchase.btnAd->Ready(), [this] {
            ShowAdButton();
            m_model->SetTab(); // its mark says the same
        });
        // The model is copied to a local and tested on each click, so a slot clicked while there
        // is no model does nothing.
        m_questScroll->InitList(
            [this](const UserEachQuestData& quest) {
                if (const auto model = m_model)
                    model->onQuestSlot(quest);
            },
            ItemClicksOf(*this, m_model));
    }

    void InitOpenState() override
    {
        const EventRelayQuestTable& row = m_model->Event().eventRelayQuestTable;
        m_textCurrency->SetText(engine::Format("{0:N0}", m_model->CurrencyCount));
        // If the currency has no row, both icons stay as they are and the rest of the page is
        // still filled.
        if (const CurrencyTable* currency = CurrencyTable::Find(row.resetCurrencyID)) {
            SetIcon(m_imgProduct, AtlasTarget::CurrencyIcon, currency->icon);
            SetIcon(m_slotPurchase.imgProduct, AtlasTarget::CurrencyIcon, currency->icon);
        }
        m_questScroll->UpdateModel(m_model->Event().questData);
        ShowPurchases(row);
        // ReleaseModel takes this registration back under the same guide key; the two must stay
        // paired, or the guide would go on pointing at a cell of a released page.
        m_model->registerItemExperienceCellGuide(EItemExperienceGuide::EventTicket,
                                                 GuideCellAt(m_imgProduct->Object()));
    }

    void ReleaseModel() override { m_model->unRegisterItemExperienceCellGuide(EItemExperienceGuide::EventTicket); }

    void ShowPurchases(const EventRelayQuestTable& row) const
    {
        // The whole area is hidden only if no way to buy is set up. With adMaxCount 0, consumeID_1
        // 0 and a positive consumeID_2 it stays visible for the last button alone.
        SetShown(m_slotPurchase.go, row.adMaxCount > 0 || row.consumeID_1 > 0 || row.consumeID_2 > 0);
        m_slotPurchase.textName->SetText(Translated(row.purchaseDesc));
        ShowAdButton();
        ShowItemButton(*m_slotPurchase.btnOnce, *m_slotPurchase.textOnce, row.consumeID_1, row.buttonDesc_1);
        ShowItemButton(*m_slotPurchase.btn10Times, *m_slotPurchase.text10Times, row.consumeID_2, row.buttonDesc_2);
    }

    // Once the day's adverts are used up, the button waits for the next day.
    void ShowAdButton() const
    {
        // Fetched here and not passed in, because the Ready handler calls this without a row.
        const EventRelayQuestTable& row = m_model->Event().eventRelayQuestTable;
        const UserEventRelayQuestData& bought = m_model->Event().userRelayQuestData;
        SetShown(m_slotPurchase.btnAd, row.adMaxCount > 0);
        SetShown(m_slotPurchase.textAdCount, row.adMaxCount > 0);
        // The button and its count are already hidden at this point, so there is nothing to fill
        // in.
        if (row.adMaxCount <= 0)
            return;
        const DailyUses ads(EDay::Date, {bought.adViewTime, bought.adViewCount});
        const std::int32_t left = ads.Left(row.adMaxCount);
        m_slotPurchase.textAdCount->SetText(StringConvert::BuildAPerB(left, row.adMaxCount));
        // With adverts left, the button becomes ready when the cool time has passed. With 0 of 3
        // left at 15:00 on 4 May, it waits until 00:00 on 5 May instead.
        m_slotPurchase.btnAd->Show(
            {.Type = EShopCostType::AdView,
             .AdReadyTime = left > 0 ? ads.ReadyTime(row.adCoolTime) : DateTimeHelper::Now().Date().AddDays(1)});
    }

    void ShowItemButton(OfferButtons& button, engine::Label& caption, std::int32_t consumeID,
                        const std::string& text) const
    {
        // An item ID of 0 or less means this purchase is not offered, so the button gets an empty
        // price.
        button.Show(consumeID > 0 ? m_model->PriceOfItems(consumeID) : OfferPrice());
        // Reads the price back from the button, so it has to come after Show. The caption is thus
        // hidden whenever the price has no type, even for a positive item ID.
        caption.Object().SetActive(button.Price().Type != EShopCostType::None);
        caption.SetText(Translated(text));
    }

    engine::Ref<QuestSlotUIList> m_questScroll;
    engine::Ref<engine::Image> m_imgProduct; // where received tickets fly
    engine::Ref<engine::Label> m_textCurrency;
    PurchaseProductSlot m_slotPurchase;
};
ENGINE_RECORD(EventRelayQuestUI);
ENGINE_RECORD(EventRelayQuestUI::PurchaseProductSlot);

ENGINE_DESCRIBE(EventRelayQuestUI::PurchaseProductSlot, "Tarnwick.UI.EventRelayQuestUI+PurchaseProductSlot")
{
    ENGINE_MEMBERS(go, textName, imgProduct, btnAd, textAdCount, btnOnce, textOnce, btn10Times, text10Times);
}

ENGINE_DESCRIBE(EventRelayQuestUI, "Tarnwick.UI.EventRelayQuestUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_questScroll, m_imgProduct, m_textCurrency, m_slotPurchase);
}

}
