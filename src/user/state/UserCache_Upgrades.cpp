/*
 * Tells whether equipment or cores can be improved with what the player holds, without changing
 * anything. Owned pieces are first joined with their table rows as OwnedEquip. Merging filters
 * these to the pieces that may be used up and counts those that fit the target, while upgrading
 * asks for a consumable cost and a level at its limit. The level-up checks return a reason instead
 * of a plain yes or no.
 */
#include "gamedesign/tables/ConsumeTable.h"
#include "gamedesign/tables/CoreLevelTable.h"
#include "gamedesign/tables/CoreTable.h"
#include "resources/items/ItemChangeRecords.h"
#include "resources/items/ItemInfo.h"
#include "user/convert/EnumConvert.h"
#include "user/convert/ItemConvert.h"
#include "user/rules/Design.h"
#include "user/state/UserCache.h"

#include <algorithm>
#include <limits>
#include <tuple>

namespace Tarnwick {
namespace {

// Borrows both pointers, so it must not outlive the player's record or the table row. FindRows
// sets both, which Strength depends on.
struct OwnedEquip
{
    const UserItemEquipData* user = nullptr;
    const ItemEquipTable* table = nullptr;

    // Compares grade first, then origin grade, then level, so grade 5 at level 1 beats grade 4 at
    // level 80. The tuple holds references and is meant for use on the spot.
    auto Strength() const { return std::tie(user->Grade, table->originGrade, user->Level); }
};

// Pieces that the tables know.
std::vector<OwnedEquip> FindRows(const HeldRecords<EquipmentUid, UserItemEquipData>& equips)
{
    std::vector<OwnedEquip> owned;
    for (const auto& [uid, equip] : equips) {
        if (const ItemEquipTable* table = nullptr; Design().TryFindEquip(equip->ItemEquipID, table))
            owned.push_back({equip.get(), table});
    }
    return owned;
}

// 0 when the tables have none.
std::int32_t FindHighestGrade()
{
    std::int32_t grade = 0;
    Design().TryFindMaxGradeOfAllEquip(grade);
    return grade;
}

// What merges may use up.
std::vector<OwnedEquip> FindMaterials(const UserCache& user, std::int32_t highestOriginGrade)
{
    const std::int32_t highestGrade = FindHighestGrade();
    const EquipInstalledState worn = user.GetEquipInstalledState();
    std::vector<OwnedEquip> materials = FindRows(*user.GetItemEquipList());
    std::erase_if(materials, [&](const OwnedEquip& equip) {
        // Locked and worn pieces are never offered, and neither is one already at the highest
        // grade. If the tables gave 0 as the highest, every piece of grade 0 or above would drop
        // out.
        return equip.user->LockState || equip.user->Grade >= highestGrade ||
               equip.table->originGrade > highestOriginGrade || worn.CheckExistUID(equip.user->UID);
    });
    return materials;
}

std::int32_t HighestOriginGrade(bool exceptMatOriginGradeOver2)
{
    // With true, only origin grade 1 and below remains, so a piece of origin grade 2 is already
    // left out. The largest integer switches the limit off.
    return exceptMatOriginGradeOver2 ? 1 : std::numeric_limits<std::int32_t>::max();
}

// Null when one of the rows is missing.
const ItemEquipGradeTable* FindGrade(const UserItemEquipData& equip)
{
    std::shared_ptr<ItemInfo> info;
    return Design().TryBuildItemEquipInfo(equip.ItemEquipID, equip.Grade, equip.Level, info)
               ? static_cast<const ItemEquipInfo&>(*info).gradeTable
               : nullptr;
}

bool CanMerge(const UserItemEquipData& target, const std::vector<OwnedEquip>& materials)
{
    const ItemEquipGradeTable* grade = FindGrade(target);
    // An amount below 1 has to be refused here, because the countdown below would start at or
    // under 0 and never arrive at 0.
    if (grade == nullptr || grade->upCostAmount < 1 || grade->upCostAmount > EquipMergeMats::MaxNum)
        return false;
    std::int32_t missing = grade->upCostAmount;
    // Only a usable piece lowers the count, and the search stops at the one that completes it.
    // With 2 needed, the first match leaves 1 and goes on, the second leaves 0 and ends in true.
    // The target never counts as its own material.
    return std::ranges::any_of(materials, [&](const OwnedEquip& material) {
        const bool isUsable = material.user->UID != target.UID &&
                              IUtilFunction::IsGradeUpMat(*grade, *material.table, material.user->Grade);
        return isUsable && --missing == 0;
    });
}

bool CanUpgrade(const UserCache& user, const UserItemEquipData& target, std::int32_t highestGrade)
{
    if (target.Grade >= highestGrade)
        return false;
    const ItemEquipGradeTable* grade = FindGrade(target);
    // The level has to have reached the limit of the current grade: with a limit of 20, level 19
    // is refused. Grades with another cost type belong to merging or cannot be raised this way.
    return grade != nullptr && grade->upCostType == EUpCostType::ConsumeID && target.Level >= grade->equipLevelLimit &&
           user.CheckCanConsume(grade->upCostValue).canConsume;
}

}

bool UserCache::CheckAnyMorePowerEquip() const
{
    const std::vector<OwnedEquip> owned = FindRows(m_equipListByUID);
    for (const EEquipFilter slot : EquipSlots) {
        const auto fits = [slot](const OwnedEquip& equip) {
            return EnumConvert::Equip2EquipFilter(equip.table->equipType) == slot;
        };
        const EquipmentUid wornUID = m_equipInstalledState.GetUID(slot);
        // A slot whose UID is not among the owned pieces counts as empty, and then any fitting
        // piece is an improvement.
        if (!m_equipListByUID.contains(wornUID)) {
            if (std::ranges::any_of(owned, fits))
                return true;
            continue;
        }
        const auto worn = std::ranges::find(owned, wornUID, [](const OwnedEquip& equip) { return equip.user->UID; });
        if (worn == owned.end())
            return false;
        // The worn piece is in the list too, but the strict comparison keeps it and its equals
        // out. Against grade 3, origin grade 2, level 10, the same piece at level 11 wins and one
        // at level 10 does not.
        if (std::ranges::any_of(
                owned, [&](const OwnedEquip& equip) { return fits(equip) && equip.Strength() > worn->Strength(); }))
            return true;
    }
    return false;
}

bool UserCache::CheckAnyGradeUpByMerge() const
{
    return CheckTargetGradeUnderlessAnyGradeUp(10);
}

bool UserCache::CheckAutoGradeUpByMerge() const
{
    return CheckTargetGradeUnderlessAnyGradeUp(4);
}

// The limit is exclusive: with 4, targets of grade 3 and below are considered. Worn pieces may be
// targets although they are not materials.
bool UserCache::CheckTargetGradeUnderlessAnyGradeUp(std::int32_t targetGrade) const
{
    // Collected once for all targets, as CanMerge itself leaves out the target.
    const std::vector<OwnedEquip> materials = FindMaterials(*this, HighestOriginGrade(true));
    return std::ranges::any_of(m_equipListByUID, [&](const auto& entry) {
        const UserItemEquipData& equip = *entry.second;
        return equip.Grade < targetGrade && !equip.LockState && CanMerge(equip, materials);
    });
}

bool UserCache::CheckGradeUpByMerge(const UserItemEquipData& targetEquip) const
{
    return CheckGradeUpByMerge(targetEquip, false);
}

bool UserCache::CheckGradeUpByMerge(const UserItemEquipData& target, bool exceptMatOriginGradeOver2) const
{
    // Unlike the search over all pieces, this does not look at the lock of the target.
    return CanMerge(target, FindMaterials(*this, HighestOriginGrade(exceptMatOriginGradeOver2)));
}

bool UserCache::CheckAnyGradeUpByUpgrade() const
{
    return std::ranges::any_of(m_equipListByUID, [this, highestGrade = FindHighestGrade()](const auto& entry) {
        return !entry.second->LockState && CanUpgrade(*this, *entry.second, highestGrade);
    });
}

bool UserCache::CheckGradeUpByUpgrade(const UserItemEquipData& targetEquip) const
{
    return CanUpgrade(*this, targetEquip, FindHighestGrade());
}

// The first obstacle decides the answer, so the order matters: a piece that is at its grade's
// level limit and also lacks materials reports the limit. The Error values stand for missing table
// rows, the Cant values for what stops the player.
ECheckCanEquipLevelUp UserCache::CheckCanLevelUp(const UserItemEquipData& targetEquip) const
{
    using enum ECheckCanEquipLevelUp;
    const ItemEquipTable* equip = nullptr;
    if (!Design().TryFindEquip(targetEquip.ItemEquipID, equip))
        return ErrorEquipNotExist;
    const ItemEquipGradeTable* grade = nullptr;
    if (!Design().TryFindEquipGradeTable(targetEquip.ItemEquipID, targetEquip.Grade, grade))
        return ErrorEquipGradeNotExist;
    const ItemEquipLevelTable* next = nullptr;
    if (!Design().TryFindEquipNextLevelTable(equip->equipLevelID, targetEquip.Level, next))
        return CantNotExistNextLevel;
    if (targetEquip.Level >= grade->equipLevelLimit)
        return CantGradeLevelLimit;
    PureItemList costs;
    switch (CheckCosts(next->consumeID, 1, costs)) {
    case ECostCheck::NoItem:
        return ErrorConsumeNotExist;
    case ECostCheck::NotEnough:
        return CantNotEnoughConsume;
    case ECostCheck::Enough:
        break;
    }
    return CanLevelUp;
}

ECheckCanCoreLevelUp UserCache::CheckCanCoreLevelUp(const UserCoreData& targetCore, std::int32_t upAmount) const
{
    using enum ECheckCanCoreLevelUp;
    const CoreTable* core = nullptr;
    if (!Design().TryFindCoreTable(targetCore.coreID, core))
        return ErrorCoreNotExist;
    ItemConvert::ItemInfoList costs;
    for (std::int32_t step = 0; step < upAmount; ++step) {
        const CoreLevelTable* next = nullptr;
        // Each step looks from a later level: from level 3 with an amount of 2, the searches start
        // at 3 and 4.
        if (!Design().TryFindCoreNextLevelTable(core->coreLevelID, targetCore.coreLevel + step, next))
            continue;
        ItemConvert::ItemInfoList levelCosts;
        if (!Design().TryBuildConsumeItemInfoList(next->consumeID, levelCosts))
            return ErrorCanConsumeNotExist;
        costs.insert(costs.end(), levelCosts.begin(), levelCosts.end());
    }
    // Costs of the same item have to be merged first, because each entry is checked alone. Two
    // levels at 60 gold would both pass with 100 in hand, but the merged 120 does not.
    const bool isEnough = std::ranges::all_of(ItemConvert::Merge(costs), [this](const std::shared_ptr<ItemInfo>& cost) {
        return CheckHaveItemInfo(*cost).isEnough;
    });
    return isEnough ? CanLevelUp : CantNotEnoughConsume;
}

}
