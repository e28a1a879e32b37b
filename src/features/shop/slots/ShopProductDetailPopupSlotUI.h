#pragma once

#include "engine/ui/Label.h"
#include "features/shop/offers/OfferButtons.h"
#include "features/shop/slots/ShopProductDetailUIModel.h"
#include "screens/core/lists/SlotList.h"
#include "screens/widgets/items/ItemSlotUI.h"

namespace Tarnwick::UI {

// One of the products that a shop's entry sells one after the other, with its price. It cannot be bought here.
class ShopProductDetailPopupSlotUI : public engine::Component
{
public:
    void SetMethod(const ItemSlotUI::ClickMethod& onClickItem);
    void SetOn(const ShopProductDetailUIModel& model, std::size_t step);

private:
    ENGINE_DESCRIBES_PRIVATE(ShopProductDetailPopupSlotUI);

    void ShowRewards(const ShopProductTable& product) const;
    void ShowLimit(const TargetShopProductDetail& shop) const;

    engine::Ref<engine::Label> m_textName;
    std::vector<engine::Ref<ItemSlotUI>> m_itemSlots;
    engine::Ref<engine::SceneObject> m_goArrow; // to the next one
    engine::Ref<engine::SceneObject> m_goDimmed;
    engine::Ref<engine::SceneObject> m_goLock;
    engine::Ref<engine::SceneObject> m_goSoldOut;
    engine::Ref<engine::Label> m_textLimit;
    engine::Ref<OfferButtons> m_offer;
};
ENGINE_RECORD(ShopProductDetailPopupSlotUI);

// The entries are the products' places in the group.
class ShopProductDetailPopupSlotUIList : public SlotList<std::size_t, ShopProductDetailPopupSlotUI>
{
public:
    ItemSlotUI::ClickMethod OnClickItem;

    void ShowSteps(std::shared_ptr<ShopProductDetailUIModel> model);

private:
    void SetUp(Widget& slot) override { slot.SetMethod(Relay(OnClickItem)); }
    void Show(Widget& slot, const Entry& step, std::int32_t) override { slot.SetOn(*m_model, step); }

    std::shared_ptr<ShopProductDetailUIModel> m_model;
};
ENGINE_RECORD(ShopProductDetailPopupSlotUIList);

}
