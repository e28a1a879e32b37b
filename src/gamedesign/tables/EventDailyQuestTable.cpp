/*
 * Describes which quest stands on which day and in which place of an event.
 */
#include "gamedesign/tables/EventDailyQuestTable.h"

ENGINE_DESCRIBE(EventDailyQuestTable, "EventDailyQuestTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(eventDate, partPos, questID);
}
