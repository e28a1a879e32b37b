#pragma once

#include "features/shop/offers/CoinShopModel.h"

namespace Tarnwick::UI {

// The shop that takes the league's trophies.
struct BossChallengeShopUIModel : ScreenModel<UIManager::EUIType::BossChallengeShopUI, CoinShopModel>
{
    using ScreenModel::ScreenModel;

    void TryClose() override { TryEnterSubUI(LobbySubUI::BossChallengeMode); }
};

}
