/*
 * Draws one subscription in the result popup: its name, rewards, time left and the button that
 * extends it. Show must come before Update, because it sets the row and the model that Update
 * reads. The screen then repeats Update to keep the time and the offer current.
 */
#include "features/subscriptions/SubscriptionResultSlotUI.h"

#include "gamedesign/tables/ShopProductTable.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/ItemConvert.h"
#include "user/convert/StringConvert.h"
#include "user/convert/StringKey.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(SubscriptionResultSlotUI, "Tarnwick.UI.SubscriptionResultSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_head, m_textName, m_textRemainTime, m_timeIcon, m_rewards, m_offer);
}

// Returns whether the button ends up shown. Show may find no offer and hide it, which leaves the
// shop ID at 0, so the last line covers that case too. A button that already has this shop is left
// alone, so the call each second does not build it anew.
bool ShowExtension(SubscriptionOfferUI& offer, std::int32_t shopID, bool isOnSale, const SellingModel& model)
{
    if (!isOnSale)
        offer.Hide();
    else if (offer.ShopID() != shopID)
        offer.Show(shopID, SubscriptionOfferUI::EKind::Extension, model);
    return offer.ShopID() != 0;
}

// The player's state is asked first. If it says no, the remembered end must have passed, but by no
// more than the extension hours. With a rule of 48, an end 10 hours ago gives true, while one 50
// hours ago or still ahead gives false.
bool IsExtendable(const SubscriptionResultUIModel& model, std::int32_t subscriptionID)
{
    if (model.CheckEnableExtend(subscriptionID))
        return true;
    const auto end = model.ExpireTimes.find(subscriptionID);
    const engine::DateTime now = DateTimeHelper::Now();
    const std::int32_t hours = Design().GetGlobalRuleValue(EGlobalRuleID::EXTENSION_HOURS_AFTER_SUBSCRIPTION_ENDTIME);
    return end != model.ExpireTimes.end() && end->second <= now && now <= end->second.AddHours(hours);
}

void SubscriptionResultSlotUI::OnCreated()
{
    // The model is read at the moment of the click, so it is the one that the latest Show has set.
    m_rewards->InitList(
        [this](const CellClickData& click) { m_model->OnClickItemCell(click, SortingOrderOf(Object())); });
    m_extended = m_offer->Clicked().Subscribe([this] { OnExtend(); });
}

void SubscriptionResultSlotUI::Show(const SubscriptionTable& row, const PureItemList& rewards,
                                    std::shared_ptr<SubscriptionResultUIModel> model)
{
    m_row = &row;
    m_model = std::move(model);
    m_head->SetMode(LookOf(row));
    IUtilFunction::Rows<ShopProductTable> products;
    const bool isFound = Design().TryFIndShopProductByShopID(row.extensionShopID, products);
    m_textName->SetText(isFound ? Translated(products.front()->name) : "");
    SetShown(m_rewards, !rewards.empty());
    m_rewards->UpdateModel(ItemConvert::BuildItemInfos(rewards));
    Update();
}

void SubscriptionResultSlotUI::Update()
{
    const auto state = m_model->UserDataList.find(m_row->ID);
    // A subscription without a state counts as having no time left, and is shown as ended.
    const engine::TimeSpan left =
        state != m_model->UserDataList.end() ? state->second.endTime - DateTimeHelper::Now() : engine::TimeSpan();
    const bool isRunning = left > engine::TimeSpan();
    const EUIDisplayState look = isRunning ? EUIDisplayState::Normal : EUIDisplayState::Disable;
    m_timeIcon->SetMode(look);
    m_textRemainTime->SetMode(look);
    m_textRemainTime->SetText(isRunning ? StringConvert::BuildRemainTimeText(left, StringKey::Time::RemainTimeTextForm)
                                        : Translated("[UI_TIME_TEXT_PERIOD_END_TEXT]"));
    ShowExtension(*m_offer, m_row->extensionShopID, IsExtendable(*m_model, m_row->ID), *m_model);
}

void SubscriptionResultSlotUI::OnExtend()
{
    // This copy keeps the model alive through the purchase call, even if the slot drops its own
    // meanwhile.
    const std::shared_ptr<SubscriptionResultUIModel> model = m_model;
    if (ShowExtension(*m_offer, m_row->extensionShopID, IsExtendable(*model, m_row->ID), *model))
        model->TryShopProduct(m_offer->ShopID());
}

}
