#include "features/equipment/EquipLobby.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/equipment/EquipMaster.h"
#include "features/equipment/LobbyInvenUIModel.h"
#include "features/equipment/merge/MergeResultModels.h"
#include "features/equipment/merge/UpgradePopupModels.h"
#include "gamedesign/tables/ConsumeTable.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/rewards/EResultGirdType.h"
#include "screens/popups/LobbyEquipPopupUIModel.h"
#include "screens/widgets/WidgetParts.h"
#include "services/store/ILocalDB.h"
#include "user/convert/ItemConvert.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

using EUIType = UIManager::EUIType;
using UI::InvenSubUI;
using UI::LobbyEquipPopupUIModel;
using UI::LobbyInvenUIModel;

namespace {

constexpr std::int32_t Rare = 3; // the grade up to which all pieces can be merged at once

// Null when a design row is missing.
std::shared_ptr<const ItemEquipInfo> InfoOf(std::int32_t equipID, std::int32_t grade, std::int32_t level)
{
    std::shared_ptr<ItemInfo> info;
    Design().TryBuildItemEquipInfo(equipID, grade, level, info);
    return std::static_pointer_cast<const ItemEquipInfo>(info);
}

std::shared_ptr<const ItemEquipInfo> InfoOf(const UserItemEquipData& equip)
{
    return InfoOf(equip.ItemEquipID, equip.Grade, equip.Level);
}

const ItemEquipGradeTable* NextGradeOf(const ItemEquipInfo& info)
{
    const ItemEquipGradeTable* row = nullptr;
    Design().TryFindEquipGradeTable(info.ItemID(), info.Grade() + 1, row);
    return row;
}

std::string GradeText(std::int32_t grade)
{
    return UI::Translated(StringConvert::GetGradeKeyword(grade, true));
}

}

EquipLobby::EquipLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<LobbyInvenUIModel>();
}

std::shared_ptr<const UserItemEquipData> EquipLobby::FindEquip(EquipmentUid uid) const
{
    const auto equips = User().GetItemEquipList();
    const auto equip = equips->find(uid);
    return equip != equips->end() ? equip->second : nullptr;
}

void EquipLobby::OnFocusInvenEquip(EquipmentUid uid)
{
    if (auto model = MakePopupModel(uid))
        Lobby().OpenUI(EUIType::LobbyEquipPopupUI, std::move(model));
}

void EquipLobby::OnDisplayEquip(std::shared_ptr<const ItemEquipInfo> info)
{
    auto model = std::make_shared<LobbyEquipPopupUIModel>();
    model->itemInfo = std::move(info);
    BindCommon(*model);
    Lobby().OpenUI(EUIType::LobbyEquipDisplayPopupUI, std::move(model));
}

void EquipLobby::BindCommon(LobbyEquipPopupUIModel& model)
{
    model.OnClose = Lobby().Bind(&IOutGameManager::OnClose);
    model.NoticeLockAbility = Lobby().Bind(&EquipLobby::NoticeLockEquipAbility);
    model.OnOpenToolTipPopup = Lobby().Bind(&IOutGameManager::OpenToolTipPopup);
}

void EquipLobby::TryEquipAutoInstall()
{
    Master<EquipMaster>().EquipAutoInstall();
}

void EquipLobby::TrySwitchInstallEquip(EquipmentUid uid)
{
    Master<EquipMaster>().EquipInstall(uid, !User().GetEquipInstalledState().CheckExistUID(uid));
}

void EquipLobby::LevelUp(EquipmentUid uid, bool toMax)
{
    const auto equip = FindEquip(uid);
    if (IsBusy() || equip == nullptr)
        return;
    Lobby().RunExperienceContents(EContentsType::EquipEnhanceTry);
    using enum ECheckCanEquipLevelUp;
    switch (User().CheckCanLevelUp(*equip)) {
    case CanLevelUp:
        return Master<EquipMaster>().EquipLevelUp(uid, toMax);
    case CantNotExistNextLevel:
    case CantGradeLevelLimit:
        return Lobby().PopupToastLocal("[UI_INVENTORY_TOASTPOPUP_NOTI_MAXENHANCE_TEXT]");
    case CantNotEnoughConsume:
        return Lobby().PopupToastLocal("[UI_INVENTORY_TOASTPOPUP_FAIL_ENHANCE_TEXT]");
    default:
        return;
    }
}

void EquipLobby::TryEquipRecycle(EquipmentUid uid)
{
    if (const auto equip = FindEquip(uid); equip != nullptr && equip->Level != 1)
        Master<EquipMaster>().EquipRecycle(uid);
}

void EquipLobby::TryEquipChangeLockState(EquipmentUid uid)
{
    if (const auto equip = FindEquip(uid))
        Master<EquipMaster>().EquipLock(uid, !equip->LockState);
}

void EquipLobby::NoticeLockEquipAbility(std::int32_t grade)
{
    Lobby().PopupToast(StringConvert::SafeStringFormat(
        UI::Translated("[UI_INVENTORY_TOASTPOPUP_NOTI_UNLOCK_GRADEABILITY_TEXT]"), GradeText(grade)));
}

void EquipLobby::RegisterEquipUpgradeOpenUIGuideCompleted()
{
    Local().RegisterEquipUpgradeOpenUIGuideCompleted();
}

void EquipLobby::RegisterEquipUpgradeGuideCompleted()
{
    Local().RegisterEquipUpgradeGuideCompleted();
}

void EquipLobby::TryMoveUIForEquipMerge(EquipmentUid uid)
{
    Lobby().OnClose(EUIType::LobbyEquipPopupUI);
    if (const auto inventory = Lobby().OpenModel<LobbyInvenUIModel>()) {
        inventory->cacheOrderWithEquipUID = uid;
        inventory->ForceUpdateUIState(InvenSubUI::Merge);
    } else {
        Lobby().OpenSubUI(LobbySubUI::InvenMerge, MakeMergeModel(uid));
    }
}

std::shared_ptr<UI::IUIModelBase> EquipLobby::MakeMergeModel(EquipmentUid target)
{
    auto inventory = Lobby().NewModel<LobbyInvenUIModel>();
    inventory->openOrderSubUI = InvenSubUI::Merge;
    inventory->cacheOrderWithEquipUID = target;
    return inventory;
}

bool EquipLobby::TryEscapeMergeUI()
{
    const auto inventory = Lobby().OpenModel<LobbyInvenUIModel>();
    if (inventory == nullptr || inventory->GetSubUI() != InvenSubUI::Merge)
        return false;
    inventory->OnEscapeGradeUpUI();
    return true;
}

void EquipLobby::TryEquipGradeUpByMerge(EquipmentUid target, const EquipMergeMats& mats)
{
    const auto equip = FindEquip(target);
    const ItemEquipTable* row = nullptr;
    const ItemEquipGradeTable* grade = nullptr;
    if (IsBusy() || equip == nullptr || !Design().TryFindEquip(equip->ItemEquipID, row) ||
        !Design().TryFindEquipGradeTable(equip->ItemEquipID, equip->Grade, grade))
        return;
    if (mats.CheckFullMat(grade->upCostAmount))
        Master<EquipMaster>().EquipGradeUpByMerge(target, mats);
    else
        Lobby().PopupToastLocal("[UI_GRADEUP_TOASTPOPUP_FAIL_GRADEUP_TEXT]");
}

void EquipLobby::TryEquipGradeUpByMergeAuto()
{
    if (IsBusy())
        return;
    if (User().CheckAutoGradeUpByMerge())
        Master<EquipMaster>().EquipGradeUpByMergeAuto();
    else
        NoticeNothingToMerge();
}

void EquipLobby::NoticeNothingToMerge()
{
    Lobby().PopupToast(StringConvert::SafeStringFormat(UI::Translated("[UI_GRADEUP_TOASTPOPUP_FAIL_GRADEUP_ALL_TEXT]"),
                                                       GradeText(Rare)));
}

void EquipLobby::CantGradeUp()
{
    if (!IsBusy())
        Lobby().PopupToastLocal("[UI_INVENTORY_TOASTPOPUP_NOTI_MAXGRADEUP_TEXT]");
}

void EquipLobby::OpenEquipUpgradePopup(EquipmentUid uid)
{
    const auto equip = FindEquip(uid);
    const auto info = equip != nullptr ? InfoOf(*equip) : nullptr;
    const ItemEquipGradeTable* next = info != nullptr ? NextGradeOf(*info) : nullptr;
    if (next == nullptr)
        return;
    const auto model = Lobby().NewModel<UI::LobbyEquipUpgradePopupUIModel>();
    model->targetItem = equip;
    model->itemInfo = info;
    model->nextGradeUpTable = next;
    model->checkerItemEnough = User().GetCheckerItemEnough();
    model->isGuideSeen = Local().GetEquipUpgradeGuideCompleted();
    Lobby().OpenUI(model->UIType(), model);
}

void EquipLobby::TryEquipGradeUpByUpgrade(EquipmentUid target)
{
    const auto equip = FindEquip(target);
    const ItemEquipGradeTable* grade = nullptr;
    if (IsBusy() || equip == nullptr || !Design().TryFindEquipGradeTable(equip->ItemEquipID, equip->Grade, grade))
        return;
    CorvexSDK::RowList<ConsumeTable> costs;
    if (grade->upCostType != EUpCostType::ConsumeID || !Design().TryFindConsume(grade->upCostValue, costs))
        return engine::Log::Error(engine::Format("Equipment {0} of grade {1} cannot be upgraded for materials",
                                                 equip->ItemEquipID, equip->Grade));
    if (User().CheckCanConsume(grade->upCostValue).canConsume)
        Master<EquipMaster>().EquipGradeUpByUpgrade(target);
    else
        Lobby().PopupToastLocal("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]");
}

std::shared_ptr<LobbyEquipPopupUIModel> EquipLobby::MakePopupModel(EquipmentUid uid)
{
    const auto equip = FindEquip(uid);
    const auto info = equip != nullptr ? InfoOf(*equip) : nullptr;
    if (info == nullptr)
        return nullptr;
    auto param = std::make_shared<LobbyEquipPopupUIModel::Param_Interactive>();
    param->targetItem = equip;
    param->checkerItemEnough = User().GetCheckerItemEnough();
    Design().TryFindEquipNextLevelTable(info->equipTable->equipLevelID, info->Level(), param->nextLevelUpTable);
    param->nextGradeUpTable = NextGradeOf(*info);
    param->unlockLevelUp = User().CheckContentsUnlock(EContentsType::EquipEnhance);
    param->unlockGradeUp = User().CheckContentsUnlock(EContentsType::EquipMerge);
    param->isInstalled = User().GetEquipInstalledState().CheckExistUID(uid);
    param->isUpgradeGuideSeen = Local().GetEquipUpgradeOpenUIGuideCompleted();

    auto model = std::make_shared<LobbyEquipPopupUIModel>();
    model->itemInfo = info;
    model->param = std::move(param);
    BindCommon(*model);
    model->OnSwitchInstallEquipByUID = Lobby().Bind(&EquipLobby::TrySwitchInstallEquip);
    model->TryRecycle = Lobby().Bind(&EquipLobby::TryEquipRecycle);
    model->TryLevelUp = Lobby().Bind(&EquipLobby::TryEquipLevelUp);
    model->TryLevelUpToMax = Lobby().Bind(&EquipLobby::TryEquipLevelUpToMax);
    model->TryGradeUpByMerge = Lobby().Bind(&EquipLobby::TryMoveUIForEquipMerge);
    model->TryGradeUpByUpgrade = Lobby().Bind(&EquipLobby::OpenEquipUpgradePopup);
    model->TryChangeLockState = Lobby().Bind(&EquipLobby::TryEquipChangeLockState);
    model->CantGradeUp = Lobby().Bind(&EquipLobby::CantGradeUp);
    model->RegisterEquipUpgradeOpenUIGuideCompleted =
        Lobby().Bind(&EquipLobby::RegisterEquipUpgradeOpenUIGuideCompleted);
    model->OnRunExperienceContents = Lobby().Bind(&IOutGameManager::RunExperienceContents);
    model->OnRunTutoGuide = Lobby().Bind(&IOutGameManager::RunTutoGuide);
    model->RegisterContentsCellGuide = Lobby().Bind(&IOutGameManager::RegisterContentsGuidsCellData);
    model->UnRegisterContentsCellGuide = Lobby().Bind(&IOutGameManager::UnRegisterContentsGuideCellData);
    return model;
}

void EquipLobby::RefreshInventory(EEquipFilter changed)
{
    if (const auto inventory = Lobby().OpenModel<LobbyInvenUIModel>()) {
        inventory->Read(Lobby().UserHandler());
        inventory->ForceUpdateList(changed);
    }
}

void EquipLobby::RefreshPiece(EquipmentUid uid, PopupAction draw)
{
    std::shared_ptr<LobbyEquipPopupUIModel> popup;
    if (Lobby().TryGetManagedModel(EUIType::LobbyEquipPopupUI, popup)) {
        if (const auto fresh = MakePopupModel(uid)) {
            popup->itemInfo = fresh->itemInfo;
            popup->param = fresh->param;
            ((*popup).*draw)();
        }
    }
    RefreshInventory(User().GetEquipInstalledState().CheckWhereExistUID(uid));
    Lobby().RefreshRedDotCase(ERedDotCase::BottomEquip);
}

void EquipLobby::UpdateEquipState(const CEquipUpdateData& change)
{
    if (change.deltaGrade > 0)
        RefreshPiece(change.UID, &LobbyEquipPopupUIModel::ForceUpdateOverWriteByUpgrade);
    else if (change.deltaLevel >= 1)
        RefreshPiece(change.UID, &LobbyEquipPopupUIModel::ForceUpdateOverWriteByLevelUp);
    else
        UpdateEquipState();
}

void EquipLobby::UpdateEquipState()
{
    RefreshInventory(EEquipFilter::All);
}

void EquipLobby::AfterEquipLockChange(EquipmentUid uid)
{
    RefreshPiece(uid, &LobbyEquipPopupUIModel::ForceUpdateLockState);
}

void EquipLobby::ResponseEquipInstalledStateAuto(EEquipFilter changed)
{
    RefreshInventory(changed);
    Lobby().RefreshRedDotCase(ERedDotCase::BottomEquip);
}

void EquipLobby::ResponseEquipInstalledStateManual(EEquipFilter changed)
{
    Lobby().OnClose(EUIType::LobbyEquipPopupUI);
    ResponseEquipInstalledStateAuto(changed);
}

void EquipLobby::AfterEquipRecycle(const CEquipUpdateData& change, const PureItemList& refund)
{
    ItemConvert::ItemInfoList items = ItemConvert::BuildItemInfos(refund);
    if (const auto equip = FindEquip(change.UID)) {
        std::shared_ptr<ItemInfo> info;
        if (Design().TryBuildItemEquipInfo(equip->ItemEquipID, equip->Grade, equip->Level, info))
            items.insert(items.begin(), std::move(info));
    }
    Lobby().OnClose(EUIType::LobbyEquipPopupUI);
    Lobby().PopupItemGrid(items, EResultGirdType::Recycle, {});
    UpdateEquipState(change);
}

void EquipLobby::PopupMergeDirection(const CEquipUpdateData& result, const CGradeUpDeleteMatResult& mats)
{
    const auto infoOf = [](const std::optional<CEquipUpdateData>& mat) {
        return mat ? InfoOf(mat->equipId, mat->afterGrade, mat->afterLevel) : nullptr;
    };
    const auto model = Lobby().NewModel<UI::EquipGradeUpResultDirectionUIModel>();
    model->beforeTarget = InfoOf(result.equipId, result.afterGrade - 1, result.afterLevel);
    model->mat01 = infoOf(mats.mat01);
    model->mat02 = infoOf(mats.mat02);
    model->mat03 = infoOf(mats.mat03);
    if (model->beforeTarget != nullptr)
        Lobby().RegisterOpenQueueingUI(model->UIType(), model);
}

void EquipLobby::PopupMerge(const CEquipUpdateData& result)
{
    const auto model = Lobby().NewModel<UI::EquipGradeUpResultUIModel>();
    model->targetItem.UID = result.UID;
    model->targetItem.ItemEquipID = result.equipId;
    model->targetItem.Grade = result.afterGrade;
    model->targetItem.Level = result.afterLevel;
    Lobby().RegisterOpenQueueingUI(model->UIType(), model);
}

void EquipLobby::PopupUpgradeResult(const CEquipUpdateData& result)
{
    if (Lobby().CheckOpenModel(EUIType::LobbyEquipUpgradePopupUI))
        Lobby().OnClose(EUIType::LobbyEquipUpgradePopupUI);
    const auto equip = FindEquip(result.UID);
    const auto model = Lobby().NewModel<UI::LobbyEquipUpgradeResultPopupUIModel>();
    if (equip == nullptr)
        return;
    model->itemInfo = InfoOf(*equip);
    model->previous =
        InfoOf(equip->ItemEquipID, result.afterGrade - result.deltaGrade, result.afterLevel - result.deltaLevel);
    if (model->itemInfo != nullptr && model->previous != nullptr)
        Lobby().RegisterOpenQueueingUI(model->UIType(), model);
}

}
