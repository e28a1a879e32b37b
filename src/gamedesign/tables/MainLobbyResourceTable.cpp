/*
 * Describes a background schedule row: the base first, then three text members.
 */
#include "gamedesign/tables/MainLobbyResourceTable.h"

ENGINE_DESCRIBE(MainLobbyResourceTable, "MainLobbyResourceTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(startTime, endTime, changeBackground);
}
