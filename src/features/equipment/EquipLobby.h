#pragma once

#include "lobby/core/LobbyFeature.h"
#include "resources/items/ItemChangeRecords.h"
#include "user/records/EEquipFilter.h"

#include <functional>
#include <memory>

namespace Tarnwick {

struct ItemEquipInfo;
struct UserItemEquipData;
namespace UI {
struct IUIModelBase;
struct LobbyEquipPopupUIModel;
}

// What the player does with his equipment. Nothing happens for a piece that he does not have.
class EquipLobby final : public LobbyFeature
{
public:
    explicit EquipLobby(OutGameManager& lobby);

    // Asked by the screens

    void OnFocusInvenEquip(EquipmentUid uid);
    // One that is only looked at.
    void OnDisplayEquip(std::shared_ptr<const ItemEquipInfo> info);
    void TryEquipAutoInstall();
    void TrySwitchInstallEquip(EquipmentUid uid);
    void TryEquipLevelUp(EquipmentUid uid) { LevelUp(uid, false); }
    void TryEquipLevelUpToMax(EquipmentUid uid) { LevelUp(uid, true); }
    void TryEquipRecycle(EquipmentUid uid);
    void TryEquipChangeLockState(EquipmentUid uid);
    void NoticeLockEquipAbility(std::int32_t grade);
    void RegisterEquipUpgradeOpenUIGuideCompleted();

    // Opens the inventory's merge half with that piece.
    void TryMoveUIForEquipMerge(EquipmentUid uid);
    // Of that half; with -1 the player chooses the piece.
    std::shared_ptr<UI::IUIModelBase> MakeMergeModel(EquipmentUid target = EquipMergeMats::NonValidUID);
    // For the back key: whether that half was open.
    bool TryEscapeMergeUI();
    void TryEquipGradeUpByMerge(EquipmentUid target, const EquipMergeMats& mats);
    void TryEquipGradeUpByMergeAuto();
    void CantGradeUp();
    void OpenEquipUpgradePopup(EquipmentUid uid);
    void TryEquipGradeUpByUpgrade(EquipmentUid target);
    void RegisterEquipUpgradeGuideCompleted();

    // Told by EquipMaster when the player's state has changed

    void ResponseEquipInstalledStateAuto(EEquipFilter changed);
    void ResponseEquipInstalledStateManual(EEquipFilter changed);
    void UpdateEquipState(const CEquipUpdateData& change);
    void UpdateEquipState();
    void AfterEquipLockChange(EquipmentUid uid);
    void AfterEquipRecycle(const CEquipUpdateData& change, const PureItemList& refund);
    void PopupMergeDirection(const CEquipUpdateData& result, const CGradeUpDeleteMatResult& mats);
    void PopupMerge(const CEquipUpdateData& result);
    void PopupUpgradeResult(const CEquipUpdateData& result);
    void NoticeNothingToMerge();

private:
    using PopupAction = std::function<void()> UI::LobbyEquipPopupUIModel::*;

    std::shared_ptr<const UserItemEquipData> FindEquip(EquipmentUid uid) const;
    void LevelUp(EquipmentUid uid, bool toMax);
    void BindCommon(UI::LobbyEquipPopupUIModel& model);
    // Null when a design row is missing.
    std::shared_ptr<UI::LobbyEquipPopupUIModel> MakePopupModel(EquipmentUid uid);
    void RefreshPiece(EquipmentUid uid, PopupAction draw);
    void RefreshInventory(EEquipFilter changed);
};

}
