/*
 * Describes history lines by the kind of happening and its text.
 */
#include "gamedesign/tables/GuildHistoryTable.h"

ENGINE_DESCRIBE(GuildHistoryTable, "GuildHistoryTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(guildHistoryType, description);
}
