/*
 * Gives a selling screen's model one callable for each question or request, bound by default to
 * the shop lobby, the purchase lobby or the lobby itself. A view goes through these members and
 * never names the lobby behind them. As they are plain std::function members, a model can replace
 * one without touching the view.
 */
#pragma once

#include "features/shop/PurchaseLobby.h"
#include "features/shop/screen/ShopLobby.h"
#include "gamedesign/tables/EConditionType.h"
#include "lobby/core/ScreenModel.h"
#include "screens/widgets/items/ItemClicks.h"
#include "user/records/TargetShopProductDetail.h"

namespace Tarnwick::UI {

// What a screen that sells asks of the shop. Its model derives from it:
//     struct LobbyGuildShopUIModel : ScreenModel<UIManager::EUIType::LobbyGuildShopUI, SellingModel>
struct SellingModel : ScreenModelBase
{
    using ScreenModelBase::ScreenModelBase;

    std::function<std::shared_ptr<ITargetShopProductDetail>(const ShopTable&)> OfferOf = Bind(&ShopLobby::OfferOf);
    // The time of the last advert comes with the call, as it belongs to the player and is not part
    // of the product's table row.
    std::function<OfferPrice(const ShopProductTable&, engine::DateTime lastAdTime)> PriceOf =
        Bind(&PurchaseLobby::PriceOf);
    std::function<void(std::int32_t shopID)> TryShopProduct = Bind(&PurchaseLobby::TryShopProduct);
    std::function<void(std::int32_t shopID)> OpenPurchaseCurrencyUI = Bind(&ShopLobby::OpenPurchaseCurrencyUI);
    std::function<void(const std::shared_ptr<TargetShopProductDetail>&, std::int32_t sortingOrder)>
        OpenShopProductDetail = Bind(&PurchaseLobby::OpenShopProductDetail);
    std::function<bool(EConditionType, std::int32_t value)> CheckSatisfyCondition =
        Bind(&IOutGameManager::CheckSatisfyCondition);
    std::function<void(std::string_view key)> PopupToast = Bind(&IOutGameManager::PopupToastLocal);
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);
};

}
