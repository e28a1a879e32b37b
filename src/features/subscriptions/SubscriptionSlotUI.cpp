/*
 * Draws one subscription on the sales screen: its state, time left, benefits, rewards and the
 * button that buys or extends it. Open may be called repeatedly for the same row. The benefit
 * slots are made the first time and only refilled later, while the player's state is read anew.
 * The order in Open matters, because the methods it calls rely on m_row, m_model and m_state.
 */
#include "features/subscriptions/SubscriptionSlotUI.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/ShopProductTable.h"
#include "resources/items/ItemInfo.h"
#include "screens/widgets/AuthoredPart.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/convert/StringKey.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(SubscriptionBuffSlotUI, "Tarnwick.UI.SubscriptionBuffSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_goNormal, m_textNormal, m_goSpecial, m_textSpecial);
}

ENGINE_DESCRIBE(SubscriptionSlotUI, "Tarnwick.UI.SubscriptionSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_head, m_textName, m_textPurchased, m_goRemainTime, m_textRemainTime, m_textEffectDesc,
                   m_rectBuffList, m_rewardNow, m_rewardDaily, m_goDimmedNow, m_goDimmedDaily, m_offer);
}

void SubscriptionBuffSlotUI::Show(const BuffBenefitTable& buff)
{
    // Skipping adverts is the one benefit with the special look. The two looks exclude each other,
    // so only the label of the visible one is filled.
    const bool isSpecial = buff.type == EEntryBuffType::AdViewSkip;
    SetShown(m_goNormal, !isSpecial);
    SetShown(m_goSpecial, isSpecial);
    (isSpecial ? m_textSpecial : m_textNormal)->SetText(StringConvert::BuildBuffDescText(buff.type, buff.value));
}

void SubscriptionSlotUI::OnCreated()
{
    // Both reward slots share this handler, which looks up m_model at the click and so follows the
    // latest Open.
    const auto onClickItem = [this](const CellClickData& click) {
        m_model->OnClickItemCell(click, SortingOrderOf(Object()));
    };
    m_rewardNow->SetMethod(onClickItem);
    m_rewardDaily->SetMethod(onClickItem);
    m_events.push_back(m_offer->Clicked().Subscribe([this] {
        // Holds the model for the length of the call, in case the purchase leads to another Open
        // that replaces m_model.
        const std::shared_ptr<SubscriptionUIModel> model = m_model;
        model->TryShopProduct(m_offer->ShopID());
    }));
}

void SubscriptionSlotUI::Open(const SubscriptionTable& row, std::shared_ptr<SubscriptionUIModel> model)
{
    // A slot belongs to one row for good: m_row and the benefits are set only here, while the
    // state and the head below follow the argument. Making the benefits again would double them.
    if (m_row == nullptr) {
        m_row = &row;
        MakeBuffs();
    }
    m_model = std::move(model);
    const auto state = m_model->UserDataList.find(row.ID);
    // A subscription that the player has never bought has no entry, so a state is made from its ID
    // and the code below needs no special case.
    m_state = state != m_model->UserDataList.end() ? state->second : UserSubscriptionData::VirtualInit(row.ID);
    const bool isActive = m_state.IsActivate(DateTimeHelper::Now());
    m_head->SetMode(LookOf(row));
    ShowName();
    m_textPurchased->SetMode(isActive ? EUIDisplayState::Normal : EUIDisplayState::Disable);
    m_textPurchased->SetText(
        Translated(isActive ? "[UI_SUBSCRIPTION_ACTIVATE_TEXT]" : "[UI_SUBSCRIPTION_INACTIVE_TEXT]"));
    m_textEffectDesc->SetText(
        StringConvert::SafeStringFormat(Translated("[UI_SUBSCRIPTION_BUFF_BENEFIT_DAY_TEXT]"), row.getPeriodDays));
    for (const auto& [buff, slot] : m_buffs)
        slot->Show(*buff);
    ShowOffer(isActive);
    ShowRemainTime();
    ShowRewards(isActive);
}

void SubscriptionSlotUI::ShowName() const
{
    IUtilFunction::Rows<ShopProductTable> products;
    const bool isFound = Design().TryFIndShopProductByShopID(m_row->shopID, products);
    // A shop can have several products; the first gives the name. Without one the name is left
    // empty.
    m_textName->SetText(isFound ? Translated(products.front()->name) : "");
}

void SubscriptionSlotUI::ShowOffer(bool isActive) const
{
    using enum SubscriptionOfferUI::EKind;
    // The extension is tested first, because a subscription can be active and extendable at once.
    // If it is active but cannot be extended yet, there is nothing to sell. What remains is an
    // ordinary purchase.
    if (m_model->CheckEnableExtend(m_row->ID))
        m_offer->Show(m_row->extensionShopID, Extension, *m_model);
    else if (isActive)
        m_offer->Hide();
    else
        m_offer->Show(m_row->shopID, Purchase, *m_model);
}

// The screen draws it anew at its end.
void SubscriptionSlotUI::ShowRemainTime()
{
    // Open can come again while a countdown runs. The new token parts the old countdown from the
    // new one, so that they do not both write the label.
    m_remainTime.Replace();
    const bool isLeft = m_state.endTime > DateTimeHelper::Now();
    SetShown(m_goRemainTime, isLeft);
    const auto show = [this](engine::TimeSpan left) {
        m_textRemainTime->SetText(StringConvert::BuildRemainTimeText(left, StringKey::Time::RemainTimeTextForm));
    };
    // The lambda copies show, which is local to this method, so the routine does not depend on it
    // after the return.
    if (isLeft)
        StartRoutine([=, this] { return CountDown(m_state.endTime, show, m_remainTime.Token()); });
}

void SubscriptionSlotUI::MakeBuffs()
{
    // The slots follow the order of buffList. An unknown benefit is logged and left out, and the
    // others are still made. Each slot is kept with its table row, from which Open fills it.
    for (const std::int32_t buffID : m_row->buffList) {
        const BuffBenefitTable* buff = nullptr;
        if (!Design().TryFindEntryBuffTable(buffID, buff))
            engine::Log::Error(engine::Format("The subscription {0} has an unknown benefit {1}", m_row->ID, buffID));
        else if (auto* slot = MakePart<SubscriptionBuffSlotUI>("SubscriptionBuffSlotUI", *m_rectBuffList))
            m_buffs.emplace_back(buff, slot);
    }
}

void SubscriptionSlotUI::ShowRewards(bool isActive) const
{
    // Both rewards are handled alike: the slot shows the first item of the reward, or is switched
    // off if there is none.
    for (const auto& [rewardID, slot] :
         {std::pair(m_row->buyRewardID, m_rewardNow), {m_row->dailyRewardID, m_rewardDaily}}) {
        std::shared_ptr<ItemInfo> item;
        if (Design().TryBuildRewardFirstItemInfo(rewardID, item))
            slot->UpdateView(*item);
        else
            slot->SetOff();
    }
    // Both are dimmed while the subscription is active, even when the button already offers an
    // extension.
    SetShown(m_goDimmedNow, isActive);
    SetShown(m_goDimmedDaily, isActive);
}

}
