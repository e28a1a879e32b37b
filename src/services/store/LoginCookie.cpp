/*
 * Describes the fields of LoginCookie so that the engine can store it.
 */
#include "services/store/LoginCookie.h"

namespace Tarnwick {

ENGINE_DESCRIBE(LoginCookie, "Tarnwick.LoginCookie")
{
    ENGINE_MEMBERS(UserID, AccessToken, CountryCode, DeviceSyncID, LoginTime);
}

}
