/*
 * Shows a shop page paid in an event's own currency. Read takes the player's balance of the
 * currency that the event's table names. The view writes it out with the description and the icon,
 * then collects the listed shop rows and passes them with the model to the slot list.
 */
#include "features/events/shops/EventCurrencyShopUIModel.h"
#include "features/shop/slots/FeatureShopSlotUI.h"
#include "gamedesign/tables/CurrencyTable.h"
#include "gamedesign/tables/EventCurrencyShopTable.h"
#include "gamedesign/tables/ShopTable.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

void EventCurrencyShopUIModel::Read(const IUserHandler& player)
{
    CurrencyCount = ResetCurrencyOf(*player.User(), Event().eventCurrencyShopTable.resetCurrencyID);
}

std::string EventCurrencyShopUIModel::TemplateName() const
{
    return Event().eventCurrencyShopTable.templateName;
}

class EventCurrencyShopUI : public EventPageView<EventCurrencyShopUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(EventCurrencyShopUI);

    void InitOpenState() override
    {
        const EventCurrencyShopTable& shops = m_model->Event().eventCurrencyShopTable;
        m_textDesc->SetText(Translated(shops.shopDesc));
        m_textConsume->SetText(StringConvert::BuildUnitNum(m_model->CurrencyCount));
        // Without a table row for the currency the icon is left as it was; the texts and the shops
        // are shown all the same.
        if (const CurrencyTable* currency = CurrencyTable::Find(shops.resetCurrencyID))
            SetIcon(m_imgConsume, AtlasTarget::CurrencyIcon, currency->icon);
        m_slotList->ShowShops(RowsOf(shops), m_model);
        // Only None sends the list back to its start, so a refresh does not pull the player away
        // from the row in view.
        if (m_model->RefreshType == EEventType::None)
            m_slotList->View().ScrollTo(0);
    }

    static std::vector<const ShopTable*> RowsOf(const EventCurrencyShopTable& shops)
    {
        std::vector<const ShopTable*> rows;
        for (const std::int32_t shopID : shops.shopID) {
            // An ID without a row is left out, so the result can be shorter than shopID, or empty.
            if (const ShopTable* row = nullptr; Design().TryFindShopTable(shopID, row))
                rows.push_back(row);
        }
        // Stable, so shops with the same slotOrder keep the order of shopID: orders 2, 1, 1 give
        // the second, the third, then the first.
        std::ranges::stable_sort(rows, {}, &ShopTable::slotOrder);
        return rows;
    }

    engine::Ref<engine::Label> m_textDesc;
    engine::Ref<engine::Label> m_textConsume;
    engine::Ref<engine::Image> m_imgConsume;
    engine::Ref<FeatureShopSlotUIList> m_slotList;
};
ENGINE_RECORD(EventCurrencyShopUI);

ENGINE_DESCRIBE(EventCurrencyShopUI, "Tarnwick.UI.EventCurrencyShopUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_textDesc, m_textConsume, m_imgConsume, m_slotList);
}

}
