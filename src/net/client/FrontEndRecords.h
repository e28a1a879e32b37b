#pragma once

#include "engine/DateTime.h"
#include "engine/OrderedMap.h"
#include "engine/Record.h"
#include "net/client/EServerGroupType.h"
#include "net/client/EStoreType.h"

#include <optional>
#include <string>

// The front-end check: JSON records by which the client learns whether it may play, and on which game server.
namespace Ostrafell::Wirestead::NetworkCommon {

ENGINE_ENUM(EFrontEndErrorCode, std::int16_t, "Ostrafell.Wirestead.NetworkCommon.EFrontEndErrorCode", UNKNOWN = -100,
            SUCCESS = 0, APP_UPDATE_REQUIRED = 1, NOT_EXIST_SRVER_CONNECT = 2, MAINTENANCE_TIME = 3);

struct CFrontEndRequestInfo
{
    EStoreType StoreType{};
    std::string BuildVersionString;
    EServerGroupType ForcedServerGroupType{};
};
ENGINE_RECORD(CFrontEndRequestInfo);

struct CMaintenanceInfo
{
    engine::DateTime StartTime;
    engine::DateTime EndTime;
    std::string Message;
};
ENGINE_RECORD(CMaintenanceInfo);

struct CUpdatableAppInfo
{
    std::string BuildVersion;
    std::string MarketURL;
};
ENGINE_RECORD(CUpdatableAppInfo);

struct CFrontEndResponseInfo
{
    EFrontEndErrorCode ErrorCode{};
    EServerGroupType ServerGroupType{};
    std::string CountryCode;
    std::string MarketURL;           // of a required update
    std::string ServerConnectionURL; // the game server's message address
    std::optional<CMaintenanceInfo> MaintenanceInfo;
    std::optional<CUpdatableAppInfo> UpdatableAppInfo; // an update on offer
    bool IsDeveloper = false;                          // the player picks one of the choiceable servers
    engine::OrderedMap<EServerGroupType, std::string> ChoiceableServerConnctionURLDic;
};
ENGINE_RECORD(CFrontEndResponseInfo);

}
