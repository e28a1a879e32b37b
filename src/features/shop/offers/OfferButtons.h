#pragma once

#include "engine/Event.h"
#include "engine/ui/Image.h"
#include "features/shop/offers/OfferPrice.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/controls/TextHolder.h"

#include <array>

namespace Tarnwick::UI {

// The button that buys a product. There are four, for nothing, an advert, items or money, of which the one that fits is
// shown.
class OfferButtons : public engine::Component
{
public:
    struct PriceButton
    {
        engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btn;
        engine::Ref<engine::Image> m_icon;
        engine::Ref<CorvexSDK::Legacy::UI::TextHolder> m_text;
        engine::Ref<engine::SceneObject> m_redDot;
    };

    // Disable is for what cannot be bought now: a step ahead, or one that is sold out.
    void Show(OfferPrice price, EUIDisplayState look = EUIDisplayState::Normal);
    void Hide() { Show({}); }

    const OfferPrice& Price() const { return m_price; }
    // An advert was just watched; the button counts down until the next.
    bool IsWaiting() const;

    // Whatever it looks like.
    engine::Event<>& Clicked() { return m_clicked; }
    // The countdown has ended, and the button is drawn anew.
    engine::Event<>& Ready() { return m_ready; }

private:
    ENGINE_DESCRIBES_PRIVATE(OfferButtons);

    void OnCreated() override;
    void OnEnabled() override { Draw(); }
    void OnDisabled() override { m_countdown.Replace(); }

    void Draw();
    void DrawAd();
    void DrawItems() const;
    engine::Task<> CountDownAd(engine::CancellationToken token);

    PriceButton m_free;
    PriceButton m_ad;
    PriceButton m_items;
    PriceButton m_store;
    bool m_showsOwned = false; // beside the price, unless it is a currency
    std::string m_waitText;    // a phrase for the countdown, which is {0}; empty: the time alone

    OfferPrice m_price;
    EUIDisplayState m_look = EUIDisplayState::Normal;
    engine::CancellationSource m_countdown;
    engine::Event<> m_clicked;
    engine::Event<> m_ready;
    std::array<engine::Subscription, 4> m_clicks;
};
ENGINE_RECORD(OfferButtons);
ENGINE_RECORD(OfferButtons::PriceButton);

}
