#pragma once

#include "services/ELoginAuth.h"

#include <string>

namespace Tarnwick {

// With what a sign-in is made.
struct AuthParam
{
    ELoginAuth authType{};
    std::string id4IDPW; // these two for e-mail and password only
    std::string pw4IDPW;

    // Of kind None for what needs more than its kind.
    static AuthParam Create(ELoginAuth auth)
    {
        const bool isWhole = auth == ELoginAuth::Google || auth == ELoginAuth::Apple || auth == ELoginAuth::Guest;
        return {.authType = isWhole ? auth : ELoginAuth::None};
    }
};

}
