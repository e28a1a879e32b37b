#pragma once

#include "features/shop/offers/OfferButtons.h"

namespace Tarnwick::UI {

// The button that buys a lane of a pass; once it is bought, it says so.
class CommonShopProductCostSlotUI : public engine::Component
{
public:
    void SetDisable();
    void Show(OfferPrice price);

    // Whatever it looks like.
    engine::Event<>& Clicked() { return m_clicked; }

private:
    ENGINE_DESCRIBES_PRIVATE(CommonShopProductCostSlotUI);

    void OnCreated() override;

    engine::Ref<OfferButtons> m_offer;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnDisable;

    engine::Event<> m_clicked;
    std::array<engine::Subscription, 2> m_clicks;
};
ENGINE_RECORD(CommonShopProductCostSlotUI);

}
