/*
 * Sends the player's equipment orders and applies the answers to them. Each order is packed into a
 * request and handed to ShotByPlayer, and the matching Response method runs on the answer. That
 * method first turns away a refusal, then writes the new state through UserWriter, and only then
 * tells EquipLobby, so the screens redraw from state that has already changed. The lobby may be
 * absent, so it is tested before use, while the player's state is written either way.
 */
#include "features/equipment/EquipMaster.h"

#include "engine/Enumeration.h"
#include "engine/text/Format.h"
#include "features/equipment/EquipLobby.h"
#include "features/quests/QuestMaster.h"
#include "gamedesign/tables/EContentsType.h"
#include "lobby/rewards/EResultGirdType.h"
#include "modes/IGameMasterHandler.h"
#include "modes/IGameMasterSlaveOutGame.h"
#include "net/orders/ItemOrders.h"
#include "net/orders/ItemResults.h"
#include "user/convert/EquipFilterFunction.h"
#include "user/convert/ItemConvert.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheWriter.h"

namespace Tarnwick {

namespace {

// Takes the after side of the change: a piece going from grade 3 to 4 gives an entry of grade 4.
// Only these four fields are filled, so the result is not a full copy of the piece.
UserItemEquipData EntryOf(const CEquipUpdateData& change)
{
    UserItemEquipData equip;
    equip.UID = change.UID;
    equip.ItemEquipID = change.equipId;
    equip.Grade = change.afterGrade;
    equip.Level = change.afterLevel;
    return equip;
}

// An empty list opens nothing, so the callers can pass on whatever an answer holds without testing
// it first.
void ShowMergeItems(IGameMasterSlaveOutGame& lobby, const ItemConvert::ItemInfoList& items, EResultGirdType type)
{
    if (!items.empty())
        lobby.PopupItemGrid(items, type, {});
}

}

void EquipMaster::EquipAutoInstall()
{
    // The request names no pieces; what was put on is learned from the Before and After of the
    // answer.
    ShotByPlayer(std::make_shared<Network::OrderSend::CEquipAutoInstallRequest>());
}

// Putting on and taking off share one order and one response, told apart by the flag.
void EquipMaster::EquipInstall(EquipmentUid uid, bool install)
{
    auto order = std::make_shared<Network::OrderSend::CEquipInstallRequest>();
    order->EquipUID = uid;
    order->InstallIsTrue = install;
    ShotByPlayer(std::move(order));
}

void EquipMaster::EquipLevelUp(EquipmentUid uid, bool toMax)
{
    auto order = std::make_shared<Network::OrderSend::CEquipLevelUpRequest>();
    order->EquipUID = uid;
    order->ToMax = toMax;
    ShotByPlayer(std::move(order));
}

void EquipMaster::EquipRecycle(EquipmentUid uid)
{
    auto order = std::make_shared<Network::OrderSend::CEquipRecycleRequest>();
    order->EquipUID = uid;
    ShotByPlayer(std::move(order));
}

void EquipMaster::EquipLock(EquipmentUid uid, bool lock)
{
    auto order = std::make_shared<Network::OrderSend::CEquipLockRequest>();
    order->EquipUID = uid;
    order->TargetLockState = lock;
    ShotByPlayer(std::move(order));
}

void EquipMaster::EquipGradeUpByMerge(EquipmentUid target, const EquipMergeMats& mats)
{
    auto order = std::make_shared<Network::OrderSend::CEquipGradeUpByMergeRequest>();
    order->TargetEquipUID = target;
    // The three places are sent as they stand, with no check here, so the caller must have filled
    // them properly.
    order->Mat01UID = mats.matUid1;
    order->Mat02UID = mats.matUid2;
    order->Mat03UID = mats.matUid3;
    ShotByPlayer(std::move(order));
}

void EquipMaster::EquipGradeUpByMergeAuto()
{
    ShotByPlayer(std::make_shared<Network::OrderSend::CEquiGradeUpByMergeAutoRequest>());
}

void EquipMaster::EquipGradeUpByUpgrade(EquipmentUid target)
{
    auto order = std::make_shared<Network::OrderSend::CEquipGradeUpByUpgradeRequest>();
    order->TargetEquipUID = target;
    ShotByPlayer(std::move(order));
}

void EquipMaster::EquipAutoInstallResponse(const Result<Listen::CEquipAutoInstallResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::EQUIP_CHANGE_SUCCESS)
        return ToastRefusal(result->ResponseCode);
    // The answer names only the slots that have changed; the others are empty on both sides.
    for (const EEquipFilter slot : EquipSlots) {
        // A slot that the answer leaves out compares equal and is skipped; writing it would empty
        // a slot that still holds a piece. With 12 before and 15 after in the weapon slot, only
        // that slot is written, with 15.
        if (result->Before.GetUID(slot) != result->After.GetUID(slot))
            UserWriter().UpdateEquipInstallState(slot, result->After.GetUID(slot));
    }
    // The lobby gets one filter worked out from both sides, so it can limit its redraw to the
    // slots concerned.
    if (auto* lobby = Lobby<EquipLobby>())
        lobby->ResponseEquipInstalledStateAuto(
            EquipFilterFunction::CheckUpdateInstalled(result->Before, result->After));
    // Guide and quest progress stand outside the lobby test, so a successful answer counts even
    // when no lobby is there.
    Master().CompleteTutoGuideContents(EContentsType::TryToEquipAll);
    Master().Features().Get<QuestMaster>().TryContentsJoin(EContentJoinType::ItemAllEquip);
}

void EquipMaster::EquipInstallResponse(const Result<Listen::CEquipInstallResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::EQUIP_CHANGE_SUCCESS)
        return ToastRefusal(result->ResponseCode);
    // Slot and UID come from the answer and not from the order, so the stored state follows what
    // was really carried out.
    UserWriter().UpdateEquipInstallState(result->ChangePos, result->InstalledUID);
    if (auto* lobby = Lobby<EquipLobby>())
        lobby->ResponseEquipInstalledStateManual(result->ChangePos);
}

void EquipMaster::EquipLevelUpResponse(const Result<Listen::CEquipLevelUpResponse>& result)
{
    using enum EOrderResponse;
    // Both codes for a missing cost share one text, and the level limit has its own. Any other
    // code gets the general refusal, so only success goes on below the switch.
    switch (result->ResponseCode) {
    case EQUIP_LEVELUP_SUCCESS:
        break;
    case CONSUME_NOT_ENOUGH:
    case EQUIP_LEVELUP_FAIL_NOTENOUGHCOST:
        return ToastLocal("[UI_INVENTORY_TOASTPOPUP_FAIL_ENHANCE_TEXT]");
    case EQUIP_LEVELUP_FAIL_LEVELLIMIT:
        return ToastLocal("[UI_INVENTORY_TOASTPOPUP_NOTI_MAXENHANCE_TEXT]");
    default:
        return ToastRefusal(result->ResponseCode);
    }
    UserWriter().UpdateEquip(EntryOf(*result->UpdateEquip));
    Master().CompleteTutoGuideContents(EContentsType::TryToEquipEnhance);
    if (auto* lobby = Lobby<EquipLobby>())
        lobby->UpdateEquipState(*result->UpdateEquip);
}

void EquipMaster::EquipRecycleResponse(const Result<Listen::CEquipRecycleResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        return ToastRefusal(result->ResponseCode);
    // The piece is updated, not removed: the answer carries the state it is left in. The returned
    // items are only passed to the lobby for display; they are not written here.
    UserWriter().UpdateEquip(EntryOf(*result->recycleEquip));
    if (auto* lobby = Lobby<EquipLobby>())
        lobby->AfterEquipRecycle(*result->recycleEquip, result->returnItemList);
}

void EquipMaster::EquipLockResponse(const Result<Listen::CEquipLockResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        return ToastRefusal(result->ResponseCode);
    // The lobby is told only the UID and not the new lock state, so this write has to come first.
    UserWriter().UpdateEquipLock(result->EquipUID, result->ResultLockState);
    if (auto* lobby = Lobby<EquipLobby>())
        lobby->AfterEquipLockChange(result->EquipUID);
}

void EquipMaster::EquipGradeUpByMergeResponse(const Result<Listen::CEquipGradeUpByMergeResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        return ToastRefusal(result->ResponseCode);
    // The raised piece is written and the used ones are removed before any screen is told;
    // otherwise the redraw could still list pieces that are gone.
    UserWriter().UpdateEquip(EntryOf(*result->TargetResult));
    UserWriter().RemoveEquips(result->deleteMats.GetUIDList());
    if (auto* lobby = Lobby<EquipLobby>()) {
        lobby->UpdateEquipState(*result->TargetResult);
        lobby->PopupMergeDirection(*result->TargetResult, result->deleteMats);
        lobby->PopupMerge(*result->TargetResult);
    }
    // This is a different object from the EquipLobby above and may be missing on its own, hence
    // the second test.
    if (IGameMasterSlaveOutGame* lobby = Master().MaybeOutGameFocus()) {
        ShowMergeItems(*lobby, ItemConvert::BuildItemInfos(result->recycleConsume), EResultGirdType::Recycle);
        lobby->UpdateCurrency();
    }
}

void EquipMaster::EquipGradeUpByMergeAutoResponse(const Result<Listen::CEquipGradeUpByMergeAutoResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success) {
        // Whatever the code, a failure here is shown as having nothing to merge, unlike the other
        // orders, which toast the code.
        if (auto* lobby = Lobby<EquipLobby>())
            lobby->NoticeNothingToMerge();
        return;
    }
    ItemConvert::ItemInfoList merged;
    // One answer can hold many merges. Each is written to the state in turn, while the pieces to
    // show are gathered for a single grid.
    for (const CEquipGradeUpUpdateComponent& merge : result->gradeUpCompResults) {
        const CEquipUpdateData& equip = merge.targetEquip;
        UserWriter().UpdateEquip(EntryOf(equip));
        UserWriter().RemoveEquips(merge.consumeEquips.GetUIDList());
        // A piece whose item info cannot be built is missing from the grid only; its new state has
        // already been stored above.
        if (std::shared_ptr<ItemInfo> info;
            Design().TryBuildItemEquipInfo(equip.equipId, equip.afterGrade, equip.afterLevel, info))
            merged.push_back(std::move(info));
    }
    // Called without a piece and once after the loop, so that many merges cause one refresh.
    if (auto* lobby = Lobby<EquipLobby>())
        lobby->UpdateEquipState();
    if (IGameMasterSlaveOutGame* lobby = Master().MaybeOutGameFocus()) {
        // The merged pieces are put up before the recycled items, and the currency is refreshed
        // last.
        ShowMergeItems(*lobby, merged, EResultGirdType::MergeResult);
        ShowMergeItems(*lobby, ItemConvert::BuildItemInfos(result->recycleConsume), EResultGirdType::Recycle);
        lobby->UpdateCurrency();
    }
    Master().CompleteTutoGuideContents(EContentsType::TryToMergeAll);
}

void EquipMaster::EquipGradeUpByUpgradeResponse(const Result<Listen::CEquipGradeUpByUpgradeResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        return ToastRefusal(result->ResponseCode);
    UserWriter().UpdateEquip(EntryOf(*result->TargetResult));
    if (auto* lobby = Lobby<EquipLobby>()) {
        // Both calls rely on the write above; unlike after a merge, the popup is asked for before
        // the lists are updated.
        lobby->PopupUpgradeResult(*result->TargetResult);
        lobby->UpdateEquipState(*result->TargetResult);
    }
}

}
