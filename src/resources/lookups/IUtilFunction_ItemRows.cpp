/*
 * Looks up rows of the item, equipment, core, module, player, consume and reward tables by ID.
 * FindItem searches several item tables in turn and reports the kind along with the row, and
 * FindEquipRows joins an equip to its grade and level rows. The single-row lookups write the row
 * or null to the out parameter and return whether it is non-null, while the group lookups hand out
 * a row list and return whether it holds rows. A miss is not logged here, so the caller learns of
 * it only from the return value and the output.
 */
#include "gamedesign/tables/ConsumeTable.h"
#include "gamedesign/tables/CoreLevelTable.h"
#include "gamedesign/tables/CoreTable.h"
#include "gamedesign/tables/ItemETCTable.h"
#include "gamedesign/tables/ItemEquipGradeTable.h"
#include "gamedesign/tables/ItemEquipLevelTable.h"
#include "gamedesign/tables/ItemEquipTable.h"
#include "gamedesign/tables/ItemIdleRewardTable.h"
#include "gamedesign/tables/ItemKeyTable.h"
#include "gamedesign/tables/ItemMatTable.h"
#include "gamedesign/tables/ItemPackageTable.h"
#include "gamedesign/tables/ItemPlayerTable.h"
#include "gamedesign/tables/ItemProfileTable.h"
#include "gamedesign/tables/ItemTicketTable.h"
#include "gamedesign/tables/ModuleTable.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "gamedesign/tables/PlayerUpgradeLevelTable.h"
#include "gamedesign/tables/RewardGroupTable.h"
#include "gamedesign/tables/RewardTable.h"
#include "resources/lookups/IUtilFunction.h"
#include "resources/lookups/ItemSearch.h"
#include "resources/lookups/RowSearch.h"

#include <algorithm>
#include <limits>

namespace Tarnwick {

namespace {

// Writes both fields even on a miss: the item then holds a null row next to the kind that was
// tried. Its user has to check the result before handing the item on.
template <class Table>
bool Find(std::int32_t itemID, EItemType kind, FoundItem& item)
{
    item = {Table::Find(itemID), kind};
    return item.row != nullptr;
}

}

// The chain of || stops at the first table that holds the ID, so the order of the calls decides
// when an ID stands in two tables: an equip wins over a material, and a material over a ticket.
// Currencies, points, profiles and etc items are not searched, and their IDs need lookups of their
// own.
FoundItem FindItem(std::int32_t itemID)
{
    FoundItem item;
    const bool isFound =
        Find<ItemEquipTable>(itemID, EItemType::Equip, item) || Find<ItemMatTable>(itemID, EItemType::Material, item) ||
        Find<ItemTicketTable>(itemID, EItemType::Ticket, item) || Find<ItemKeyTable>(itemID, EItemType::Key, item) ||
        Find<ItemPackageTable>(itemID, EItemType::Package, item) ||
        Find<ItemIdleRewardTable>(itemID, EItemType::IdleReward, item) ||
        Find<ItemPlayerTable>(itemID, EItemType::Player, item);
    // After a full miss the item still carries the kind Player from the last try, so a fresh
    // FoundItem goes out instead.
    return isFound ? item : FoundItem();
}

// Gives all three rows or nothing. The grade rows are grouped under the equip's own ID but the
// level rows under the equipLevelID of its row, so equips with the same equipLevelID share one set
// of levels.
std::optional<EquipRows> FindEquipRows(std::int32_t equipID, std::int32_t grade, std::int32_t level)
{
    const ItemEquipTable* equip = ItemEquipTable::Find(equipID);
    // Has to come before the rows are gathered, because equipLevelID is read through this pointer.
    if (equip == nullptr)
        return std::nullopt;
    const EquipRows rows{
        equip,
        FindRow(ItemEquipGradeTable::FindGroup(equipID), &ItemEquipGradeTable::grade, grade),
        FindRow(ItemEquipLevelTable::FindGroup(equip->equipLevelID), &ItemEquipLevelTable::level, level),
    };
    // A grade or level without a row voids the whole result, so callers may use the three pointers
    // without checking each one.
    return rows.grade != nullptr && rows.level != nullptr ? std::optional(rows) : std::nullopt;
}

// Works on its own copy of the reference and changes the count alone; ID, grade and level pass
// through.
ItemReference Multiply(ItemReference item, std::int32_t multiple)
{
    using Limits = std::numeric_limits<std::int32_t>;
    // Widening before the multiplication keeps it from overflowing, and the clamp then brings it
    // back into range: 2,000,000,000 times 3 gives 6,000,000,000 and ends as 2,147,483,647.
    const std::int64_t product = static_cast<std::int64_t>(item.count) * multiple;
    item.count = static_cast<std::int32_t>(std::clamp<std::int64_t>(product, Limits::min(), Limits::max()));
    return item;
}

// Drops the kind that FindItem reports, and gives null for a currency or point ID, since that
// search does not cover them.
bool IUtilFunction::TryFindItemBase(std::int32_t itemID, const ItemTable*& row) const
{
    return (row = FindItem(itemID).row) != nullptr;
}

// The assignment runs before the comparison, so a miss overwrites the caller's pointer with null.
// The other lookups by a single ID work the same way.
bool IUtilFunction::TryFindEquip(std::int32_t equipID, const ItemEquipTable*& row) const
{
    return (row = ItemEquipTable::Find(equipID)) != nullptr;
}

bool IUtilFunction::TryFindMat(std::int32_t matID, const ItemMatTable*& row) const
{
    return (row = ItemMatTable::Find(matID)) != nullptr;
}

bool IUtilFunction::TryFindTicket(std::int32_t ticketID, const ItemTicketTable*& row) const
{
    return (row = ItemTicketTable::Find(ticketID)) != nullptr;
}

bool IUtilFunction::TryFindPackage(std::int32_t packageID, const ItemPackageTable*& row) const
{
    return (row = ItemPackageTable::Find(packageID)) != nullptr;
}

bool IUtilFunction::TryFindIdleReward(std::int32_t idleRewardID, const ItemIdleRewardTable*& row) const
{
    return (row = ItemIdleRewardTable::Find(idleRewardID)) != nullptr;
}

bool IUtilFunction::TryFindPlayer(std::int32_t itemPlayerID, const ItemPlayerTable*& row) const
{
    return (row = ItemPlayerTable::Find(itemPlayerID)) != nullptr;
}

bool IUtilFunction::TryFindKey(std::int32_t keyID, const ItemKeyTable*& row) const
{
    return (row = ItemKeyTable::Find(keyID)) != nullptr;
}

bool IUtilFunction::TryFindItemProfile(std::int32_t profileID, const ItemProfileTable*& row) const
{
    return (row = ItemProfileTable::Find(profileID)) != nullptr;
}

bool IUtilFunction::TryFindItemETCTable(std::int32_t etcID, const ItemETCTable*& row) const
{
    return (row = ItemETCTable::Find(etcID)) != nullptr;
}

bool IUtilFunction::TryFindCurrency(std::int32_t currencyID, const CurrencyTable*& row) const
{
    return (row = CurrencyTable::Find(currencyID)) != nullptr;
}

bool IUtilFunction::TryFindPoint(std::int32_t pointID, const PointTable*& row) const
{
    return (row = PointTable::Find(pointID)) != nullptr;
}

// Expects the equipLevelID from the equip row, not the equip ID that the grade lookup below takes.
bool IUtilFunction::TryFindEquipLevelTable(std::int32_t equipLevelID, std::int32_t level,
                                           const ItemEquipLevelTable*& row) const
{
    row = FindRow(ItemEquipLevelTable::FindGroup(equipLevelID), &ItemEquipLevelTable::level, level);
    return row != nullptr;
}

bool IUtilFunction::TryFindEquipGradeTable(std::int32_t equipID, std::int32_t grade,
                                           const ItemEquipGradeTable*& row) const
{
    return (row = FindRow(ItemEquipGradeTable::FindGroup(equipID), &ItemEquipGradeTable::grade, grade)) != nullptr;
}

bool IUtilFunction::TryFindEquipPrevGradeTable(std::int32_t equipID, std::int32_t nowGrade,
                                               const ItemEquipGradeTable*& row) const
{
    // For grade 3 this asks for grade 2. Where no row exists for the grade below, the result is
    // false and row is null.
    return TryFindEquipGradeTable(equipID, nowGrade - 1, row);
}

bool IUtilFunction::TryFindCoreTable(std::int32_t coreID, const CoreTable*& row) const
{
    return (row = CoreTable::Find(coreID)) != nullptr;
}

// The group key is the coreLevelID of a CoreTable row, so a caller that has only a core ID must
// find that row first.
bool IUtilFunction::TryFindCoreLevelTable(std::int32_t coreLevelID, std::int32_t level,
                                          const CoreLevelTable*& row) const
{
    return (row = FindRow(CoreLevelTable::FindGroup(coreLevelID), &CoreLevelTable::level, level)) != nullptr;
}

// A module ID names a group of rows, and the level picks one out of it.
bool IUtilFunction::TryFindModule(std::int32_t moduleID, std::int32_t level, const ModuleTable*& row) const
{
    return (row = FindRow(ModuleTable::FindGroup(moduleID), &ModuleTable::level, level)) != nullptr;
}

bool IUtilFunction::TryFindPlayerActorTable(std::int32_t playerID, const PlayerActorTable*& row) const
{
    return (row = PlayerActorTable::Find(playerID)) != nullptr;
}

bool IUtilFunction::TryFindPlayerUpgradeLevelTable(std::int32_t playerID, std::int32_t level,
                                                   const PlayerUpgradeLevelTable*& row) const
{
    row = FindRow(PlayerUpgradeLevelTable::FindGroup(playerID), &PlayerUpgradeLevelTable::level, level);
    return row != nullptr;
}

// The caller's list is replaced even when the group is empty, so rows from an earlier call do not
// survive a miss.
bool IUtilFunction::TryFindConsume(std::int32_t consumeID, RowList<ConsumeTable>& rows) const
{
    return !(rows = ConsumeTable::FindGroup(consumeID)).empty();
}

bool IUtilFunction::TryFindRewardTable(std::int32_t rewardID, RowList<RewardTable>& rows) const
{
    return !(rows = RewardTable::FindGroup(rewardID)).empty();
}

bool IUtilFunction::TryFindRewardGroupTable(std::int32_t rewardGroupID, RowList<RewardGroupTable>& rows) const
{
    return !(rows = RewardGroupTable::FindGroup(rewardGroupID)).empty();
}

}
