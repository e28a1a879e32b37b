#pragma once

#include "engine/net/HttpServer.h"

#include <deque>
#include <mutex>
#include <optional>
#include <set>
#include <string>

namespace LocalServer {

// The four paths of the server that stands between the client and Apple, as if one and the same Apple account always
// signed in. Its refresh tokens outlast it, as the client's saved authorisation does. Any thread may call it.
class AppleMiddleware
{
public:
    // None for a request that is not for it.
    std::optional<engine::HttpServerAnswer> Answer(const engine::HttpServerRequest& request);

private:
    // Each takes the value of its form's one field and gives the answer's JSON.
    std::string GenerateUserState(const std::string& packageName);
    std::string GenerateAccessToken(const std::string& state);
    std::string RefreshAccessToken(const std::string& refreshToken);
    std::string RevokeAccessToken(const std::string& refreshToken);

    bool IsValid(const std::string& refreshToken) const;

    std::mutex m_mutex;
    std::deque<std::string> m_openStates; // the oldest first
    std::set<std::string> m_revoked;
};

}
