/*
 * Gets Apple's tokens for one request at a time and hands the outcome to the stored callback.
 * Without a saved record it asks the server for a state, opens Apple's page with a fresh nonce,
 * waits for the deep link, trades the state for tokens and saves them. With a record it goes
 * straight to a refresh. The steps share one flag, m_bWaitingStep, which an answer or a deep link
 * raises, so two steps must not overlap, sign-out included. A link with an error, or the player's
 * return without a link, cancels the browser sign-in and reports in its place.
 */
#include "services/account/apple/AppleAuth.h"

#include "engine/Application.h"
#include "engine/Cryptography.h"
#include "engine/Log.h"
#include "engine/net/HttpAddress.h"
#include "services/DeploymentSettings.h"
#include "services/account/apple/ApplicationFocusHook.h"

#include <algorithm>
#include <array>
#include <cctype>

namespace Tarnwick::AppleLogin {

namespace {

using AuthResult = AuthParam::AuthResult;
using engine::CancellationToken;
using engine::Log;

constexpr double LinkGraceSeconds = 2; // real time, from the player's return until it counts as cancelling

// A random GUID without its separators.
std::string NewRawNonce()
{
    std::array<std::uint8_t, 16> bytes;
    engine::FillRandomly(bytes);
    bytes[6] = (bytes[6] & 0x0F) | 0x40; // version
    bytes[8] = (bytes[8] & 0x3F) | 0x80; // variant
    return engine::ToHexadecimal(bytes);
}

std::string WithoutTripleSlashes(std::string link)
{
    for (std::size_t at = link.find(":///"); at != std::string::npos; at = link.find(":///", at + 2))
        link.erase(at + 2, 2);
    return link;
}

bool IsWordCharacter(char character)
{
    // A link may hold bytes above 127, and std::isalnum is undefined for a negative char, hence
    // the cast.
    return std::isalnum(static_cast<unsigned char>(character)) != 0 || character == '_';
}

}

// The subscription's lambda holds this, so the object must stay at its address.
AppleAuth::AppleAuth()
    : m_SavedAuth(AppleLogin::SavedAuth::Load()),
      m_deepLinks(engine::Application::DeepLinkActivated().Subscribe(
          [this](const std::string& deepLink) { OnDeepLinkActivated(deepLink); }))
{
}

std::string AppleAuth::URIScheme()
{
    return DeploymentSettings::Current().UrlScheme + "://oauth2/apple";
}

engine::Task<AppleAuth::TokenResult> AppleAuth::GetAccessTokenAsync()
{
    // Shared with the callback, so the place for the result exists for as long as either side
    // needs it.
    const auto result = std::make_shared<std::optional<TokenResult>>();
    GetAccessToken([result](bool success, std::string_view error, const std::optional<Tokens>& tokens, bool updated) {
        const AuthResult failure = error == ErrorCancel ? AuthResult::Cancel : AuthResult::Error;
        *result = {success ? AuthResult::Success : failure, tokens && updated};
    });
    co_await engine::Until([result] { return result->has_value(); });
    co_return **result;
}

void AppleAuth::GetAccessToken(Callback callback)
{
    // A request that is still unanswered would lose its callback here, so the previous one must
    // have been reported.
    m_Callback = std::move(callback);
    // Any saved record leads to a refresh, whatever its ExpirationTime. A refresh that fails is
    // reported as an error and does not fall back to the browser.
    if (!m_SavedAuth)
        return Auth();
    Log::Information("Refreshing expired access token...");
    RefreshAccessToken();
}

void AppleAuth::Report(const std::optional<Tokens>& tokens, std::string_view error)
{
    // The member is emptied before the call, so a second Report does nothing and the callback may
    // start a new request.
    if (const Callback callback = std::exchange(m_Callback, nullptr))
        callback(tokens.has_value(), tokens ? "" : error, tokens, true);
}

template <class Answer, class Begin>
engine::Task<Answer> AppleAuth::AwaitStep(Begin begin, CancellationToken token)
{
    const auto answer = std::make_shared<Answer>(); // it may come when this wait has been stopped
    // Lowered before begin runs, because an answer given inside begin would otherwise be wiped out
    // and the wait would not end.
    m_bWaitingStep = false;
    begin([this, answer](Answer given) {
        *answer = std::move(given);
        // Raised after the answer is stored, since the waiting side moves the answer out as soon
        // as it sees the flag.
        m_bWaitingStep = true;
    });
    co_await engine::Until([this] { return IsWaitingStep(); }, token);
    co_return std::move(*answer);
}

void AppleAuth::Auth()
{
    AuthTask(m_CancellationTokenSource.emplace().Token()).Forget();
}

// Whoever cancels it finishes it and reports.
engine::Task<> AppleAuth::AuthTask(CancellationToken token)
{
    std::optional<Tokens> tokens;
    try {
        m_IngAuthorizationRequest = false;
        if (co_await ProcessGenerateUserState(token)) {
            // This returns normally when the deep link has come without an error, so the state can
            // now be exchanged for tokens.
            co_await ProcessAuthorizationRequest(token);
            tokens = co_await ProcessGenerateAccessToken(token);
        }
        if (tokens && !m_SavedAuth) {
            m_SavedAuth = {m_RawNonce, tokens};
            m_SavedAuth->Save();
        }
    } catch (const std::exception& exception) {
        Log::Exception("The sign-in with Apple failed", exception);
        tokens.reset();
    }
    // Must come before Report: the callback may start another sign-in, and cleaning up afterwards
    // would cancel that one.
    FinishAuthTask();
    Report(tokens);
}

void AppleAuth::CancelAuthTask()
{
    if (m_CancellationTokenSource)
        Log::Information("AuthTask cancellation requested.");
    FinishAuthTask();
}

// Nothing of this sign-in may stay: its hook, or a grace that is still running, would cancel the next one.
void AppleAuth::FinishAuthTask()
{
    if (auto source = std::exchange(m_CancellationTokenSource, std::nullopt))
        source->Cancel();
    m_IngAuthorizationRequest = false;
    RemoveCacelCallback();
}

engine::Task<bool> AppleAuth::ProcessGenerateUserState(CancellationToken token)
{
    m_State.clear();
    const auto state =
        co_await AwaitStep<std::optional<std::string>>(AuthorizationMiddleware::GenerateUserState, token);
    // An absent state is told to the caller by the returned bool, which stops the sign-in before
    // the browser opens.
    m_State = state.value_or("");
    co_return state.has_value();
}

engine::Task<> AppleAuth::ProcessAuthorizationRequest(CancellationToken token)
{
    m_bWaitingStep = false;
    AddCancelCallback(token);
    co_await engine::NextFrame(token);
    // Set before the page opens, as OnDeepLinkActivated turns away links while this is false.
    m_IngAuthorizationRequest = true;
    // Made anew for each browser sign-in and kept in the member, because AuthTask later saves it
    // beside the tokens it belongs to.
    m_RawNonce = NewRawNonce();
    AuthorizationMiddleware::AuthorizationRequest(m_RawNonce, m_State);
    co_await engine::Until([this] { return IsWaitingStep(); }, token);
    m_IngAuthorizationRequest = false;
    RemoveCacelCallback();
}

engine::Task<std::optional<AppleAuth::Tokens>> AppleAuth::ProcessGenerateAccessToken(CancellationToken token)
{
    return AwaitStep<std::optional<Tokens>>(std::bind_front(AuthorizationMiddleware::GenerateAccessToken, m_State),
                                            token);
}

void AppleAuth::RefreshAccessToken()
{
    RefreshAccessTokenTask().Forget();
}

engine::Task<> AppleAuth::RefreshAccessTokenTask()
{
    std::optional<Tokens> tokens;
    try {
        if (const auto fresh = co_await ProcessRefreshAccessToken()) {
            // The answer brings no refresh token, so the record keeps the one it has.
            m_SavedAuth->SetRefreshAccessToken(fresh->AccessToken, fresh->IdToken, fresh->ExpirationTime);
            m_SavedAuth->Save();
            // Taken from the record rather than from the answer, so that the caller also gets the
            // refresh token. If Save throws, this is not reached and an error is reported.
            tokens = m_SavedAuth->TokenResponse;
        }
    } catch (const std::exception& exception) {
        Log::Exception("Apple's tokens cannot be refreshed", exception);
    }
    Report(tokens);
}

engine::Task<std::optional<AuthorizationMiddleware::CRefreshAccessToken>> AppleAuth::ProcessRefreshAccessToken()
{
    return AwaitStep<std::optional<AuthorizationMiddleware::CRefreshAccessToken>>(
        std::bind_front(AuthorizationMiddleware::RefreshAccessToken, m_SavedAuth->TokenResponse->RefreshToken));
}

engine::Task<bool> AppleAuth::SignOut()
{
    if (!m_SavedAuth)
        co_return false;
    // The server comes first: if the revocation fails, the record stays and sign-out can be tried
    // again with the same refresh token.
    if (!co_await ProcessRevokeAccessToken())
        co_return false;
    m_SavedAuth->Delete();
    m_SavedAuth.reset();
    co_return true;
}

engine::Task<bool> AppleAuth::ProcessRevokeAccessToken()
{
    return AwaitStep<bool>(
        std::bind_front(AuthorizationMiddleware::RevokeAccessToken, m_SavedAuth->TokenResponse->RefreshToken));
}

void AppleAuth::OnDeepLinkActivated(const std::string& deepLink)
{
    // Anybody can send a link; at another time it would end the wait of whichever step runs.
    const std::string link = WithoutTripleSlashes(deepLink);
    if (!m_IngAuthorizationRequest || !link.starts_with(URIScheme())) {
        Log::Information("AppleAuth Unexpected deep link.");
        return;
    }
    if (std::ranges::count(ParseQueryString(link), "error", &Query::value_type::first) > 0) {
        // Cancels before reporting, so that the callback finds no sign-in running. Report's
        // default text makes this an error, not a cancellation.
        CancelAuthTask();
        Report(std::nullopt);
        return;
    }
    Log::Information("AppleAuth OnDeepLinkActivated : OK!!!");
    m_bWaitingStep = true;
    // Tells a grace period that is already running that the link has arrived, so it ends without
    // cancelling.
    m_IngAuthorizationRequest = false;
}

AppleAuth::Query AppleAuth::ParseQueryString(std::string_view url)
{
    Query query;
    for (std::size_t sign = url.find('='); sign != std::string_view::npos; sign = url.find('=')) {
        std::size_t keyBegin = sign;
        while (keyBegin > 0 && IsWordCharacter(url[keyBegin - 1]))
            --keyBegin;
        const std::string_view key = url.substr(keyBegin, sign - keyBegin);
        url.remove_prefix(sign + 1);
        if (key.empty())
            continue;
        const std::string_view value = url.substr(0, url.find_first_of("&#"));
        if (!value.empty())
            query.emplace_back(key, engine::UnescapeUrl(value));
        // Skips the value, so an "=" inside it starts no new pair: "a=b=c" gives one pair, a with
        // "b=c".
        url.remove_prefix(value.size());
    }
    return query;
}

void AppleAuth::AddCancelCallback(CancellationToken token)
{
    ApplicationFocusHook::Create([this, token] { UserCancelledHook(token).Forget(); });
}

void AppleAuth::RemoveCacelCallback()
{
    ApplicationFocusHook::Cancel();
}

engine::Task<> AppleAuth::UserCancelledHook(CancellationToken token)
{
    // Focus can return shortly before the deep link does. A link 0.5 seconds after the return
    // clears the flag, and nothing happens at 2 seconds; with no link by then, the request ends
    // with ErrorCancel.
    co_await engine::RealSeconds(LinkGraceSeconds, token);
    if (!m_IngAuthorizationRequest)
        co_return;
    Log::Information("AppleAuth : UserCancelledHook");
    CancelAuthTask();
    Report(std::nullopt, ErrorCancel);
}

}
