/*
 * Sends the sign-in requests to the middleware server and opens Apple's authorisation page. The
 * server calls share Post, which turns an exception, a failed HTTP status or a non-zero ErrorCode
 * into an empty answer; each call then reduces that answer to what its callback takes. The state
 * links the browser sign-in together: GenerateUserState gets it, AuthorizationRequest carries it
 * through Apple's page, and GenerateAccessToken presents it to collect the tokens.
 */
#include "services/account/apple/AuthorizationMiddleware.h"

#include "engine/Cryptography.h"
#include "engine/Log.h"
#include "engine/formats/Json.h"
#include "engine/net/HttpAddress.h"
#include "engine/net/HttpConnection.h"
#include "engine/text/Format.h"
#include "services/DeploymentSettings.h"
#include "services/pages/WebviewHelper.h"

namespace Tarnwick::AppleLogin {

ENGINE_DESCRIBE(AuthorizationMiddleware::CGenerateUserState,
                "Tarnwick.AppleLogin.AuthorizationMiddleware+CGenerateUserState")
{
    ENGINE_MEMBERS(ErrorCode, State);
}

ENGINE_DESCRIBE(AuthorizationMiddleware::CGenerateAccessToken,
                "Tarnwick.AppleLogin.AuthorizationMiddleware+CGenerateAccessToken")
{
    ENGINE_MEMBERS(AccessToken, IdToken, RefreshToken, ExpirationTime);
}

ENGINE_DESCRIBE(AuthorizationMiddleware::CGenerateAccessTokenData,
                "Tarnwick.AppleLogin.AuthorizationMiddleware+CGenerateAccessTokenData")
{
    ENGINE_MEMBERS(ErrorCode, AccessToken);
}

ENGINE_DESCRIBE(AuthorizationMiddleware::CRefreshAccessToken,
                "Tarnwick.AppleLogin.AuthorizationMiddleware+CRefreshAccessToken")
{
    ENGINE_MEMBERS(AccessToken, IdToken, ExpirationTime);
}

ENGINE_DESCRIBE(AuthorizationMiddleware::CRefreshAccessTokenData,
                "Tarnwick.AppleLogin.AuthorizationMiddleware+CRefreshAccessTokenData")
{
    ENGINE_MEMBERS(ErrorCode, AccessToken);
}

ENGINE_DESCRIBE(AuthorizationMiddleware::CRevokeAccessToken,
                "Tarnwick.AppleLogin.AuthorizationMiddleware+CRevokeAccessToken")
{
    ENGINE_MEMBERS(ErrorCode);
}

namespace {

// Posts a form of one field. Every kind of failure gives none.
template <class Answer>
engine::Task<> Post(std::string path, std::string field, std::string value,
                    AuthorizationMiddleware::Callback<Answer> callback)
{
    // The coroutine can outlive the call that started it, so it owns copies of its text
    // parameters.
    std::optional<Answer> answer;
    try {
        engine::HttpConnection connection;
        const engine::HttpAnswer http = co_await connection.Send({.method = engine::EHttpMethod::Post,
                                                                  .address = AuthorizationMiddleware::Endpoint() + path,
                                                                  .body = engine::EncodeForm({{field, value}}),
                                                                  .contentType = "application/x-www-form-urlencoded"});
        if (http.IsSuccess())
            answer = engine::ReadJson<std::optional<Answer>>(http.body);
    } catch (const std::exception& exception) {
        // Names the path but not the value, which can be a refresh token.
        engine::Log::Warning(engine::Format("The sign-in middleware's {0} failed: {1}", path, exception.what()));
    }
    // A successful HTTP answer with ErrorCode 5, say, is dropped here, so the callers have one
    // test for failure.
    if (answer && answer->ErrorCode != 0)
        answer.reset();
    // Outside the try block, so that failures are answered too and an exception from the callback
    // is not logged as a failed request.
    callback(std::move(answer));
}

}

const std::string& AuthorizationMiddleware::Endpoint()
{
    return DeploymentSettings::Current().AppleMiddlewareHost;
}

std::string AuthorizationMiddleware::AuthorizationEndpoint()
{
    return DeploymentSettings::Current().AppleAuthorizationHost + "/auth/authorize";
}

const std::string& AuthorizationMiddleware::ClientID()
{
    return DeploymentSettings::Current().AppleServicesID;
}

void AuthorizationMiddleware::GenerateUserState(Callback<std::string> callback)
{
    const auto answered = [callback](const auto& answer) {
        callback(answer ? std::optional(answer->State) : std::nullopt);
    };
    Post<CGenerateUserState>("/GenerateUserState", "packageName", DeploymentSettings::Current().PackageName, answered)
        .Forget();
}

void AuthorizationMiddleware::GenerateAccessToken(const std::string& state, Callback<CGenerateAccessToken> callback)
{
    // AccessToken is here the optional record of all the tokens, not the text of that name inside
    // it. It can be absent even when ErrorCode is 0, and the callback then gets none.
    const auto answered = [callback](const auto& answer) { callback(answer ? answer->AccessToken : std::nullopt); };
    Post<CGenerateAccessTokenData>("/GenerateAccessToken", "state", state, answered).Forget();
}

void AuthorizationMiddleware::RefreshAccessToken(const std::string& refreshToken,
                                                 Callback<CRefreshAccessToken> callback)
{
    const auto answered = [callback](const auto& answer) { callback(answer ? answer->AccessToken : std::nullopt); };
    Post<CRefreshAccessTokenData>("/RefreshAccessToken", "refreshToken", refreshToken, answered).Forget();
}

void AuthorizationMiddleware::RevokeAccessToken(const std::string& refreshToken, std::function<void(bool)> callback)
{
    // The answer holds nothing but ErrorCode, which Post has checked, so its presence means
    // success.
    const auto answered = [callback](const auto& answer) { callback(answer.has_value()); };
    Post<CRevokeAccessToken>("/RevokeAccessToken", "refreshToken", refreshToken, answered).Forget();
}

void AuthorizationMiddleware::AuthorizationRequest(std::string_view rawNonce, std::string_view state)
{
    // Apple gets the hash and puts it into the ID token, so whoever holds the raw nonce can hash
    // it and compare. With form_post the browser posts Apple's code to the server's redirect
    // address, not to the program, which is why the tokens are fetched by state afterwards.
    // Escaping keeps an "&" in the state from starting another parameter.
    WebviewHelper::ShowSafeBrowsing(engine::Format(
        "{0}?client_id={1}&nonce={2}&redirect_uri={3}&response_mode=form_post&response_type=code&scope=&state={4}",
        AuthorizationEndpoint(), ClientID(), ConvertToSha256(rawNonce),
        engine::EscapeUrl(Endpoint() + "/AppleRedirect"), engine::EscapeUrl(state)));
}

std::string AuthorizationMiddleware::ConvertToSha256(std::string_view rawNonce)
{
    // Hashes the nonce's text, not the 16 bytes it spells, so a comparison must start from the
    // same text.
    return engine::Sha256Text(rawNonce);
}

}
