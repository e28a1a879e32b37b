#pragma once

#include "features/equipment/EquipLobby.h"
#include "lobby/core/ScreenModel.h"

#include <memory>

struct ItemEquipGradeTable;
namespace Tarnwick {
class ICheckItemEnough;
struct ItemEquipInfo;
struct UserItemEquipData;
}

// A piece that leaves its grade for materials, and what has become of it.
namespace Tarnwick::UI {

struct LobbyEquipUpgradePopupUIModel : ScreenModel<UIManager::EUIType::LobbyEquipUpgradePopupUI>
{
    using ScreenModel::ScreenModel;

    std::shared_ptr<const UserItemEquipData> targetItem;
    std::shared_ptr<const ItemEquipInfo> itemInfo; // the same with its rows
    const ItemEquipGradeTable* nextGradeUpTable = nullptr;
    std::shared_ptr<const ICheckItemEnough> checkerItemEnough;
    bool isGuideSeen = false; // the mark on the button has served

    std::function<void(EquipmentUid)> TryEquipGradeUpByUpgrade = Bind(&EquipLobby::TryEquipGradeUpByUpgrade);
    std::function<void()> RegisterEquipUpgradeGuideCompleted = Bind(&EquipLobby::RegisterEquipUpgradeGuideCompleted);
};

struct LobbyEquipUpgradeResultPopupUIModel : ScreenModel<UIManager::EUIType::LobbyEquipUpgradeResultPopupUI>
{
    using ScreenModel::ScreenModel;

    void TryClose() override
    {
        if (!IsPlayingAnimation || !IsPlayingAnimation())
            ScreenModel::TryClose();
    }

    std::shared_ptr<const ItemEquipInfo> previous;
    std::shared_ptr<const ItemEquipInfo> itemInfo; // after the upgrade
    std::function<bool()> IsPlayingAnimation;      // installed by the view
};

}
