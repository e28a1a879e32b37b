/*
 * Defines the item records shared by the item, mail, quest and shop messages, plus the equipment
 * slot enum. Equipment is identified by a UID, while stackable kinds are an ItemTableID with a
 * count. CNotifyItemInfo covers any EItemType in one shape and is the element type of the reward
 * lists, and CEquipUpdateInfo and CAttachEquipInfo describe a change as a before and after pair.
 */
#pragma once

#include "engine/DateTime.h"
#include "engine/Record.h"
#include "gamedesign/tables/EItemType.h"
#include "user/records/EquipmentUid.h"

#include <cstdint>

namespace Tarnwick::Shared {

ENGINE_ENUM(EEquipSlot, std::uint8_t, "Tarnwick.Shared.EEquipSlot", None, Weapon, Glove, Amulet, Armor, Pants, Boots);

struct CNotifyItemInfo
{
    EItemType ItemType{};
    std::int32_t ItemTableID = 0;
    std::uint8_t Grade = 0;
    std::int16_t Level = 0;
    /* 64 bits wide, while ticket, material, package, key and ETC records count in 32 bits, so
       copying from here into one of those can narrow the value. */
    std::int64_t Quantity = 0;
};
ENGINE_RECORD(CNotifyItemInfo);

struct CItemEquipInfo
{
    EquipmentUid ItemUID = 0;
    std::int32_t ItemTableID = 0;
    std::uint8_t Grade = 0;
    std::int16_t Level = 0;
    bool IsLock = false;
};
ENGINE_RECORD(CItemEquipInfo);

struct CItemTicketInfo
{
    std::int32_t ItemTableID = 0;
    std::int32_t Quantity = 0;
};
ENGINE_RECORD(CItemTicketInfo);

struct CItemMaterialInfo
{
    std::int32_t ItemTableID = 0;
    std::int32_t Quantity = 0;
};
ENGINE_RECORD(CItemMaterialInfo);

struct CItemPackageInfo
{
    std::int32_t ItemTableID = 0;
    std::int32_t Quantity = 0;
};
ENGINE_RECORD(CItemPackageInfo);

struct CItemKeyInfo
{
    std::int32_t ItemTableID = 0;
    std::int32_t Quantity = 0;
    engine::DateTime UpdateTime;
};
ENGINE_RECORD(CItemKeyInfo);

struct CItemETCInfo
{
    std::int32_t ItemTableID = 0;
    std::int32_t Quantity = 0;
};
ENGINE_RECORD(CItemETCInfo);

struct CResetCurrencyInfo
{
    std::int32_t CurrencyID = 0;
    std::int64_t Quantity = 0;
};
ENGINE_RECORD(CResetCurrencyInfo);

struct CEquipUpdateInfo
{
    EquipmentUid ItemUID = 0;
    std::int32_t ItemTableID = 0;
    /* For an item going from level 4 to 5 in the same grade, PrevLevel is 4, AfterLevel is 5 and
       the two grades are equal. */
    std::uint8_t PrevGrade = 0;
    std::int16_t PrevLevel = 0;
    std::uint8_t AfterGrade = 0;
    std::int16_t AfterLevel = 0;
};
ENGINE_RECORD(CEquipUpdateInfo);

struct CAttachEquipInfo
{
    EEquipSlot EquipSlot{};
    /* Both UIDs start at 0, which AttachedItemEquipDic uses for nothing worn. */
    EquipmentUid BeforeUID = 0;
    EquipmentUid AfterUID = 0;
};
ENGINE_RECORD(CAttachEquipInfo);

}
