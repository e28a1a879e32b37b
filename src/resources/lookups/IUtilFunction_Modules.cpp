/*
 * Builds core infos, finds the lowest, highest and neighbouring levels of cores and modules, and
 * follows the links from one module to those it evolves with or into. A core leads through its
 * coreLevelID to its level rows, and a level row leads on to a module. The first and last rows of
 * a group are taken for the lowest and highest level, so the tables must list levels in rising
 * order.
 */
#include "engine/Log.h"
#include "resources/items/CoreInfo.h"
#include "resources/lookups/IUtilFunction.h"
#include "resources/lookups/RowSearch.h"
#include "user/convert/ParseConvert.h"

namespace Tarnwick {

namespace {

const ModuleTable* FirstLevel(std::int32_t moduleID)
{
    const CorvexSDK::RowList<ModuleTable> rows = ModuleTable::FindGroup(moduleID);
    return rows.empty() ? nullptr : rows.front();
}

// The first of the module's rows that names another module in that column.
const ModuleTable* FindLink(std::int32_t moduleID, std::int32_t ModuleTable::* column)
{
    // Zero or a negative number in the column means that the row has no link.
    return FindRow(ModuleTable::FindGroup(moduleID), [column](const ModuleTable& row) { return row.*column > 0; });
}

// Takes two steps: the module's own row gives the other module's ID, and that ID gives the other
// module's first row. Null can therefore mean no link or a linked module without rows.
const ModuleTable* FindLinked(std::int32_t moduleID, std::int32_t ModuleTable::* column)
{
    const ModuleTable* link = FindLink(moduleID, column);
    return link != nullptr ? FirstLevel(link->*column) : nullptr;
}

// An unknown core gives an empty list, so callers need only one check for both kinds of miss.
CorvexSDK::RowList<CoreLevelTable> FindCoreLevels(std::int32_t coreID)
{
    const CoreTable* core = CoreTable::Find(coreID);
    return core != nullptr ? CoreLevelTable::FindGroup(core->coreLevelID) : CorvexSDK::RowList<CoreLevelTable>();
}

}

bool IUtilFunction::TryBuildCoreInfo(std::int32_t coreID, std::int32_t targetLevel, CoreInfo& info) const
{
    info = {};
    const CoreTable* core = nullptr;
    const CoreLevelTable* level = nullptr;
    // The order matters: coreLevelID may be read only after the first lookup has set core.
    if (!TryFindCoreTable(coreID, core) || !TryFindCoreLevelTable(core->coreLevelID, targetLevel, level))
        return false;
    info.coreTable = core;
    info.coreLevelTable = level;
    // The result is ignored because the module is optional: the call still succeeds without one.
    // The module is looked up at level 1 whatever targetLevel is.
    TryFindModule(level->moduleID, 1, info.moduleTable);
    return true;
}

bool IUtilFunction::TryFindCorePrevLevelTable(std::int32_t coreLevelID, std::int32_t nowLevel,
                                              const CoreLevelTable*& row) const
{
    // A level that has no row below it gives false and null, which also tells the caller that the
    // lowest level is reached.
    return TryFindCoreLevelTable(coreLevelID, nowLevel - 1, row);
}

bool IUtilFunction::TryFindCoreNextLevelTable(std::int32_t coreLevelID, std::int32_t nowLevel,
                                              const CoreLevelTable*& row) const
{
    return TryFindCoreLevelTable(coreLevelID, nowLevel + 1, row);
}

bool IUtilFunction::TryFindCoreMinLevel(std::int32_t coreID, std::int32_t& level) const
{
    const RowList<CoreLevelTable> rows = FindCoreLevels(coreID);
    // An unknown core or one without level rows gives -1 next to the false result.
    level = rows.empty() ? -1 : rows.front()->level;
    return !rows.empty();
}

bool IUtilFunction::TryFindCoreMaxLevel(std::int32_t coreID, std::int32_t& level) const
{
    const RowList<CoreLevelTable> rows = FindCoreLevels(coreID);
    level = rows.empty() ? -1 : rows.back()->level;
    return !rows.empty();
}

bool IUtilFunction::TryFindModuleMinLevel(std::int32_t moduleID, std::int32_t& level, const ModuleTable*& row) const
{
    row = FirstLevel(moduleID);
    level = row != nullptr ? row->level : -1;
    return row != nullptr;
}

bool IUtilFunction::TryFindModuleMaxLevel(std::int32_t moduleID, std::int32_t& level, const ModuleTable*& row) const
{
    const RowList<ModuleTable> rows = ModuleTable::FindGroup(moduleID);
    row = rows.empty() ? nullptr : rows.back();
    level = row != nullptr ? row->level : -1;
    return row != nullptr;
}

bool IUtilFunction::TryFindModuleEvolveChange(std::int32_t moduleID, const ModuleTable*& row) const
{
    return (row = FindLinked(moduleID, &ModuleTable::evolveChangeSkill)) != nullptr;
}

bool IUtilFunction::TryFindModuleEvolveCondition(std::int32_t moduleID, const ModuleTable*& row) const
{
    return (row = FindLinked(moduleID, &ModuleTable::evolveCondition)) != nullptr;
}

bool IUtilFunction::TryFindModuleEvolveCombination(std::int32_t moduleID, Rows<ModuleTable>& rows) const
{
    // The rows are appended one by one below, so those of an earlier call must go first.
    rows.clear();
    const ModuleTable* combined = FindRow(ModuleTable::FindGroup(moduleID),
                                          [](const ModuleTable& row) { return !row.evolveCombination.empty(); });
    if (combined == nullptr)
        return false;
    // The parsed text comes as groups of IDs, which are flattened into one list in the order they
    // are written.
    for (const auto& part : ParseConvert::ParseWithHeader(combined->evolveCombination, {'[', ']'}, ',')) {
        for (const std::int32_t id : part) {
            const ModuleTable* first = FirstLevel(id);
            // One ID without rows voids the whole combination, so the caller does not get a
            // partial list.
            if (first == nullptr) {
                rows.clear();
                return false;
            }
            rows.push_back(first);
        }
    }
    return true;
}

bool IUtilFunction::TryFindModuleEvolveAndCondition(std::int32_t moduleID, const ModuleTable*& evolved,
                                                    const ModuleTable*& needed) const
{
    if (TryFindModuleEvolveChange(moduleID, evolved) && TryFindModuleEvolveCondition(moduleID, needed))
        return true;
    engine::Log::Error(std::to_string(moduleID) + "이 유효하지 않습니다.");
    // Both are cleared because the first lookup may have set evolved before the second failed.
    evolved = needed = nullptr;
    return false;
}

// Gives the module's own row that carries the condition, whereas TryFindModuleEvolveCondition
// gives the first row of the module named in it.
bool IUtilFunction::TryFindModuleEvolvable(std::int32_t moduleID, const ModuleTable*& row) const
{
    return (row = FindLink(moduleID, &ModuleTable::evolveCondition)) != nullptr;
}

}
