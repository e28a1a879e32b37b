#pragma once

#include "services/account/apple/AuthorizationMiddleware.h"

#include <optional>
#include <string>
#include <string_view>

namespace Tarnwick::AppleLogin {

// Apple's authorisation as the device keeps it, so that later runs need no browser: one entry of the plain preference
// store, enciphered with the device's ID.
struct SavedAuth
{
    std::string RawNonce; // of the browser sign-in that gave the tokens
    std::optional<AuthorizationMiddleware::CGenerateAccessToken> TokenResponse;

    // None unless the entry can be read and holds tokens.
    static std::optional<SavedAuth> Load();
    static std::string GetKey(std::string_view clientId);

    void SetRefreshAccessToken(std::string accessToken, std::string idToken, engine::DateTime expirationTime);
    void Save() const;
    // From the device, and from this record.
    void Delete();
};
ENGINE_RECORD(SavedAuth);

}
