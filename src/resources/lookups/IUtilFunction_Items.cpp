/*
 * Builds item objects from IDs and counts once the tables confirm that the IDs exist. Pure data
 * entries keep plain numbers, while the infos point at table rows. Most inputs, such as pure data,
 * cells or a table type with an ID, are first turned into an ItemReference, and a switch on its
 * kind then picks the builder. In that reference value_1 is the ID, and for an equip value_2 is
 * the grade and value_3 the level. A failed build leaves the output null, which is why several
 * callers test the pointer and ignore the returned bool.
 */
#include "engine/Log.h"
#include "resources/items/ItemInfo.h"
#include "resources/lookups/IUtilFunction.h"
#include "resources/lookups/ItemSearch.h"
#include "user/convert/StackedItem.h"
#include "user/records/ItemCellData.h"
#include "user/records/UserItemInfo.h"

namespace Tarnwick {

namespace {

// The row from its table, or null; the ID goes into the entry's own field.
template <class Table, class Data>
const Table* MakeEntry(std::int32_t Data::* idField, std::int32_t id, std::int32_t count, std::shared_ptr<Data>& data)
{
    // Cleared before the lookup, so an entry left from an earlier call cannot pass for the result
    // of a failed one.
    data = nullptr;
    const Table* row = Table::Find(id);
    if (row == nullptr)
        return nullptr;
    data = std::make_shared<Data>();
    // The pointer to member lets one template fill entry classes whose ID fields have different
    // names, and it also fixes the type Data.
    data.get()->*idField = id;
    // The grade comes from the row and not from the caller. Equips are therefore built elsewhere,
    // since their grade is part of the request.
    data->Grade = row->grade;
    data->Count = count;
    return row;
}

// The member pointer alone tells the compiler both the info class and the table to search, so
// callers name neither.
template <class Info, class Table>
bool TryMakeInfo(const Table* Info::* rowField, std::int32_t id, std::int32_t count, std::shared_ptr<ItemInfo>& info)
{
    info = nullptr;
    const Table* row = Table::Find(id);
    if (row == nullptr)
        return false;
    auto made = std::make_shared<Info>();
    made.get()->*rowField = row;
    // Info classes without a count field can use this template too; the count passed for them is
    // dropped.
    if constexpr (requires { made->count; })
        made->count = count;
    info = std::move(made);
    return true;
}

// Relies on the order of the enumerators: a kind placed after Etc counts as having no info. The
// answer only controls a warning, and the switch in TryMakeInfo decides what is really built.
bool HasInfo(EItemType itemType)
{
    return itemType <= EItemType::Etc && itemType != EItemType::PassPort && itemType != EItemType::Subscription;
}

bool TryMakeInfo(const IUtilFunction& lookups, const ItemReference& item, std::shared_ptr<ItemInfo>& info)
{
    switch (item.itemType) {
    case EItemType::Equip:
        // An equip is described by ID, grade and level, so the count of the reference is not used.
        return lookups.TryBuildItemEquipInfo(item.value_1, item.value_2, item.value_3, info);
    case EItemType::Material:
        return lookups.TryBuildItemMatInfo(item.value_1, item.count, info);
    case EItemType::Ticket:
        return lookups.TryBuildItemTicketInfo(item.value_1, item.count, info);
    case EItemType::Package:
        return lookups.TryBuildItemPackageInfo(item.value_1, item.count, info);
    case EItemType::IdleReward:
        return lookups.TryBuildItemIdleRewardInfo(item.value_1, item.count, info);
    case EItemType::Point:
        return lookups.TryBuildItemPointInfo(item.value_1, item.count, info);
    case EItemType::Player:
        return lookups.TryBuildItemPlayerInfo(item.value_1, item.count, info);
    case EItemType::Currency:
        return lookups.TryBuildItemCurrencyInfo(item.value_1, item.count, info);
    case EItemType::Key:
        return lookups.TryBuildItemKeyInfo(item.value_1, item.count, info);
    case EItemType::Etc:
        return lookups.TryBuildItemEtcInfo(item.value_1, item.count, info);
    case EItemType::Profile:
        return lookups.TryBuildItemProfileInfo(item.value_1, info);
    // These kinds are listed by name instead of under a default label, so that a compiler can warn
    // when a new enumerator has no case.
    case EItemType::PassPort:
    case EItemType::Subscription:
        break;
    }
    // Reached when no builder ran, so the output has to be cleared here.
    info = nullptr;
    return false;
}

// The bool can be dropped because a null pointer already tells of the failure.
std::shared_ptr<ItemInfo> MakeInfo(const IUtilFunction& lookups, const ItemReference& item)
{
    std::shared_ptr<ItemInfo> info;
    TryMakeInfo(lookups, item, info);
    return info;
}

// The cast is unchecked: the caller must have matched ItemType() to the class that owns idField.
// Grade and level are set to 0, as the builders for these kinds read only the ID and the count.
template <class Data>
ItemReference ReferenceTo(const IPureItemData& data, std::int32_t Data::* idField)
{
    const auto& entry = static_cast<const Data&>(data);
    return {entry.ItemType(), entry.*idField, 0, 0, entry.Count};
}

ItemReference ReferenceTo(const IPureItemData& data)
{
    switch (data.ItemType()) {
    case EItemType::Equip: {
        const auto& equip = static_cast<const PureItemEquipData&>(data);
        // One equip entry stands for one item, hence the fixed count of 1.
        return {EItemType::Equip, equip.ItemEquipID, equip.Grade, equip.Level, 1};
    }
    case EItemType::Profile:
        return ReferenceTo(data, &PureItemProfileItem::ProfileID);
    case EItemType::Player:
        return ReferenceTo(data, &PureItemPlayerData::ItemPlayerID);
    case EItemType::Key:
        return ReferenceTo(data, &PureItemKeyData::KeyID);
    case EItemType::Etc:
        return ReferenceTo(data, &PureItemEtcData::ID);
    default: {
        const auto stack = GetStackedItem(data);
        // A stack without a count pointer is passed on with a count of 0 instead of being
        // dereferenced.
        return {data.ItemType(), stack.id, 0, 0, stack.count != nullptr ? *stack.count : 0};
    }
    }
}

// Currencies must be told apart by the table type, because FindItem does not search their table.
// With another table type the ID is taken for an item ID, and the search supplies the kind.
std::optional<ItemReference> ReferenceTo(ETableType tableType, std::int32_t id, std::int32_t count)
{
    if (tableType == ETableType::CurrencyID)
        return ItemReference{EItemType::Currency, id, 0, 0, count};
    const FoundItem item = FindItem(id);
    // Besides unknown IDs this refuses found items whose kind comes after Package in the enum, so
    // the order of the enumerators matters here as well.
    if (item.row == nullptr || item.kind > EItemType::Package)
        return std::nullopt;
    // Nothing in the input gives a grade or level, so an equip is asked for at grade 1 and level
    // 1. The builders of the other kinds do not read these two values.
    return ItemReference{item.kind, id, 1, 1, count};
}

}

bool IUtilFunction::TryBuildPureItemEquipData(std::int32_t equipID, std::int32_t grade, std::int32_t level,
                                              std::shared_ptr<PureItemEquipData>& data) const
{
    data = nullptr;
    // The rows serve only as a check that this grade and level exist for the equip; the entry
    // itself stores the three numbers.
    if (!FindEquipRows(equipID, grade, level))
        return false;
    data = std::make_shared<PureItemEquipData>();
    data->ItemEquipID = equipID;
    data->Grade = grade;
    data->Level = level;
    return true;
}

bool IUtilFunction::TryBuildPureItemMatData(std::int32_t matID, std::int32_t count,
                                            std::shared_ptr<PureItemMatData>& data) const
{
    return MakeEntry<ItemMatTable>(&PureItemMatData::ItemMatID, matID, count, data) != nullptr;
}

bool IUtilFunction::TryBuildPureItemTicketData(std::int32_t ticketID, std::int32_t count,
                                               std::shared_ptr<PureItemTicketData>& data) const
{
    return MakeEntry<ItemTicketTable>(&PureItemTicketData::ItemTicketID, ticketID, count, data) != nullptr;
}

bool IUtilFunction::TryBuildPureItemPackageData(std::int32_t packageID, std::int32_t count,
                                                std::shared_ptr<PureItemPackageData>& data) const
{
    return MakeEntry<ItemPackageTable>(&PureItemPackageData::ItemPackID, packageID, count, data) != nullptr;
}

bool IUtilFunction::TryBuildPureItemIdleRewardData(std::int32_t idleRewardID, std::int32_t count,
                                                   std::shared_ptr<PureItemIdleRewardData>& data) const
{
    return MakeEntry<ItemIdleRewardTable>(&PureItemIdleRewardData::ItemIdleRewardID, idleRewardID, count, data) !=
           nullptr;
}

bool IUtilFunction::TryBuildPureItemPlayerData(std::int32_t itemPlayerID, std::int32_t count,
                                               std::shared_ptr<PureItemPlayerData>& data) const
{
    // The row is kept because the entry needs a second ID, playerID, which the caller does not
    // supply.
    const auto* row = MakeEntry<ItemPlayerTable>(&PureItemPlayerData::ItemPlayerID, itemPlayerID, count, data);
    if (row != nullptr)
        data->PlayerID = row->playerID;
    return row != nullptr;
}

bool IUtilFunction::TryBuildPureItemKeyData(std::int32_t keyID, std::int32_t count,
                                            std::shared_ptr<PureItemKeyData>& data) const
{
    const auto* row = MakeEntry<ItemKeyTable>(&PureItemKeyData::KeyID, keyID, count, data);
    if (row != nullptr) {
        data->KeyType = row->subType;
        // Overwrites the grade that MakeEntry has just copied from the row, so key entries carry
        // grade 0 whatever the table says.
        data->Grade = 0;
    }
    return row != nullptr;
}

bool IUtilFunction::TryBuildPureItemCurrencyData(std::int32_t currencyID, std::int32_t count,
                                                 std::shared_ptr<PureItemCurrencyData>& data) const
{
    return MakeEntry<CurrencyTable>(&PureItemCurrencyData::CurrencyID, currencyID, count, data) != nullptr;
}

bool IUtilFunction::TryBuildPureItemPointData(std::int32_t pointID, std::int32_t count,
                                              std::shared_ptr<PureItemPointData>& data) const
{
    return MakeEntry<PointTable>(&PureItemPointData::PointID, pointID, count, data) != nullptr;
}

bool IUtilFunction::TryBuildPureItemData(const ItemReference& item, std::shared_ptr<IPureItemData>& data) const
{
    // Data is deduced from the builder's last parameter. The typed local is needed because a
    // shared_ptr to the base interface cannot bind to a reference to shared_ptr<Data>; the
    // finished entry is converted when it is moved into data.
    const auto build =
        [&]<class Data>(bool (IUtilFunction::*tryBuild)(std::int32_t, std::int32_t, std::shared_ptr<Data>&) const) {
            std::shared_ptr<Data> entry;
            (this->*tryBuild)(item.value_1, item.count, entry);
            data = std::move(entry);
            return data != nullptr;
        };
    data = nullptr;
    switch (item.itemType) {
    // Equips cannot use the lambda, as their builder takes a grade and a level where the others
    // take a count.
    case EItemType::Equip: {
        std::shared_ptr<PureItemEquipData> entry;
        TryBuildPureItemEquipData(item.value_1, item.value_2, item.value_3, entry);
        data = std::move(entry);
        return data != nullptr;
    }
    case EItemType::Material:
        return build(&IUtilFunction::TryBuildPureItemMatData);
    case EItemType::Ticket:
        return build(&IUtilFunction::TryBuildPureItemTicketData);
    case EItemType::Package:
        return build(&IUtilFunction::TryBuildPureItemPackageData);
    case EItemType::IdleReward:
        return build(&IUtilFunction::TryBuildPureItemIdleRewardData);
    case EItemType::Point:
        return build(&IUtilFunction::TryBuildPureItemPointData);
    case EItemType::Player:
        return build(&IUtilFunction::TryBuildPureItemPlayerData);
    case EItemType::Currency:
        return build(&IUtilFunction::TryBuildPureItemCurrencyData);
    case EItemType::Key:
        return build(&IUtilFunction::TryBuildPureItemKeyData);
    // Profile, Etc, PassPort and Subscription end here: data stays null, although infos can be
    // built for the first two.
    default:
        return false;
    }
}

// The scaled count is held within the 32-bit range by Multiply. For an equip the multiple has no
// effect, since that case does not read the count.
bool IUtilFunction::TryBuildPureItemData(const ItemReference& item, std::int32_t multiple,
                                         std::shared_ptr<IPureItemData>& data) const
{
    return TryBuildPureItemData(Multiply(item, multiple), data);
}

bool IUtilFunction::TryBuildPureItemData(ETableType tableType, std::int32_t id, std::int32_t count,
                                         std::shared_ptr<IPureItemData>& data) const
{
    // Needed because ReferenceTo may give nothing, and then the overload that would clear data is
    // not called.
    data = nullptr;
    const std::optional<ItemReference> item = ReferenceTo(tableType, id, count);
    return item && TryBuildPureItemData(*item, data);
}

// Unlike the pure entry, the info keeps pointers to all three rows. It goes out only when each was
// found, so its readers get no half-filled equip.
bool IUtilFunction::TryBuildItemEquipInfo(std::int32_t equipID, std::int32_t grade, std::int32_t level,
                                          std::shared_ptr<ItemInfo>& info) const
{
    info = nullptr;
    const std::optional<EquipRows> rows = FindEquipRows(equipID, grade, level);
    if (!rows)
        return false;
    auto equip = std::make_shared<ItemEquipInfo>();
    equip->equipTable = rows->equip;
    equip->gradeTable = rows->grade;
    equip->levelTable = rows->level;
    info = std::move(equip);
    return true;
}

bool IUtilFunction::TryBuildItemMatInfo(std::int32_t matID, std::int32_t count, std::shared_ptr<ItemInfo>& info) const
{
    return TryMakeInfo(&ItemMatInfo::matTable, matID, count, info);
}

bool IUtilFunction::TryBuildItemTicketInfo(std::int32_t ticketID, std::int32_t count,
                                           std::shared_ptr<ItemInfo>& info) const
{
    return TryMakeInfo(&ItemTicketInfo::ticketTable, ticketID, count, info);
}

bool IUtilFunction::TryBuildItemPackageInfo(std::int32_t packageID, std::int32_t count,
                                            std::shared_ptr<ItemInfo>& info) const
{
    if (!TryMakeInfo(&ItemPackageInfo::packageTable, packageID, count, info))
        return false;
    // A package tells the kind that its row names, and readers take the kind for the class.
    if (info->ItemType() != EItemType::Package) {
        engine::Log::Error("ItemPackageTable " + std::to_string(packageID) + " is not of the item type Package");
        // The info has already been built at this point, so it must be taken back for the return
        // below to give false.
        info = nullptr;
    }
    return info != nullptr;
}

bool IUtilFunction::TryBuildItemIdleRewardInfo(std::int32_t idleRewardID, std::int32_t count,
                                               std::shared_ptr<ItemInfo>& info) const
{
    return TryMakeInfo(&ItemIdleRewardInfo::idleRewardTable, idleRewardID, count, info);
}

bool IUtilFunction::TryBuildItemPointInfo(std::int32_t pointID, std::int32_t count,
                                          std::shared_ptr<ItemInfo>& info) const
{
    return TryMakeInfo(&ItemPointInfo::pointTable, pointID, count, info);
}

bool IUtilFunction::TryBuildItemPlayerInfo(std::int32_t itemPlayerID, std::int32_t count,
                                           std::shared_ptr<ItemInfo>& info) const
{
    return TryMakeInfo(&ItemPlayerInfo::PlayerTable, itemPlayerID, count, info);
}

bool IUtilFunction::TryBuildItemCurrencyInfo(std::int32_t currencyID, std::int32_t count,
                                             std::shared_ptr<ItemInfo>& info) const
{
    return TryMakeInfo(&ItemCurrencyInfo::currencyTable, currencyID, count, info);
}

bool IUtilFunction::TryBuildItemKeyInfo(std::int32_t keyID, std::int32_t count, std::shared_ptr<ItemInfo>& info) const
{
    return TryMakeInfo(&ItemKeyInfo::KeyTable, keyID, count, info);
}

bool IUtilFunction::TryBuildItemEtcInfo(std::int32_t etcID, std::int32_t count, std::shared_ptr<ItemInfo>& info) const
{
    return TryMakeInfo(&ItemEtcInfo::EtcTable, etcID, count, info);
}

bool IUtilFunction::TryBuildItemProfileInfo(std::int32_t profileID, std::shared_ptr<ItemInfo>& info) const
{
    // A profile has no count of its own in this call, so a single one is passed.
    return TryMakeInfo(&ItemProfileInfo::profileTable, profileID, 1, info);
}

bool IUtilFunction::TryBuildItemInfo(const IPureItemData& pureData, std::shared_ptr<ItemInfo>& info) const
{
    // Etc entries are turned away here, though BuildItemInfo itself can build an info from them. A
    // caller that wants one must use that method or pass an ItemReference.
    info = pureData.ItemType() == EItemType::Etc ? nullptr : BuildItemInfo(pureData);
    return info != nullptr;
}

bool IUtilFunction::TryBuildItemInfo(const ItemReference& item, std::shared_ptr<ItemInfo>& info) const
{
    // Only logs: the build is tried all the same, and its result is what the caller gets.
    if (!HasInfo(item.itemType))
        engine::Log::Warning("TryBuildItemInfo는 EItemType에 대해 지원하지 않고 있습니다.");
    return TryMakeInfo(*this, item, info);
}

bool IUtilFunction::TryBuildItemInfoMultiple(const ItemReference& item, std::int32_t multiple,
                                             std::shared_ptr<ItemInfo>& info) const
{
    return TryBuildItemInfo(Multiply(item, multiple), info);
}

bool IUtilFunction::TryBuildItemInfo(EItemType itemType, std::int32_t itemID, std::int32_t count, std::int32_t grade,
                                     std::shared_ptr<ItemInfo>& info) const
{
    // The grade goes into value_2 and the level is fixed at 1, so an equip asked for with grade 3
    // is looked up at grade 3, level 1. This path skips the warning about kinds without an info.
    return TryMakeInfo(*this, {itemType, itemID, grade, 1, count}, info);
}

bool IUtilFunction::TryBuildItemInfo(ETableType tableType, std::int32_t id, std::int32_t count,
                                     std::shared_ptr<ItemInfo>& info) const
{
    info = nullptr;
    const std::optional<ItemReference> item = ReferenceTo(tableType, id, count);
    // The reference is dereferenced only when it holds a value; otherwise info keeps the null set
    // above.
    return item && TryMakeInfo(*this, *item, info);
}

std::shared_ptr<ItemInfo> IUtilFunction::BuildItemInfo(const IPureItemData& pureData) const
{
    return MakeInfo(*this, ReferenceTo(pureData));
}

// Type() decides which cell class the unchecked casts assume, so it must agree with the real class
// of the cell. Cells of other types give null.
std::shared_ptr<ItemInfo> IUtilFunction::BuildItemInfo(const IItemCellData& cellData) const
{
    switch (cellData.Type()) {
    case EItemCellData::PureEquip: {
        const auto& cell = static_cast<const ItemCellPureEquip&>(cellData);
        return MakeInfo(*this, {EItemType::Equip, cell.EquipID, cell.Grade, cell.Level, 1});
    }
    case EItemCellData::PureCurrency: {
        const auto& cell = static_cast<const ItemCellPureCurrency&>(cellData);
        return MakeInfo(*this, {EItemType::Currency, cell.CurrencyID, 0, 0, cell.Count});
    }
    case EItemCellData::PureStackItem: {
        const auto& cell = static_cast<const ItemCellPureStackItem&>(cellData);
        // The cell holds an item ID without a kind, so the kind comes from the table in which the
        // ID is found.
        const FoundItem item = FindItem(cell.ItemID);
        // An equip needs a grade and level, which are not read from a stack cell, so it is refused
        // here. Keys are refused as well, even though FindItem finds them.
        if (item.row == nullptr || item.kind == EItemType::Equip || item.kind == EItemType::Key)
            return nullptr;
        return MakeInfo(*this, {item.kind, cell.ItemID, 0, 0, cell.Count});
    }
    default:
        return nullptr;
    }
}

// userData must not be null, as it is dereferenced at once. The finished info shares ownership of
// the user data, so it can outlive the caller's pointer.
bool IUtilFunction::TryBuildUserItemInfo(const std::shared_ptr<const IUserItemData>& userData,
                                         std::shared_ptr<UserItemInfo>& info) const
{
    info = nullptr;
    switch (userData->UserItemDataType()) {
    case EUserItemDataType::Equip: {
        auto user = std::static_pointer_cast<const UserItemEquipData>(userData);
        const std::optional<EquipRows> rows = FindEquipRows(user->ItemEquipID, user->Grade, user->Level);
        if (!rows)
            return false;
        auto equip = std::make_shared<UserEquipInfo>();
        // Moved only now, because the row lookup above still reads the ID, grade and level through
        // user.
        equip->user = std::move(user);
        equip->equipTable = rows->equip;
        equip->gradeTable = rows->grade;
        equip->levelTable = rows->level;
        info = std::move(equip);
        return true;
    }
    case EUserItemDataType::StackItem: {
        auto stack = std::make_shared<UserStackItemInfo>();
        stack->user = std::static_pointer_cast<const UserItemStackData>(userData);
        // Writes the row straight into the new object. On a miss that object is discarded with the
        // local pointer, and info stays null.
        if (!TryFindItemBase(stack->user->ItemID, stack->itemTable))
            return false;
        info = std::move(stack);
        return true;
    }
    case EUserItemDataType::Currency: {
        auto currency = std::make_shared<UserCurrencyInfo>();
        currency->UserItem = std::static_pointer_cast<const UserItemCurrencyData>(userData);
        // Currencies need their own lookup, since the item search behind TryFindItemBase does not
        // cover them.
        if (!TryFindCurrency(currency->UserItem->CurrencyID, currency->currencyTable))
            return false;
        info = std::move(currency);
        return true;
    }
    default:
        return false;
    }
}

}
