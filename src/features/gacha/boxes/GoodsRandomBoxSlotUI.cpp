/*
 * Fills the shop's slot for one random box and passes its taps on to the model. InitOpenState
 * writes the texts, the sale period, the advert button and the two prices from the box's row and
 * the player's state. The period and the advert's waiting time each run as a routine under the
 * opening's token. When the advert's wait ends, ShowAdButton runs again and works out the button
 * afresh. Nothing is bought here: a tap only reaches the model's callbacks.
 */
#include "features/gacha/boxes/GoodsRandomBoxSlotUI.h"

#include "gamedesign/tables/ShopRandomBoxTable.h"
#include "screens/core/GuideCell.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/convert/StringKey.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DailyUses.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/ICheckItemEnough.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(GoodsRandomBoxSlotUI::ButtonAds, "Tarnwick.UI.GoodsRandomBoxSlotUI+ButtonAds")
{
    ENGINE_MEMBERS(go, imgIcon, text, btn, RedDot);
}

ENGINE_DESCRIBE(GoodsRandomBoxSlotUI::ButtonWishList, "Tarnwick.UI.GoodsRandomBoxSlotUI+ButtonWishList")
{
    ENGINE_MEMBERS(go, redDot, btn);
}

ENGINE_DESCRIBE(GoodsRandomBoxSlotUI, "Tarnwick.UI.GoodsRandomBoxSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_textName, m_btnProbability, m_textDesc, m_textBonusDesc, m_textRemainTime, m_btnUIAds, m_btnUIOnce,
                   m_btnUI10Times, m_dot10Times, m_btnWishList);
}

void GoodsRandomBoxSlotUI::ButtonAds::SetModeAll(EUIDisplayState state) const
{
    imgIcon->SetMode(state);
    text->SetMode(state);
    btn->SetMode(state);
    // The dot calls for a tap, so it shows only while the button can be used.
    SetShown(RedDot, state == EUIDisplayState::Normal);
}

CellContentsData GoodsRandomBoxSlotUI::GetCellExtraInfo_10Time() const
{
    const std::optional<BoxCost> ten =
        BoxCost::Of(*m_model->boxTable, EBoxAction::Buy10Times, *m_model->ScopeCheckHaveItemInfo);
    // No cost for ten counts like one that cannot be paid, and the pointer goes to the button for
    // one.
    return PointerCellAt(*(ten && ten->canPay ? m_btnUI10Times : m_btnUIOnce).go);
}

void GoodsRandomBoxSlotUI::Bind()
{
    // Makes a handler for one action. It copies the action, but reads the model only at the tap.
    const auto act = [this](EShopBoxSlotAction action) { return [this, action] { m_model->OnAction(action); }; };
    On(m_btnProbability->Clicked(), act(EShopBoxSlotAction::ViewProbability));
    On(m_btnUIAds.btn->Clicked(), act(EShopBoxSlotAction::BuyAds));
    On(m_btnUIOnce.btn->Clicked(), act(EShopBoxSlotAction::BuyOnce));
    On(m_btnUI10Times.btn->Clicked(), act(EShopBoxSlotAction::Buy10Times));
    On(m_btnWishList.btn->Clicked(), [this] { m_model->TryOpenWishList(m_model->boxTable->ID); });
}

void GoodsRandomBoxSlotUI::InitOpenState()
{
    const ShopRandomBoxTable& box = *m_model->boxTable;
    m_textName->SetText(Translated(box.name));
    m_textDesc->SetText(Translated(box.desc));
    m_textBonusDesc->SetText(BoxBonusText(box, m_model->boxState));
    ShowPeriod();
    ShowAdButton();
    // Hidden first, because ShowPrice leaves the dot alone when ten openings have no cost. It must
    // stay ahead of the two calls below.
    SetShown(m_dot10Times, false);
    ShowPrice(m_btnUIOnce, EBoxAction::BuyOnce);
    ShowPrice(m_btnUI10Times, EBoxAction::Buy10Times);
    SetShown(m_btnWishList.go, box.bonus2UseType == ERandomBoxSubType::PickUp);
    SetShown(m_btnWishList.redDot, m_model->CheckLackWishList(box.ID));
}

void GoodsRandomBoxSlotUI::ShowPeriod()
{
    // An end time that yields no date counts as the latest possible one, so the box never runs
    // out.
    const engine::DateTime end =
        StringConvert::GetDateTime(m_model->boxTable->endTime).value_or(engine::DateTime::Largest());
    const auto show = [this](engine::TimeSpan left) {
        m_textRemainTime->SetText(StringConvert::BuildRemainTimeText(left, StringKey::Time::RemainTimeTextForm));
    };
    show(end - DateTimeHelper::Now());
    // An empty first text means there is nothing to count down, and no routine is started.
    if (!m_textRemainTime->Text().empty())
        StartRoutine([this, end, show] { return CountDown(end, show, OpeningToken()); });
}

void GoodsRandomBoxSlotUI::ShowAdButton()
{
    const ShopRandomBoxTable& box = *m_model->boxTable;
    const std::int32_t most = box.ADMaxCount_Open1;
    SetShown(m_btnUIAds.go, most > 0);
    // A box that allows no adverts has its button hidden, and the rest would only fill what nobody
    // sees.
    if (most <= 0)
        return;
    // Works out today's uses from the time of the last advert and the count kept with it.
    const DailyUses adverts(EDay::Date, {m_model->boxState.LastAdsTime, m_model->boxState.LastAdsDayCount});
    const std::int32_t left = adverts.Left(most);
    // The countdown is only for a player who has uses left but must still wait. With none left the
    // code goes on below, where the button shows 0 of the maximum and is disabled.
    if (left > 0 && !adverts.IsReady(box.ADCoolTime_Open1)) {
        m_btnUIAds.SetModeAll(EUIDisplayState::Disable);
        // The ready time is worked out now and copied, as the local adverts is gone when the
        // routine runs.
        StartRoutine(
            [this, ready = adverts.ReadyTime(box.ADCoolTime_Open1)] { return AwaitAd(ready, OpeningToken()); });
        return;
    }
    m_btnUIAds.text->SetText(StringConvert::BuildAPerB(left, most));
    m_btnUIAds.SetModeAll(left > 0 ? EUIDisplayState::Normal : EUIDisplayState::Disable);
}

engine::Task<> GoodsRandomBoxSlotUI::AwaitAd(engine::DateTime ready, engine::CancellationToken token)
{
    co_await CountDown(
        ready, [this](engine::TimeSpan wait) { m_btnUIAds.text->SetText(StringConvert::BuildTimeText(wait)); },
        std::move(token));
    // Decides anew instead of just enabling the button, so the uses left are counted again at this
    // moment.
    ShowAdButton();
}

void GoodsRandomBoxSlotUI::ShowPrice(const BoxPriceButton& button, EBoxAction action) const
{
    const std::optional<BoxCost> cost = BoxCost::Of(*m_model->boxTable, action, *m_model->ScopeCheckHaveItemInfo);
    button.Show(cost);
    // Without a cost there is no item to judge, so the button's mode and the dot stay as they
    // were.
    if (!cost)
        return;
    const bool isCurrency = cost->item->ItemType() == EItemType::Currency;
    // Only a lack of currency changes the look. A price in another kind of item keeps the normal
    // mode.
    button.btn->SetMode(isCurrency && !cost->canPay ? EUIDisplayState::NonCondition : EUIDisplayState::Normal);
    // The dot marks ten openings that are paid with something other than currency. The button for
    // one has no such dot.
    if (action == EBoxAction::Buy10Times)
        SetShown(m_dot10Times, !isCurrency);
}

}
