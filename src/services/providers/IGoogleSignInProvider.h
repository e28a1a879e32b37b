#pragma once

#include "engine/Task.h"

#include <optional>
#include <string>

namespace Tarnwick {

// Lets the player pick a Google account in the browser.
class IGoogleSignInProvider
{
public:
    virtual ~IGoogleSignInProvider() = default;

    // Throws when the player cancels or the browser flow fails.
    virtual engine::Task<std::optional<std::string>> GetAccessToken() = 0;
    virtual bool HasSavedSignIn() const = 0;
    // Forgets the saved sign-in; its token is not revoked.
    virtual void SignOut() = 0;
};

}
