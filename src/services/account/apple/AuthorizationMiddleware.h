#pragma once

#include "engine/DateTime.h"
#include "engine/Record.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace Tarnwick::AppleLogin {

// The calls on our server that stands between the program and Apple, and Apple's own page. Every call is answered once,
// on the main loop. An ErrorCode other than 0 is a failure.
class AuthorizationMiddleware
{
public:
    struct CGenerateUserState
    {
        std::int32_t ErrorCode = 0;
        std::string State;
    };
    struct CGenerateAccessToken
    {
        std::string AccessToken;
        std::string IdToken;
        std::string RefreshToken;
        engine::DateTime ExpirationTime;
    };
    struct CGenerateAccessTokenData
    {
        std::int32_t ErrorCode = 0;
        std::optional<CGenerateAccessToken> AccessToken;
    };
    struct CRefreshAccessToken
    {
        std::string AccessToken;
        std::string IdToken;
        engine::DateTime ExpirationTime;
    };
    struct CRefreshAccessTokenData
    {
        std::int32_t ErrorCode = 0;
        std::optional<CRefreshAccessToken> AccessToken;
    };
    struct CRevokeAccessToken
    {
        std::int32_t ErrorCode = 0;
    };

    // Gets none for a failure.
    template <class Result>
    using Callback = std::function<void(std::optional<Result>)>;

    static const std::string& Endpoint();
    static std::string AuthorizationEndpoint();
    static const std::string& ClientID();

    static void GenerateUserState(Callback<std::string> callback);
    static void GenerateAccessToken(const std::string& state, Callback<CGenerateAccessToken> callback);
    static void RefreshAccessToken(const std::string& refreshToken, Callback<CRefreshAccessToken> callback);
    static void RevokeAccessToken(const std::string& refreshToken, std::function<void(bool)> callback);
    // Opens Apple's page in the browser; the answer is a deep link.
    static void AuthorizationRequest(std::string_view rawNonce, std::string_view state);
    static std::string ConvertToSha256(std::string_view rawNonce);
};
ENGINE_RECORD(AuthorizationMiddleware::CGenerateUserState);
ENGINE_RECORD(AuthorizationMiddleware::CGenerateAccessToken);
ENGINE_RECORD(AuthorizationMiddleware::CGenerateAccessTokenData);
ENGINE_RECORD(AuthorizationMiddleware::CRefreshAccessToken);
ENGINE_RECORD(AuthorizationMiddleware::CRefreshAccessTokenData);
ENGINE_RECORD(AuthorizationMiddleware::CRevokeAccessToken);

}
