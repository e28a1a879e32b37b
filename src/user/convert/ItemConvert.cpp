/*
 * Builds displayable items from raw records, merges stacks and sorts the result. BuildOverview
 * chains the steps: BuildItemInfos looks up the design, Merge adds up the stacks, and a stable
 * sort orders them. Sort works separately on a finished list, first by type and then within types
 * through the KindSort objects. The comparisons share one rule: items that cannot be compared are
 * logged and count as equal.
 */
#include "user/convert/ItemConvert.h"

#include "engine/Log.h"
#include "user/convert/ItemSort.h"
#include "user/convert/StackedItem.h"
#include "user/rules/Design.h"
#include "user/rules/ItemCount.h"

#include <algorithm>
#include <array>
#include <compare>
#include <iterator>
#include <span>
#include <string_view>
#include <typeinfo>
#include <utility>

namespace Tarnwick::ItemConvert {
namespace {

// Merge copies these one by one and adds up those in MergedTypes. A type in neither list, such as
// PassPort or Subscription, is absent from its result.
constexpr std::array NoneStackableType{EItemType::Equip, EItemType::Player, EItemType::Profile};
constexpr std::array MergedTypes{EItemType::Material, EItemType::Package,    EItemType::Ticket, EItemType::Currency,
                                 EItemType::Point,    EItemType::IdleReward, EItemType::Key,    EItemType::Etc};
// The position in this list is the sort rank: Player is 0, Currency 1. Moving an entry changes the
// order that Sort produces.
constexpr std::array SortItemTypes{EItemType::Player,       EItemType::Currency,   EItemType::Point,
                                   EItemType::Equip,        EItemType::Material,   EItemType::Ticket,
                                   EItemType::Package,      EItemType::IdleReward, EItemType::PassPort,
                                   EItemType::Subscription, EItemType::Key,        EItemType::Profile};

// Tries the given classes in turn and stops at the first that the item belongs to. The result is
// null when none fits.
template <class... Kinds>
const CorvexSDK::GameDesignData* RowOf(const ItemInfo& info)
{
    const CorvexSDK::GameDesignData* row = nullptr;
    const auto isOf = [&]<class Kind>(const Kind* kind) {
        row = kind != nullptr ? &kind->Row() : nullptr;
        return row != nullptr;
    };
    (isOf(dynamic_cast<const Kinds*>(&info)) || ...);
    return row;
}

auto IsOf(EItemType type)
{
    return [type](const std::shared_ptr<ItemInfo>& info) { return info != nullptr && info->ItemType() == type; };
}

void MergeOfType(const ItemInfoList& infos, EItemType type, ItemInfoList& merged)
{
    // Sums are kept in 64 bits, so two stacks of 2,000,000,000 add up to 4,000,000,000 before
    // ToItemCount turns the sum into an item count.
    engine::OrderedMap<std::int32_t, std::int64_t> counts;
    for (const std::shared_ptr<ItemInfo>& info : infos) {
        if (IsOf(type)(info))
            counts[GetItemID(*info)] += info->Count();
    }
    for (const auto& [id, count] : counts) {
        std::shared_ptr<ItemInfo> info;
        // The grade is that of the row.
        if (Design().TryBuildItemInfo(type, id, ToItemCount(count), 0, info))
            merged.push_back(std::move(info));
    }
}

std::size_t RankOf(const ItemInfo& info)
{
    // A type that is not listed gets the size of the list as its rank, which callers use as the
    // mark of an unknown type.
    return std::ranges::find(SortItemTypes, info.ItemType()) - SortItemTypes.begin();
}

constexpr std::string_view UnknownType = "비교하려는 두 아이템의 타입이 정의되지 않았습니다.";

std::weak_ordering Incomparable(std::string_view reason)
{
    // Answering equivalent lets a sort go on, and a stable one leaves the two as they were.
    engine::Log::Error(reason);
    return std::weak_ordering::equivalent;
}

// Compares what `key` takes from both items.
template <class Key>
std::weak_ordering CompareBy(const ItemInfo* left, const ItemInfo* right, Key key)
{
    if (left == nullptr || right == nullptr)
        return Incomparable("비교하려는 두 아이템 중 하나가 null입니다.");
    return key(*left) <=> key(*right);
}

template <class Key>
std::weak_ordering CompareEquipBy(const ItemInfo* left, const ItemInfo* right, Key key)
{
    const auto isOther = [](const ItemInfo* info) {
        return info != nullptr && dynamic_cast<const ItemEquipInfo*>(info) == nullptr;
    };
    // A null passes this test on purpose, so that CompareBy reports it with its own message. The
    // cast below relies on other classes having been turned away here.
    if (isOther(left) || isOther(right))
        return Incomparable("비교하려는 두 아이템 타입은 ItemEquipInfo여야 합니다.");
    return CompareBy(left, right, [key](const ItemInfo& info) { return key(static_cast<const ItemEquipInfo&>(info)); });
}

void SortBy(std::span<std::shared_ptr<ItemInfo>> infos, Comparison compare)
{
    // Stability matters: KindSort sorts several times over, and each pass must keep the earlier
    // order among equals.
    std::ranges::stable_sort(
        infos, [compare](const auto& left, const auto& right) { return compare(left.get(), right.get()) < 0; });
}

}

std::int32_t GetItemID(const ItemInfo& info)
{
    // Equipment and profiles carry their id themselves; the other kinds take it from their design
    // row. Without a known row the id is 0.
    if (const auto* equip = dynamic_cast<const ItemEquipInfo*>(&info))
        return equip->ItemID();
    if (const auto* profile = dynamic_cast<const ItemProfileInfo*>(&info))
        return profile->ProfileID();
    const auto* row = RowOf<ItemMatInfo, ItemTicketInfo, ItemPackageInfo, ItemIdleRewardInfo, ItemCurrencyInfo,
                            ItemPointInfo, ItemPlayerInfo, ItemKeyInfo, ItemEtcInfo>(info);
    return row != nullptr ? row->ID : 0;
}

ItemInfoList BuildItemInfos(const PureItemList& items)
{
    ItemInfoList infos;
    for (const std::shared_ptr<IPureItemData>& item : items) {
        // Null records and those for which the design builds nothing are left out, so the result
        // can be shorter than the input.
        if (std::shared_ptr<ItemInfo> info = item != nullptr ? Design().BuildItemInfo(*item) : nullptr)
            infos.push_back(std::move(info));
    }
    return infos;
}

ItemInfoList BuildOverview(const PureItemList& items)
{
    ItemInfoList infos = Merge(BuildItemInfos(items));
    std::ranges::stable_sort(
        infos, [](const auto& left, const auto& right) { return ItemSort::Normal_UI(*left, *right) < 0; });
    return infos;
}

ItemInfoList Merge(const ItemInfoList& infos)
{
    ItemInfoList merged;
    // Unstackable items come first, in their old order and shared with the input list. The merged
    // stacks follow as new objects, type by type.
    std::ranges::copy_if(infos, std::back_inserter(merged), [](const std::shared_ptr<ItemInfo>& info) {
        return info != nullptr && std::ranges::find(NoneStackableType, info->ItemType()) != NoneStackableType.end();
    });
    for (const EItemType type : MergedTypes)
        MergeOfType(infos, type, merged);
    return merged;
}

void AddPureItem(const std::shared_ptr<IPureItemData>& addData, engine::OrderedMap<EItemType, PureItemList>& dic)
{
    PureItemList& list = dic[addData->ItemType()];
    // addData must not be null. If no stack with its id is held, the object itself joins the list,
    // so later additions raise the count of that same object.
    const auto added = GetStackedItem(*addData);
    if (added.count != nullptr) {
        for (const std::shared_ptr<IPureItemData>& entry : list) {
            const auto held = GetStackedItem(*entry);
            if (held.id == added.id) {
                *held.count = ToItemCount(std::int64_t{*held.count} + *added.count);
                return;
            }
        }
    }
    list.push_back(addData);
}

void Sort(ItemInfoList& infos)
{
    // Nulls and unknown types move to the end before sorting. Otherwise CompareType would log an
    // error for each comparison that met one.
    const auto unknown = std::ranges::stable_partition(
        infos, [](const auto& info) { return info != nullptr && RankOf(*info) < SortItemTypes.size(); });
    if (!unknown.empty())
        engine::Log::Error(UnknownType);
    SortBy({infos.begin(), unknown.begin()}, CompareType);
    // Types without an entry here, such as Player and Key, keep the order in which they came.
    for (const KindSort& sort :
         {SortCurrency, SortPoint, SortEquip, SortMaterial, SortTicket, SortPackage, SortIdleRward, SortProfileItem})
        sort(infos);
}

void KindSort::operator()(ItemInfoList& infos) const
{
    ItemInfoList parts;
    std::ranges::copy_if(infos, std::back_inserter(parts), IsOf(type));
    // The last comparison weighs most, as each pass is stable: CompareID followed by CompareGrade
    // would sort by grade, and by id within a grade.
    for (const Comparison compare : comparisons)
        SortBy(parts, compare);
    ReplaceItemInfo(infos, parts, type);
}

void ReplaceItemInfo(ItemInfoList& origin, const ItemInfoList& parts, EItemType itemType)
{
    if (parts.empty())
        return;
    // The position is taken before erasing and stays valid, since nothing of this type stands
    // before it. With [Gold, A, Ticket, B] and the sorted parts [B, A], it is 1; erasing leaves
    // [Gold, Ticket], and inserting gives [Gold, B, A, Ticket]. If the type is absent, the parts
    // go to the end. The parts must be a separate list from origin.
    const auto first = std::ranges::find_if(origin, IsOf(itemType)) - origin.begin();
    std::erase_if(origin, IsOf(itemType));
    origin.insert(origin.begin() + first, parts.begin(), parts.end());
}

std::weak_ordering CompareType(const ItemInfo* left, const ItemInfo* right)
{
    const auto isUnknown = [](const ItemInfo* info) {
        return info != nullptr && RankOf(*info) == SortItemTypes.size();
    };
    return isUnknown(left) || isUnknown(right) ? Incomparable(UnknownType) : CompareBy(left, right, RankOf);
}

std::weak_ordering CompareGrade(const ItemInfo* left, const ItemInfo* right)
{
    // The sides are swapped to sort downwards: grade 5 comes before grade 3.
    return CompareBy(right, left, [](const ItemInfo& info) { return info.Grade(); });
}

std::weak_ordering CompareID(const ItemInfo* left, const ItemInfo* right)
{
    // Ids are only comparable within one class, as different tables may use the same number.
    if (left != nullptr && right != nullptr && typeid(*left) != typeid(*right))
        return Incomparable("비교하려는 두 아이템 타입은 같아야 합니다.");
    return CompareBy(left, right, GetItemID);
}

std::weak_ordering CompareSubType(const ItemInfo* left, const ItemInfo* right)
{
    // Swapped as in CompareGrade, so higher types come first: gloves stand before weapons, whose
    // types lie below Glove.
    return CompareEquipBy(right, left, [](const ItemEquipInfo& equip) { return equip.equipTable->equipType; });
}

std::weak_ordering CompareLevel(const ItemInfo* left, const ItemInfo* right)
{
    return CompareEquipBy(right, left, [](const ItemEquipInfo& equip) { return equip.Level(); });
}

}
