#pragma once

#include "features/shop/PurchaseLobby.h"
#include "lobby/core/ScreenModel.h"
#include "screens/widgets/items/ItemClicks.h"
#include "user/records/TargetShopProductDetail.h"

namespace Tarnwick::UI {

struct ShopProductDetailUIModel : ScreenModel<UIManager::EUIType::ShopProductDetailPopupUI>
{
    using ScreenModel::ScreenModel;

    std::shared_ptr<TargetShopProductDetail> FocusShop;
    std::int32_t sortingOrder = 0; // of the screen below

    std::function<OfferPrice(const ShopProductTable&, engine::DateTime lastAdTime)> PriceOf =
        Bind(&PurchaseLobby::PriceOf);
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);
};

}
