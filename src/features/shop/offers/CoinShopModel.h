#pragma once

#include "features/shop/offers/SellingModel.h"
#include "lobby/core/Interests.h"
#include "user/records/UserAccount.h"

namespace Tarnwick::UI {

// What the shops share that take coins of their own: the guild's and the league's.
struct CoinShopModel : SellingModel, IShowsCurrencies, IShowsOffers
{
    using SellingModel::SellingModel;

    void Read(const IUserHandler& player) override;
    void OnCurrenciesChanged(const IUserHandler& player) override;
    void OnOffersChanged(const IUserHandler& player) override { OnCurrenciesChanged(player); }

    CommonCostState commonCostState;
    std::function<void(ELobbySideSwitchingType)> SwitchingLobbySide = Bind(&IOutGameManager::SwitchingLobbySide);
    std::function<void(LobbySubUI)> TryEnterSubUI = Bind(&IOutGameManager::TryEnterSubUI);
    std::function<void()> ForceUpdate; // installed by the view
};

}
