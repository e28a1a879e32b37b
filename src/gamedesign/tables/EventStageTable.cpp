/*
 * Describes stage events: the inherited ID, then a level group and title.
 */
#include "gamedesign/tables/EventStageTable.h"

ENGINE_DESCRIBE(EventStageTable, "EventStageTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(groupLevel, title);
}
