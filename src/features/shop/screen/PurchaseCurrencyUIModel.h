/*
 * Carries one offer to the purchase popup and closes that popup through the lobby by its own UI
 * type.
 */
#pragma once

#include "features/shop/offers/SellingModel.h"

namespace Tarnwick::UI {

struct PurchaseCurrencyUIModel : ScreenModel<UIManager::EUIType::PurchaseCurrencyUI, SellingModel>
{
    using ScreenModel::ScreenModel;

    void TryClose() override { OnCloseImmediately(UIType()); }

    /* Set before the popup opens and not null there, since the view dereferences it at once. */
    std::shared_ptr<ITargetShopProductDetail> Offer;
    std::function<void(UIManager::EUIType)> OnCloseImmediately = Bind(&IOutGameManager::OnCloseImmediately);
};

}
