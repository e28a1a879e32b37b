/*
 * Connects the lobby's screens with PackageItemMaster for items that hold other items. A request
 * to open a package becomes a popup with its own model; the player's choice there comes back
 * through the Try methods and goes on to the master, which reports the outcome to one of the two
 * Result methods. Packages that are only looked at get a separate popup without that path.
 */
#include "features/packages/items/PackageItemLobby.h"

#include "features/inventory/GoodsInventoryUIModel.h"
#include "features/packages/items/PackageItemMaster.h"
#include "features/packages/items/PackageItemPopupUIModel.h"
#include "lobby/core/Interests.h"
#include "lobby/core/OutGameManager.h"
#include "screens/popups/PackageItemDisplayPopupUIModel.h"
#include "user/rules/Design.h"

namespace Tarnwick {

using UI::PackageItemPopupUIModel;

PackageItemLobby::PackageItemLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<UI::GoodsInventoryUIModel>();
}

void PackageItemLobby::OpenPackageUI(std::int32_t packageID)
{
    const ItemPackageTable* row = nullptr;
    if (!Design().TryFindPackage(packageID, row))
        return;
    const auto model = std::make_shared<PackageItemPopupUIModel>(Lobby());
    // The row must be set before Read, which dereferences it to find the player's stack by ID.
    model->packageTable = row;
    model->Read(Lobby().UserHandler());
    if (model->packageItemInfo.Count > 0)
        Lobby().OpenUI(model->UIType(), model);
}

void PackageItemLobby::OnDisplayPackage(std::shared_ptr<const ItemPackageInfo> package)
{
    const auto model = std::make_shared<UI::PackageItemDisplayPopupUIModel>();
    model->TargetPackage = std::move(package);
    model->OnClose = Lobby().Bind(&IOutGameManager::OnClose);
    model->OnClickItemCell = Lobby().Bind(&IOutGameManager::OnClickItemCell);
    Lobby().OpenUI(UIManager::EUIType::PackageItemDisplayPopupUI, model);
}

void PackageItemLobby::TryItemAllPackage(std::int32_t packageID, std::int32_t useCount)
{
    Master<PackageItemMaster>().OpenItemAllPackage(packageID, useCount);
}

void PackageItemLobby::TryItemSelectPackage(std::int32_t packageID, const std::map<std::int32_t, std::int32_t>& choices)
{
    Master<PackageItemMaster>().OpenItemSelectPackage(packageID, choices);
}

// Gaining the items may change the goods inventory, currency and stamina alike, so all of them are
// updated and not just the popup closed.
void PackageItemLobby::ResultPackage(const PureItemList& items)
{
    Lobby().ResultRewardList(items);
    Lobby().UpdateGoodsInventoryState();
    Lobby().CloseUI(PackageItemPopupUIModel::Screen);
    Lobby().UpdateCurrency();
    Lobby().UpdateStamina();
    Lobby().TellOpen(&IShowsOffers::OnOffersChanged); // the home screen marks packages that can be opened
}

void PackageItemLobby::ResultRefusedPackage()
{
    // ForceUpdate puts back the amount that the popup took off when the player pressed use.
    Lobby().Refresh(&PackageItemPopupUIModel::ForceUpdate);
}

}
