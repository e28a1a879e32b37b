/*
 * Checks how the account manager turns the providers' replies into outcomes when it starts, signs
 * in, links, unlinks and logs out, and what form its events and random strings have. A test sets
 * the user and the replies, finishes a task of the manager, and compares the result and often the
 * ordered list of calls. A reply stays until it is replaced, so later steps of a test build on
 * earlier ones.
 */
#include "services/account/SignInTest.h"

namespace {

using namespace Tarnwick;
using testing::ElementsAre;
using testing::IsEmpty;
using Answer = std::function<std::optional<AccountUser>()>;

// The function throws a copy of the exception at each call. The lambda has no return statement, so
// without its written return type it would be void and not fit std::function<Result()>.
template <class Result, class Exception = engine::Error>
std::function<Result()> Throwing(Exception exception = engine::Error("no luck"))
{
    return [exception]() -> Result { throw exception; };
}

Answer Refusing(std::int32_t code)
{
    return Throwing<std::optional<AccountUser>>(AccountLinkException(code));
}

TEST_F(SignInTest, TheStartNeedsDependenciesAndPushToken)
{
    providers->dependencies = EDependencyStatus::Missing;
    EXPECT_FALSE(Finish(manager.Init()));
    EXPECT_FAULTS("dependencies: Missing");
    EXPECT_THAT(TakeCalls(), IsEmpty());

    // The first Init stopped before any call was noted. This one gets as far as the push token,
    // whose exception becomes a false result and leaves the token empty.
    providers->dependencies = EDependencyStatus::Available;
    providers->pushToken = Throwing<std::string>();
    EXPECT_FALSE(Finish(manager.Init()));
    EXPECT_FAULTS("no luck");
    EXPECT_THAT(TakeCalls(), ElementsAre("fatal", "push"));
    EXPECT_EQ(manager.GetPushToken(), "");
}

TEST_F(SignInTest, EachKindSignsInAndNoSecretIsLogged)
{
    std::string log;
    const auto listening = engine::Log::Written().Subscribe([&log](const engine::LogLine& line) { log += line.text; });
    EXPECT_TRUE(Finish(manager.Init()));
    EXPECT_EQ(manager.GetPushToken(), "secret-push");
    // Drops the calls that Init made, so that the list below holds only those of the sign-ins.
    TakeCalls();

    for (const AuthParam& param :
         {AuthParam{ELoginAuth::Guest}, AuthParam{ELoginAuth::Google}, AuthParam::IDPW("a@b", "pw")}) {
        const SignInResult result = Finish(manager.AuthLogin(param));
        EXPECT_EQ(result.outcome, AuthResult::Success);
        EXPECT_EQ(result.userID, "secret-id");
    }
    EXPECT_EQ(Finish(manager.AuthLogin({ELoginAuth::Logout})).userID, "");
    EXPECT_THAT(TakeCalls(), ElementsAre("sign in", "google", "sign in google.com google-token", "sign in a@b pw"));
    // Finding SignInSuccess proves that the log was heard. Only then does the absence of "secret",
    // which begins both the push token and the user ID, mean anything.
    EXPECT_THAT(log, testing::AllOf(testing::HasSubstr("SignInSuccess"), testing::Not(testing::HasSubstr("secret"))));
}

TEST_F(SignInTest, OnlyThePlayerCancelsASignIn)
{
    const auto outcome = [this](ELoginAuth kind) { return Finish(manager.AuthLogin({kind})).outcome; };
    EXPECT_EQ(outcome(ELoginAuth::Guest), AuthResult::Success);
    providers->answer = [] { return std::nullopt; };
    EXPECT_EQ(outcome(ELoginAuth::Guest), AuthResult::Error);
    providers->answer = Refusing(12);
    EXPECT_EQ(outcome(ELoginAuth::Google), AuthResult::Error);
    providers->googleToken = [] { return std::nullopt; };
    EXPECT_EQ(outcome(ELoginAuth::Google), AuthResult::Error);
    // An empty Google token is an error, but an exception while getting it is a cancel. The
    // account provider's refusal with 12 is still set and is not reached.
    providers->googleToken = Throwing<std::optional<std::string>>();
    EXPECT_EQ(outcome(ELoginAuth::Google), AuthResult::Cancel);
}

TEST_F(SignInTest, LinkingTellsWhyItFailed)
{
    using enum EOrderResponse;
    const auto link = [this](ELoginAuth kind) { return Finish(manager.AuthLink({kind})); };
    providers->user = {.userID = "u", .isAnonymous = true};
    EXPECT_EQ(link(ELoginAuth::IDPW), AuthLink_Fail_Various);

    // The first row copies the default answer before the loop replaces it. Unlike in signing in,
    // getting no user counts as a cancel here. Codes 10 and 15 are told apart from 12, which ends
    // like a plain exception.
    const std::pair<Answer, EOrderResponse> cases[] = {
        {providers->answer, Success},
        {[] { return std::nullopt; }, AuthLink_Fail_Cancel},
        {Refusing(10), AuthLink_Fail_LinkedAnotherAuth},
        {Refusing(15), AuthLink_Fail_LinkedAnotherAuth},
        {Refusing(12), AuthLink_Fail_Various},
        {Throwing<std::optional<AccountUser>>(), AuthLink_Fail_Various},
    };
    for (const auto& [answer, expected] : cases) {
        providers->answer = answer;
        EXPECT_EQ(link(ELoginAuth::Google), expected);
        EXPECT_THAT(TakeCalls(), ElementsAre("leave google", "google", "link google.com google-token"));
    }
    providers->googleToken = Throwing<std::optional<std::string>>();
    EXPECT_EQ(link(ELoginAuth::Google), AuthLink_Fail_Cancel);
    // Getting the token would still throw, so this result shows that the user's providers are
    // looked at before Google is asked.
    providers->user = {.userID = "u", .providerIDs = {"google.com"}};
    EXPECT_EQ(link(ELoginAuth::Google), AuthLink_Fail_YetLinked);
}

TEST_F(SignInTest, UnlinkAndLogOutFollowTheUsersProviders)
{
    EXPECT_EQ(manager.LinkedState(), Shared::EAuthType::GUEST);
    EXPECT_EQ(Finish(manager.AuthLink({ELoginAuth::Google})), EOrderResponse::AuthLink_Fail_Various);
    EXPECT_FALSE(Finish(manager.UnLink()));
    EXPECT_TRUE(Finish(manager.LogOut()));
    providers->user = {.userID = "u", .providerIDs = {"other"}};
    EXPECT_EQ(manager.LinkedState(), Shared::EAuthType::GUEST);
    EXPECT_THAT(TakeCalls(), IsEmpty());

    providers->user->providerIDs = {"password", "other", "google.com"};
    EXPECT_EQ(static_cast<int>(manager.LinkedState()), 5);
    // Unlinking does not change the recorded user, so LogOut still finds google.com and leaves
    // Google a second time.
    EXPECT_TRUE(Finish(manager.UnLink()));
    EXPECT_TRUE(Finish(manager.LogOut()));
    EXPECT_THAT(TakeCalls(), ElementsAre("unlink google.com", "leave google", "sign out", "leave google"));
}

TEST_F(SignInTest, EventsAndNoncesHaveTheirForms)
{
    manager.OnLogin(true);
    manager.OnLogin(false);
    manager.OnIAPPaid("gems", "XTS", *engine::Decimal::Parse("4.99"));
    manager.OnAdPaid({"XTS", 0.5f});
    EXPECT_THAT(TakeCalls(),
                ElementsAre("Sign_up", "Login", "InApp_purchase store_product_id=gems currency=XTS value=4.990000",
                            "Ad_impress currency=XTS value=0.500000"));
    // The set lacks the capital W. The whole text has to match, so its length is checked too.
    EXPECT_THAT(FirebaseManager::GenerateRandomString(200), testing::MatchesRegex("[0-9A-VX-Za-z._-]{200}"));
}

}
