/*
 * Describes the columns of emblem parts, after the inherited number key.
 */
#include "gamedesign/tables/GuildEmblemTable.h"

ENGINE_DESCRIBE(GuildEmblemTable, "GuildEmblemTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(emblemType, order, conditionType, value, icon);
}
