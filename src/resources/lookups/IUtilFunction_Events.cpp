/*
 * Finds the rows of the event tables by ID and gathers the quests of a daily quest group. The
 * single-row lookups store the found pointer, or null, in the out parameter and return whether it
 * is set. TryFindEventQuestTable goes one step further and joins two tables, from the daily quest
 * rows to the quest rows.
 */
#include "gamedesign/tables/EventBilliardsTable.h"
#include "gamedesign/tables/EventCurrencyShopTable.h"
#include "gamedesign/tables/EventDailyQuestTable.h"
#include "gamedesign/tables/EventGroupTable.h"
#include "gamedesign/tables/EventLuckyDrawTable.h"
#include "gamedesign/tables/EventRelayQuestTable.h"
#include "gamedesign/tables/EventStageTable.h"
#include "gamedesign/tables/EventTable.h"
#include "resources/lookups/IUtilFunction.h"

namespace Tarnwick {

bool IUtilFunction::TryFindEventTable(std::int32_t eventID, const EventTable*& row) const
{
    // The pointer is written on failure too, so a row from an earlier call does not survive a
    // miss.
    return (row = EventTable::Find(eventID)) != nullptr;
}

bool IUtilFunction::TryFindEventGroupTable(std::int32_t eventGroupID, const EventGroupTable*& row) const
{
    return (row = EventGroupTable::Find(eventGroupID)) != nullptr;
}

bool IUtilFunction::TryFindEventRelayQuestTable(std::int32_t id, const EventRelayQuestTable*& row) const
{
    return (row = EventRelayQuestTable::Find(id)) != nullptr;
}

bool IUtilFunction::TryFindEventCurrencyShopTable(std::int32_t id, const EventCurrencyShopTable*& row) const
{
    return (row = EventCurrencyShopTable::Find(id)) != nullptr;
}

bool IUtilFunction::TryFindEventLuckyDrawTable(std::int32_t id, const EventLuckyDrawTable*& row) const
{
    return (row = EventLuckyDrawTable::Find(id)) != nullptr;
}

bool IUtilFunction::TryFindEventStageTable(std::int32_t id, const EventStageTable*& row) const
{
    return (row = EventStageTable::Find(id)) != nullptr;
}

bool IUtilFunction::TryFindEventBilliardsTable(std::int32_t id, const EventBilliardsTable*& row) const
{
    return (row = EventBilliardsTable::Find(id)) != nullptr;
}

bool IUtilFunction::TryFindEventDailyQuestTables(std::int32_t questGroupID, RowList<EventDailyQuestTable>& rows) const
{
    // An empty group counts as not found, and the caller's list is replaced by it.
    return !(rows = EventDailyQuestTable::FindGroup(questGroupID)).empty();
}

// Maps each quest ID of the group to the row of its step 1.
bool IUtilFunction::TryFindEventQuestTable(std::int32_t questGroupID,
                                           engine::OrderedMap<std::int32_t, const QuestTable*>& quests) const
{
    quests.clear();
    for (const EventDailyQuestTable* daily : EventDailyQuestTable::FindGroup(questGroupID)) {
        const QuestTable* firstStep = nullptr;
        // A quest without that row is left out and the others are still collected, so the map can
        // be smaller than the group. The result is false only when no quest was found.
        if (TryFindQuestTable(daily->questID, 1, firstStep))
            quests.emplace(daily->questID, firstStep);
    }
    return !quests.empty();
}

}
