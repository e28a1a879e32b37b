#pragma once

#include "features/shop/offers/SellingModel.h"
#include "lobby/core/Interests.h"

#include <cstdint>

namespace Tarnwick::UI {

// The shop that takes the league's trophies.
struct BossChallengeShopUIModel : ScreenModel<UIManager::EUIType::BossChallengeShopUI, SellingModel>,
                                  IShowsCurrencies,
                                  IShowsOffers
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    void OnCurrenciesChanged(const IUserHandler& player) override;
    void OnOffersChanged(const IUserHandler& player) override { OnCurrenciesChanged(player); }
    void TryClose() override { TryEnterSubUI(LobbySubUI::BossChallengeMode); }

    std::int64_t trophies = 0;
    std::function<void(ELobbySideSwitchingType)> SwitchingLobbySide = Bind(&IOutGameManager::SwitchingLobbySide);
    std::function<void(LobbySubUI)> TryEnterSubUI = Bind(&IOutGameManager::TryEnterSubUI);
    std::function<void()> UpdateCallCommonState; // installed by the view
};

}
