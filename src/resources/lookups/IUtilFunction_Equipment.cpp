/*
 * Looks up equipment, materials and their level and grade rows, and works out what an item adds to
 * a status and which items can pay for a grade-up. Most lookups fill an out parameter and return
 * whether rows exist. CalculateStatusValue walks the grade rows downwards and adds the main stat,
 * while CheckUsableGradeUpMat resolves IDs to rows and leaves the decision to IsGradeUpMat.
 */
#include "gamedesign/tables/ItemEquipGradeTable.h"
#include "gamedesign/tables/ItemEquipLevelTable.h"
#include "gamedesign/tables/ItemEquipTable.h"
#include "gamedesign/tables/ItemMatTable.h"
#include "resources/items/EquipMainStat.h"
#include "resources/lookups/IUtilFunction.h"
#include "resources/lookups/ItemSearch.h"
#include "resources/lookups/RowSearch.h"
#include "user/convert/EnumConvert.h"
#include "user/convert/EquipFilterFunction.h"

#include <algorithm>
#include <limits>

namespace Tarnwick {

namespace {

// The level so far from one that exists.
bool TryFindLevelByDelta(const IUtilFunction& lookups, std::int32_t equipLevelID, std::int32_t nowLevel,
                         std::int32_t delta, const ItemEquipLevelTable*& row)
{
    // The current level has to exist too, so a step from an unknown level fails even if the
    // neighbour exists. The row found here is only a probe and is replaced by the next call.
    if (!lookups.TryFindEquipLevelTable(equipLevelID, nowLevel, row))
        return false;
    return lookups.TryFindEquipLevelTable(equipLevelID, nowLevel + delta, row);
}

}

bool IUtilFunction::TryFindEquips(EEquipFilter filter, Rows<ItemEquipTable>& rows) const
{
    const RowList<ItemEquipTable> all = ItemEquipTable::FindAll();
    rows = FilterRows(all, [filter](const ItemEquipTable& row) {
        return EquipFilterFunction::CheckContain(filter, EnumConvert::Equip2EquipFilter(row.equipType));
    });
    // Tells whether the table has rows at all. A filter that nothing passes gives an empty list
    // and still returns true, and TryFindMats does the same.
    return !all.empty();
}

bool IUtilFunction::TryFindMats(EItemType itemType, Rows<ItemMatTable>& rows) const
{
    const RowList<ItemMatTable> all = ItemMatTable::FindAll();
    rows = FilterRows(all, [itemType](const ItemMatTable& row) { return row.itemType == itemType; });
    return !all.empty();
}

bool IUtilFunction::TryFindEquipPrevLevelTable(std::int32_t equipLevelID, std::int32_t nowLevel,
                                               const ItemEquipLevelTable*& row) const
{
    return TryFindLevelByDelta(*this, equipLevelID, nowLevel, -1, row);
}

bool IUtilFunction::TryFindEquipNextLevelTable(std::int32_t equipLevelID, std::int32_t nowLevel,
                                               const ItemEquipLevelTable*& row) const
{
    return TryFindLevelByDelta(*this, equipLevelID, nowLevel, 1, row);
}

bool IUtilFunction::TryFindEquipLevelTables(std::int32_t equipLevelID, RowList<ItemEquipLevelTable>& rows) const
{
    // Assigns the group first and then tests it, so the caller's list is replaced on failure as
    // well.
    return !(rows = ItemEquipLevelTable::FindGroup(equipLevelID)).empty();
}

bool IUtilFunction::TryFindEquipNextGradeTable(std::int32_t equipID, std::int32_t nowGrade,
                                               const ItemEquipGradeTable*& row) const
{
    return TryFindEquipGradeTable(equipID, nowGrade + 1, row);
}

bool IUtilFunction::TryFindEquipGradeTables(std::int32_t equipID, RowList<ItemEquipGradeTable>& rows) const
{
    return !(rows = ItemEquipGradeTable::FindGroup(equipID)).empty();
}

// Maps grades 7, 8 and 9 to sub-grades 1, 2 and 3. All other grades give 0 and false.
bool IUtilFunction::TryFindSubGrade(std::int32_t grade, std::int32_t& subGrade) const
{
    subGrade = grade >= 7 && grade <= 9 ? grade - 6 : 0;
    return subGrade != 0;
}

bool IUtilFunction::TryFindMaxGradeOfAllEquip(std::int32_t& grade) const
{
    // Serves as the floor of the search and as the result when there are no groups.
    grade = 0;
    const auto groups = ItemEquipGradeTable::FindGroupAll();
    for (const RowList<ItemEquipGradeTable> group : groups) {
        for (const ItemEquipGradeTable* row : group)
            grade = std::max(grade, row->grade);
    }
    return !groups.empty();
}

// Adds up the grade bonuses of the wanted type from the given grade downwards, then the main stat
// if it has that type. Bonuses of 10, 20 and 30 at grades 1 to 3 give 60 at grade 3, before the
// main stat. If the rows for the item, grade and level cannot be found, the value is 0.
std::pair<EActorStatusType, std::int32_t> IUtilFunction::CalculateStatusValue(EActorStatusType statusType,
                                                                              std::int32_t equipID, std::int32_t grade,
                                                                              std::int32_t level) const
{
    const std::optional<EquipRows> rows = FindEquipRows(equipID, grade, level);
    if (!rows)
        return {statusType, 0};

    double total = 0; // holds every sum of 32-bit numbers exactly
    for (const ItemEquipGradeTable* row = rows->grade; row != nullptr;) {
        if (row->statusType == statusType)
            total += row->statusValue;
        // The return value is not needed, because the loop ends once row becomes null. A gap in
        // the grades therefore ends the sum there.
        TryFindEquipPrevGradeTable(equipID, row->grade, row);
    }
    // The level row names the type of the main stat, which is added once and not for each grade.
    if (rows->level->status == statusType)
        total += EquipMainStat(*rows->grade, *rows->level);
    using Limits = std::numeric_limits<std::int32_t>;
    // The clamp has to come before the cast, since converting a double outside the range of the
    // integer type is undefined.
    return {statusType, static_cast<std::int32_t>(std::clamp<double>(total, Limits::min(), Limits::max()))};
}

bool IUtilFunction::CheckUsableGradeUpMat(std::int32_t targetEquipID, std::int32_t targetGrade, std::int32_t matEquipID,
                                          std::int32_t matGrade) const
{
    const ItemEquipGradeTable* target = nullptr;
    const ItemEquipTable* mat = nullptr;
    // The order matters: both rows must be found before IsGradeUpMat may dereference them.
    return TryFindEquipGradeTable(targetEquipID, targetGrade, target) && TryFindEquip(matEquipID, mat) &&
           IsGradeUpMat(*target, *mat, matGrade);
}

// Decides by the target row's cost type, which also sets the meaning of upCostValue: an item ID
// for UniqueItem, a grade in the default case.
bool IUtilFunction::IsGradeUpMat(const ItemEquipGradeTable& target, const ItemEquipTable& mat, std::int32_t matGrade)
{
    switch (target.upCostType) {
    case EUpCostType::None:
    case EUpCostType::ConsumeID:
        // With these two types no equipment can serve as material.
        return false;
    case EUpCostType::UniqueItem:
        // The material must be that very item at the same grade as the target row.
        return matGrade == target.grade && mat.ID == target.upCostValue;
    default:
        // Here the kind of equipment counts and not the item: with an upCostValue of 3, a grade 3
        // item fits if its type maps to the cost type.
        return matGrade == target.upCostValue && EnumConvert::Equip2UpCost(mat.equipType) == target.upCostType;
    }
}

}
