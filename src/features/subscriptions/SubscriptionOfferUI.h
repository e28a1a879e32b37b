#pragma once

#include "features/shop/offers/OfferButtons.h"

namespace Tarnwick::UI {

struct SellingModel;

// The button that buys a subscription or its extension, which has a mark and a label of its own.
class SubscriptionOfferUI : public engine::Component
{
public:
    enum class EKind : std::uint8_t
    {
        Purchase,
        Extension
    };

    // Hidden for a shop that the tables lack.
    void Show(std::int32_t shopID, EKind kind, const SellingModel& model);
    void Hide();

    // The shop that it buys from; 0 while it is hidden.
    std::int32_t ShopID() const { return m_shopID; }
    engine::Event<>& Clicked() { return m_offer->Clicked(); }

private:
    ENGINE_DESCRIBES_PRIVATE(SubscriptionOfferUI);

    engine::Ref<OfferButtons> m_offer;
    engine::Ref<engine::SceneObject> m_goExtend;
    engine::Ref<engine::SceneObject> m_goTagLabel;
    engine::Ref<engine::Label> m_textTagLabel;

    std::int32_t m_shopID = 0;
};
ENGINE_RECORD(SubscriptionOfferUI);

}
