#include "features/shop/slots/ShopProductDetailPopupSlotUI.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/shop/offers/ShopOffer.h"
#include "gamedesign/tables/ShopProductTable.h"
#include "gamedesign/tables/ShopTable.h"
#include "resources/items/ItemInfo.h"
#include "screens/widgets/WidgetParts.h"
#include "user/rules/Design.h"
#include "user/rules/ShopProductHelper.h"

#include <numeric>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ShopProductDetailPopupSlotUI, "Tarnwick.UI.ShopProductDetailPopupSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_textName, m_itemSlots, m_goArrow, m_goDimmed, m_goLock, m_goSoldOut, m_textLimit, m_offer);
}

ENGINE_DESCRIBE(ShopProductDetailPopupSlotUIList, "Tarnwick.UI.ShopProductDetailPopupSlotUIList")
{
    record.Base<ListAdapter>();
}

void ShopProductDetailPopupSlotUI::SetMethod(const ItemSlotUI::ClickMethod& onClickItem)
{
    for (const engine::Ref<ItemSlotUI>& slot : m_itemSlots)
        slot->SetMethod(onClickItem);
}

void ShopProductDetailPopupSlotUI::SetOn(const ShopProductDetailUIModel& model, std::size_t step)
{
    const TargetShopProductDetail& shop = *model.FocusShop;
    const ShopProductTable& product = *shop.GroupProducts[step];
    const bool isBought = step < shop.NowGroupIndex || shop.IsSoldOut();
    const bool isAhead = step > shop.NowGroupIndex;
    m_textName->SetText(Translated(product.name));
    ShowRewards(product);
    ShowLimit(shop);
    SetShown(m_goArrow, step + 1 < shop.GroupProducts.size());
    SetShown(m_goDimmed, isBought);
    SetShown(m_goSoldOut, isBought);
    SetShown(m_goLock, isAhead);
    if (isBought)
        m_offer->Hide();
    else
        m_offer->Show(model.PriceOf(product, shop.LastAdTime),
                      isAhead ? EUIDisplayState::Disable : EUIDisplayState::Normal);
}

void ShopProductDetailPopupSlotUI::ShowRewards(const ShopProductTable& product) const
{
    std::vector<std::shared_ptr<ItemInfo>> items;
    if (!Design().TryBuildRewardItemInfoList(product.rewardID, items))
        engine::Log::Error(engine::Format("The product {0} has no reward {1}", product.ID, product.rewardID));
    for (std::size_t place = 0; place < m_itemSlots.size(); ++place) {
        if (place < items.size())
            m_itemSlots[place]->UpdateView(*items[place]);
        else
            m_itemSlots[place]->SetOff();
    }
}

// What is left of the product on offer, on each of them.
void ShopProductDetailPopupSlotUI::ShowLimit(const TargetShopProductDetail& shop) const
{
    if (shop.FocusBuyCountNoLimit())
        return m_textLimit->SetText("");
    ShopProductHelper::SetTextLimit(m_textLimit.Get(), shop.ShopTable->buyLimitType, BuysLeft(shop),
                                    shop.FocusProduct->buyLimitCount);
}

void ShopProductDetailPopupSlotUIList::ShowSteps(std::shared_ptr<ShopProductDetailUIModel> model)
{
    m_model = std::move(model);
    std::vector<std::size_t> steps(m_model->FocusShop->GroupProducts.size());
    std::iota(steps.begin(), steps.end(), 0);
    UpdateModel(std::move(steps));
    View().ScrollTo(static_cast<std::int32_t>(m_model->FocusShop->NowGroupIndex), {.viewport = 0.5f, .point = 0.5f});
}

}
