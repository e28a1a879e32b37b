#pragma once

#include "features/shop/screen/ShopLobby.h"
#include "lobby/core/ScreenModel.h"
#include "resources/items/ItemInfo.h"

namespace Tarnwick::UI {

struct SelectRerollPopupUIModel : ScreenModel<UIManager::EUIType::SelectRerollPopupUI>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;

    std::int32_t ResetCount = 0;    // rerolls of today
    std::shared_ptr<ItemInfo> Cost; // of the next one; null without a row
    bool CanPay = false;
    std::function<void(bool isManual)> TryDailyRefresh = Bind(&ShopLobby::TryDailyRefresh);
};

}
