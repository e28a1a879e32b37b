#pragma once

#include "engine/OrderedMap.h"
#include "resources/items/ItemInfo.h"
#include "resources/items/PureItemData.h"

#include <array>
#include <compare>
#include <cstdint>
#include <memory>
#include <span>
#include <vector>

// Shapes lists of items for display.
namespace Tarnwick::ItemConvert {

using ItemInfoList = std::vector<std::shared_ptr<ItemInfo>>;

// The ID of the item's design row.
std::int32_t GetItemID(const ItemInfo& info);

// Without those that cannot be shown: passes, subscriptions, nulls and what has no row.
ItemInfoList BuildItemInfos(const PureItemList& items);
// The same, merged and in the order of ItemSort::Normal_UI.
ItemInfoList BuildOverview(const PureItemList& items);

// Each item once, with the sum of its counts: first equipment, characters and decorations as they are, then materials,
// packages, tickets, currencies, points, idle rewards, keys and the rest. Passes, subscriptions and nulls are left out.
ItemInfoList Merge(const ItemInfoList& infos);
// Adds the count to an entry of the same item, which may be held elsewhere too, or else the entry itself.
void AddPureItem(const std::shared_ptr<IPureItemData>& addData, engine::OrderedMap<EItemType, PureItemList>& dic);

// By kind; equipment by level from the top, most of the others by ID. What has no place among the kinds goes last.
void Sort(ItemInfoList& infos);
// Puts the items of one kind, sorted elsewhere, in the place of the first of them.
void ReplaceItemInfo(ItemInfoList& origin, const ItemInfoList& parts, EItemType itemType);
// The orders that Sort goes by. What can't be compared is equal, and a line in the log.
std::weak_ordering CompareType(const ItemInfo* left, const ItemInfo* right);
std::weak_ordering CompareGrade(const ItemInfo* left, const ItemInfo* right); // the highest first
std::weak_ordering CompareID(const ItemInfo* left, const ItemInfo* right);    // of one kind
// Of equipment: from boots to weapons, and by level from the top.
std::weak_ordering CompareSubType(const ItemInfo* left, const ItemInfo* right);
std::weak_ordering CompareLevel(const ItemInfo* left, const ItemInfo* right);

using Comparison = std::weak_ordering (*)(const ItemInfo*, const ItemInfo*);

// Sorts the items of one kind within a list. The last comparison decides, those before it order what is equal.
struct KindSort
{
    EItemType type{};
    std::span<const Comparison> comparisons;

    void operator()(ItemInfoList& infos) const;
};

inline constexpr std::array ByID{CompareGrade, CompareID};
inline constexpr std::array ByLevel{CompareSubType, CompareGrade, CompareID, CompareLevel};
inline constexpr KindSort SortCurrency{EItemType::Currency, ByID};
inline constexpr KindSort SortPoint{EItemType::Point, ByID};
inline constexpr KindSort SortEquip{EItemType::Equip, ByLevel};
inline constexpr KindSort SortMaterial{EItemType::Material, ByID};
inline constexpr KindSort SortTicket{EItemType::Ticket, ByID};
inline constexpr KindSort SortPackage{EItemType::Package, ByID};
inline constexpr KindSort SortIdleRward{EItemType::IdleReward, ByID};
inline constexpr KindSort SortProfileItem{EItemType::Profile, ByID};

// Takes the items of one kind out of a list; remain gets the others.
template <class Info>
std::vector<std::shared_ptr<Info>> UnpackItem(const ItemInfoList& infos, EItemType itemType, ItemInfoList& remain)
{
    std::vector<std::shared_ptr<Info>> unpacked;
    ItemInfoList others;
    for (const std::shared_ptr<ItemInfo>& info : infos) {
        if (info == nullptr)
            continue;
        if (info->ItemType() == itemType)
            unpacked.push_back(std::static_pointer_cast<Info>(info));
        else
            others.push_back(info);
    }
    remain = std::move(others);
    return unpacked;
}

}
