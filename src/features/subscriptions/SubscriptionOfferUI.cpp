/*
 * Puts one shop's price on a button that buys or extends a subscription, and hides the whole
 * object when there is no offer. Callers read the result back through ShopID, which is 0 after
 * Hide.
 */
#include "features/subscriptions/SubscriptionOfferUI.h"

#include "features/shop/offers/SellingModel.h"
#include "screens/widgets/WidgetParts.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(SubscriptionOfferUI, "Tarnwick.UI.SubscriptionOfferUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_offer, m_goExtend, m_goTagLabel, m_textTagLabel);
}

void SubscriptionOfferUI::Show(std::int32_t shopID, EKind kind, const SellingModel& model)
{
    const ShopTable* shop = nullptr;
    // The model is asked only if the tables have the shop; a null from either case hides the
    // button.
    const auto offer = Design().TryFindShopTable(shopID, shop) ? model.OfferOf(*shop) : nullptr;
    if (offer == nullptr)
        return Hide();
    const ShopProductTable& product = *offer->FocusProduct;
    const bool isExtension = kind == EKind::Extension;
    m_shopID = shopID;
    Object().SetActive(true);
    m_offer->Show(model.PriceOf(product, offer->LastAdTime));
    SetShown(m_goExtend, isExtension);
    SetShown(m_goTagLabel, isExtension && !product.tagLabel.empty());
    m_textTagLabel->SetText(Translated(product.tagLabel));
}

void SubscriptionOfferUI::Hide()
{
    m_shopID = 0;
    Object().SetActive(false);
}

}
