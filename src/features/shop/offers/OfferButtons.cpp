/*
 * Shows the one of four price buttons that fits the cost type and turns a click on it into a
 * common event. Show stores price and look, and Draw works from those two alone, so it can run
 * again when the component is enabled or a countdown ends. An advert that is not ready yet starts
 * CountDownAd, which disables the button, writes the time left, and finally draws anew and raises
 * m_ready.
 */
#include "features/shop/offers/OfferButtons.h"

#include "resources/items/ItemInfo.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(OfferButtons::PriceButton, "Tarnwick.UI.OfferButtons+PriceButton")
{
    ENGINE_MEMBERS(m_btn, m_icon, m_text, m_redDot);
}

ENGINE_DESCRIBE(OfferButtons, "Tarnwick.UI.OfferButtons")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_free, m_ad, m_items, m_store, m_showsOwned, m_waitText);
}

void OfferButtons::OnCreated()
{
    auto click = m_clicks.begin();
    // m_clicks has exactly four places for these four buttons; a fifth would need a larger array,
    // or the iterator would run past its end.
    for (const PriceButton* button : {&m_free, &m_ad, &m_items, &m_store})
        *click++ = button->m_btn->Clicked().Subscribe([this] { m_clicked.Raise(); });
}

void OfferButtons::Show(OfferPrice price, EUIDisplayState look)
{
    m_price = std::move(price);
    m_look = look;
    Draw();
}

bool OfferButtons::IsWaiting() const
{
    return m_price.Type == EShopCostType::AdView && m_price.AdReadyTime > DateTimeHelper::Now();
}

void OfferButtons::Draw()
{
    // Replaced first, so that a countdown started below takes its token from the new source.
    m_countdown.Replace();
    for (const auto& [type, button] : {std::pair(EShopCostType::Free, &m_free),
                                       {EShopCostType::AdView, &m_ad},
                                       {EShopCostType::ConsumeID, &m_items},
                                       {EShopCostType::IAP, &m_store}}) {
        SetShown(button->m_btn, type == m_price.Type);
        // Relies on the order of EShopCostType: types up to AdView get the dot, so reordering the
        // enum changes which buttons have it.
        SetShown(button->m_redDot, m_look == EUIDisplayState::Normal && type <= EShopCostType::AdView);
        button->m_btn->SetMode(m_look);
        button->m_text->SetMode(m_look);
    }
    // Comes after the loop, because DrawAd and DrawItems may override the modes set there.
    if (m_price.Type == EShopCostType::AdView)
        DrawAd();
    else if (m_price.Type == EShopCostType::ConsumeID)
        DrawItems();
    else if (m_price.Type == EShopCostType::IAP)
        m_store.m_text->SetText(m_price.StoreText);
}

void OfferButtons::DrawAd()
{
    if (IsWaiting())
        StartRoutine([this] { return CountDownAd(m_countdown.Token()); });
    else
        m_ad.m_text->SetText(m_price.AdText.empty() ? Translated("[UI_BUTTON_FREE_TEXT]") : m_price.AdText);
}

engine::Task<> OfferButtons::CountDownAd(engine::CancellationToken token)
{
    m_ad.m_btn->SetMode(EUIDisplayState::Disable);
    m_ad.m_text->SetMode(EUIDisplayState::Disable);
    SetShown(m_ad.m_redDot, false);
    const auto show = [this](engine::TimeSpan left) {
        m_ad.m_text->SetText(m_waitText.empty() ? StringConvert::BuildTimeText(left)
                                                : StringConvert::BuildRemainTimeText(left, m_waitText));
    };
    co_await CountDown(m_price.AdReadyTime, show, std::move(token));
    // Drawn before the event, so that listeners find the button with its own look again.
    Draw();
    m_ready.Raise();
}

void OfferButtons::DrawItems() const
{
    const bool isCurrency = m_price.Items->ItemType() == EItemType::Currency;
    SetIcon(m_items.m_icon, isCurrency ? AtlasTarget::CurrencyIcon : AtlasTarget::StackItemIcon,
            m_price.Items->IconName());
    m_items.m_text->SetText(m_showsOwned && !isCurrency
                                ? StringConvert::BuildAPerB(m_price.Items->Count(), m_price.Owned)
                                : StringConvert::BuildUnitNum(m_price.Items->Count()));
    // Only the text takes this mode, not the button, and a look other than Normal is left alone.
    if (!m_price.CanPay && m_look == EUIDisplayState::Normal)
        m_items.m_text->SetMode(EUIDisplayState::NonCondition);
}

}
