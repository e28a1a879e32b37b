#pragma once

#include "services/ELoginAuth.h"

#include <string>
#include <utility>

namespace Tarnwick {

// With what a sign-in is made.
struct AuthParam
{
    ENGINE_NESTED_ENUM(AuthResult, std::int32_t, "Tarnwick.AuthParam+AuthResult", None, Success, Cancel, Error);

    ELoginAuth authType{};
    std::string id4IDPW; // for e-mail and password only
    std::string pw4IDPW; // for e-mail and password only

    // Of kind None for what needs more than its kind.
    static AuthParam Create(ELoginAuth auth)
    {
        const bool isWhole = auth == ELoginAuth::Google || auth == ELoginAuth::Apple || auth == ELoginAuth::Guest;
        return {.authType = isWhole ? auth : ELoginAuth::None};
    }
    static AuthParam None() { return Create(ELoginAuth::None); }
    static AuthParam Google() { return Create(ELoginAuth::Google); }
    static AuthParam Apple() { return Create(ELoginAuth::Apple); }
    static AuthParam Guest() { return Create(ELoginAuth::Guest); }
    static AuthParam IDPW(std::string id, std::string password)
    {
        return {ELoginAuth::IDPW, std::move(id), std::move(password)};
    }
};

// How a sign-in ended.
struct SignInResult
{
    AuthParam::AuthResult outcome{};
    std::string userID; // counts with Success only. It is all that the game server's login asks for: never log it
};

}
