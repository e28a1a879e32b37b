#pragma once

#include "engine/Event.h"
#include "engine/Task.h"
#include "services/AuthParam.h"
#include "services/account/apple/SavedAuth.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Tarnwick::AppleLogin {

// Gets Apple's tokens: through the browser the first time, later by refreshing the saved ones. FirebaseManager keeps it
// for the rest of the run, and asks one thing at a time.
class AppleAuth
{
public:
    using Tokens = AuthorizationMiddleware::CGenerateAccessToken;
    using Callback = std::function<void(bool success, std::string_view error, const std::optional<Tokens>& tokens,
                                        bool tokenUpdated)>;
    using Query = std::vector<std::pair<std::string, std::string>>;

    struct TokenResult
    {
        AuthParam::AuthResult outcome{};
        bool tokenUpdated = false;
    };

    static constexpr std::string_view ErrorCancel = "cancel";

    AppleAuth();
    AppleAuth(const AppleAuth&) = delete;
    AppleAuth& operator=(const AppleAuth&) = delete;

    // Where there is one, it has tokens.
    const std::optional<AppleLogin::SavedAuth>& SavedAuth() const { return m_SavedAuth; }

    engine::Task<TokenResult> GetAccessTokenAsync();
    // The callback is called once.
    void GetAccessToken(Callback callback);
    // Revokes the saved authorisation, and deletes it if that worked.
    engine::Task<bool> SignOut();

    // Where the middleware sends the browser at the end.
    static std::string URIScheme();
    // Every "key=value" of the whole text in order, the values unescaped. Empty ones do not count.
    static Query ParseQueryString(std::string_view url);

private:
    bool IsWaitingStep() const { return m_bWaitingStep; }

    void Auth();
    engine::Task<> AuthTask(engine::CancellationToken token);
    void CancelAuthTask();
    void FinishAuthTask();
    void RefreshAccessToken();
    engine::Task<> RefreshAccessTokenTask();
    // Answers the request: with the tokens, or else with the error.
    void Report(const std::optional<Tokens>& tokens, std::string_view error = "error");

    engine::Task<bool> ProcessGenerateUserState(engine::CancellationToken token);
    engine::Task<> ProcessAuthorizationRequest(engine::CancellationToken token);
    engine::Task<std::optional<Tokens>> ProcessGenerateAccessToken(engine::CancellationToken token);
    engine::Task<std::optional<AuthorizationMiddleware::CRefreshAccessToken>> ProcessRefreshAccessToken();
    engine::Task<bool> ProcessRevokeAccessToken();
    // Calls begin with the callback for one middleware call, and waits for what that gets.
    template <class Answer, class Begin>
    engine::Task<Answer> AwaitStep(Begin begin, engine::CancellationToken token = {});

    void OnDeepLinkActivated(const std::string& deepLink);
    void AddCancelCallback(engine::CancellationToken token);
    static void RemoveCacelCallback();
    engine::Task<> UserCancelledHook(engine::CancellationToken token);

    Callback m_Callback;
    bool m_bWaitingStep = false; // the step that is waited for has answered
    std::optional<AppleLogin::SavedAuth> m_SavedAuth;
    std::string m_State;
    std::string m_RawNonce;
    bool m_IngAuthorizationRequest = false; // Apple's page is open, and no deep link has come
    std::optional<engine::CancellationSource> m_CancellationTokenSource; // while a browser sign-in runs
    engine::Subscription m_deepLinks;
};

}
