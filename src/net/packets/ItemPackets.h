/*
 * Defines the messages for equipment, item packages and currency amounts, with requests in
 * C2GSPacketData and responses and notifications in GS2CPacketData. Every request here has a
 * response of the same base name that starts with an ErrorCode, while the CNotify structs have no
 * ErrorCode and no matching request. Equipment is addressed by EquipmentUid, and the other items
 * by ItemTableID with a quantity. The item payloads come from ItemRecords.h, so a change to a
 * record there reaches several messages at once.
 */
#pragma once

#include "engine/OrderedMap.h"
#include "engine/Record.h"
#include "net/packets/EErrorCode.h"
#include "net/packets/ItemRecords.h"
#include "user/records/EquipmentUid.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace Tarnwick::Packet::C2GSPacketData {

struct CEnhanceEquipItemRequest
{
    EquipmentUid ItemUID = 0;
    // The request still carries ItemUID when this is true, because nothing in the struct makes the
    // two fields exclusive.
    bool IsAll = false;
};
ENGINE_RECORD(CEnhanceEquipItemRequest);

struct CResetEnhanceEquipItemRequest
{
    EquipmentUid ItemUID = 0;
};
ENGINE_RECORD(CResetEnhanceEquipItemRequest);

struct CMergeEquipItemRequest
{
    EquipmentUid ItemUID = 0;
    // The elements are EquipmentUid values, although the name says ID, so table IDs do not belong
    // in this list.
    std::vector<EquipmentUid> MaterialEquipIDList;
    bool IsAll = false;
};
ENGINE_RECORD(CMergeEquipItemRequest);

struct CUseItemPackageRequest
{
    std::int32_t ItemTableID = 0;
    std::int32_t UseQuantity = 0;
    // Maps one 32-bit number to another and starts empty, so a request that involves no selection
    // can leave it alone.
    engine::OrderedMap<std::int32_t, std::int32_t> SelectRewardGroupInfo;
};
ENGINE_RECORD(CUseItemPackageRequest);

struct CAttachEquipItemRequest
{
    // Two separate flags: IsAuto and IsAttach can be set independently, and both start false. A
    // default request therefore has IsAttach false and UID 0.
    bool IsAuto = false;
    EquipmentUid ItemUID = 0;
    bool IsAttach = false;
};
ENGINE_RECORD(CAttachEquipItemRequest);

struct CChangeEquipItemLockRequest
{
    EquipmentUid ItemUID = 0;
    bool IsLock = false;
};
ENGINE_RECORD(CChangeEquipItemLockRequest);

struct CUpgradeEquipItemRequest
{
    EquipmentUid ItemUID = 0;
};
ENGINE_RECORD(CUpgradeEquipItemRequest);

}

namespace Tarnwick::Packet::GS2CPacketData {

struct CNotifyMoneyInfo
{
    // The four amounts travel together as 64-bit values. None is optional, so an amount left unset
    // reads as 0 and cannot be told from a true zero.
    std::int64_t Gold = 0;
    std::int64_t Gem = 0;
    std::int64_t GuildCoin = 0;
    std::int64_t Trophy = 0;
};
ENGINE_RECORD(CNotifyMoneyInfo);

struct CNotifyItemEquipListInfo
{
    std::vector<Shared::CItemEquipInfo> ItemEquipList;
    // Holds only UIDs, whereas ItemEquipList holds whole records, so a receiver has to look these
    // entries up by UID.
    std::vector<EquipmentUid> DeleteItemEquipIDList;
};
ENGINE_RECORD(CNotifyItemEquipListInfo);

// A slot can be present in the map with UID 0, so finding its key does not prove that something is
// worn there. Check the value as well.
struct CNotifyAttachedItemEquipInfo
{
    engine::OrderedMap<Shared::EEquipSlot, EquipmentUid> AttachedItemEquipDic; // 0: nothing worn
};
ENGINE_RECORD(CNotifyAttachedItemEquipInfo);

struct CNotifyItemTicketListInfo
{
    std::vector<Shared::CItemTicketInfo> ItemTicketList;
};
ENGINE_RECORD(CNotifyItemTicketListInfo);

struct CNotifyItemMaterialListInfo
{
    std::vector<Shared::CItemMaterialInfo> ItemMaterialList;
};
ENGINE_RECORD(CNotifyItemMaterialListInfo);

struct CNotifyItemPackageListInfo
{
    std::vector<Shared::CItemPackageInfo> ItemPackageList;
};
ENGINE_RECORD(CNotifyItemPackageListInfo);

struct CNotifyItemKeyListInfo
{
    std::vector<Shared::CItemKeyInfo> ItemKeyInfoList;
};
ENGINE_RECORD(CNotifyItemKeyListInfo);

struct CNotifyItemETCListInfo
{
    std::vector<Shared::CItemETCInfo> ItemETCList;
};
ENGINE_RECORD(CNotifyItemETCListInfo);

struct CNotifyResetCurrencyInfo
{
    std::vector<Shared::CResetCurrencyInfo> ResetCurrencyInfoList;
};
ENGINE_RECORD(CNotifyResetCurrencyInfo);

struct CEnhanceEquipItemResponse
{
    Shared::EErrorCode ErrorCode{};
    // Starts empty, so a response can carry an ErrorCode with no equipment change. Check that it
    // has a value before reading the before and after levels.
    std::optional<Shared::CEquipUpdateInfo> UpdateEquip;
};
ENGINE_RECORD(CEnhanceEquipItemResponse);

struct CResetEnhanceEquipItemResponse
{
    Shared::EErrorCode ErrorCode{};
    std::optional<Shared::CEquipUpdateInfo> ItemInfo;
    std::vector<Shared::CNotifyItemInfo> ReturnItemList;
};
ENGINE_RECORD(CResetEnhanceEquipItemResponse);

struct CMergeEquipItemResponse
{
    Shared::EErrorCode ErrorCode{};
    bool IsAll = false;
    std::vector<Shared::CEquipUpdateInfo> GetEquipItemList;
    std::vector<Shared::CNotifyItemInfo> ReturnItemList;
    // Carries whole CItemEquipInfo records, unlike DeleteItemEquipIDList in the notification
    // above, which carries bare UIDs. The two cannot share handling without first taking ItemUID
    // out of these records.
    std::vector<Shared::CItemEquipInfo> DeleteEquipItemList;
};
ENGINE_RECORD(CMergeEquipItemResponse);

struct CUseItemPackageResponse
{
    Shared::EErrorCode ErrorCode{};
    std::vector<Shared::CNotifyItemInfo> RewardList;
};
ENGINE_RECORD(CUseItemPackageResponse);

struct CAttachEquipItemResponse
{
    Shared::EErrorCode ErrorCode{};
    bool IsAuto = false;
    // A list, though the request names a single ItemUID, which leaves room for one reply to report
    // changes in several slots.
    std::vector<Shared::CAttachEquipInfo> AttachEquipInfoList;
};
ENGINE_RECORD(CAttachEquipItemResponse);

struct CChangeEquipItemLockResponse
{
    Shared::EErrorCode ErrorCode{};
    EquipmentUid ItemUID = 0;
    bool IsLock = false;
};
ENGINE_RECORD(CChangeEquipItemLockResponse);

struct CUpgradeEquipItemResponse
{
    Shared::EErrorCode ErrorCode{};
    std::optional<Shared::CEquipUpdateInfo> UpdateUpgradeEquipItem;
};
ENGINE_RECORD(CUpgradeEquipItemResponse);

}
