/*
 * Gives each item request, response and notification of ItemPackets.h its name string and its list
 * of described members. Each ENGINE_DESCRIBE pairs with an ENGINE_RECORD for the same struct in
 * the header, and ENGINE_MEMBERS repeats that struct's fields in declaration order. A field added
 * to the header stays out of the description until it is named here too.
 */
#include "net/packets/ItemPackets.h"

namespace Tarnwick::Packet::C2GSPacketData {

// The string is a literal with dots and a plus sign where C++ would use double colons, so renaming
// the struct or its namespace does not update it.
ENGINE_DESCRIBE(CEnhanceEquipItemRequest, "Tarnwick.Packet.C2GSPacketData+CEnhanceEquipItemRequest")
{
    ENGINE_MEMBERS(ItemUID, IsAll);
}

ENGINE_DESCRIBE(CResetEnhanceEquipItemRequest, "Tarnwick.Packet.C2GSPacketData+CResetEnhanceEquipItemRequest")
{
    ENGINE_MEMBERS(ItemUID);
}

ENGINE_DESCRIBE(CMergeEquipItemRequest, "Tarnwick.Packet.C2GSPacketData+CMergeEquipItemRequest")
{
    // IsAll comes last here but second in CMergeEquipItemResponse, so neither list can be copied
    // from the other.
    ENGINE_MEMBERS(ItemUID, MaterialEquipIDList, IsAll);
}

ENGINE_DESCRIBE(CUseItemPackageRequest, "Tarnwick.Packet.C2GSPacketData+CUseItemPackageRequest")
{
    ENGINE_MEMBERS(ItemTableID, UseQuantity, SelectRewardGroupInfo);
}

ENGINE_DESCRIBE(CAttachEquipItemRequest, "Tarnwick.Packet.C2GSPacketData+CAttachEquipItemRequest")
{
    // IsAuto stands ahead of ItemUID, while the enhance request puts its flag after the UID. Each
    // list follows its own struct.
    ENGINE_MEMBERS(IsAuto, ItemUID, IsAttach);
}

ENGINE_DESCRIBE(CChangeEquipItemLockRequest, "Tarnwick.Packet.C2GSPacketData+CChangeEquipItemLockRequest")
{
    ENGINE_MEMBERS(ItemUID, IsLock);
}

ENGINE_DESCRIBE(CUpgradeEquipItemRequest, "Tarnwick.Packet.C2GSPacketData+CUpgradeEquipItemRequest")
{
    ENGINE_MEMBERS(ItemUID);
}

}

namespace Tarnwick::Packet::GS2CPacketData {

ENGINE_DESCRIBE(CNotifyMoneyInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyMoneyInfo")
{
    ENGINE_MEMBERS(Gold, Gem, GuildCoin, Trophy);
}

ENGINE_DESCRIBE(CNotifyItemEquipListInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyItemEquipListInfo")
{
    ENGINE_MEMBERS(ItemEquipList, DeleteItemEquipIDList);
}

ENGINE_DESCRIBE(CNotifyAttachedItemEquipInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyAttachedItemEquipInfo")
{
    ENGINE_MEMBERS(AttachedItemEquipDic);
}

ENGINE_DESCRIBE(CNotifyItemTicketListInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyItemTicketListInfo")
{
    ENGINE_MEMBERS(ItemTicketList);
}

ENGINE_DESCRIBE(CNotifyItemMaterialListInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyItemMaterialListInfo")
{
    ENGINE_MEMBERS(ItemMaterialList);
}

ENGINE_DESCRIBE(CNotifyItemPackageListInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyItemPackageListInfo")
{
    ENGINE_MEMBERS(ItemPackageList);
}

ENGINE_DESCRIBE(CNotifyItemKeyListInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyItemKeyListInfo")
{
    // This name carries an extra Info that neighbours such as ItemTicketList and ItemETCList lack.
    ENGINE_MEMBERS(ItemKeyInfoList);
}

ENGINE_DESCRIBE(CNotifyItemETCListInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyItemETCListInfo")
{
    ENGINE_MEMBERS(ItemETCList);
}

ENGINE_DESCRIBE(CNotifyResetCurrencyInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyResetCurrencyInfo")
{
    ENGINE_MEMBERS(ResetCurrencyInfoList);
}

ENGINE_DESCRIBE(CEnhanceEquipItemResponse, "Tarnwick.Packet.GS2CPacketData+CEnhanceEquipItemResponse")
{
    // UpdateEquip is an optional in the header, so the described member may hold no value at all.
    ENGINE_MEMBERS(ErrorCode, UpdateEquip);
}

ENGINE_DESCRIBE(CResetEnhanceEquipItemResponse, "Tarnwick.Packet.GS2CPacketData+CResetEnhanceEquipItemResponse")
{
    ENGINE_MEMBERS(ErrorCode, ItemInfo, ReturnItemList);
}

ENGINE_DESCRIBE(CMergeEquipItemResponse, "Tarnwick.Packet.GS2CPacketData+CMergeEquipItemResponse")
{
    // The three lists have three different element types: grade and level changes in
    // GetEquipItemList, general item entries in ReturnItemList and whole equipment records in
    // DeleteEquipItemList.
    ENGINE_MEMBERS(ErrorCode, IsAll, GetEquipItemList, ReturnItemList, DeleteEquipItemList);
}

ENGINE_DESCRIBE(CUseItemPackageResponse, "Tarnwick.Packet.GS2CPacketData+CUseItemPackageResponse")
{
    ENGINE_MEMBERS(ErrorCode, RewardList);
}

ENGINE_DESCRIBE(CAttachEquipItemResponse, "Tarnwick.Packet.GS2CPacketData+CAttachEquipItemResponse")
{
    ENGINE_MEMBERS(ErrorCode, IsAuto, AttachEquipInfoList);
}

ENGINE_DESCRIBE(CChangeEquipItemLockResponse, "Tarnwick.Packet.GS2CPacketData+CChangeEquipItemLockResponse")
{
    ENGINE_MEMBERS(ErrorCode, ItemUID, IsLock);
}

ENGINE_DESCRIBE(CUpgradeEquipItemResponse, "Tarnwick.Packet.GS2CPacketData+CUpgradeEquipItemResponse")
{
    // The member has the same type as UpdateEquip in the enhance response but another name, so
    // code reading both must use each name as it stands.
    ENGINE_MEMBERS(ErrorCode, UpdateUpgradeEquipItem);
}

}
