#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "features/shop/offers/OfferButtons.h"
#include "screens/widgets/items/ItemSlotUI.h"
#include "user/records/TargetShopProductDetail.h"

struct ShopTable;

namespace Tarnwick::UI {

struct LobbyShopUIModel;

// Hidden for a product without one.
void ShowPicture(const ShopProductTable& product, const engine::Ref<engine::Image>& picture);
// The icon and the label that make a product stand out; either may be missing.
void ShowTags(const ShopProductTable& product, const engine::Ref<engine::Image>& icon,
              const engine::Ref<engine::SceneObject>& label, const engine::Ref<engine::Label>& labelText);
// How often it can still be bought; nothing for a product without a limit.
void ShowBuyLimit(const ITargetShopProductDetail& offer, const engine::Ref<engine::Label>& text);

// One shop row on the shop's screen: what it sells now, its price, and what is left of it.
class ShopSlotUI : public engine::Component
{
public:
    void Open(const ShopTable& shop, std::shared_ptr<LobbyShopUIModel> model);

protected:
    void OnCreated() override;
    void OnDisabled() override { m_opening.Replace(); }

    virtual void ShowProduct(const ITargetShopProductDetail& offer) = 0;
    virtual bool IsSoldOut(const ITargetShopProductDetail& offer) const = 0;
    virtual bool IsLocked() const { return false; }

    engine::CancellationToken OpeningToken() const { return m_opening.Token(); }
    LobbyShopUIModel& Model() const { return *m_model; }
    const ShopTable& Shop() const { return *m_shop; }

    engine::Ref<engine::Label> m_textLimit;
    engine::Ref<OfferButtons> m_offer;
    engine::Ref<engine::SceneObject> m_goSoldOut;
    engine::Ref<engine::Label> m_textSoldOut;
    engine::Ref<engine::SceneObject> m_goDimmed;
    engine::Ref<engine::SceneObject> m_goLock;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnProduct; // the whole slot

private:
    void Refresh();
    void OnClick() const;

    const ShopTable* m_shop = nullptr;
    std::shared_ptr<LobbyShopUIModel> m_model;
    std::shared_ptr<ITargetShopProductDetail> m_now; // what it sells; null for nothing
    engine::CancellationSource m_opening;
    std::vector<engine::Subscription> m_events;
};

// Gems and gold.
class ShopCurrencySlotUI : public ShopSlotUI
{
private:
    ENGINE_DESCRIBES_PRIVATE(ShopCurrencySlotUI);

    void ShowProduct(const ITargetShopProductDetail& offer) override;
    bool IsSoldOut(const ITargetShopProductDetail& offer) const override;
    bool IsLocked() const override;
    void ShowIdleGold(std::int32_t rewardID) const;

    engine::Ref<engine::Label> m_textName;
    engine::Ref<engine::Image> m_imgProduct;
    engine::Ref<engine::Image> m_imgTag;
    engine::Ref<engine::SceneObject> m_goTagLabel;
    engine::Ref<engine::Label> m_textTagLabel;
    engine::Ref<engine::Label> m_textIdleGold;
    engine::Ref<engine::SceneObject> m_goSubscriptionTag;
    engine::Ref<engine::Label> m_textSubscriptionTag;
};
ENGINE_RECORD(ShopCurrencySlotUI);

// A stall of the daily market.
class ShopDailySlotUI : public ShopSlotUI
{
private:
    ENGINE_DESCRIBES_PRIVATE(ShopDailySlotUI);

    void OnCreated() override;
    void ShowProduct(const ITargetShopProductDetail& offer) override;
    bool IsSoldOut(const ITargetShopProductDetail& offer) const override;

    engine::Ref<ItemSlotUI> m_itemSlot;
    engine::Ref<engine::Animator> m_reroll; // plays when the product was drawn anew

    std::int32_t m_productID = 0; // the last one; 0: none yet
};
ENGINE_RECORD(ShopDailySlotUI);

}
