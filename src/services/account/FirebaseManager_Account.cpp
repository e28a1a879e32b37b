/*
 * Carries out sign-in, linking, unlinking and log-out against the account service, with Google and
 * Apple as outside sources of credentials. Each sign-in gets what its kind needs and passes the
 * service's call to AwaitSignIn; links end likewise in AwaitLink. These two turn the ends of a
 * call, which are a user, no user or an exception, into processValue or linkValue and read the
 * answer back from there. Each is a single slot in the manager, so overlapping sign-ins or
 * overlapping links would overwrite each other's result.
 */
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "services/account/FirebaseManager.h"
#include "services/account/apple/AppleAuth.h"
#include "services/providers/IGoogleSignInProvider.h"
#include "services/providers/ServiceProviders.h"
#include "user/convert/EnumConvert.h"

namespace Tarnwick {

namespace {

using AuthResult = AuthParam::AuthResult;
using engine::Log;
using Shared::EAuthType;

// A provider missing from this table sets no flag in LinkedState, so an account that has only such
// providers is reported as GUEST.
constexpr std::pair<std::string_view, EAuthType> KnownProviders[] = {
    {ProviderID::Google, EAuthType::Google},
    {ProviderID::Apple, EAuthType::Apple},
    {ProviderID::Password, EAuthType::ID_PASSWORD},
};

const ProviderSlot<IAccountProvider>& Accounts()
{
    return ServiceProviders::Current().accounts;
}

const ProviderSlot<IGoogleSignInProvider>& GoogleSignIn()
{
    return ServiceProviders::Current().googleSignIn;
}

// Google is proven by an access token alone, whereas AppleCredential passes an ID token and a
// nonce.
AccountCredential GoogleCredential(std::string accessToken)
{
    return {.providerID = std::string(ProviderID::Google), .accessToken = std::move(accessToken)};
}

void SignOutCurrentUser()
{
    if (Accounts()->CurrentUser())
        Accounts()->SignOut();
}

// Only Apple's calls say this.
void LogEndOfCall(ELoginAuth kind, std::string_view line)
{
    if (kind == ELoginAuth::Apple)
        Log::Information(line);
}

}

engine::Task<SignInResult> FirebaseManager::AuthLogin(AuthParam param)
{
    switch (param.authType) {
    case ELoginAuth::Google:
        co_return co_await GoogleLogin();
    case ELoginAuth::Apple:
        co_return co_await AppleLogin();
    case ELoginAuth::Guest:
        co_return co_await GuestLogin();
    case ELoginAuth::IDPW:
        co_return co_await IDPWLogin(param.id4IDPW, param.pw4IDPW);
    default:
        co_return SignInResult{AuthResult::Success};
    }
}

// An exception while the token is fetched counts as a Cancel and a missing token as an Error;
// neither touches the current user. With a token the outcome is Success or Error, as AwaitSignIn
// yields nothing else.
engine::Task<SignInResult> FirebaseManager::GoogleLogin()
{
    std::optional<std::string> accessToken;
    try {
        accessToken = co_await GoogleSignIn()->GetAccessToken();
    } catch (const std::exception&) {
        co_return SignInResult{AuthResult::Cancel};
    }
    if (!accessToken)
        co_return SignInResult{AuthResult::Error};
    co_return co_await AwaitSignIn(ELoginAuth::Google,
                                   Accounts()->SignInWithCredential(GoogleCredential(*accessToken)));
}

// Asks Apple first and signs the current user out only afterwards, so a cancel or an exception in
// that step leaves the present session as it was.
engine::Task<SignInResult> FirebaseManager::AppleLogin()
{
    AuthResult outcome{};
    try {
        outcome = (co_await Apple().GetAccessTokenAsync()).outcome;
    } catch (const std::exception&) {
        co_return SignInResult{AuthResult::Error};
    }
    if (outcome == AuthResult::Cancel)
        co_return SignInResult{AuthResult::Cancel};

    SignOutCurrentUser();
    // Starts as an Error, so that a failed outcome, a missing authorisation and an unusable
    // credential all reach the sign-out below without branches of their own.
    SignInResult result{AuthResult::Error};
    if (outcome == AuthResult::Success && Apple().SavedAuth()) {
        if (const std::optional<AccountCredential> credential = AppleCredential())
            result = co_await AwaitSignIn(ELoginAuth::Apple, Accounts()->SignInWithCredential(*credential));
        else
            Log::Error("Apple null == credential");
    }
    // Only a success keeps the saved authorisation. After anything else it is given up together
    // with any signed-in user, so that the next attempt can start afresh.
    if (result.outcome != AuthResult::Success) {
        SignOutCurrentUser();
        co_await SignOutSaveApple();
    }
    co_return result;
}

// Not a coroutine itself: it makes the service's call and hands AwaitSignIn's task straight to the
// caller, as IDPWLogin does.
engine::Task<SignInResult> FirebaseManager::GuestLogin()
{
    return AwaitSignIn(ELoginAuth::Guest, Accounts()->SignInAnonymously());
}

engine::Task<SignInResult> FirebaseManager::IDPWLogin(std::string id, std::string pw)
{
    return AwaitSignIn(ELoginAuth::IDPW, Accounts()->SignInWithPassword(std::move(id), std::move(pw)));
}

// A call that the service cancels is an Error: only the player's own choice is a Cancel.
engine::Task<SignInResult> FirebaseManager::AwaitSignIn(ELoginAuth kind, IAccountProvider::UserTask call)
{
    // Reset before the wait, or the flag of an earlier sign-in would pass for the end of this one.
    processValue.completeSignInProcess = false;
    try {
        // A cancelled call shows as an empty result, not as an exception.
        if (const std::optional<AccountUser> user = co_await call) {
            SuccessSignIn(user->userID, user->displayName);
        } else {
            LogEndOfCall(kind, "task.IsCanceled");
            CancelSingIn();
        }
    } catch (const std::exception& exception) {
        LogEndOfCall(kind, "task.IsFaulted");
        FailSignIn(exception);
    }
    // Each of the three endings above sets the flag, so the condition already holds here.
    co_await engine::Until([this] { return processValue.CheckCompleteSignIn(); });
    // After a failure the ID is still that of the last success, or empty if there was none, so the
    // outcome has to be looked at first.
    co_return SignInResult{processValue.resultSignInSuccess ? AuthResult::Success : AuthResult::Error,
                           processValue.FirebaseUserUID};
}

void FirebaseManager::SuccessSignIn(const std::string& userId, const std::string& displayName)
{
    processValue.FirebaseUserUID = userId;
    processValue.resultSignInSuccess = true;
    // Set after the ID and the result, because it tells the waiting side that both can be read.
    processValue.completeSignInProcess = true;
    Log::Information("SignInSuccess :  " + displayName);
}

void FirebaseManager::FailSignIn(const std::exception& exception)
{
    Log::Information(engine::Format("SignInFail : {0}", exception.what()));
    processValue.resultSignInSuccess = false;
    processValue.completeSignInProcess = true;
}

// Differs from a failure only in the log line; processValue has no mark of its own for a cancel.
void FirebaseManager::CancelSingIn()
{
    Log::Information("SignInCancel");
    processValue.resultSignInSuccess = false;
    processValue.completeSignInProcess = true;
}

// Joins one flag per known provider, so an account with Google and Apple yields both flags at
// once. An anonymous user is a guest whatever its providers.
EAuthType FirebaseManager::LinkedState() const
{
    const std::optional<AccountUser> user = Accounts()->CurrentUser();
    if (!user || user->isAnonymous)
        return EAuthType::GUEST;
    int flags = 0;
    for (const auto& [providerID, flag] : KnownProviders) {
        if (std::ranges::find(user->providerIDs, providerID) != user->providerIDs.end())
            flags |= static_cast<int>(flag);
    }
    return flags == 0 ? EAuthType::GUEST : static_cast<EAuthType>(flags);
}

// Refuses before a dialog can open: without a user, or for a kind other than Google and Apple,
// with AuthLink_Fail_Various, and for a kind that the account already has with
// AuthLink_Fail_YetLinked.
engine::Task<EOrderResponse> FirebaseManager::AuthLink(AuthParam param)
{
    const std::optional<AccountUser> user = Accounts()->CurrentUser();
    if (!user || (param.authType != ELoginAuth::Google && param.authType != ELoginAuth::Apple))
        co_return EOrderResponse::AuthLink_Fail_Various;
    if (EnumConvert::CheckExistLogin(LinkedState(), param.authType))
        co_return EOrderResponse::AuthLink_Fail_YetLinked;
    if (param.authType == ELoginAuth::Google)
        co_return co_await GoogleLink(*user);

    const EOrderResponse result = co_await AppleLink(*user);
    Log::Information(engine::Format("AppleLink : {0}", result));
    co_return result;
}

// A missing token is a cancel here, unlike in GoogleLogin. Exceptions raised while the link call
// is awaited do not arrive in this handler, because AwaitLink turns them into a result.
engine::Task<EOrderResponse> FirebaseManager::GoogleLink(AccountUser user)
{
    try {
        if (GoogleSignIn()->HasSavedSignIn())
            GoogleSignIn()->SignOut(); // so that the player picks an account anew
        const std::optional<std::string> accessToken = co_await GoogleSignIn()->GetAccessToken();
        if (!accessToken)
            co_return EOrderResponse::AuthLink_Fail_Cancel;
        co_return co_await AwaitLink(ELoginAuth::Google, Accounts()->Link(user.userID, GoogleCredential(*accessToken)));
    } catch (const std::exception&) {
        co_return EOrderResponse::AuthLink_Fail_Cancel;
    }
}

engine::Task<EOrderResponse> FirebaseManager::AppleLink(AccountUser user)
{
    try {
        if (Apple().SavedAuth())
            co_await SignOutSaveApple(); // so that the player picks an account anew
        const AuthResult outcome = (co_await Apple().GetAccessTokenAsync()).outcome;
        if (outcome == AuthResult::Cancel)
            co_return EOrderResponse::AuthLink_Fail_Cancel;
        // A failed outcome or an authorisation without an ID token goes on to the last line, as an
        // exception does, and ends as AuthLink_Fail_Various.
        if (const auto credential = AppleCredential(); credential && outcome == AuthResult::Success)
            co_return co_await AwaitLink(ELoginAuth::Apple, Accounts()->Link(user.userID, *credential));
    } catch (const std::exception& exception) {
        Log::Information(engine::Format("Exception {0}", exception.what()));
    }
    co_return EOrderResponse::AuthLink_Fail_Various;
}

// Follows the pattern of AwaitSignIn but keeps the reason in linkResult, so a cancelled call stays
// distinct from a failed one.
engine::Task<EOrderResponse> FirebaseManager::AwaitLink(ELoginAuth kind, IAccountProvider::UserTask call)
{
    linkValue.completeLinkProcess = false;
    try {
        if (co_await call) {
            SuccessLink();
        } else {
            LogEndOfCall(kind, "task.IsCanceled");
            CancelLink();
        }
    } catch (const std::exception& exception) {
        LogEndOfCall(kind, "task.IsFaulted");
        FailLink(exception);
    }
    co_await engine::Until([this] { return linkValue.CheckCompleteLink(); });
    co_return linkValue.linkResult;
}

void FirebaseManager::SuccessLink()
{
    Log::Information("SuccessLink");
    // Replaces the whole struct, so the flag and its result change together.
    linkValue = {.completeLinkProcess = true, .linkResult = EOrderResponse::Success};
}

// The cast picks out refusals that carry an error code. CredentialAlreadyInUse, for example,
// becomes AuthLink_Fail_LinkedAnotherAuth, while an exception of another type has no code to test
// and becomes AuthLink_Fail_Various.
void FirebaseManager::FailLink(const std::exception& exception)
{
    const auto* refusal = dynamic_cast<const AccountLinkException*>(&exception);
    Log::Information(refusal ? engine::Format("{0}: {1}", refusal->what(), refusal->ErrorCode()) : exception.what());
    const bool isTaken = refusal && (refusal->ErrorCode() == AccountLinkException::CredentialAlreadyInUse ||
                                     refusal->ErrorCode() == AccountLinkException::ProviderAlreadyLinked);
    linkValue = {.completeLinkProcess = true,
                 .linkResult =
                     isTaken ? EOrderResponse::AuthLink_Fail_LinkedAnotherAuth : EOrderResponse::AuthLink_Fail_Various};
}

void FirebaseManager::CancelLink()
{
    linkValue = {.completeLinkProcess = true, .linkResult = EOrderResponse::AuthLink_Fail_Cancel};
}

engine::Task<bool> FirebaseManager::UnLink()
{
    const std::optional<AccountUser> user = Accounts()->CurrentUser();
    if (!user || user->isAnonymous)
        co_return false;
    // Walks the list in the local copy of the user, so unlinking cannot change it under the loop.
    // Other providers, such as the password, are passed over, and the answer is true even if
    // nothing was unlinked.
    for (const std::string& providerID : user->providerIDs) {
        if (providerID == ProviderID::Google) {
            // The account service comes first: if this throws, the device's Google sign-in is kept
            // and the remaining providers are not reached.
            co_await Accounts()->Unlink(user->userID, providerID);
            GoogleSignIn()->SignOut();
        } else if (providerID == ProviderID::Apple) {
            co_await Accounts()->Unlink(user->userID, providerID);
            co_await SignOutSaveApple();
        }
    }
    co_return true;
}

engine::Task<bool> FirebaseManager::LogOut()
{
    co_await engine::NextFrame();
    // Read before the sign-out: afterwards there is no user, LinkedState would answer GUEST, and
    // the Google and Apple sign-ins would not be ended.
    const EAuthType linked = LinkedState();
    SignOutCurrentUser();
    if (EnumConvert::CheckExistLogin(linked, ELoginAuth::Google))
        GoogleSignIn()->SignOut();
    if (EnumConvert::CheckExistLogin(linked, ELoginAuth::Apple))
        co_await SignOutSaveApple();
    co_return true;
}

AppleLogin::AppleAuth& FirebaseManager::Apple()
{
    if (!m_AppleAuth)
        m_AppleAuth = std::make_unique<Tarnwick::AppleLogin::AppleAuth>();
    return *m_AppleAuth;
}

// Needs an earlier call of Apple(), since m_AppleAuth is used without a test; AppleLogin and
// AppleLink both make one.
std::optional<AccountCredential> FirebaseManager::AppleCredential() const
{
    const auto& saved = m_AppleAuth->SavedAuth();
    if (!saved || saved->TokenResponse->IdToken.empty())
        return std::nullopt;
    // Filled by position, so it depends on the order of the fields in AccountCredential. The raw
    // nonce goes along so that the service can match it with the token.
    return AccountCredential{std::string(ProviderID::Apple), saved->TokenResponse->IdToken, saved->RawNonce};
}

engine::Task<bool> FirebaseManager::SignOutSaveApple()
{
    // Without an Apple step in this run there is no object to ask; UnLink and LogOut ignore the
    // false.
    if (!m_AppleAuth)
        co_return false;
    co_return co_await m_AppleAuth->SignOut();
}

}
