/*
 * Opens the screen of timed packages and handles the claim of their progress rewards on the
 * lobby's side. A claim goes out through HotPackageMaster, and its answer comes back to
 * ResultShopPackageProgressReward.
 */
#include "features/packages/HotPackageLobby.h"

#include "features/packages/HotPackageMaster.h"
#include "features/packages/LobbyHotDealPackageUIModel.h"
#include "gamedesign/tables/ShopTable.h"
#include "lobby/core/OutGameManager.h"

namespace Tarnwick {

using UI::LobbyHotDealPackageUIModel;

HotPackageLobby::HotPackageLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<LobbyHotDealPackageUIModel>();
}

void HotPackageLobby::TryOpenShopHotDealPackage(ECalendarPeriodType period)
{
    const auto model = Lobby().NewModel<LobbyHotDealPackageUIModel>();
    model->initTargetPeriod = period;
    Lobby().OpenSubUI(LobbySubUI::HotDealPackage, model, true);
}

void HotPackageLobby::NoticeLockPackage(const ShopTable& shop)
{
    Lobby().NoticeLockCondition(shop.conditionType, shop.conditionValue);
}

void HotPackageLobby::TryRewardShopPackageProgress()
{
    Master<HotPackageMaster>().RewardShopPackageProgress();
}

void HotPackageLobby::ResultShopPackageProgressReward(const PureItemList& rewards)
{
    // Besides showing the rewards, a claim changes the currency on display and the offers, so open
    // screens that show offers are told as well.
    Lobby().ResultRewardList(rewards);
    Lobby().UpdateCurrency();
    Lobby().TellOpen(&IShowsOffers::OnOffersChanged);
}

}
