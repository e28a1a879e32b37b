#pragma once

#include "features/packages/items/PackageItemLobby.h"
#include "lobby/core/ScreenModel.h"
#include "user/records/UserItems.h"

struct ItemPackageTable;

namespace Tarnwick::UI {

// A package of the player's, to be opened. It needs its row before it reads.
struct PackageItemPopupUIModel : ScreenModel<UIManager::EUIType::PackageItemPopupUI>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;

    const ItemPackageTable* packageTable = nullptr;
    UserItemStackData packageItemInfo; // how many the player has

    std::function<void(std::int32_t packageID, std::int32_t useCount)> OpenAllPackage =
        Bind(&PackageItemLobby::TryItemAllPackage);
    std::function<void(std::int32_t packageID, const std::map<std::int32_t, std::int32_t>& choices)> OpenSelectPackage =
        Bind(&PackageItemLobby::TryItemSelectPackage);
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);

    std::function<void()> ForceUpdate; // installed by the view: begins the choice anew
};

}
