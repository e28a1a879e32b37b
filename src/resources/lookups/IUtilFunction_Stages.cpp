/*
 * Finds stages by ID, by type or by their group and step level, and the waves and event seasons
 * that belong to them. The look-ups for a single mode fix the type and share TryFindStage, which
 * scans the whole dungeon table. Moving to the next or previous main stage is built on the main
 * stage look-up, with GetFindLastStep supplying the end of the group before. Event seasons and
 * closing times are judged by DateTimeHelper::Now at the moment of the call.
 */
#include "gamedesign/tables/EventDungeonModeRewardRuleTable.h"
#include "gamedesign/tables/EventDungeonModeTable.h"
#include "gamedesign/tables/WaveTable.h"
#include "resources/lookups/IUtilFunction.h"
#include "resources/lookups/RowSearch.h"
#include "user/rules/DateTimeHelper.h"

#include <set>

namespace Tarnwick {

namespace {

using DungeonType = DungeonTable::DungeonType;

// All three columns must match, since the same group and step levels may occur under several
// types. Row is set to null when nothing does, which the chained searches below rely on.
bool TryFindStage(DungeonType type, std::int32_t groupLv, std::int32_t stepLv, const DungeonTable*& row)
{
    row = FindRow(DungeonTable::FindAll(), [&](const DungeonTable& stage) {
        return stage.type == type && stage.groupLevel == groupLv && stage.stepLevel == stepLv;
    });
    return row != nullptr;
}

}

bool IUtilFunction::TryFindDungeon(std::int32_t dungeonID, const DungeonTable*& row) const
{
    return (row = DungeonTable::Find(dungeonID)) != nullptr;
}

bool IUtilFunction::TryFindDungeon(DungeonType type, std::int32_t groupLv, std::int32_t stepLv,
                                   const DungeonTable*& row) const
{
    // Needed because a rejected type skips TryFindStage, which would otherwise set row.
    row = nullptr;
    // Accepts the enum's span from MainStage to CandyDrop without the two temporary types inside
    // it. This depends on the order of the enumerators: a type placed outside the span is turned
    // down until the bounds change.
    const bool isMode = type >= DungeonType::MainStage && type <= DungeonType::CandyDrop &&
                        type != DungeonType::TempType1 && type != DungeonType::TempType2;
    return isMode && TryFindStage(type, groupLv, stepLv, row);
}

bool IUtilFunction::TryFindDungeons(DungeonType type, Rows<DungeonTable>& rows) const
{
    rows = FilterRows(DungeonTable::FindAll(), [type](const DungeonTable& row) { return row.type == type; });
    return !rows.empty();
}

bool IUtilFunction::TryFindDungeonGroup(std::int32_t groupLv, Rows<DungeonTable>& rows) const
{
    // Filters by group level alone, so stages of different types with that level come back
    // together.
    rows =
        FilterRows(DungeonTable::FindAll(), [groupLv](const DungeonTable& row) { return row.groupLevel == groupLv; });
    return !rows.empty();
}

bool IUtilFunction::TryFindMainDungeon(std::int32_t groupLv, std::int32_t stepLv, const DungeonTable*& row) const
{
    return TryFindStage(DungeonType::MainStage, groupLv, stepLv, row);
}

bool IUtilFunction::TryFindHardDungeon(std::int32_t groupLv, std::int32_t stepLv, const DungeonTable*& row) const
{
    return TryFindStage(DungeonType::HardStage, groupLv, stepLv, row);
}

bool IUtilFunction::TryFindEventStageDungeon(std::int32_t groupLv, std::int32_t stepLv, const DungeonTable*& row) const
{
    return TryFindStage(DungeonType::EventStage, groupLv, stepLv, row);
}

bool IUtilFunction::TryFindGoldRushDungeon(std::int32_t groupLv, std::int32_t stepLv, const DungeonTable*& row) const
{
    return TryFindStage(DungeonType::GoldRush, groupLv, stepLv, row);
}

bool IUtilFunction::TryFindDefenceDungeon(std::int32_t groupLv, std::int32_t stepLv, const DungeonTable*& row) const
{
    return TryFindStage(DungeonType::Defence, groupLv, stepLv, row);
}

bool IUtilFunction::TryFindCandyDropDungeon(std::int32_t groupLv, std::int32_t stepLv, const DungeonTable*& row) const
{
    return TryFindStage(DungeonType::CandyDrop, groupLv, stepLv, row);
}

bool IUtilFunction::TryFindBossChallengeDungeon(std::int32_t groupLv, std::int32_t stepLv,
                                                const DungeonTable*& row) const
{
    return TryFindStage(DungeonType::BossChallenge, groupLv, stepLv, row);
}

bool IUtilFunction::TryFindNextMainDungeon(std::int32_t groupLv, std::int32_t stepLv, const DungeonTable*& row) const
{
    // Tries the next step of the group first and falls back to step 1 of the next group. If group
    // 3 ends at step 10, then 3-10 looks for 3-11 and settles on 4-1; after the last group both
    // searches fail and row is null.
    return TryFindMainDungeon(groupLv, stepLv + 1, row) || TryFindMainDungeon(groupLv + 1, 1, row);
}

bool IUtilFunction::TryFindPrevMainDungeon(std::int32_t groupLv, std::int32_t stepLv, const DungeonTable*& row) const
{
    // The last step is only worked out when the group has no lower step. From 4-1 the search for
    // 4-0 fails, and if group 3 has steps 1 to 10 it ends at 3-10. With no group before, the last
    // step is -1 and the second search finds no ordinary stage.
    return TryFindMainDungeon(groupLv, stepLv - 1, row) ||
           TryFindMainDungeon(groupLv - 1, GetFindLastStep(groupLv - 1), row);
}

std::int32_t IUtilFunction::GetFindLastStep(std::int32_t groupLv) const
{
    // Collected first so that neither the order of the rows nor repeated steps affect the count
    // below.
    std::set<std::int32_t> steps;
    for (const DungeonTable* stage : DungeonTable::FindAll()) {
        if (stage->type == DungeonType::MainStage && stage->groupLevel == groupLv)
            steps.insert(stage->stepLevel);
    }
    std::int32_t last = 0;
    // Counts up from 1 and stops at the first gap, so steps 1, 2, 3 and 5 give 3, not 5. Without a
    // step 1 the result is -1.
    while (steps.contains(last + 1))
        ++last;
    return last > 0 ? last : -1;
}

bool IUtilFunction::TryFindDungeonWave(std::string_view waveID, RowList<WaveTable>& rows) const
{
    return !(rows = WaveTable::FindGroup(waveID)).empty();
}

bool IUtilFunction::TryFindEventDungeon(std::int32_t dungeonID, RowList<EventDungeonModeTable>& rows) const
{
    return static_cast<bool>(rows = EventDungeonModeTable::FindGroup(dungeonID));
}

bool IUtilFunction::TryFindEventDungeonModeNow(std::int32_t dungeonID, const EventDungeonModeTable*& row) const
{
    const engine::DateTime now = DateTimeHelper::Now();
    // Should two seasons overlap, the one that stands first in the group is taken. A season whose
    // times cannot be read never counts as running.
    row = FindRow(EventDungeonModeTable::FindGroup(dungeonID), [now](const EventDungeonModeTable& season) {
        return IsRunning(season, &EventDungeonModeTable::startTime, &EventDungeonModeTable::endTime, now);
    });
    return row != nullptr;
}

bool IUtilFunction::TryFindEventDungeonRewardRule(std::int32_t dungeonID,
                                                  RowList<EventDungeonModeRewardRuleTable>& rows) const
{
    return static_cast<bool>(rows = EventDungeonModeRewardRuleTable::FindGroup(dungeonID));
}

bool IUtilFunction::IsDungeonOpen(std::optional<engine::DateTime> closeTime) const
{
    // No closing time means open without end. The closing moment itself already counts as closed,
    // whereas a season's end time still belongs to the season.
    return !closeTime || DateTimeHelper::Now() < *closeTime;
}

}
