/*
 * Registers the handlers for equipment, item packages, currencies and stacked items. Simple
 * answers are described by a rule and a lambda, while wearing and merging equipment first choose
 * between a manual and an automatic result type in the two helper functions. Notices carry a pair
 * of lambdas: one fills UserCacheInitData, the other fills a result for listeners. Several notices
 * feed the same map in the initial data, and these add entries instead of replacing the map.
 */
#include "net/orders/ItemResults.h"
#include "net/orders/PacketHandling.h"
#include "net/packets/ItemPackets.h"
#include "user/convert/EnumConvert.h"

namespace Tarnwick::Network {

using namespace OrderListen;
using PacketConvert::FromNotifyItemInfo;
using Shared::EErrorCode;

namespace {

// Chooses the result type from isAuto, which the caller works out, and not from the packet's flag.
// Each failure is reported as UNDEFINED, but still in the type that belongs to the order, so
// whoever waits for that type gets an answer.
std::shared_ptr<IOrderData> WornEquipment(const Packet::GS2CPacketData::CAttachEquipItemResponse& answer, bool isAuto)
{
    if (answer.ErrorCode != EErrorCode::SUCCESS) {
        if (isAuto)
            return CEquipAutoInstallResponse::Fail(EOrderResponse::UNDEFINED);
        return CEquipInstallResponse::Fail(EOrderResponse::UNDEFINED);
    }
    if (isAuto) {
        // An automatic order can change several slots, so the whole list is converted into a state
        // before and a state after.
        const auto [before, after] = PacketConvert::FromAttachedDeltaList(answer.AttachEquipInfoList);
        return CEquipAutoInstallResponse::Success(before, after);
    }
    // A manual order concerns one slot, so only the first change is read. The slot is translated
    // to the equip filter the client uses, and the two UIDs name the item taken off and the one
    // put on.
    const Shared::CAttachEquipInfo& change = FirstOf(answer.AttachEquipInfoList, "AttachEquipInfoList");
    return CEquipInstallResponse::Success(EnumConvert::EquipSlot2EquipFilter(change.EquipSlot), change.BeforeUID,
                                          change.AfterUID);
}

// Turns a merge answer into the result for one merge or for merging everything. On failure the
// error code alone picks the type; IsAll is read only after success.
std::shared_ptr<IOrderData> MergedEquipment(const Packet::GS2CPacketData::CMergeEquipItemResponse& answer)
{
    switch (answer.ErrorCode) {
    case EErrorCode::SUCCESS:
        break;
    // Having nothing to merge is reported in the automatic type, as
    // EQUIP_MERGEAUTO_FAIL_ABLENOONE.
    case EErrorCode::ITEM_NOT_EXIST_GRADE_UP_EQUIP_ITEM:
        return CEquipGradeUpByMergeAutoResponse::Fail(EOrderResponse::EQUIP_MERGEAUTO_FAIL_ABLENOONE);
    // Too few materials and unsuitable materials share one response, so the receiver cannot tell
    // them apart.
    case EErrorCode::ITEM_NOT_ENOUGH_MATERIAL_EQUIP_COUNT:
    case EErrorCode::ITEM_INVALID_MATERIAL_EQUIP_ITEM:
        return CEquipGradeUpByMergeResponse::Fail(EOrderResponse::EQUIP_MERGE_FAIL_COSTCONDITIONFAIL);
    default:
        return CEquipGradeUpByMergeResponse::Fail(EOrderResponse::UNDEFINED);
    }
    // Merging everything can produce many items, so the full list is converted. The single merge
    // below reads only the first item produced, but also reports the materials that were used up.
    if (answer.IsAll) {
        return CEquipGradeUpByMergeAutoResponse::Success(
            PacketConvert::FromEquipGradeUpAutoResult(answer.GetEquipItemList),
            FromNotifyItemInfo(answer.ReturnItemList));
    }
    return CEquipGradeUpByMergeResponse::Success(
        PacketConvert::FromEquipUpdateInfo(FirstOf(answer.GetEquipItemList, "GetEquipItemList")),
        PacketConvert::FromEquipGradeUpResultMats(answer.DeleteEquipItemList),
        FromNotifyItemInfo(answer.ReturnItemList));
}

}

void ServerNetOrderManager::SubscribeItems()
{
    Handle("OnEquipInstallResponse", m_serverNet.AttachEquipItemResponseEventHandler, [this](const auto& answer) {
        // A refused order may be either of two kinds, and both share this packet. RefusedOrder is
        // given the error code and the two candidates to find which one it was.
        const auto refused =
            RefusedOrder(answer.ErrorCode, {EOrderID::EquipWearRequest, EOrderID::EquipWearAutoRequest});
        // If a refused order was found, its ID decides; otherwise the packet's IsAuto does. For
        // example, a refused EquipWearAutoRequest gives true even if the answer says IsAuto is
        // false, so the failure arrives as a CEquipAutoInstallResponse.
        const bool isAuto = refused ? refused == EOrderID::EquipWearAutoRequest : answer.IsAuto;
        ReceiveAnswer({.releasesNotices = true}, answer.ErrorCode, WornEquipment(answer, isAuto));
    });
    // Success has its own value, EQUIP_LEVELUP_SUCCESS, and three failures are told apart: too
    // little currency, a missing item and an item at the top level of its grade.
    HandleAnswer<CEquipLevelUpResponse>(
        "OnEquipLevelUpResponse", m_serverNet.EnhanceEquipItemResponseEventHandler,
        {.success = EOrderResponse::EQUIP_LEVELUP_SUCCESS,
         .failures = {{EErrorCode::COMMON_NOT_ENOUGH_COST, EOrderResponse::CONSUME_NOT_ENOUGH},
                      {EErrorCode::ITEM_NOT_FOUND_THE_ITEM, EOrderResponse::EQUIP_NOT_EXIST},
                      {EErrorCode::ITEM_ALREADY_MAX_LEVEL_IN_GRADE, EOrderResponse::EQUIP_LEVELUP_FAIL_LEVELLIMIT}},
         .releasesNotices = true},
        [](const auto& answer, auto& result) {
            result.UpdateEquip = PacketConvert::FromEquipUpdateInfo(Needed(answer.UpdateEquip, "UpdateEquip"));
        });
    // The reset answer is delivered as a recycle result. An item that was never enhanced gives
    // EQUIP_RECYCLE_FAIL_LEVEL1, since there is nothing to give back.
    HandleAnswer<CEquipRecycleResponse>(
        "OnEquipRecycleResponse", m_serverNet.ResetEnhanceEquipItemResponseEventHandler,
        {.failures = {{EErrorCode::ITEM_NOT_FOUND_THE_ITEM, EOrderResponse::EQUIP_NOT_EXIST},
                      {EErrorCode::ITEM_NOT_ENHANCED, EOrderResponse::EQUIP_RECYCLE_FAIL_LEVEL1}},
         .releasesNotices = true},
        [](const auto& answer, auto& result) {
            result.recycleEquip = PacketConvert::FromEquipUpdateInfo(Needed(answer.ItemInfo, "ItemInfo"));
            result.returnItemList = FromNotifyItemInfo(answer.ReturnItemList);
        });
    // MergedEquipment has already put the response into the result, so the rule here only adds
    // releasesNotices.
    Handle("OnEquipMergeResponse", m_serverNet.MergeEquipItemResponseEventHandler, [this](const auto& answer) {
        ReceiveAnswer({.releasesNotices = true}, answer.ErrorCode, MergedEquipment(answer));
    });
    HandleAnswer<CEquipLockResponse>("OnEquipLockResponse", m_serverNet.ChangeEquipItemLockResponseEventHandler,
                                     {.releasesNotices = true}, [](const auto& answer, auto& result) {
                                         result.EquipUID = answer.ItemUID;
                                         result.ResultLockState = answer.IsLock;
                                     });
    // Unlike a merge, an upgrade changes one existing item, so a single updated item is converted.
    // An item whose level is too low has its own failure code.
    HandleAnswer<CEquipGradeUpByUpgradeResponse>(
        "OnEquipUpgradeResponse", m_serverNet.UpgradeEquipItemResponseEventHandler,
        {.failures = {{EErrorCode::COMMON_NOT_ENOUGH_COST, EOrderResponse::CONSUME_NOT_ENOUGH},
                      {EErrorCode::ITEM_NOT_FOUND_THE_ITEM, EOrderResponse::EQUIP_NOT_EXIST},
                      {EErrorCode::ITEM_NOT_ENOUGH_EQUIP_ITEM_LEVEL,
                       EOrderResponse::EQUIP_UPGRADE_FAIL_NOT_ENOUGH_ITEM_LEVEL}},
         .releasesNotices = true},
        [](const auto& answer, auto& result) {
            result.TargetResult =
                PacketConvert::FromEquipUpdateInfo(Needed(answer.UpdateUpgradeEquipItem, "UpdateUpgradeEquipItem"));
        });
    // A package the player does not own and one with too few left are separate failures, so the
    // receiver can explain which it was.
    HandleAnswer<CUseItemPackageResponse>(
        "OnUseItemPackResponse", m_serverNet.UseItemPackageResponseEventHandler,
        {.failures = {{EErrorCode::ITEM_NOT_FOUND_THE_ITEM, EOrderResponse::REWARD_FAIL_ITEMPACKAGE_NOT_EXIST},
                      {EErrorCode::ITEM_NOT_ENOUGH_USE_QUANTITY, EOrderResponse::REWARD_FAIL_ITEMPACKAGE_NOT_ENOUGH}},
         .releasesNotices = true},
        [](const auto& answer, auto& result) { result.ResultGetItems = FromNotifyItemInfo(answer.RewardList); });

    // The four balances are written as they come, not added to the old ones, so each notice states
    // complete amounts.
    HandleNotice<CUserOftenCurrency>(
        "OnOftenCurrency", m_serverNet.NotifyMoneyInfoEventHandler,
        [](const auto& notice, UserCacheInitData& data) {
            data.gold = notice.Gold;
            data.gem = notice.Gem;
            data.guildCoin = notice.GuildCoin;
            data.trophy = notice.Trophy;
        },
        [](const auto& notice, auto& result) {
            result.gold = notice.Gold;
            result.gem = notice.Gem;
            result.guildCoin = notice.GuildCoin;
            result.trophy = notice.Trophy;
        });
    HandleNotice<CUserOftenResetCurrency>(
        "OnOftenResetCurrency", m_serverNet.NotifyItemResetProductInfoEventHandler,
        [](const auto& notice, UserCacheInitData& data) {
            // Entries are added to what is already there, so currencies from an earlier notice are
            // kept.
            AddEntries(data.resetCurrency, PacketConvert::FromItemResetCurrencyInfo(notice.ResetCurrencyInfoList));
        },
        [](const auto& notice, auto& result) {
            result.resetCurrency = PacketConvert::FromItemResetCurrencyInfo(notice.ResetCurrencyInfoList);
        });
    // Goes only into the initial user cache; no result is built for listeners.
    HandleLoginNotice("OnOftenNotEquipInstallState", m_serverNet.NotifyAttachedItemEquipInfoEventHandler,
                      [](const auto& notice, UserCacheInitData& data) {
                          data.equipInstalledState =
                              PacketConvert::FromAttachedItemEquipDic(notice.AttachedItemEquipDic);
                      });
    // The two lambdas differ in more than their target. The cache takes the full list through its
    // own converter, while the result separates items to add from items to delete, and the deleted
    // IDs are not read for the cache.
    HandleNotice<CUserOftenEquips>(
        "OnOftenEquips", m_serverNet.NotifyItemEquipListInfoEventHandler,
        [](const auto& notice, UserCacheInitData& data) {
            data.equips = PacketConvert::FromItemEquipListInfo2UserCache(notice.ItemEquipList);
        },
        [](const auto& notice, auto& result) {
            result.addEquips = PacketConvert::FromItemEquipListInfo(notice.ItemEquipList);
            result.deleteEquips = PacketConvert::FromDeleteEquips(notice.DeleteItemEquipIDList);
        });
    // Materials, tickets and packages share one map.
    HandleNotice<CUserOftenStackItems>(
        "OnOftenMaterial", m_serverNet.NotifyItemMaterialListInfoEventHandler,
        [](const auto& notice, UserCacheInitData& data) {
            // A plain assignment would throw away tickets or packages that another notice had put
            // into the map, and the outcome would depend on the order of arrival.
            AddEntries(data.stackItems, PacketConvert::FromItemMaterialInfo(notice.ItemMaterialList));
        },
        [](const auto& notice, auto& result) {
            // The result holds only the entries of this notice, so listeners must merge them into
            // their own stock rather than replace it. The ticket and package notices use the same
            // result type and the same rule applies.
            result.stackItems = PacketConvert::FromItemMaterialInfo(notice.ItemMaterialList);
        });
    HandleNotice<CUserOftenStackItems>(
        "OnOftenTicket", m_serverNet.NotifyItemTicketListInfoEventHandler,
        [](const auto& notice, UserCacheInitData& data) {
            AddEntries(data.stackItems, PacketConvert::FromItemTicketInfo(notice.ItemTicketList));
        },
        [](const auto& notice, auto& result) {
            result.stackItems = PacketConvert::FromItemTicketInfo(notice.ItemTicketList);
        });
    HandleNotice<CUserOftenStackItems>(
        "OnOftenItemPackage", m_serverNet.NotifyItemPackageListInfoEventHandler,
        [](const auto& notice, UserCacheInitData& data) {
            AddEntries(data.stackItems, PacketConvert::FromItemPackageInfo(notice.ItemPackageList));
        },
        [](const auto& notice, auto& result) {
            result.stackItems = PacketConvert::FromItemPackageInfo(notice.ItemPackageList);
        });
    // Keys have a map and a result type of their own, apart from the stacked items, but are added
    // in the same way.
    HandleNotice<CUserOftenKey>(
        "OnOftenItemKeyListInfoResponse", m_serverNet.NotifyItemKeyListInfoEventHandler,
        [](const auto& notice, UserCacheInitData& data) {
            AddEntries(data.keyItems, PacketConvert::FromItemKeyInfo(notice.ItemKeyInfoList));
        },
        [](const auto& notice, auto& result) {
            result.keyItems = PacketConvert::FromItemKeyInfo(notice.ItemKeyInfoList);
        });
    Handle("OnNotifyItemETCListInfoEventResponse", m_serverNet.NotifyItemETCListInfoEventHandler,
           [this](const auto& notice) {
               // If HasEntries turns the list down, neither the cache nor the listeners are
               // touched. This matters because the cache lambda below assigns: an empty list would
               // otherwise replace the stored data.
               if (!HasEntries("CNotifyItemETCListInfo", "ItemETCList", notice.ItemETCList.size()))
                   return;
               ReceiveNotice<CNotifyItemETCListInfo>(
                   notice,
                   [](const auto& news, UserCacheInitData& data) {
                       data.ItemETCInfoData = PacketConvert::FromItemETCInfo(news.ItemETCList);
                   },
                   [](const auto& news, auto& result) {
                       result.DataList = PacketConvert::FromItemETCInfo(news.ItemETCList);
                   });
           });
}

}
