#pragma once

#include "engine/DateTime.h"
#include "engine/Enumeration.h"
#include "user/records/EquipmentUid.h"

#include <cstdint>

struct ItemKeyTable;

namespace Tarnwick {

ENGINE_ENUM(EUserItemDataType, std::int32_t, "Tarnwick.EUserItemDataType", None, Equip, StackItem, Currency, Point, Key,
            ProfileItem);

// An item the player owns.
struct IUserItemData
{
    virtual ~IUserItemData() = default;
    virtual EUserItemDataType UserItemDataType() const = 0;
};

template <EUserItemDataType Kind>
struct UserItemData : IUserItemData
{
    EUserItemDataType UserItemDataType() const override { return Kind; }
};

struct UserItemNoneData : UserItemData<EUserItemDataType::None>
{
};

struct UserItemEquipData : UserItemData<EUserItemDataType::Equip>
{
    EquipmentUid UID = 0;
    std::int32_t ItemEquipID = 0;
    std::int32_t Grade = 0;
    std::int32_t Level = 0;
    bool LockState = false;
};

// A material, ticket or package.
struct UserItemStackData : UserItemData<EUserItemDataType::StackItem>
{
    std::int32_t ItemID = 0;
    std::int32_t Count = 0;
};

struct UserItemCurrencyData : UserItemData<EUserItemDataType::Currency>
{
    std::int32_t CurrencyID = 0;
    std::int32_t Count = 0;
};

struct UserItemPointData : UserItemData<EUserItemDataType::Point>
{
    std::int32_t PointID = 0;
    std::int32_t Count = 0;
};

struct UserItemKeyData : UserItemData<EUserItemDataType::Key>
{
    std::int32_t ItemID = 0;
    std::int32_t Count = 0;
    engine::DateTime UpdateTime;

    // The keys held now: daily ones refill with each game day, before the server tells. Null stands for a player of
    // whom the server has told nothing yet.
    static std::int32_t GetTodayCount(const UserItemKeyData* user, const ItemKeyTable& table);
};

struct UserCoreData
{
    std::int32_t coreID = 0;
    std::int32_t coreLevel = 0;

    bool IsLock() const { return coreLevel == -1; }
};

}
