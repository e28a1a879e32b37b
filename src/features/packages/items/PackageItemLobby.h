#pragma once

#include "lobby/core/LobbyFeature.h"
#include "resources/items/PureItemData.h"

#include <cstdint>
#include <map>
#include <memory>

namespace Tarnwick {

struct ItemPackageInfo;

// The goods inventory, and the items in it that hold others and that the player opens by hand.
class PackageItemLobby final : public LobbyFeature
{
public:
    explicit PackageItemLobby(OutGameManager& lobby);

    // Nothing happens for a package that the player does not have.
    void OpenPackageUI(std::int32_t packageID);
    // One that is only looked at.
    void OnDisplayPackage(std::shared_ptr<const ItemPackageInfo> package);
    void TryItemAllPackage(std::int32_t packageID, std::int32_t useCount);
    // Counts by the components' positions in the reward.
    void TryItemSelectPackage(std::int32_t packageID, const std::map<std::int32_t, std::int32_t>& choices);

    // Told by PackageItemMaster
    void ResultPackage(const PureItemList& items);
    // The packages are still there.
    void ResultRefusedPackage();
};

}
