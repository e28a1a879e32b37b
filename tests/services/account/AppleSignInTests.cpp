/*
 * Drives the Apple sign-in from the request for a state, through the browser page and the deep
 * link back, to the saved entry that spares the next run the browser. A test starts a task, runs
 * the clock until a page is opened, then returns the focus and opens a link. The answers set for
 * the middleware and the account provider decide the outcome.
 */
#include "engine/Preferences.h"
#include "engine/TextCipher.h"
#include "services/account/SignInTest.h"
#include "services/account/apple/AppleAuth.h"

namespace {

using namespace Tarnwick;
using AppleLogin::AppleAuth;
using AppleLogin::SavedAuth;
using engine::Application;
using testing::ElementsAre;
using testing::Pair;

constexpr const char* SignedIn = "game://oauth2/apple?state=s";
constexpr const char* Refused = "game://oauth2/apple?error=denied";

struct AppleSignIn : SignInTest
{
    // The page needs the middleware's state and so opens some frames after the login begins, which
    // is why clearing here does not lose it. Without the clearing, an earlier attempt's page would
    // end the wait at once.
    template <class Task>
    Task AtThePage(Task task)
    {
        providers->pages.clear();
        clock.RunUntil([this] { return !providers->pages.empty(); });
        return task;
    }
    engine::Task<SignInResult> Login() { return manager.AuthLogin({ELoginAuth::Apple}); }
    template <class T>
    T ComeBack(engine::Task<T> task, const std::string& link)
    {
        Application::SetFocused(true);
        Application::OpenDeepLink(link);
        return Finish(task);
    }
};

TEST_F(AppleSignIn, TheBrowserIsNeededOnceAndAgainAfterLoggingOut)
{
    const auto login = AtThePage(Login());
    // Coming back without the link starts the wait that ends in a cancel. Fifty frames stay below
    // it: the next test finds its end between 95 and 105.
    Application::SetFocused(true);
    clock.RunFrames(50);
    EXPECT_EQ(ComeBack(login, SignedIn).outcome, AuthResult::Success);
    const std::string nonce = SavedAuth::Load().value().RawNonce;
    EXPECT_THAT(nonce, testing::MatchesRegex("[0-9a-f]{32}"));
    // The address carries what GenerateNonce makes of the saved raw nonce. The state s&1 is
    // escaped as s%261, or its ampersand would begin another parameter.
    EXPECT_THAT(providers->pages,
                ElementsAre("https://apple.test/auth/authorize?client_id=test.services&nonce=" +
                            FirebaseManager::GenerateNonce(nonce) + "&redirect_uri=http%3A%2F%2F127.0.0.1%3A" +
                            std::to_string(middleware.Port()) +
                            "%2FAppleRedirect&response_mode=form_post&response_type=code&scope=&state=s%261"));

    // A new manager has only the saved entry to go by. It trades r1 for id2 without a page, and as
    // that answer brings no refresh token, r1 is kept and sent again at the logout.
    FirebaseManager nextRun;
    providers->user = {.userID = "u", .providerIDs = {"apple.com"}};
    EXPECT_EQ(Finish(nextRun.AuthLogin({ELoginAuth::Apple})).outcome, AuthResult::Success);
    EXPECT_EQ(SavedAuth::Load().value().RawNonce, nonce);
    EXPECT_EQ(SavedAuth::Load().value().TokenResponse->IdToken, "id2");
    EXPECT_THAT(TakeCalls(), ElementsAre("sign in apple.com id1", "sign out", "sign in apple.com id2"));

    // With the revocation refused, LogOut still succeeds but keeps the entry, so that the second
    // LogOut can revoke r1. Hence the two equal posts at the end.
    const auto revoked = SetAnswer("/RevokeAccessToken", {.body = R"({"ErrorCode":5})"});
    EXPECT_TRUE(Finish(nextRun.LogOut()));
    EXPECT_TRUE(SavedAuth::Load());
    SetAnswer("/RevokeAccessToken", revoked);
    EXPECT_TRUE(Finish(nextRun.LogOut()));
    EXPECT_FALSE(SavedAuth::Load());
    EXPECT_THAT(TakePosts(), ElementsAre("/GenerateUserState packageName=test.package",
                                         "/GenerateAccessToken state=s%261", "/RefreshAccessToken refreshToken=r1",
                                         "/RevokeAccessToken refreshToken=r1", "/RevokeAccessToken refreshToken=r1"));
}

TEST_F(AppleSignIn, ReturningWithoutOurLinkCancelsAfterTwoSeconds)
{
    const auto begun = Login();
    Application::OpenDeepLink(Refused); // the page is not open yet
    Application::OpenDeepLink(SignedIn);
    const auto login = AtThePage(begun);
    // Five seconds away from the program do not count, as the wait begins with the focus.
    clock.RunFrames(5, 1);
    Application::SetFocused(true);
    // The first link has an empty host and the second another scheme, so neither finishes the
    // login nor stops the wait.
    Application::OpenDeepLink("game:///oauth2/apple");
    Application::OpenDeepLink("other://oauth2/apple");
    clock.RunFrames(95);
    EXPECT_FALSE(login.IsDone());
    clock.RunFrames(10);
    EXPECT_TRUE(login.IsDone());
    EXPECT_EQ(Finish(login).outcome, AuthResult::Cancel);
    EXPECT_THAT(TakeCalls(), testing::IsEmpty());
}

TEST_F(AppleSignIn, ARefusedAttemptDoesNotCancelTheNext)
{
    EXPECT_EQ(ComeBack(AtThePage(Login()), Refused).outcome, AuthResult::Error);
    const auto second = AtThePage(Login());
    // Five seconds would be enough for a wait left over from the first attempt to cancel this one.
    clock.RunFrames(5, 1);
    EXPECT_EQ(ComeBack(second, SignedIn).outcome, AuthResult::Success);
}

TEST_F(AppleSignIn, EveryBadAnswerOfTheMiddlewareIsAnError)
{
    const engine::HttpServerAnswer bad[] = {
        {.status = 500, .body = "{}"}, {.body = R"({"ErrorCode":5})"}, {.body = "<html>"}, {.body = "null"}};
    // Each bad answer is tried at both steps: for the state, where the login fails before a page
    // opens, and for the token, after the link. The good state answer is restored in between, or
    // the second login would not reach its page.
    for (const engine::HttpServerAnswer& answer : bad) {
        const auto good = SetAnswer("/GenerateUserState", answer);
        EXPECT_EQ(Finish(Login()).outcome, AuthResult::Error) << answer.body;
        SetAnswer("/GenerateUserState", good);
        SetAnswer("/GenerateAccessToken", answer);
        EXPECT_EQ(ComeBack(AtThePage(Login()), SignedIn).outcome, AuthResult::Error) << answer.body;
    }
    EXPECT_FALSE(SavedAuth::Load());
}

TEST_F(AppleSignIn, LinkingAsksAnewAndARejectedSignInIsForgotten)
{
    EXPECT_EQ(ComeBack(AtThePage(Login()), SignedIn).outcome, AuthResult::Success);
    // The saved entry does not serve for linking: a page is awaited again, and the token is the
    // fresh id1 instead of a refreshed id2.
    providers->user = {.userID = "u", .isAnonymous = true};
    EXPECT_EQ(ComeBack(AtThePage(manager.AuthLink({ELoginAuth::Apple})), SignedIn), EOrderResponse::Success);
    EXPECT_EQ(TakeCalls().back(), "link apple.com id1");

    // This login goes by the saved entry without a page, and the entry is removed when the account
    // provider returns no user.
    providers->answer = [] { return std::nullopt; };
    EXPECT_EQ(Finish(Login()).outcome, AuthResult::Error);
    EXPECT_FALSE(SavedAuth::Load());
}

TEST_F(AppleSignIn, TheSavedEntryKeepsItsFormatAndADamagedOneIsNone)
{
    // Both values were made with the openssl command.
    const std::string key = "8bc914426929797e549997ab6f7ffee0";
    EXPECT_EQ(SavedAuth::GetKey("test.services"), key);
    EXPECT_EQ(engine::TextCipher("device", "0123456789abcdef", "fedcba9876543210").Encrypt("seventeen letters"),
              "ah0Ce9WRB+CLQ4412YGgu/NuZ6llCQ58GnbS2NfPfZs=");

    SavedAuth{.RawNonce = "without tokens"}.Save();
    EXPECT_FALSE(SavedAuth::Load());
    for (const char* damaged : {"", "?", "AAAA", "ah0Ce9WRB+CLQ4412YGgu/NuZ6llCQ58GnbS2NfPfZs="}) {
        engine::Preferences::Plain().SetText(key, damaged);
        EXPECT_FALSE(SavedAuth::Load());
    }
}

TEST(AppleLinks, EveryPairOfTheTextCounts)
{
    // The first = splits a pair, so a=1=2 gives "1=2". Pairs with an empty name or value are
    // dropped, %20 becomes a space, # starts a new pair as & does, and a repeated name is kept
    // twice in order.
    EXPECT_THAT(AppleAuth::ParseQueryString("x://y?a=1=2&empty=&=z&b_2=%20c#a=3"),
                ElementsAre(Pair("a", "1=2"), Pair("b_2", " c"), Pair("a", "3")));
}

}
