/*
 * Gives the sign-in tests a manager whose outside services are replaced by providers that record
 * calls and reply from exchangeable functions, and by an HTTP server for the middleware. The
 * manager reaches the providers through the shared ServiceProviders, and their notes go into one
 * common list. Its tasks advance with the manual clock until Finish takes the result. The server's
 * handler notes posts and looks up answers under a mutex, which the test also takes to read or
 * change them.
 */
#pragma once

#include "engine/Application.h"
#include "engine/net/HttpServer.h"
#include "services/DeploymentSettings.h"
#include "services/account/FirebaseManager.h"
#include "services/providers/IAnalyticsProvider.h"
#include "services/providers/ICrashReportProvider.h"
#include "services/providers/IGoogleSignInProvider.h"
#include "services/providers/IPushTokenProvider.h"
#include "services/providers/IWebPageProvider.h"
#include "services/providers/ServiceProviders.h"
#include "support/ManualClock.h"
#include "support/TemporaryDevice.h"
#include "support/TestLog.h"

#include <map>
#include <mutex>

namespace Tarnwick {

// The providers that sign-in uses: they note each call, and answer a frame later as the test has said.
struct RecordingProviders : IAccountProvider,
                            IPushTokenProvider,
                            IAnalyticsProvider,
                            ICrashReportProvider,
                            IWebPageProvider
{
    using Text = std::optional<std::string>;

    std::vector<std::string> calls;
    std::vector<std::string> pages;
    // What CurrentUser reports. Signing in, linking and signing out leave it alone, so a test sets
    // it by hand.
    std::optional<AccountUser> user;
    EDependencyStatus dependencies = EDependencyStatus::Available;
    // Shared by the sign-ins, Link and Unlink. It may give a user, give none or throw.
    std::function<std::optional<AccountUser>()> answer = [] { return AccountUser{"secret-id", "Ann"}; };
    std::function<Text()> googleToken = [] { return "google-token"; };
    std::function<std::string()> pushToken = [] { return "secret-push"; };

    // The call is noted before the wait, so the list keeps the order of calls, and the result is
    // made a frame later. The parameters are taken by value because they are needed after the
    // wait, when the caller's temporaries are gone. A reply exchanged meanwhile does not affect a
    // call already made, and an exception from the function comes out of the task.
    template <class T>
    engine::Task<T> Later(std::string call, std::function<T()> result)
    {
        calls.push_back(std::move(call));
        co_await engine::NextFrame();
        co_return result();
    }
    static std::string TextOf(const AccountCredential& credential)
    {
        // The tokens are joined without a mark between them, so a credential with just one reads
        // like "apple.com id1".
        return credential.providerID + " " + credential.idToken + credential.accessToken;
    }

    engine::Task<EDependencyStatus> CheckDependencies() override { co_return dependencies; }
    std::optional<AccountUser> CurrentUser() const override { return user; }
    UserTask SignInWithCredential(AccountCredential credential) override
    {
        return Later("sign in " + TextOf(credential), answer);
    }
    UserTask SignInAnonymously() override { return Later("sign in", answer); }
    UserTask SignInWithPassword(std::string email, std::string password) override
    {
        return Later("sign in " + email + " " + password, answer);
    }
    UserTask Link(std::string, AccountCredential credential) override
    {
        return Later("link " + TextOf(credential), answer);
    }
    engine::Task<> Unlink(std::string, std::string providerID) override
    {
        // The user is thrown away, so an empty answer still counts as unlinked and only an
        // exception makes it fail.
        co_await Later("unlink " + providerID, answer);
    }
    void SignOut() override { calls.emplace_back("sign out"); }

    engine::Task<std::string> GetToken() override { return Later("push", pushToken); }
    void ReportUncaughtExceptionsAsFatal(bool isFatal) override { calls.emplace_back(isFatal ? "fatal" : "harmless"); }
    void LogEvent(std::string_view name, const std::vector<AnalyticsParameter>& parameters) override
    {
        std::string& call = calls.emplace_back(name);
        // A value holds text at index 0 and otherwise a number, which std::to_string writes with
        // six decimals: 4.99 becomes 4.990000.
        for (const auto& [key, value] : parameters)
            call += " " + key + "=" + (value.index() == 0 ? std::get<0>(value) : std::to_string(std::get<1>(value)));
    }
    void ShowUrl(const std::string&, const WebViewConfiguration&, WebViewCallback) override { ADD_FAILURE(); }
    void ShowInBrowserTab(const std::string& url) override
    {
        pages.push_back(url);
        // The browser covers the program, which loses the focus until the test gives it back.
        engine::Application::SetFocused(false);
    }
};

// Kept apart from RecordingProviders because both have a SignOut to override, and in one class the
// two could not be told apart. It notes its calls in the list of the providers, which it refers to
// but does not own.
struct RecordingGoogle : IGoogleSignInProvider
{
    explicit RecordingGoogle(RecordingProviders& providers) : providers(providers) {}

    RecordingProviders& providers;

    engine::Task<std::optional<std::string>> GetAccessToken() override
    {
        return providers.Later("google", providers.googleToken);
    }
    bool HasSavedSignIn() const override { return true; }
    void SignOut() override { providers.calls.emplace_back("leave google"); }
};

// The sign-in manager between recording providers and Apple's middleware on loopback.
struct SignInTest : testing::Test
{
    using AuthResult = AuthParam::AuthResult;

    ManualClock clock;
    TemporaryDevice device;
    std::shared_ptr<RecordingProviders> providers = std::make_shared<RecordingProviders>();
    // Built before the constructor body registers the providers, so it has to look them up when it
    // is used.
    FirebaseManager manager;

    std::mutex mutex; // of the posts and the answers
    std::vector<std::string> posts;
    std::map<std::string, engine::HttpServerAnswer> answers{
        {"/GenerateUserState", {.body = R"({"ErrorCode":0,"State":"s&1"})"}},
        {"/GenerateAccessToken", {.body = R"({"ErrorCode":0,"AccessToken":{"AccessToken":"a1","IdToken":"id1",
            "RefreshToken":"r1","ExpirationTime":"2999-01-02T03:04:05Z"}})"}},
        {"/RefreshAccessToken", {.body = R"({"ErrorCode":0,"AccessToken":{"AccessToken":"a2","IdToken":"id2"}})"}},
        {"/RevokeAccessToken", {.body = R"({"ErrorCode":0})"}}};
    // Declared last, so that it is built after the mutex, posts and answers that its handler uses,
    // and destroyed before them. For a path without an entry, at() throws.
    engine::HttpServer middleware{[this](const engine::HttpServerRequest& request) {
        const std::scoped_lock lock(mutex);
        posts.push_back(request.path + " " + request.body);
        return answers.at(request.path);
    }};

    SignInTest()
    {
        // Assigning the whole object resets the fields not named here, so no setting of an earlier
        // test remains.
        DeploymentSettings::Current() = {.PackageName = "test.package",
                                         .UrlScheme = "game",
                                         .AppleMiddlewareHost = middleware.Address(),
                                         .AppleAuthorizationHost = "https://apple.test",
                                         .AppleServicesID = "test.services",
                                         .AppleCipherSalt = "0123456789abcdef",
                                         .AppleCipherVector = "fedcba9876543210"};
        ServiceProviders& all = ServiceProviders::Current();
        all.accounts.Set(providers);
        all.googleSignIn.Set(std::make_shared<RecordingGoogle>(*providers));
        all.pushToken.Set(providers);
        all.analytics.Set(providers);
        all.crashReports.Set(providers);
        all.webPages.Set(providers);
    }

    template <class T>
    static engine::Task<> Store(engine::Task<T> task, std::optional<T>& result)
    {
        result = co_await task;
    }
    template <class T>
    T Finish(engine::Task<T> task)
    {
        std::optional<T> result;
        // Store writes into the local result, so the clock has to run it to its end before this
        // function returns. If the task throws, result stays empty and value() throws in the test.
        const engine::Task<> storing = Store(task, result);
        clock.RunUntil([&] { return storing.IsDone(); });
        return result.value();
    }

    std::vector<std::string> TakeCalls() { return std::exchange(providers->calls, {}); }
    std::vector<std::string> TakePosts()
    {
        const std::scoped_lock lock(mutex);
        return std::exchange(posts, {});
    }
    // Gives the answer that the path had.
    engine::HttpServerAnswer SetAnswer(const std::string& path, engine::HttpServerAnswer answer)
    {
        const std::scoped_lock lock(mutex);
        // A path without an entry gets one, and a default answer is returned for it.
        return std::exchange(answers[path], std::move(answer));
    }
};

}
