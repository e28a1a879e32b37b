/*
 * Answers questions about a character's level rows and about the grade that a level stands for.
 * The status lookups fetch a group of PlayerStatusLevelTable rows by statusID and walk it for
 * module slots or own-status bonuses, with results in out parameters and a bool for success.
 * Several of them lean on row order: the first row supplies the slot layout, the last row stands
 * for the top level, and changes are found between neighbours. The grade methods read no table and
 * work from the level number alone, with 30 and 72 as borders.
 */
#include "engine/Log.h"
#include "gamedesign/tables/ModuleTable.h"
#include "gamedesign/tables/PlayerStatusLevelTable.h"
#include "resources/lookups/IUtilFunction.h"
#include "resources/lookups/RowSearch.h"

#include <algorithm>

namespace Tarnwick {

namespace {

// Levels 1 to 30 form five grades of six levels, and levels 31 to 72 form six grades of seven. The
// literals 5, 6, 7 and 32 in the grade methods below follow from these two borders, so they must
// change together.
constexpr std::int32_t LastLevelOfFirstType = 30;
constexpr std::int32_t LastGradeLevel = 72;

using StatusRows = CorvexSDK::RowList<PlayerStatusLevelTable>;

// Whether a slot of the row holds the module at a level that matches. Empty slots hold none.
template <std::predicate<std::int32_t> Predicate>
bool HasModule(const PlayerStatusLevelTable& row, std::int32_t moduleID, Predicate matches)
{
    const auto ids = row.moduleIDs();
    const auto levels = row.moduleLvs();
    for (std::size_t slot = 0; slot < ids.size(); ++slot) {
        // The two arrays run in parallel: the level at an index belongs to the module ID at the
        // same index.
        if (ids[slot] >= 1 && ids[slot] == moduleID && matches(levels[slot]))
            return true;
    }
    return false;
}

// Level 0 counts as unlocked; a negative level does not.
bool IsUnlocked(std::int32_t moduleLv)
{
    return moduleLv >= 0;
}

CharacterOwnStatus OwnStatusOf(const PlayerStatusLevelTable& row)
{
    return {row.ownStatusType, row.ownStatusValue, row.level};
}

// A null row resets the status to its default, so a caller never keeps a value from an earlier
// call.
bool TryGetOwnStatus(const PlayerStatusLevelTable* row, CharacterOwnStatus& status)
{
    status = row != nullptr ? OwnStatusOf(*row) : CharacterOwnStatus();
    return row != nullptr;
}

// The rows up to that level that give a bonus.
std::vector<const PlayerStatusLevelTable*> FindBonuses(StatusRows rows, std::int32_t level)
{
    return FilterRows(
        rows, [level](const PlayerStatusLevelTable& row) { return row.level <= level && row.ownStatusValue > 0; });
}

}

bool IUtilFunction::TryFindPlayerStatusMaxLevel(std::string_view statusID, std::int32_t& level) const
{
    const StatusRows rows = PlayerStatusLevelTable::FindGroup(statusID);
    // An unknown group yields -1, while a known one starts from 0 and can only rise from there.
    level = rows ? 0 : -1;
    for (const PlayerStatusLevelTable* row : rows)
        level = std::max(level, row->level);
    return static_cast<bool>(rows);
}

bool IUtilFunction::TryFindPlayerStatusLevelTable(std::string_view statusID, std::int32_t level,
                                                  const PlayerStatusLevelTable*& row) const
{
    row = FindRow(PlayerStatusLevelTable::FindGroup(statusID), &PlayerStatusLevelTable::level, level);
    return row != nullptr;
}

// Level 0 is enough for a match here, since the test is IsUnlocked and not a particular module
// level.
bool IUtilFunction::TryFindPlayerStatusLevelModuleMinLevel(std::string_view statusID, std::int32_t moduleID,
                                                           const PlayerStatusLevelTable*& row) const
{
    row = FindRow(PlayerStatusLevelTable::FindGroup(statusID),
                  [moduleID](const PlayerStatusLevelTable& level) { return HasModule(level, moduleID, IsUnlocked); });
    return row != nullptr;
}

bool IUtilFunction::TryFindPlayerStatusLevelModuleMaxLevel(std::string_view statusID, std::int32_t moduleID,
                                                           const PlayerStatusLevelTable*& row) const
{
    const StatusRows rows = PlayerStatusLevelTable::FindGroup(statusID);
    // Only the last row is tested. If it lacks the module, the lookup fails without trying lower
    // rows.
    row = !rows.empty() && HasModule(*rows.back(), moduleID, IsUnlocked) ? rows.back() : nullptr;
    return row != nullptr;
}

bool IUtilFunction::TryFindPlayerStatusUnlockModuleLevel(std::string_view statusID, std::int32_t moduleID,
                                                         std::int32_t& level) const
{
    const PlayerStatusLevelTable* row = nullptr;
    // The row pointer decides both results, so a level of -1 and a return of false go together.
    level = TryFindPlayerStatusLevelModuleMinLevel(statusID, moduleID, row) ? row->level : -1;
    return row != nullptr;
}

// Unlike the overload without moduleLv, this one wants a row where the module has exactly that
// level, so a row that skips past it does not match.
bool IUtilFunction::TryFindPlayerStatusUnlockModuleLevel(std::string_view statusID, std::int32_t moduleID,
                                                         std::int32_t moduleLv, std::int32_t& level) const
{
    const PlayerStatusLevelTable* row =
        FindRow(PlayerStatusLevelTable::FindGroup(statusID), [&](const PlayerStatusLevelTable& candidate) {
            return HasModule(candidate, moduleID, [moduleLv](std::int32_t level) { return level == moduleLv; });
        });
    level = row != nullptr ? row->level : -1;
    return row != nullptr;
}

// Compares each row's module levels with those of the row before and records the rows where at
// least one slot differs. With levels 0, 0, 1, 1 in the first slot, only the third row is
// recorded, with unlock1 set. The result is true for a group with rows even if nothing changes in
// it.
bool IUtilFunction::TryFindPlayerStatusChangeModuleLevel(std::string_view statusID,
                                                         std::vector<ChangeModuleInfo>& changes) const
{
    changes.clear();
    const StatusRows rows = PlayerStatusLevelTable::FindGroup(statusID);
    if (rows.empty())
        return false;
    const auto ids = rows.front()->moduleIDs();
    // The first row is its own baseline, so it never counts as a change. The module IDs are also
    // taken from it and hold for the whole group.
    auto levels = rows.front()->moduleLvs();
    for (const PlayerStatusLevelTable* row : rows) {
        const auto newLevels = row->moduleLvs();
        const auto isChanged = [&](std::size_t slot) { return ids[slot] >= 1 && newLevels[slot] != levels[slot]; };
        const ChangeModuleInfo change{isChanged(0), isChanged(1), isChanged(2), isChanged(3), row};
        if (change.unlock1 || change.unlock2 || change.unlock3 || change.unlock4)
            changes.push_back(change);
        // Moves the baseline forward so that the next row is measured against this one and not
        // against the first.
        levels = newLevels;
    }
    return true;
}

// Reads the first row alone, on the premise that a slot keeps its module throughout the group. IDs
// come out in slot order without the empty slots.
bool IUtilFunction::TryFindPlayerStatusAllModuleID(std::string_view statusID,
                                                   std::vector<std::int32_t>& moduleIDs) const
{
    moduleIDs.clear();
    const StatusRows rows = PlayerStatusLevelTable::FindGroup(statusID);
    if (rows.empty())
        return false;
    std::ranges::copy_if(rows.front()->moduleIDs(), std::back_inserter(moduleIDs),
                         [](std::int32_t id) { return id >= 1; });
    return true;
}

// Collects the module's rows in rising level order, one for each level, by waiting for level 1,
// then 2 and so on. Levels 0, 1, 1, 2 over four rows ask for module levels 1 and 2 once each. If a
// level is left out, as in 1, 3, the wait for 2 never ends and nothing more is added. The result
// tells whether the status group was found, so rows may be empty on true.
bool IUtilFunction::TryFindPlayerStatusAllModuleTable(std::string_view statusID, std::int32_t moduleID,
                                                      Rows<ModuleTable>& rows) const
{
    rows.clear();
    const StatusRows statusRows = PlayerStatusLevelTable::FindGroup(statusID);
    std::int32_t expectedLevel = 1;
    for (const PlayerStatusLevelTable* row : statusRows) {
        const auto ids = row->moduleIDs();
        const auto levels = row->moduleLvs();
        for (std::size_t slot = 0; slot < ids.size(); ++slot) {
            if (ids[slot] != moduleID || levels[slot] != expectedLevel)
                continue;
            const ModuleTable* module = nullptr;
            if (TryFindModule(moduleID, expectedLevel, module))
                rows.push_back(module);
            // Advances even when the module table has no such level, so one missing row does not
            // block the higher levels.
            ++expectedLevel;
        }
    }
    return static_cast<bool>(statusRows);
}

// Sums the bonuses up to the level separately for each status type. Negative values count here as
// well, whereas FindBonuses takes positive ones only.
bool IUtilFunction::TryGetCharacterValidOwnStatusList(
    std::string_view statusID, std::int32_t level, engine::OrderedMap<EActorStatusType, std::int32_t>& statuses) const
{
    statuses.clear();
    for (const PlayerStatusLevelTable* row : PlayerStatusLevelTable::FindGroup(statusID)) {
        if (row->level <= level && row->ownStatusValue != 0)
            statuses[row->ownStatusType] += row->ownStatusValue;
    }
    return !statuses.empty();
}

// Top means the first bonus in row order, and TryGetCharacterOwnStatusBottom takes the last one
// within the same level limit.
bool IUtilFunction::TryGetCharacterOwnStatusTop(std::string_view statusID, std::int32_t level,
                                                CharacterOwnStatus& status) const
{
    const auto bonuses = FindBonuses(PlayerStatusLevelTable::FindGroup(statusID), level);
    return TryGetOwnStatus(bonuses.empty() ? nullptr : bonuses.front(), status);
}

bool IUtilFunction::TryGetCharacterOwnStatusBottom(std::string_view statusID, std::int32_t level,
                                                   CharacterOwnStatus& status) const
{
    const auto bonuses = FindBonuses(PlayerStatusLevelTable::FindGroup(statusID), level);
    return TryGetOwnStatus(bonuses.empty() ? nullptr : bonuses.back(), status);
}

// Reports the type and level of the first bonus row together with the sum of all bonus values up
// to the level.
bool IUtilFunction::TryGetCharacterOwnStatusBottomCumulativeAll(std::string_view statusID, std::int32_t level,
                                                                CharacterOwnStatus& status) const
{
    const StatusRows rows = PlayerStatusLevelTable::FindGroup(statusID);
    const auto bonuses = FindBonuses(rows, level);
    if (!TryGetOwnStatus(bonuses.empty() ? nullptr : bonuses.front(), status)) {
        // The warning is kept for a group that exists but has no bonus yet; an unknown statusID
        // fails silently.
        if (rows)
            engine::Log::Warning("StatusType을 찾을 수 없습니다.");
        return false;
    }
    // The first bonus is added again by the loop, so its value must be cleared first. Bonuses of 5
    // and 10 give 15, not 20.
    status.value = 0;
    for (const PlayerStatusLevelTable* row : bonuses)
        status.value += row->ownStatusValue;
    return true;
}

// Lists the bonuses with no level limit. A group without any bonus still returns true with an
// empty list.
bool IUtilFunction::TryGetCharacterOwnStatusAll(std::string_view statusID,
                                                std::vector<CharacterOwnStatus>& statuses) const
{
    statuses.clear();
    const StatusRows rows = PlayerStatusLevelTable::FindGroup(statusID);
    for (const PlayerStatusLevelTable* row : rows) {
        if (row->ownStatusValue >= 1)
            statuses.push_back(OwnStatusOf(*row));
    }
    return static_cast<bool>(rows);
}

// Turns the single bonuses into running totals, so 5, 10, 10 becomes 5, 15, 25. A total makes
// sense for one status type only, so a second type empties the list and fails.
bool IUtilFunction::TryGetCharacterOwnStatusCumulativeAll(std::string_view statusID,
                                                          std::vector<CharacterOwnStatus>& statuses) const
{
    if (!TryGetCharacterOwnStatusAll(statusID, statuses))
        return false;
    std::int32_t total = 0;
    for (CharacterOwnStatus& status : statuses) {
        if (status.type != statuses.front().type) {
            statuses.clear();
            return false;
        }
        status.value = total += status.value;
    }
    return true;
}

bool IUtilFunction::TryGetCharacterGradeType(std::int32_t level, std::int32_t& type) const
{
    type = level < 1 || level > LastGradeLevel ? -1 : level <= LastLevelOfFirstType ? 1 : 2;
    return type > 0;
}

bool IUtilFunction::TryGetCharacterGradePieceCapacity(std::int32_t level, std::int32_t& capacity) const
{
    std::int32_t type = 0;
    // Yields 5 pieces for type 1 and 6 for type 2, one less than the number of levels in a grade.
    capacity = TryGetCharacterGradeType(level, type) ? 4 + type : -1;
    return type > 0;
}

bool IUtilFunction::TryGetCharacterValidGrade(std::int32_t level, GradePieces& grade) const
{
    std::int32_t capacity = 0;
    const bool isValid = TryGetCharacterGradePieceCapacity(level, capacity);
    const std::int32_t levels = capacity + 1;
    // An invalid level leaves capacity at -1 and levels at 0, so the division must stay in the
    // branch guarded by isValid. For valid input, level 12 gives {2, 6} and level 13 gives {2, 1}.
    grade = isValid ? GradePieces{level / levels, (level - 1) % levels + 1} : GradePieces{-1, -1};
    return isValid;
}

// Splits a level into a grade counted from 1 and the pieces filled in it. Level 6 gives {1, 5},
// level 7 {2, 0}, level 32 {6, 0} and level 72 {11, 5}. Levels below 1 give {0, 0} and still
// return true; only levels above 72 fail.
bool IUtilFunction::TryGetCharacterViewGrade(std::int32_t level, GradePieces& grade) const
{
    if (level < 1)
        grade = {0, 0};
    else if (level <= LastLevelOfFirstType)
        grade = {(level - 1) / 6 + 1, (level - 1) % 6};
    else if (level == LastLevelOfFirstType + 1)
        grade = {5, 6};
    else if (level <= LastGradeLevel)
        grade = {(level - 32) / 7 + 6, (level - 32) % 7};
    else
        grade = {-1, -1};
    return level <= LastGradeLevel;
}

// Counts completed grades, so the number rises on the last level of a grade: level 5 gives {0, 4}
// and level 6 gives {1, 5}. The count starts over after level 30, where 31 gives {0, 0} and 37
// gives {1, 6}.
bool IUtilFunction::TryGetCharacterViewCompleteGrade(std::int32_t level, GradePieces& grade) const
{
    const std::int32_t levelOfType = level - LastLevelOfFirstType;
    if (level < 1)
        grade = {0, 0};
    else if (levelOfType <= 0)
        grade = {level / 6, (level - 1) % 6};
    else if (level <= LastGradeLevel)
        grade = {levelOfType / 7, (levelOfType - 1) % 7};
    else
        grade = {-1, -1};
    return level <= LastGradeLevel;
}

}
