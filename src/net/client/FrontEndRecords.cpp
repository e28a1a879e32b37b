/*
 * Describes the members of the front-end records for the JSON reader and writer:
 * NetworkManagerBase writes the request and reads the response, in which the maintenance and
 * update records are nested.
 */
#include "net/client/FrontEndRecords.h"

namespace Ostrafell::Wirestead::NetworkCommon {

ENGINE_DESCRIBE(CFrontEndRequestInfo, "Ostrafell.Wirestead.NetworkCommon.CFrontEndRequestInfo")
{
    // A new member of a record has to be added to its list too, or the description does not know
    // it.
    ENGINE_MEMBERS(StoreType, BuildVersionString, ForcedServerGroupType);
}

ENGINE_DESCRIBE(CMaintenanceInfo, "Ostrafell.Wirestead.NetworkCommon.CMaintenanceInfo")
{
    ENGINE_MEMBERS(StartTime, EndTime, Message);
}

ENGINE_DESCRIBE(CUpdatableAppInfo, "Ostrafell.Wirestead.NetworkCommon.CUpdatableAppInfo")
{
    ENGINE_MEMBERS(BuildVersion, MarketURL);
}

ENGINE_DESCRIBE(CFrontEndResponseInfo, "Ostrafell.Wirestead.NetworkCommon.CFrontEndResponseInfo")
{
    ENGINE_MEMBERS(ErrorCode, ServerGroupType, CountryCode, MarketURL, ServerConnectionURL, MaintenanceInfo,
                   UpdatableAppInfo, IsDeveloper, ChoiceableServerConnctionURLDic);
}

}
