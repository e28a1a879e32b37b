/*
 * Sums equal stacks of items into one and puts lists of items in order. Merge and Sort both
 * identify an item by its type and by GetItemID. The type tables at the top decide what is summed,
 * what stays piece by piece and which type goes first. Merge returns a new list, while AddPureItem
 * and Sort change the one they are given.
 */
#include "user/ItemConvert.h"

#include "engine/Log.h"
#include "resources/ResourceHandler.h"
#include "user/ItemCount.h"
#include "user/StackedItem.h"

#include <algorithm>
#include <array>
#include <compare>
#include <utility>

namespace Tarnwick::ItemConvert {
namespace {

// A type in neither this table nor the next does not reach the result of Merge.
constexpr std::array NoneStackableType{EItemType::Equip, EItemType::Player, EItemType::Profile};
constexpr std::array MergedTypes{EItemType::Material, EItemType::Package,    EItemType::Ticket, EItemType::Currency,
                                 EItemType::Point,    EItemType::IdleReward, EItemType::Key,    EItemType::Etc};
constexpr std::array SortItemTypes{EItemType::Player,       EItemType::Currency,   EItemType::Point,
                                   EItemType::Equip,        EItemType::Material,   EItemType::Ticket,
                                   EItemType::Package,      EItemType::IdleReward, EItemType::PassPort,
                                   EItemType::Subscription, EItemType::Key,        EItemType::Profile};

template <class... Kinds>
const CorvexSDK::GameDesignData* RowOf(const ItemInfo& info)
{
    const CorvexSDK::GameDesignData* row = nullptr;
    // The fold stops at the first kind that the cast accepts. If none does, the last attempt has
    // left row null.
    const auto isOf = [&]<class Kind>(const Kind* kind) {
        row = kind != nullptr ? &kind->Row() : nullptr;
        return row != nullptr;
    };
    (isOf(dynamic_cast<const Kinds*>(&info)) || ...);
    return row;
}

void MergeOfType(const ItemInfoList& infos, EItemType type, ItemInfoList& merged)
{
    // Summed in 64 bits and narrowed by ToItemCount once at the end. Stacks of 30 and 20 with ID 5
    // become one new item of 50.
    engine::OrderedMap<std::int32_t, std::int64_t> counts;
    for (const std::shared_ptr<ItemInfo>& info : infos) {
        if (info->ItemType() == type)
            counts[GetItemID(*info)] += info->Count();
    }
    for (const auto& [id, count] : counts) {
        std::shared_ptr<ItemInfo> info;
        // The grade is that of the row.
        if (ResourceHandler::Instance()->UtilFunction().TryBuildItemInfo(type, id, ToItemCount(count), 0, info))
            merged.push_back(std::move(info));
    }
}

// What an item is sorted by, in turn; the lower goes first. Kinds of which only the rank is set keep their order.
struct SortKeys
{
    // The members are compared in the order of their declaration, so moving one changes the
    // sorting. The default rank is one past the last listed type.
    std::size_t typeRank = SortItemTypes.size();
    std::int32_t level = 0;
    std::int32_t id = 0;
    std::int32_t grade = 0;

    auto operator<=>(const SortKeys&) const = default;
};

SortKeys SortKeysOf(const ItemInfo* info)
{
    if (info == nullptr)
        return {};
    const auto type = std::ranges::find(SortItemTypes, info->ItemType());
    SortKeys keys{.typeRank = static_cast<std::size_t>(type - SortItemTypes.begin())};
    switch (info->ItemType()) {
    case EItemType::Equip:
        // Negated to put the highest first: levels 5 and 3 give -5 and -3. The ID is compared
        // before the grade.
        keys.level = -static_cast<const ItemEquipInfo*>(info)->Level();
        keys.grade = -info->Grade();
        [[fallthrough]];
    case EItemType::Currency:
    case EItemType::Point:
    case EItemType::Material:
    case EItemType::Ticket:
    case EItemType::Package:
    case EItemType::IdleReward:
    case EItemType::Profile:
        keys.id = GetItemID(*info);
        break;
    default:
        break;
    }
    return keys;
}

}

std::int32_t GetItemID(const ItemInfo& info)
{
    if (const auto* equip = dynamic_cast<const ItemEquipInfo*>(&info))
        return equip->ItemID();
    if (const auto* profile = dynamic_cast<const ItemProfileInfo*>(&info))
        return profile->ProfileID();
    const auto* row = RowOf<ItemMatInfo, ItemTicketInfo, ItemPackageInfo, ItemIdleRewardInfo, ItemCurrencyInfo,
                            ItemPointInfo, ItemPlayerInfo, ItemKeyInfo, ItemEtcInfo>(info);
    return row != nullptr ? row->ID : 0;
}

// Pieces that do not stack come first, as the same objects in their incoming order; then the newly
// built stacks, type by type. Entries must not be null.
ItemInfoList Merge(const ItemInfoList& infos)
{
    ItemInfoList merged;
    std::ranges::copy_if(infos, std::back_inserter(merged), [](const std::shared_ptr<ItemInfo>& info) {
        return std::ranges::find(NoneStackableType, info->ItemType()) != NoneStackableType.end();
    });
    for (const EItemType type : MergedTypes)
        MergeOfType(infos, type, merged);
    return merged;
}

// A match adds to the entry already held, and addData is not stored. Otherwise the list takes
// addData itself, so later additions with that ID write into the caller's object.
void AddPureItem(const std::shared_ptr<IPureItemData>& addData, engine::OrderedMap<EItemType, PureItemList>& dic)
{
    PureItemList& list = dic[addData->ItemType()];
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
    std::vector<std::pair<SortKeys, std::shared_ptr<ItemInfo>>> entries;
    entries.reserve(infos.size());
    for (std::shared_ptr<ItemInfo>& info : infos) {
        // The keys are taken before the pointer is moved away, once per item rather than at each
        // comparison.
        const SortKeys keys = SortKeysOf(info.get());
        entries.emplace_back(keys, std::move(info));
    }
    std::ranges::stable_sort(entries, {}, [](const auto& entry) { return entry.first; });
    // Null items and unlisted types have the highest rank, so looking at the last entry after
    // sorting is enough.
    if (!entries.empty() && entries.back().first.typeRank == SortItemTypes.size())
        engine::Log::Error("비교하려는 두 아이템의 타입이 정의되지 않았습니다.");
    std::ranges::transform(entries, infos.begin(), [](auto& entry) { return std::move(entry.second); });
}

}
