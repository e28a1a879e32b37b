/*
 * Collects the deals that the player can buy, opens their popup and spreads the news when they
 * change. An alert runs through AnnounceHotDeal for each shop ID and ends in one refresh of the
 * open screens.
 */
#include "features/packages/deals/DealLobby.h"

#include "features/packages/deals/PeriodHotDealPackageModel.h"
#include "features/shop/offers/ShopOffer.h"
#include "gamedesign/tables/ShopTable.h"
#include "lobby/core/OutGameManager.h"
#include "services/store/ILocalDB.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

#include <algorithm>

namespace Tarnwick {

DealLobby::DealLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<UI::PeriodHotDealPackageModel>();
}

std::vector<HotDeal> DealLobby::GetHotDeals() const
{
    std::vector<HotDeal> deals;
    for (const auto& [shopID, state] : User().GetUserShop().shopHotDealData) {
        const ShopTable* shop = nullptr;
        // The row is looked up only for a deal that can be bought, and shop may be read only after
        // that lookup succeeds.
        if (User().CheckShopHotDealPurchaseable(shopID).first && Design().TryFindShopTable(shopID, shop) &&
            shop->visible)
            deals.push_back({OfferOf(*shop, User()), state.EndTime});
    }
    // Stable, so deals with the same slotOrder stay in the order in which they were collected.
    std::ranges::stable_sort(deals, {}, [](const HotDeal& deal) { return deal.Offer->ShopTable->slotOrder; });
    return deals;
}

void DealLobby::OnOpenShopHotDeal(const HotDealPopupParams& params)
{
    if (!User().CheckAnyPurchasableShopHotDeal().able)
        return;
    const auto model = Lobby().NewModel<UI::PeriodHotDealPackageModel>();
    // The parameters must be in the model before it is opened or queued.
    model->Params = params;
    if (params.isQueuing)
        Lobby().RegisterOpenQueueingUI(model->UIType(), model);
    else
        Lobby().OpenUI(model->UIType(), model);
}

void DealLobby::AnnounceHotDeal(std::int32_t shopID)
{
    // A deal on sale queues a popup that shows it alone. One that is stored but cannot be bought
    // is marked as seen, and an unknown ID does nothing.
    if (User().CheckShopHotDealPurchaseable(shopID).first)
        OnOpenShopHotDeal({.focusID = shopID, .isQueuing = true, .onlyViewFocus = true});
    else if (User().GetUserShop().shopHotDealData.contains(shopID)) // it has ended, or is sold out
        OnExperiencePeriodShop(shopID);
}

void DealLobby::OnExperiencePeriodShop(std::int32_t shopID)
{
    Local().ExperienceAlertShopProductInfo(shopID);
}

void DealLobby::AlertShopHotDeal(const std::vector<std::int32_t>& shopIDs)
{
    for (const std::int32_t shopID : shopIDs)
        AnnounceHotDeal(shopID);
    // Once after the loop: three IDs may queue three popups, but the screens are redrawn once.
    RefreshHotDeals();
}

void DealLobby::RefreshHotDeals()
{
    Lobby().TellOpen(&IShowsOffers::OnOffersChanged);
}

}
