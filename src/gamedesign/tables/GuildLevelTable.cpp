/*
 * Describes guild levels; the inherited ID comes before the three columns.
 */
#include "gamedesign/tables/GuildLevelTable.h"

ENGINE_DESCRIBE(GuildLevelTable, "GuildLevelTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(needGuildEXP, maxMember, playerModuleID);
}
