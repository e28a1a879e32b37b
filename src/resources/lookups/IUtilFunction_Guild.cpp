/*
 * Reads the guild tables for levels, emblems and history texts. The three level methods form a
 * chain in which GetGuildLevel and TryGetGuildLevel drop the values they don't need, and
 * TryGetGuildLevelExp does the work by walking the level rows.
 */
#include "gamedesign/tables/GuildEmblemTable.h"
#include "gamedesign/tables/GuildLevelTable.h"
#include "resources/lookups/IUtilFunction.h"
#include "resources/lookups/RowSearch.h"

namespace Tarnwick {

namespace {

IUtilFunction::Rows<GuildEmblemTable> FindEmblems(EEmblemType type)
{
    return FilterRows(GuildEmblemTable::FindAll(),
                      [type](const GuildEmblemTable& row) { return row.emblemType == type; });
}

}

bool IUtilFunction::TryFindGuildLevelTable(std::int32_t level, const GuildLevelTable*& row) const
{
    return (row = GuildLevelTable::Find(level)) != nullptr;
}

bool IUtilFunction::TryFindGuildLevelTableList(RowList<GuildLevelTable>& rows) const
{
    return !(rows = GuildLevelTable::FindAll()).empty();
}

// Ignores the success flag, since a failed lookup already leaves the level at 0.
std::int16_t IUtilFunction::GetGuildLevel(std::int64_t guildExp) const
{
    std::int16_t level = 0;
    std::int32_t maxMember = 0;
    TryGetGuildLevel(guildExp, level, maxMember);
    return level;
}

bool IUtilFunction::TryGetGuildLevel(std::int64_t guildExp, std::int16_t& level, std::int32_t& maxMember) const
{
    std::int64_t levelExp = 0;
    std::int32_t nextExp = 0;
    return TryGetGuildLevelExp(guildExp, level, maxMember, levelExp, nextExp);
}

// Counts the rows whose needed experience is reached, so the level is a position in the table and
// the rows must be sorted by rising needGuildEXP. With needs of 0, 100 and 300, 150 points give
// level 2, a levelExp of 50 and a nextExp of 200.
bool IUtilFunction::TryGetGuildLevelExp(std::int64_t guildExp, std::int16_t& level, std::int32_t& maxMember,
                                        std::int64_t& levelExp, std::int32_t& nextExp) const
{
    level = 0;
    maxMember = 0;
    levelExp = guildExp;
    // Stays 0 at the top level, where no further row sets it.
    nextExp = 0;
    std::int32_t reachedExp = 0;
    for (const GuildLevelTable* row : GuildLevelTable::FindAll()) {
        if (guildExp < row->needGuildEXP) {
            // This is the full width of the current level, not the points still missing.
            nextExp = row->needGuildEXP - reachedExp;
            break;
        }
        ++level;
        maxMember = row->maxMember;
        reachedExp = row->needGuildEXP;
        levelExp = guildExp - reachedExp;
    }
    return level > 0;
}

// Both pointers are set even if one lookup fails, so on false one of them may still be valid.
bool IUtilFunction::TryGetGuildEmblem(std::int32_t emblemID, std::int32_t backgroundID, const GuildEmblemTable*& emblem,
                                      const GuildEmblemTable*& background) const
{
    emblem = GuildEmblemTable::Find(emblemID);
    background = GuildEmblemTable::Find(backgroundID);
    return emblem != nullptr && background != nullptr;
}

bool IUtilFunction::TryGetGuildEmblemList(Rows<GuildEmblemTable>& emblems, Rows<GuildEmblemTable>& backgrounds) const
{
    emblems = FindEmblems(EEmblemType::Icon);
    backgrounds = FindEmblems(EEmblemType::Background);
    // Both kinds must have rows; on false one of the lists may still be filled.
    return !emblems.empty() && !backgrounds.empty();
}

bool IUtilFunction::TryGetGuildHistory(EGuildHistoryType type, const GuildHistoryTable*& row) const
{
    // The search goes by history type, not by row ID.
    return (row = FindRow(GuildHistoryTable::FindAll(), &GuildHistoryTable::guildHistoryType, type)) != nullptr;
}

}
