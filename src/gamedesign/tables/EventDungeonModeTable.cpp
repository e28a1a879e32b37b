/*
 * Describes a season of an event dungeon, with its start and end as text, unlike the DateTime
 * columns of BossChallengeModeTable.
 */
#include "gamedesign/tables/EventDungeonModeTable.h"

ENGINE_DESCRIBE(EventDungeonModeTable, "EventDungeonModeTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(startTime, endTime, season, dungeonModeImageName, conditionType, conditionValue, title, adMaxCount,
                   adCoolTime, newHighlight);
}
