/*
 * Compares two items for a list and tells which goes first. Equipment is reduced to a set of keys,
 * and a comparer names the order in which the keys count; displayed and owned pieces share this
 * path through KeysOf and CompareEquip. Other items are compared by type, grade or ID, depending
 * on the list. Where a comparison ends in a tie the items are equivalent, so it takes a stable
 * sort to keep their incoming order.
 */
#include "user/ItemSort.h"

#include "resources/ItemInfo.h"
#include "user/ItemConvert.h"
#include "user/records/UserItemInfo.h"

#include <algorithm>
#include <array>
#include <cstdint>
#include <initializer_list>
#include <span>

namespace Tarnwick::ItemSort {
namespace {

// What equipment is compared by; the lower goes first.
struct EquipKeys
{
    // False sorts before true, so locked pieces go first.
    bool unlocked = false;
    std::int32_t level = 0; // this and the next two are negated: the highest goes first
    std::int32_t grade = 0;
    std::int32_t originGrade = 0;
    std::int32_t type = 0;
    std::int32_t id = 0;
    EquipmentUid uid = 0; // 0 for pieces that are only displayed
};

// The item must be an ItemEquipInfo, as the cast is not checked. Lock and UID keep their defaults
// and so never decide between displayed pieces.
EquipKeys KeysOf(const ItemInfo& info)
{
    const auto& equip = static_cast<const ItemEquipInfo&>(info);
    return {.level = -equip.Level(),
            .grade = -equip.Grade(),
            .originGrade = -equip.OriginGrade(),
            .type = static_cast<std::int32_t>(equip.equipTable->equipType),
            .id = equip.ItemID()};
}

// The info must be a UserEquipInfo. Level and grade are those of the owned piece; the origin
// grade, type and ID come from its table row.
EquipKeys KeysOf(const UserItemInfo& info)
{
    const auto& equip = static_cast<const UserEquipInfo&>(info);
    return {.unlocked = !equip.user->LockState,
            .level = -equip.user->Level,
            .grade = -equip.user->Grade,
            .originGrade = -equip.equipTable->originGrade,
            .type = static_cast<std::int32_t>(equip.equipTable->equipType),
            .id = equip.equipTable->ID,
            .uid = equip.user->UID};
}

using Compare = Order (*)(const EquipKeys&, const EquipKeys&);

// One instance per member gives functions of a single type, so an order can be written as a list
// of them.
template <auto Key>
Order By(const EquipKeys& left, const EquipKeys& right)
{
    return left.*Key <=> right.*Key;
}

constexpr Compare Lock = By<&EquipKeys::unlocked>;
constexpr Compare Level = By<&EquipKeys::level>;
constexpr Compare Grade = By<&EquipKeys::grade>;
constexpr Compare Origin = By<&EquipKeys::originGrade>;
constexpr Compare Type = By<&EquipKeys::type>;
constexpr Compare ID = By<&EquipKeys::id>;

// Key after key, and at last by UID.
template <class Info>
Order CompareEquip(const Info& left, const Info& right, std::initializer_list<Compare> order)
{
    const EquipKeys leftKeys = KeysOf(left);
    const EquipKeys rightKeys = KeysOf(right);
    // For pieces of one type with grades 4 and 3, the order Type, Grade first finds a tie and then
    // compares -4 with -3: the left one goes first, and later keys are not looked at.
    for (const Compare compare : order) {
        if (const Order result = compare(leftKeys, rightKeys); result != 0)
            return result;
    }
    return leftKeys.uid <=> rightKeys.uid;
}

// The position of a kind in a list; all kinds that are not in it come after it.
std::size_t RankOf(std::span<const EItemType> types, EItemType type)
{
    return std::ranges::find(types, type) - types.begin();
}

std::int32_t ItemIDOf(const UserItemInfo& info)
{
    if (const auto* stack = dynamic_cast<const UserStackItemInfo*>(&info))
        return stack->user->ItemID;
    if (const auto* currency = dynamic_cast<const UserCurrencyInfo*>(&info))
        return currency->UserItem->CurrencyID;
    if (const auto* profile = dynamic_cast<const UserItemProfileInfo*>(&info))
        return profile->profileTable->ID;
    // Kinds without a case above tie at 0, and a stable sort leaves them as they came.
    return 0;
}

Order CompareInventory(const UserItemInfo& left, const UserItemInfo& right,
                       Order (*compareEquip)(const UserItemInfo&, const UserItemInfo&))
{
    const bool isLeftEquip = left.ItemType() == EItemType::Equip;
    const bool isRightEquip = right.ItemType() == EItemType::Equip;
    // The sides are swapped: with equipment on the left alone, false against true is less, so the
    // equipment goes first.
    if (isLeftEquip != isRightEquip)
        return isRightEquip <=> isLeftEquip;
    // Other items go by ID alone, so types may mix: a ticket with ID 3 stands before a material
    // with ID 5.
    return isLeftEquip ? compareEquip(left, right) : ItemIDOf(left) <=> ItemIDOf(right);
}

}

Order Normal_UI(const ItemInfo& left, const ItemInfo& right)
{
    return left.ItemType() == right.ItemType() ? SortSameItemType(left, right)
                                               : SortDiffItemType(left.ItemType(), right.ItemType());
}

// Types outside the table share rank 7 and tie, such as Player and Key.
Order SortDiffItemType(EItemType left, EItemType right)
{
    constexpr std::array types{EItemType::Currency, EItemType::Point,   EItemType::Equip,     EItemType::Material,
                               EItemType::Ticket,   EItemType::Package, EItemType::IdleReward};
    return RankOf(types, left) <=> RankOf(types, right);
}

// Both items must be of one type, for the left one's type picks the rule.
Order SortSameItemType(const ItemInfo& left, const ItemInfo& right)
{
    switch (left.ItemType()) {
    case EItemType::Equip:
        return SortEquip(left, right);
    case EItemType::Material:
    case EItemType::Ticket:
    case EItemType::Package:
    case EItemType::IdleReward:
    case EItemType::Point:
    case EItemType::Currency:
        // The sides are swapped to put the higher grade first; IDs go upwards.
        if (left.Grade() != right.Grade())
            return right.Grade() <=> left.Grade();
        return ItemConvert::GetItemID(left) <=> ItemConvert::GetItemID(right);
    default:
        return Order::equivalent;
    }
}

// Type leads here, so a list falls into blocks of one type, with the highest grade on top of each.
Order SortEquip(const ItemInfo& left, const ItemInfo& right)
{
    return CompareEquip(left, right, {Type, Grade, Origin, ID, Level});
}

// The origin grade counts second, though the name leaves it out.
Order SortEquip_Grade_Type_Level_ID(const ItemInfo& left, const ItemInfo& right)
{
    return CompareEquip(left, right, {Grade, Origin, Type, Level, ID});
}

Order SortEquip_Grade_Type_ID_Level(const ItemInfo& left, const ItemInfo& right)
{
    return CompareEquip(left, right, {Grade, Origin, Type, ID, Level});
}

Order SortEquip(const UserItemInfo& left, const UserItemInfo& right)
{
    return CompareEquip(left, right, {Type, Grade, Origin, ID, Level});
}

Order SortEquip_Grade_Type_Level_ID(const UserItemInfo& left, const UserItemInfo& right)
{
    return CompareEquip(left, right, {Grade, Origin, Type, Level, ID});
}

Order SortEquip_Grade_Type_ID_Level(const UserItemInfo& left, const UserItemInfo& right)
{
    return CompareEquip(left, right, {Grade, Origin, Type, ID, Level});
}

Order SortEquip_Level_Grade_Origin_ItemType_ItemID(const UserItemInfo& left, const UserItemInfo& right)
{
    return CompareEquip(left, right, {Level, Grade, Origin, Type, ID});
}

Order SortEquip_Lock_Level_Grade_Origin_ItemType_ItemID(const UserItemInfo& left, const UserItemInfo& right)
{
    return CompareEquip(left, right, {Lock, Level, Grade, Origin, Type, ID});
}

// Unlike the order above, grade decides before level within the locked and the unlocked pieces.
Order SortEquip_Lock_Grade_Type_Level_ID(const UserItemInfo& left, const UserItemInfo& right)
{
    return CompareEquip(left, right, {Lock, Grade, Origin, Type, Level, ID});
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
    // Everything outside this table ranks 3, goes last and keeps its incoming order.
    constexpr std::array types{EItemType::Material, EItemType::Ticket, EItemType::Package};
    const std::size_t leftRank = RankOf(types, left.ItemType());
    const std::size_t rightRank = RankOf(types, right.ItemType());
    if (leftRank != rightRank)
        return leftRank <=> rightRank;
    return leftRank < types.size() ? ItemIDOf(left) <=> ItemIDOf(right) : Order(Order::equivalent);
}

}
