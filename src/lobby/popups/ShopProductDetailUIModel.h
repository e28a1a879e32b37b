#pragma once

#include "engine/text/Decimal.h"
#include "lobby/core/IOutGameManager.h"
#include "lobby/core/IUIModelBase.h"
#include "lobby/core/UIManager.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <utility>

namespace Tarnwick {

class ICheckItemEnough;
struct CellClickData;
struct TargetShopProductDetail;

}

namespace Tarnwick::UI {

// What every row of the popup below gets.
struct Params_ShopProductDetailPopupSlotUI
{
    std::shared_ptr<const TargetShopProductDetail> FocusShop;
    const ICheckItemEnough* CheckItemEnough = nullptr; // of the player's state
    // Of a store product: the code of its currency, and its price.
    std::function<std::pair<std::string, engine::Decimal>(const std::string& storeProductID)> TryGetStorePrice;
    std::function<void(const CellClickData&)> OnClickItemCell;
};

// The steps in which a shop sells its products.
struct ShopProductDetailUIModel : IUIModelBase
{
    static constexpr UIManager::EUIType UIType = UIManager::EUIType::ShopProductDetailPopupUI;

    ShopProductDetailUIModel(IOutGameManager& manager, Params_ShopProductDetailPopupSlotUI slotParams)
        : OnClickItemCell(manager.Bind(&IOutGameManager::OnClickItemCell)),
          SlotParams(std::move(slotParams)),
          _tryClose(manager.Bind(&IOutGameManager::OnClose))
    {
    }

    std::int32_t sortingOrder = 0;
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell;
    Params_ShopProductDetailPopupSlotUI SlotParams;
    std::function<void(UIManager::EUIType)> _tryClose; // the lobby's way to close a screen; may be empty

    void OnClose() const
    {
        if (_tryClose)
            _tryClose(UIType);
    }
};

}
