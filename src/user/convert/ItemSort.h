#pragma once

#include "resources/items/ItemInfo.h"

#include <compare>

namespace Tarnwick {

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

// Of one kind of counted items, or of their rows: the highest grade first, then by ID.
template <class Info, class Row>
struct RowOrder
{
    Order operator()(const Row& left, const Row& right) const
    {
        return left.grade != right.grade ? right.grade <=> left.grade : left.ID <=> right.ID;
    }
    Order operator()(const ItemInfo& left, const ItemInfo& right) const
    {
        return (*this)(dynamic_cast<const Info&>(left).Row(), dynamic_cast<const Info&>(right).Row());
    }
};
inline constexpr RowOrder<ItemCurrencyInfo, CurrencyTable> SortCurrency;
inline constexpr RowOrder<ItemPointInfo, PointTable> SortPoint;
inline constexpr RowOrder<ItemTicketInfo, ItemTicketTable> SortTicket;
inline constexpr RowOrder<ItemMatInfo, ItemMatTable> SortMat;
inline constexpr RowOrder<ItemPackageInfo, ItemPackageTable> SortPackage;
inline constexpr RowOrder<ItemIdleRewardInfo, ItemIdleRewardTable> SortIdleReward;

// Of owned equipment, which must be UserEquipInfo
Order SortEquip(const UserItemInfo& left, const UserItemInfo& right);
Order SortEquip_Grade_Type_Level_ID(const UserItemInfo& left, const UserItemInfo& right);
Order SortEquip_Grade_Type_ID_Level(const UserItemInfo& left, const UserItemInfo& right);
Order SortEquip_Level_Grade_Origin_ItemType_ItemID(const UserItemInfo& left, const UserItemInfo& right);
Order SortEquip_Lock_Level_Grade_Origin_ItemType_ItemID(const UserItemInfo& left, const UserItemInfo& right);
Order SortEquip_Lock_Grade_Type_Level_ID(const UserItemInfo& left, const UserItemInfo& right);

// Of the lists of owned items in the screens of these names. Those of the equipment show it before everything else.
Order LobbyEquipInvenUI_Profile(const UserItemInfo& left, const UserItemInfo& right);
Order LobbyEquipInvenUI_GradeUp(const UserItemInfo& left, const UserItemInfo& right);
Order GoodsInventoryUI(const UserItemInfo& left, const UserItemInfo& right);

}
}
