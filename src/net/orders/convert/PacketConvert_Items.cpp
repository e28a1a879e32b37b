/*
 * Converts items of each kind. Rewards become shared IPureItemData objects whose class depends on
 * the item type, while owned equips, stacks, currencies, keys and cores become plain records, in
 * lists or in maps keyed by their ID. Levels of equips and cores pass through the functions of
 * KnownLevels.h on the way, so that each has a row in the tables where the tables know the item.
 * The last two functions turn server slots into the filters that RawEquipInstalledState uses.
 */
#include "net/orders/convert/KnownLevels.h"
#include "net/orders/convert/PacketConvert.h"
#include "net/orders/convert/PacketLists.h"
#include "user/convert/EnumConvert.h"
#include "user/rules/ItemCount.h"

namespace Tarnwick::PacketConvert {
namespace {

// For kinds that have an ID and a count. The ID member is named differently in each class, so the
// caller passes a pointer to it, from which the compiler also deduces the class to create.
template <class Item>
std::shared_ptr<IPureItemData> Counted(std::int32_t Item::* id, const Shared::CNotifyItemInfo& info)
{
    auto item = std::make_shared<Item>();
    (*item).*id = info.ItemTableID;
    // The count goes through ToItemCount here and for currencies; StackedItems and the keys take
    // the server's quantity as it is.
    item->Count = ToItemCount(info.Quantity);
    return item;
}

// Like Counted, but for passes and subscriptions, which have a grade in place of a quantity: Count
// keeps its default.
template <class Item>
std::shared_ptr<IPureItemData> Graded(std::int32_t Item::* id, const Shared::CNotifyItemInfo& info)
{
    auto item = std::make_shared<Item>();
    (*item).*id = info.ItemTableID;
    item->Grade = info.Grade;
    return item;
}

// The material, ticket and package records are different types with the same two fields, so one
// template serves them all.
template <class Info>
ByID<UserItemStackData> StackedItems(const std::vector<Info>& infos)
{
    return MapOf(infos, &UserItemStackData::ItemID, [](const Info& info) {
        UserItemStackData item;
        item.ItemID = info.ItemTableID;
        item.Count = info.Quantity;
        return item;
    });
}

}

std::shared_ptr<IPureItemData> FromNotifyItemInfo(const Shared::CNotifyItemInfo& info)
{
    // Used only by the idle reward, which needs one more step after Counted; the other cases
    // return at once.
    std::shared_ptr<IPureItemData> item;
    switch (info.ItemType) {
    case EItemType::Equip: {
        auto equip = std::make_shared<PureItemEquipData>();
        equip->ItemEquipID = info.ItemTableID;
        equip->Grade = info.Grade;
        // Capped, since a reward with a level beyond the tables could not be shown.
        equip->Level = KnownEquipLevel(info.ItemTableID, info.Level);
        return equip;
    }
    case EItemType::Material:
        return Counted(&PureItemMatData::ItemMatID, info);
    case EItemType::Ticket:
        return Counted(&PureItemTicketData::ItemTicketID, info);
    case EItemType::Package:
        return Counted(&PureItemPackageData::ItemPackID, info);
    case EItemType::IdleReward:
        item = Counted(&PureItemIdleRewardData::ItemIdleRewardID, info);
        // The idle reward is a kind with both a count and a grade. The grade is set through the
        // base class, as Counted returns the item as IPureItemData.
        item->Grade = info.Grade;
        return item;
    case EItemType::Point:
        return Counted(&PureItemPointData::PointID, info);
    case EItemType::Profile: {
        auto profile = std::make_shared<PureItemProfileItem>();
        profile->ProfileID = info.ItemTableID;
        // A profile item counts as one, whatever quantity the server sends.
        profile->Count = 1;
        return profile;
    }
    case EItemType::Player:
        return Counted(&PureItemPlayerData::ItemPlayerID, info);
    case EItemType::Currency:
        return Counted(&PureItemCurrencyData::CurrencyID, info);
    case EItemType::PassPort:
        return Graded(&PureItemPassPortData::BattlePassID, info);
    case EItemType::Subscription:
        return Graded(&PureItemSubscriptionData::SubscriptionID, info);
    case EItemType::Key:
        return Counted(&PureItemKeyData::KeyID, info);
    case EItemType::Etc:
        return Counted(&PureItemEtcData::ID, info);
    default:
        // Kinds that this switch does not name end here. A new item type needs a case above, or
        // its rewards vanish from lists without an error.
        return nullptr;
    }
}

PureItemList FromNotifyItemInfo(const std::vector<Shared::CNotifyItemInfo>& infos)
{
    PureItemList items;
    // An upper bound: entries of an unknown kind are skipped below.
    items.reserve(infos.size());
    for (const Shared::CNotifyItemInfo& info : infos) {
        // Drops null, so code that walks the list need not test its entries.
        if (std::shared_ptr<IPureItemData> item = FromNotifyItemInfo(info))
            items.push_back(std::move(item));
    }
    return items;
}

UserItemEquipData FromItemEquipInfo(const Shared::CItemEquipInfo& info)
{
    UserItemEquipData equip;
    equip.UID = info.ItemUID;
    equip.ItemEquipID = info.ItemTableID;
    equip.Grade = info.Grade;
    // The cap looks the level up by the table ID, not by the UID, which only tells this one piece
    // from others.
    equip.Level = KnownEquipLevel(info.ItemTableID, info.Level);
    equip.LockState = info.IsLock;
    return equip;
}

std::vector<UserItemEquipData> FromItemEquipListInfo(const std::vector<Shared::CItemEquipInfo>& infos)
{
    return ListOf(infos, FromItemEquipInfo);
}

engine::OrderedMap<EquipmentUid, UserItemEquipData>
FromItemEquipListInfo2UserCache(const std::vector<Shared::CItemEquipInfo>& infos)
{
    // Two records with one UID throw instead of the later one replacing the earlier.
    return MapOf(infos, &UserItemEquipData::UID, FromItemEquipInfo);
}

std::vector<EquipmentUid> FromDeleteEquips(const std::vector<std::int64_t>& uids)
{
    // Compiles only while EquipmentUid is the same type as the server's 64-bit number; a narrower
    // one would cut UIDs and could make two pieces look alike.
    return uids; // we keep all 64 bits
}

CEquipUpdateData FromEquipUpdateInfo(const Shared::CEquipUpdateInfo& info)
{
    // Both levels are capped before the subtraction, so that the change fits the levels shown. If
    // the table ends at 100, a rise from 98 to 103 gives afterLevel 100 and deltaLevel 2, not 5;
    // one from 101 to 103 gives 0.
    const std::int32_t level = KnownEquipLevel(info.ItemTableID, info.AfterLevel);
    return {.UID = info.ItemUID,
            .equipId = info.ItemTableID,
            .deltaLevel = level - KnownEquipLevel(info.ItemTableID, info.PrevLevel),
            .deltaGrade = info.AfterGrade - info.PrevGrade,
            .afterLevel = level,
            .afterGrade = info.AfterGrade};
}

CEquipUpdateData FromItemEquipInfoToUpdateData(const Shared::CItemEquipInfo& info)
{
    // The record tells only the present state, so deltaLevel and deltaGrade are not named here and
    // keep their defaults.
    return {.UID = info.ItemUID,
            .equipId = info.ItemTableID,
            .afterLevel = KnownEquipLevel(info.ItemTableID, info.Level),
            .afterGrade = info.Grade};
}

std::vector<CEquipGradeUpUpdateComponent> FromEquipGradeUpAutoResult(const std::vector<Shared::CEquipUpdateInfo>& infos)
{
    return ListOf(infos, [](const Shared::CEquipUpdateInfo& info) {
        // Sets only the target; the component's other members keep their defaults.
        return CEquipGradeUpUpdateComponent{.targetEquip = FromEquipUpdateInfo(info)};
    });
}

CGradeUpDeleteMatResult FromEquipGradeUpResultMats(const std::vector<Shared::CItemEquipInfo>& infos)
{
    // The constructor takes a 32-bit count, hence the cast from the vector's size.
    CGradeUpDeleteMatResult mats(static_cast<std::int32_t>(infos.size()));
    for (const Shared::CItemEquipInfo& info : infos)
        mats.Insert(FromItemEquipInfoToUpdateData(info));
    return mats;
}

ByID<UserItemStackData> FromItemMaterialInfo(const std::vector<Shared::CItemMaterialInfo>& infos)
{
    return StackedItems(infos);
}

ByID<UserItemStackData> FromItemTicketInfo(const std::vector<Shared::CItemTicketInfo>& infos)
{
    return StackedItems(infos);
}

ByID<UserItemStackData> FromItemPackageInfo(const std::vector<Shared::CItemPackageInfo>& infos)
{
    return StackedItems(infos);
}

ByID<UserItemCurrencyData> FromItemResetCurrencyInfo(const std::vector<Shared::CResetCurrencyInfo>& infos)
{
    return MapOf(infos, &UserItemCurrencyData::CurrencyID, [](const Shared::CResetCurrencyInfo& info) {
        UserItemCurrencyData currency;
        currency.CurrencyID = info.CurrencyID;
        // Unlike the stacks, currencies pass through ToItemCount, as the rewards of this kind do;
        // both thus follow one rule.
        currency.Count = ToItemCount(info.Quantity);
        return currency;
    });
}

ByID<UserItemKeyData> FromItemKeyInfo(const std::vector<Shared::CItemKeyInfo>& infos)
{
    return MapOf(infos, &UserItemKeyData::ItemID, [](const Shared::CItemKeyInfo& info) {
        UserItemKeyData key;
        key.ItemID = info.ItemTableID;
        key.Count = info.Quantity;
        // The time travels with the count: keys have it, stacks do not.
        key.UpdateTime = info.UpdateTime;
        return key;
    });
}

ByID<std::int32_t> FromItemETCInfo(const std::vector<Shared::CItemETCInfo>& infos)
{
    ByID<std::int32_t> counts;
    // Fills the map by hand, since the value is a bare number without a member that MapOf could
    // take the key from. AddNew keeps the rule that a repeated ID is an error.
    for (const Shared::CItemETCInfo& info : infos)
        AddNew(counts, info.ItemTableID, info.Quantity);
    return counts;
}

UserCoreData FromCore(const Shared::CCoreInfo& info)
{
    // An unknown core ID keeps its level, as there is no group of levels to cap it with.
    return {.coreID = info.CoreTableID, .coreLevel = KnownCoreLevel(info.CoreTableID, info.CoreLevel)};
}

std::vector<UserCoreData> FromCoreList(const std::vector<Shared::CCoreInfo>& infos)
{
    return ListOf(infos, FromCore);
}

ByID<UserCoreData> FromCoreList2UserCache(const std::vector<Shared::CCoreInfo>& infos)
{
    // The key is the core's own table ID, so the map has one level for each kind of core.
    return MapOf(infos, &UserCoreData::coreID, FromCore);
}

RawEquipInstalledState FromAttachedItemEquipDic(const engine::OrderedMap<Shared::EEquipSlot, EquipmentUid>& attached)
{
    // Starts with no piece in any slot; only the slots that the server names are set.
    RawEquipInstalledState state;
    for (const auto& [slot, uid] : attached)
        state.SetUID(EnumConvert::EquipSlot2EquipFilter(slot), uid);
    return state;
}

std::pair<RawEquipInstalledState, RawEquipInstalledState>
FromAttachedDeltaList(const std::vector<Shared::CAttachEquipInfo>& infos)
{
    std::pair<RawEquipInstalledState, RawEquipInstalledState> change;
    for (const Shared::CAttachEquipInfo& info : infos) {
        // Converted once, so that the old and the new UID land in the same slot of the two states.
        const EEquipFilter slot = EnumConvert::EquipSlot2EquipFilter(info.EquipSlot);
        // Both sides are set even when one is 0: a piece 42 put into an empty slot gives 0 before
        // and 42 after, and taking it off gives the reverse.
        change.first.SetUID(slot, info.BeforeUID);
        change.second.SetUID(slot, info.AfterUID);
    }
    return change;
}

}
