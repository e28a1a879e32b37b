#pragma once

#include "gamedesign/tables/EContentsType.h"
#include "screens/core/CellContentsData.h"
#include "screens/core/IUIModelBase.h"
#include "screens/core/UIManager.h"
#include "user/records/EquipmentUid.h"

#include <cstdint>
#include <functional>
#include <memory>

struct ItemEquipGradeTable;
struct ItemEquipLevelTable;
namespace Tarnwick {
class ICheckItemEnough;
struct ItemEquipInfo;
struct UserItemEquipData;
}

namespace Tarnwick::UI {

// The details of a piece of equipment, in the lobby and in battle.
struct LobbyEquipPopupUIModel : IUIModelBase
{
    // One of the player's own, and what he can do with it.
    struct Param_Interactive
    {
        std::shared_ptr<const UserItemEquipData> targetItem;
        std::shared_ptr<const ICheckItemEnough> checkerItemEnough;
        const ItemEquipLevelTable* nextLevelUpTable = nullptr; // null at the last level
        const ItemEquipGradeTable* nextGradeUpTable = nullptr; // null at the last grade
        bool unlockLevelUp = false;
        bool unlockGradeUp = false;
        bool isInstalled = false;
        bool isUpgradeGuideSeen = false; // the mark on the upgrade button has served
    };

    UIManager::EUIType UIType() const
    {
        return param ? UIManager::EUIType::LobbyEquipPopupUI : UIManager::EUIType::LobbyEquipDisplayPopupUI;
    }
    bool CanCheckLevelUp() const;
    bool CanCheckGradeUp() const { return param && param->nextGradeUpTable != nullptr; }
    void TryClose() { OnClose(UIType()); }

    std::shared_ptr<const ItemEquipInfo> itemInfo;
    std::shared_ptr<const Param_Interactive> param; // null for a piece that is only looked at

    std::function<void(UIManager::EUIType)> OnClose;
    std::function<void(std::int32_t grade)> NoticeLockAbility; // an ability of a higher grade was touched
    std::function<void(const TooltipPopupOrder&)> OnOpenToolTipPopup;

    // Only for the player's own.
    std::function<void(EquipmentUid)> OnSwitchInstallEquipByUID;
    std::function<void(EquipmentUid)> TryRecycle;
    std::function<void(EquipmentUid)> TryLevelUp;
    std::function<void(EquipmentUid)> TryLevelUpToMax;
    std::function<void(EquipmentUid)> TryGradeUpByMerge;
    std::function<void(EquipmentUid)> TryGradeUpByUpgrade;
    std::function<void(EquipmentUid)> TryChangeLockState;
    std::function<void()> CantGradeUp;
    std::function<void()> RegisterEquipUpgradeOpenUIGuideCompleted;
    std::function<void(EContentsType)> OnRunExperienceContents;
    std::function<void(EContentsType)> OnRunTutoGuide;
    std::function<void(EContentsType, const CellContentsData&)> RegisterContentsCellGuide;
    std::function<void(EContentsType)> UnRegisterContentsCellGuide;

    // Installed by the view; each draws the changed piece, and what has changed moves.
    std::function<void()> ForceUpdateOverWriteByUpgrade;
    std::function<void()> ForceUpdateOverWriteByLevelUp;
    std::function<void()> ForceUpdateLockState;
};

}
