/*
 * Plays the sign-in steps in turn: a state is handed out, exchanged once for tokens, and the
 * refresh token then brings new access tokens until it is revoked. Answer finds the path, locks,
 * and gives the form's one field to the method for it. The open states and the revoked tokens are
 * all that is remembered, and the private methods count on the lock that Answer holds.
 */
#include "server/AppleMiddleware.h"

#include "engine/Clock.h"
#include "engine/Cryptography.h"
#include "engine/formats/Json.h"
#include "engine/net/HttpAddress.h"
#include "engine/text/Pieces.h"
#include "services/account/apple/AuthorizationMiddleware.h"

namespace LocalServer {

namespace {

using Records = Tarnwick::AppleLogin::AuthorizationMiddleware;

// Goes out in the same way as a success: Answer sets only the body and the content type, so the
// client can tell a refusal by the body alone.
constexpr const char* Refusal = R"({"ErrorCode":1})";
constexpr const char* IdToken = "test-apple-account";
// IsValid knows a refresh token by this prefix and keeps no list of those given out, so one from
// an earlier run still works. Another prefix here would refuse the tokens that clients have saved.
constexpr const char* RefreshTokenPrefix = "test-refresh-";
constexpr std::size_t TokenSize = 16; // bytes
constexpr std::size_t MostOpenStates = 64;

std::string NewToken()
{
    return engine::RandomHexadecimal(TokenSize);
}

engine::DateTime ExpirationTime()
{
    return engine::Clock::UtcNow().AddHours(1);
}

std::string FieldOf(std::string_view form, const std::string& name)
{
    // Stays empty when the field is missing, and the last one wins when it comes twice. The "=" in
    // the comparison keeps "states=1" from passing for "state".
    std::string value;
    engine::ForEachPiece(form, '&', [&](std::string_view field) {
        if (field.starts_with(name + "="))
            value = engine::UnescapeUrl(field.substr(name.size() + 1));
    });
    return value;
}

}

std::optional<engine::HttpServerAnswer> AppleMiddleware::Answer(const engine::HttpServerRequest& request)
{
    static constexpr struct
    {
        std::string_view path;
        const char* field;
        std::string (AppleMiddleware::*answer)(const std::string&);
    } Paths[] = {{"/GenerateUserState", "packageName", &AppleMiddleware::GenerateUserState},
                 {"/GenerateAccessToken", "state", &AppleMiddleware::GenerateAccessToken},
                 {"/RefreshAccessToken", "refreshToken", &AppleMiddleware::RefreshAccessToken},
                 {"/RevokeAccessToken", "refreshToken", &AppleMiddleware::RevokeAccessToken}};

    for (const auto& [path, field, answer] : Paths) {
        if (request.method == "POST" && request.path == path) {
            const std::scoped_lock lock(m_mutex);
            return engine::HttpServerAnswer{.body = (this->*answer)(FieldOf(request.body, field)),
                                            .contentType = "application/json"};
        }
    }
    return std::nullopt;
}

std::string AppleMiddleware::GenerateUserState(const std::string& packageName)
{
    if (packageName.empty())
        return Refusal;
    // With 64 states open, the next request drops the oldest, and whoever still holds that one is
    // refused by GenerateAccessToken.
    if (m_openStates.size() == MostOpenStates)
        m_openStates.pop_front();
    return engine::WriteJson(Records::CGenerateUserState{.State = m_openStates.emplace_back(NewToken())});
}

std::string AppleMiddleware::GenerateAccessToken(const std::string& state)
{
    // Erasing is the check as well: a count of 0 means that the state was never given out, was
    // used before or was dropped, so each state works once.
    if (std::erase(m_openStates, state) == 0)
        return Refusal;
    const Records::CGenerateAccessToken tokens{NewToken(), IdToken, RefreshTokenPrefix + NewToken(), ExpirationTime()};
    return engine::WriteJson(Records::CGenerateAccessTokenData{.AccessToken = tokens});
}

std::string AppleMiddleware::RefreshAccessToken(const std::string& refreshToken)
{
    if (!IsValid(refreshToken))
        return Refusal;
    const Records::CRefreshAccessToken tokens{NewToken(), IdToken, ExpirationTime()};
    return engine::WriteJson(Records::CRefreshAccessTokenData{.AccessToken = tokens});
}

// Also for one that is of no use already: the client forgets a token only when it was revoked.
std::string AppleMiddleware::RevokeAccessToken(const std::string& refreshToken)
{
    if (IsValid(refreshToken))
        m_revoked.insert(refreshToken);
    return engine::WriteJson(Records::CRevokeAccessToken{});
}

bool AppleMiddleware::IsValid(const std::string& refreshToken) const
{
    return refreshToken.starts_with(RefreshTokenPrefix) && !m_revoked.contains(refreshToken);
}

}
