#pragma once

#include "gamedesign/tables/CurrencyTable.h"
#include "gamedesign/tables/ItemTable.h"
#include "user/records/UserItems.h"

#include <memory>

struct ItemEquipGradeTable;
struct ItemEquipLevelTable;
struct ItemEquipTable;
struct ItemProfileTable;

namespace Tarnwick {

// An item the player owns, with its design rows. It shows later changes of the item.
struct UserItemInfo
{
    virtual ~UserItemInfo() = default;
    virtual EItemType ItemType() const = 0;
};

struct UserEquipInfo : UserItemInfo
{
    std::shared_ptr<const UserItemEquipData> user;
    const ItemEquipTable* equipTable = nullptr;
    const ItemEquipGradeTable* gradeTable = nullptr; // of the piece's grade
    const ItemEquipLevelTable* levelTable = nullptr; // of its level

    EItemType ItemType() const override { return EItemType::Equip; }
};

// A material, ticket or package.
struct UserStackItemInfo : UserItemInfo
{
    std::shared_ptr<const UserItemStackData> user;
    const ItemTable* itemTable = nullptr;

    EItemType ItemType() const override { return itemTable->itemType; }
};

struct UserCurrencyInfo : UserItemInfo
{
    std::shared_ptr<const UserItemCurrencyData> UserItem;
    const CurrencyTable* currencyTable = nullptr;

    EItemType ItemType() const override { return EItemType::Currency; }
    ECurrencyType CurrencyType() const { return currencyTable->type; }
};

// A decoration of the profile.
struct UserItemProfileInfo : UserItemInfo
{
    const ItemProfileTable* profileTable = nullptr;

    explicit UserItemProfileInfo(const ItemProfileTable* table) : profileTable(table) {}
    EItemType ItemType() const override { return EItemType::Profile; }
};

}
