/*
 * Compares two items and answers which goes first, for lists of displayed items and lists of owned
 * ones. Equipment is reduced to a Keys record by one of two KeysOf overloads, and CompareEquip
 * walks those keys in the order given by one of the By arrays, so the named equipment orders
 * differ only in the array they pass. Around this, some orders put locked pieces, equipment or
 * certain kinds first. The functions keep no state and may answer equivalent for different items,
 * whose order then stays as it was only under a stable sort.
 */
#include "user/convert/ItemSort.h"

#include "user/records/UserItemInfo.h"

#include <algorithm>
#include <array>
#include <cstdint>
#include <span>

namespace Tarnwick::ItemSort {
namespace {

// What equipment is compared by; the lower goes first.
struct Keys
{
    // With the sign turned, one ascending comparison serves all keys: levels 30 and 20 become -30
    // and -20, and -30 is the lower, so level 30 goes first.
    std::int32_t level = 0; // this and the next two are negated: the highest goes first
    std::int32_t grade = 0;
    std::int32_t originGrade = 0;
    std::int32_t type = 0;
    std::int32_t id = 0;
    EquipmentUid uid = 0; // 0 for pieces that are only displayed
};

// The uid stays 0 here, so two displayed pieces with the same other keys are equivalent.
Keys KeysOf(const ItemInfo& info)
{
    // The cast to a reference throws std::bad_cast when the item is of another class.
    const auto& equip = dynamic_cast<const ItemEquipInfo&>(info);
    return {.level = -equip.Level(),
            .grade = -equip.Grade(),
            .originGrade = -equip.OriginGrade(),
            .type = static_cast<std::int32_t>(equip.equipTable->equipType),
            .id = equip.ItemID()};
}

// Level and grade come from the owned piece, the rest of the compared values from its design row.
Keys KeysOf(const UserItemInfo& info)
{
    // This cast is unchecked: the caller must already know that the item is a UserEquipInfo.
    const auto& equip = static_cast<const UserEquipInfo&>(info);
    return {.level = -equip.user->Level,
            .grade = -equip.user->Grade,
            .originGrade = -equip.equipTable->originGrade,
            .type = static_cast<std::int32_t>(equip.equipTable->equipType),
            .id = equip.equipTable->ID,
            .uid = equip.user->UID};
}

using Key = std::int32_t Keys::*;

// The earlier a key stands, the more it weighs; a later one is looked at only when all before it
// are equal. Here a weapon type is settled before grade, and level comes last.
constexpr std::array ByType{&Keys::type, &Keys::grade, &Keys::originGrade, &Keys::id, &Keys::level};
constexpr std::array ByGradeAndLevel{&Keys::grade, &Keys::originGrade, &Keys::type, &Keys::level, &Keys::id};
constexpr std::array ByGradeAndID{&Keys::grade, &Keys::originGrade, &Keys::type, &Keys::id, &Keys::level};
constexpr std::array ByLevel{&Keys::level, &Keys::grade, &Keys::originGrade, &Keys::type, &Keys::id};

// Key after key, and at last by UID.
template <class Info>
Order CompareEquip(const Info& left, const Info& right, std::span<const Key> order)
{
    const Keys leftKeys = KeysOf(left);
    const Keys rightKeys = KeysOf(right);
    // With ByType, two pieces of one type with grades 5 and 3 have the keys -5 and -3: they differ
    // at the second key, the grade 5 piece goes first and the ID is not looked at.
    for (const Key key : order) {
        if (leftKeys.*key != rightKeys.*key)
            return leftKeys.*key <=> rightKeys.*key;
    }
    // Keeps the order of owned pieces with equal keys the same whatever order they came in.
    return leftKeys.uid <=> rightKeys.uid;
}

// Locked pieces first.
Order CompareLocked(const UserItemInfo& left, const UserItemInfo& right, std::span<const Key> order)
{
    const bool isLeftLocked = static_cast<const UserEquipInfo&>(left).user->LockState;
    const bool isRightLocked = static_cast<const UserEquipInfo&>(right).user->LockState;
    // The sides are swapped because false is less than true: for a locked left and an unlocked
    // right, false <=> true is less, so left goes first.
    return isLeftLocked != isRightLocked ? isRightLocked <=> isLeftLocked : CompareEquip(left, right, order);
}

// The position of a kind in a list; all kinds that are not in it come after it.
std::size_t RankOf(std::span<const EItemType> types, EItemType type)
{
    // A kind that is missing gets the size of the list as its rank, as find then returns the end.
    // In a list of three that is 3, behind ranks 0 to 2.
    return std::ranges::find(types, type) - types.begin();
}

// The ID is held in a different place in each class, so the class is tried step by step. An item
// of none of these classes gets 0 and so goes before positive IDs.
std::int32_t ItemIDOf(const UserItemInfo& info)
{
    if (const auto* stack = dynamic_cast<const UserStackItemInfo*>(&info))
        return stack->user->ItemID;
    if (const auto* currency = dynamic_cast<const UserCurrencyInfo*>(&info))
        return currency->UserItem->CurrencyID;
    if (const auto* profile = dynamic_cast<const UserItemProfileInfo*>(&info))
        return profile->profileTable->ID;
    return 0;
}

// Takes the equipment order as a function, so that the screens share all but that. Other items are
// compared by ID alone, whatever their kind.
Order CompareInventory(const UserItemInfo& left, const UserItemInfo& right,
                       Order (*compareEquip)(const UserItemInfo&, const UserItemInfo&))
{
    // By class: the kind of a stack item is whatever its row says.
    const bool isLeftEquip = dynamic_cast<const UserEquipInfo*>(&left) != nullptr;
    const bool isRightEquip = dynamic_cast<const UserEquipInfo*>(&right) != nullptr;
    if (isLeftEquip != isRightEquip)
        return isRightEquip <=> isLeftEquip;
    // Both sides are of the same sort here, so compareEquip gets only UserEquipInfo, as its
    // unchecked casts need.
    return isLeftEquip ? compareEquip(left, right) : ItemIDOf(left) <=> ItemIDOf(right);
}

}

Order Normal_UI(const ItemInfo& left, const ItemInfo& right)
{
    return left.ItemType() == right.ItemType() ? SortSameItemType(left, right)
                                               : SortDiffItemType(left.ItemType(), right.ItemType());
}

Order SortDiffItemType(EItemType left, EItemType right)
{
    // The position is the rank. Kinds not named here share rank 7 and are equal to each other.
    constexpr std::array types{EItemType::Currency, EItemType::Point,   EItemType::Equip,     EItemType::Material,
                               EItemType::Ticket,   EItemType::Package, EItemType::IdleReward};
    return RankOf(types, left) <=> RankOf(types, right);
}

Order SortSameItemType(const ItemInfo& left, const ItemInfo& right)
{
    // Only the left kind is looked at, so both items must be of one kind; the comparisons cast
    // both and throw on a mismatch.
    switch (left.ItemType()) {
    case EItemType::Equip:
        return SortEquip(left, right);
    case EItemType::Material:
        return SortMat(left, right);
    case EItemType::Ticket:
        return SortTicket(left, right);
    case EItemType::Package:
        return SortPackage(left, right);
    case EItemType::IdleReward:
        return SortIdleReward(left, right);
    case EItemType::Point:
        return SortPoint(left, right);
    case EItemType::Currency:
        return SortCurrency(left, right);
    default:
        // Items of the remaining kinds are not ordered among themselves.
        return Order::equivalent;
    }
}

Order SortEquip(const ItemInfo& left, const ItemInfo& right)
{
    return CompareEquip(left, right, ByType);
}

Order SortEquip_Grade_Type_Level_ID(const ItemInfo& left, const ItemInfo& right)
{
    return CompareEquip(left, right, ByGradeAndLevel);
}

Order SortEquip_Grade_Type_ID_Level(const ItemInfo& left, const ItemInfo& right)
{
    return CompareEquip(left, right, ByGradeAndID);
}

Order SortEquip(const UserItemInfo& left, const UserItemInfo& right)
{
    return CompareEquip(left, right, ByType);
}

Order SortEquip_Grade_Type_Level_ID(const UserItemInfo& left, const UserItemInfo& right)
{
    return CompareEquip(left, right, ByGradeAndLevel);
}

Order SortEquip_Grade_Type_ID_Level(const UserItemInfo& left, const UserItemInfo& right)
{
    return CompareEquip(left, right, ByGradeAndID);
}

Order SortEquip_Level_Grade_Origin_ItemType_ItemID(const UserItemInfo& left, const UserItemInfo& right)
{
    return CompareEquip(left, right, ByLevel);
}

Order SortEquip_Lock_Level_Grade_Origin_ItemType_ItemID(const UserItemInfo& left, const UserItemInfo& right)
{
    return CompareLocked(left, right, ByLevel);
}

Order SortEquip_Lock_Grade_Type_Level_ID(const UserItemInfo& left, const UserItemInfo& right)
{
    return CompareLocked(left, right, ByGradeAndLevel);
}

Order LobbyEquipInvenUI_Profile(const UserItemInfo& left, const UserItemInfo& right)
{
    return CompareInventory(left, right, SortEquip_Lock_Level_Grade_Origin_ItemType_ItemID);
}

Order LobbyEquipInvenUI_GradeUp(const UserItemInfo& left, const UserItemInfo& right)
{
    return CompareInventory(left, right, SortEquip_Lock_Grade_Type_Level_ID);
}

Order GoodsInventoryUI(const UserItemInfo& left, const UserItemInfo& right)
{
    constexpr std::array types{EItemType::Material, EItemType::Ticket, EItemType::Package};
    const std::size_t leftRank = RankOf(types, left.ItemType());
    const std::size_t rightRank = RankOf(types, right.ItemType());
    if (leftRank != rightRank)
        return leftRank <=> rightRank;
    // Two items of unlisted kinds both have rank 3 and stay as they are; listed ones of the same
    // kind go by ID.
    return leftRank < types.size() ? ItemIDOf(left) <=> ItemIDOf(right) : Order(Order::equivalent);
}

}
