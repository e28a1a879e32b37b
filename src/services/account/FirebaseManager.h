#pragma once

#include "services/IFirebaseHandler.h"
#include "services/providers/IAccountProvider.h"

#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace Tarnwick {

namespace AppleLogin {

class AppleAuth;

}

// The one gateway to authentication, analytics, crash reports and the push token. Start-up makes it and awaits Init;
// the order layer keeps it for the rest of the run.
class FirebaseManager final : public Network::IFirebaseHandler
{
public:
    FirebaseManager();
    ~FirebaseManager() override;

    engine::Task<bool> Init();

    void OnIAPPaid(const std::string& productID, const std::string& currencyCode, engine::Decimal cost) override;
    void OnAdPaid(const TransAdValue& value) override;
    void OnLogin(bool isFirstLogin) override;
    engine::Task<SignInResult> AuthLogin(AuthParam param) override;
    Shared::EAuthType LinkedState() const override;
    engine::Task<EOrderResponse> AuthLink(AuthParam param) override;
    engine::Task<bool> UnLink() override;
    engine::Task<bool> LogOut() override;
    std::string GetPushToken() const override { return processValue.PushToken; }

    static std::string GenerateRandomString(std::size_t length);
    static std::string GenerateNonce(std::string_view rawNonce);

private:
    struct ProcessValue
    {
        std::string FirebaseUserUID; // of the last sign-in that succeeded
        bool completeSignInProcess = false;
        bool resultSignInSuccess = false;
        std::string PushToken;

        bool CheckCompleteSignIn() const { return completeSignInProcess; }
    };
    struct LinkValue
    {
        bool completeLinkProcess = false;
        EOrderResponse linkResult = EOrderResponse::NONE;

        bool CheckCompleteLink() const { return completeLinkProcess; }
    };

    engine::Task<bool> InitializeFirebaseApp();
    engine::Task<bool> InitSuccessFirebaseApp();
    static void FailDependencyFirebaseAppInit(EDependencyStatus status);

    engine::Task<SignInResult> GoogleLogin();
    engine::Task<SignInResult> AppleLogin();
    engine::Task<SignInResult> GuestLogin();
    engine::Task<SignInResult> IDPWLogin(std::string id, std::string pw);
    engine::Task<SignInResult> AwaitSignIn(ELoginAuth kind, IAccountProvider::UserTask call);
    void SuccessSignIn(const std::string& userId, const std::string& displayName);
    void FailSignIn(const std::exception& exception);
    void CancelSingIn();

    engine::Task<EOrderResponse> GoogleLink(AccountUser user);
    engine::Task<EOrderResponse> AppleLink(AccountUser user);
    engine::Task<EOrderResponse> AwaitLink(ELoginAuth kind, IAccountProvider::UserTask call);
    void SuccessLink();
    void FailLink(const std::exception& exception);
    void CancelLink();

    Tarnwick::AppleLogin::AppleAuth& Apple();
    // Of the saved authorisation; none without one, or when it has no ID token.
    std::optional<AccountCredential> AppleCredential() const;
    // Revokes and deletes the saved authorisation, but only in a run that has used Apple.
    engine::Task<bool> SignOutSaveApple();

    std::unique_ptr<Tarnwick::AppleLogin::AppleAuth> m_AppleAuth; // from the first use of Apple on
    ProcessValue processValue;
    LinkValue linkValue;
};

}
