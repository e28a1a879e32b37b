/*
 * Gives the reroll popup the price to show and the refresh order to send once the player agrees.
 */
#pragma once

#include "features/shop/screen/ShopLobby.h"
#include "lobby/core/ScreenModel.h"

namespace Tarnwick::UI {

struct SelectRerollPopupUIModel : ScreenModel<UIManager::EUIType::SelectRerollPopupUI>
{
    using ScreenModel::ScreenModel;

    std::function<RerollPrice()> GetRerollPrice = Bind(&ShopLobby::GetRerollPrice);
    std::function<void(bool isManual)> TryDailyRefresh = Bind(&ShopLobby::TryDailyRefresh);
};

}
