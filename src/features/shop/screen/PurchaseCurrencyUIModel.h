#pragma once

#include "features/shop/PurchaseLobby.h"
#include "lobby/core/ScreenModel.h"
#include "lobby/widgets/items/ItemClicks.h"
#include "user/records/TargetShopProductDetail.h"

namespace Tarnwick::UI {

struct PurchaseCurrencyUIModel : ScreenModel<UIManager::EUIType::PurchaseCurrencyUI>
{
    using ScreenModel::ScreenModel;

    void TryClose() override { OnCloseImmediately(UIType()); }

    std::shared_ptr<ITargetShopProductDetail> Offer;
    std::function<OfferPrice(const ShopProductTable&, engine::DateTime lastAdTime)> PriceOf =
        Bind(&PurchaseLobby::PriceOf);
    std::function<void(std::int32_t shopID)> TryPurchaseShopProduct = Bind(&PurchaseLobby::TryShopProduct);
    std::function<void(UIManager::EUIType)> OnCloseImmediately = Bind(&IOutGameManager::OnCloseImmediately);
    std::function<void(std::string_view key)> OpenPopupToast = Bind(&IOutGameManager::PopupToastLocal);
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);
};

}
