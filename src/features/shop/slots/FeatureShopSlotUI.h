#pragma once

#include "engine/ui/Label.h"
#include "features/shop/offers/OfferButtons.h"
#include "features/shop/offers/SellingModel.h"
#include "screens/core/lists/SlotGrid.h"
#include "screens/widgets/items/ItemSlotUI.h"

namespace Tarnwick::UI {

// What an entry sells now in the shop of the league, the guild, an event or the event dungeons. It hides what the
// tables cannot fill.
class FeatureShopSlotUI : public engine::Component
{
public:
    void UpdateViews(const ShopTable& shop, std::shared_ptr<SellingModel> model);

private:
    ENGINE_DESCRIBES_PRIVATE(FeatureShopSlotUI);

    void OnCreated() override;
    void OnPurchase() const;
    void OnDetails() const;

    bool IsInGuild() const;
    bool IsLocked() const;
    void ShowBuyLimit() const;
    void ShowItem() const;
    void ShowState() const;
    OfferPrice Price() const;

    engine::Ref<engine::Label> m_textProductName;
    engine::Ref<engine::Label> m_textBuyLimitCount;
    engine::Ref<ItemSlotUI> m_itemSlot;
    engine::Ref<OfferButtons> m_offer;
    engine::Ref<engine::SceneObject> m_goSoldOut;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnSoldOut; // lies over the price
    engine::Ref<engine::SceneObject> m_goDimmed;
    engine::Ref<engine::SceneObject> m_goCheck;
    engine::Ref<engine::SceneObject> m_goLock;
    engine::Ref<engine::Label> m_textLock;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnDetails;

    const ShopTable* m_shop = nullptr;
    std::shared_ptr<SellingModel> m_model;
    std::shared_ptr<TargetShopProductDetail> m_now; // what it sells; null for nothing
    std::vector<engine::Subscription> m_clicks;
};
ENGINE_RECORD(FeatureShopSlotUI);

class FeatureShopSlotUIList : public SlotGrid<const ShopTable*, FeatureShopSlotUI>
{
public:
    // At the opening, and whenever something was bought, a limit ended or the player's currencies changed.
    void ShowShops(std::vector<const ShopTable*> shops, std::shared_ptr<SellingModel> model);

private:
    void Show(Widget& slot, const Entry& shop, std::int32_t) override { slot.UpdateViews(*shop, m_model); }

    std::shared_ptr<SellingModel> m_model;
};
ENGINE_RECORD(FeatureShopSlotUIList);

}
