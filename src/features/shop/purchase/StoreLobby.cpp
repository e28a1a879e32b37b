/*
 * Stands between the lobby's screens and StoreMaster: wishes of the player go down to the master,
 * and its results come back as toasts, closed popups and refreshed offers. It keeps no state of
 * its own.
 */
#include "features/shop/purchase/StoreLobby.h"

#include "features/shop/purchase/FirstIAPRewardPopupUIModel.h"
#include "features/shop/purchase/StoreMaster.h"
#include "gamedesign/tables/EContentsType.h"
#include "lobby/core/Interests.h"
#include "lobby/core/OutGameManager.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

using UI::FirstIAPRewardPopupUIModel;
using EUIType = UIManager::EUIType;

StoreLobby::StoreLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<FirstIAPRewardPopupUIModel>();
}

void StoreLobby::TryRestoreStoreIAP()
{
    Master<StoreMaster>().TryRestore();
}

void StoreLobby::MoveToIAP_Restore()
{
    Lobby().PopupToastLocal("[UI_SHOP_POPUP_INAPP_EXCEPTION_MOVE_LOBBY_TEXT]");
    Lobby().OpenSubUI(LobbySubUI::Stage, nullptr, true);
    // These popups may lie open where the purchase was begun. Each is asked for first, so that
    // only an open one is told to close.
    for (const EUIType type :
         {EUIType::CharacterUnlockPopupUI, EUIType::PeriodHotDealPackageUI, EUIType::LobbyHotDealPackageUI}) {
        if (Lobby().CheckOpenModel(type))
            Lobby().TryCloseQueueingUI(type);
    }
}

void StoreLobby::OnOpenFirstPurchase()
{
    if (User().CheckContentsUnlock(EContentsType::FirstBuyInAppReward))
        Lobby().OpenUI(FirstIAPRewardPopupUIModel::Screen);
}

void StoreLobby::TryFirstIAPReward()
{
    Master<StoreMaster>().FirstIAPReward();
}

void StoreLobby::ResultFirstIAPReward(const PureItemList& rewards)
{
    Lobby().ResultRewardList(rewards);
    if (Lobby().CheckOpenModel(FirstIAPRewardPopupUIModel::Screen))
        Lobby().TryCloseQueueingUI(FirstIAPRewardPopupUIModel::Screen);
    // Comes last, after the popup was told to close, so that the screens which show offers read
    // the player's state with the claim already made.
    Lobby().TellOpen(&IShowsOffers::OnOffersChanged);
}

}
