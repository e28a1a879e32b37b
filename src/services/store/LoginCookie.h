#pragma once

#include "engine/DateTime.h"
#include "engine/Record.h"

#include <cstdint>
#include <string>

namespace Tarnwick {

// The last successful login as the device keeps it.
struct LoginCookie
{
    std::int64_t UserID = 0; // 0: never logged in
    std::string AccessToken;
    std::string CountryCode;
    std::int64_t DeviceSyncID = 0;
    engine::DateTime LoginTime; // by the game clock

    static LoginCookie Default() { return {}; }
};
ENGINE_RECORD(LoginCookie);

}
