/*
 * Holds the parameters and actions of the popup for timed deals, on top of what SellingModel
 * offers for buying. The deals themselves are not stored: GetHotDeals asks DealLobby each time, so
 * the answer follows the current purchases.
 */
#pragma once

#include "features/heroes/HeroLobby.h"
#include "features/packages/deals/DealLobby.h"
#include "features/shop/offers/SellingModel.h"
#include "lobby/core/Interests.h"

namespace Tarnwick::UI {

struct PeriodHotDealPackageModel : ScreenModel<UIManager::EUIType::PeriodHotDealPackageUI, SellingModel>, IShowsOffers
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    void OnOffersChanged(const IUserHandler& player) override;
    void OnOfferBought(const IUserHandler& player, std::int32_t shopID, const PureItemList& rewards) override;
    void TryClose() override;

    // DealLobby fills it after making the model and before opening it.
    HotDealPopupParams Params;
    std::string CountryCode; // of the login

    std::function<std::vector<HotDeal>()> GetHotDeals = Bind(&DealLobby::GetHotDeals);
    std::function<void(std::int32_t shopID)> OnExperienceFocusHotDeal = Bind(&DealLobby::OnExperiencePeriodShop);
    // Reaches every open screen that shows offers, not only this popup.
    std::function<void()> RefreshHotDeals = Bind(&DealLobby::RefreshHotDeals);
    std::function<void()> ResultCharacterCompleteGrade = Bind(&HeroLobby::ResultCharacterCompleteGrade);

    std::function<void()> OnRefreshHotDealPeriod; // installed by the view
};

}
