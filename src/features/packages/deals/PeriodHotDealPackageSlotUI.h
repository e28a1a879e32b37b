/*
 * Gives a deal's page a single public entry, UpdateViews, which is handed the deal together with
 * the model of the popup around it. The steps for price, buy limit and countdown stay private to
 * the page.
 */
#pragma once

#include "engine/ui/Label.h"
#include "features/packages/deals/HotDeal.h"
#include "features/shop/offers/OfferButtons.h"
#include "screens/widgets/items/ItemSlotLists.h"

namespace Tarnwick::UI {

struct PeriodHotDealPackageModel;

// A deal as a page of its popup: what it gives, its price, and the time that is left.
class PeriodHotDealPackageSlotUI : public engine::Component
{
public:
    void UpdateViews(const HotDeal& deal, std::shared_ptr<PeriodHotDealPackageModel> model);

private:
    ENGINE_DESCRIBES_PRIVATE(PeriodHotDealPackageSlotUI);

    void OnCreated() override;
    // Replacing the source when the page is disabled keeps a countdown begun with its token from
    // outliving the time that the page is shown.
    void OnDisabled() override { m_countdown.Replace(); }

    void UpdatePrice(const ITargetShopProductDetail& offer) const;
    void UpdateBuyLimitCount(const ITargetShopProductDetail& offer) const;
    void CountDownTo(engine::DateTime end);

    engine::Ref<engine::Label> m_textName;
    engine::Ref<engine::Label> m_textDescription;
    engine::Ref<engine::Label> m_textPeriodTime;
    engine::Ref<engine::Label> m_textBuyLimitCount;
    engine::Ref<OfferButtons> m_offer;
    engine::Ref<engine::SceneObject> m_goMarginPrice; // crossed out
    engine::Ref<engine::Label> m_textMarginPrice;
    engine::Ref<ItemSlotUIListBase> m_rewardSlotList;

    // Handed over by the popup in UpdateViews; holding it shared keeps the model alive while the
    // page refers to it.
    std::shared_ptr<PeriodHotDealPackageModel> m_model;
    std::int32_t m_shopID = 0;
    engine::CancellationSource m_countdown;
    engine::Subscription m_clicked;
};
ENGINE_RECORD(PeriodHotDealPackageSlotUI);

}
