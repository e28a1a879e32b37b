#pragma once

#include "gamedesign/tables/EItemType.h"

#include <algorithm>
#include <compare>

namespace Tarnwick {

class ItemInfo;
struct UserItemInfo;

// The orders of the game's lists: std::stable_sort with `ItemSort::X(left, right) < 0`.
namespace ItemSort {

using Order = std::weak_ordering;

// Of displayed items
Order Normal_UI(const ItemInfo& left, const ItemInfo& right);
Order SortDiffItemType(EItemType left, EItemType right);
Order SortSameItemType(const ItemInfo& left, const ItemInfo& right);
Order SortEquip(const ItemInfo& left, const ItemInfo& right);
Order SortEquip_Grade_Type_Level_ID(const ItemInfo& left, const ItemInfo& right);
Order SortEquip_Grade_Type_ID_Level(const ItemInfo& left, const ItemInfo& right);

// Of owned equipment, which must be UserEquipInfo
Order SortEquip(const UserItemInfo& left, const UserItemInfo& right);
Order SortEquip_Grade_Type_Level_ID(const UserItemInfo& left, const UserItemInfo& right);
Order SortEquip_Grade_Type_ID_Level(const UserItemInfo& left, const UserItemInfo& right);
Order SortEquip_Level_Grade_Origin_ItemType_ItemID(const UserItemInfo& left, const UserItemInfo& right);
Order SortEquip_Lock_Level_Grade_Origin_ItemType_ItemID(const UserItemInfo& left, const UserItemInfo& right);
Order SortEquip_Lock_Grade_Type_Level_ID(const UserItemInfo& left, const UserItemInfo& right);

// Of the lists of owned items in these screens. The first two show equipment before everything else.
Order LobbyEquipInvenUI_Profile(const UserItemInfo& left, const UserItemInfo& right);
Order LobbyEquipInvenUI_GradeUp(const UserItemInfo& left, const UserItemInfo& right);
Order GoodsInventoryUI(const UserItemInfo& left, const UserItemInfo& right);

}
}
