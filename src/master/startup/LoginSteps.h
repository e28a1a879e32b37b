#pragma once

#include "engine/Task.h"
#include "services/AuthParam.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <utility>

namespace Tarnwick {

class ILocalDB;
class ITextHandler;
class UserCache;

namespace Network {

class IAdJustHandler;
class INetOrder;

namespace OrderListen {

struct CGetUserInfoResponse;
struct CUserLoginResponse;

}

}

namespace Shared {

struct CBanInfo;

}

// One passage through sign-in, login and user information. The start-up and the re-login mode each make one, await its
// three steps in order and hand it the two answers. A step that yields false has told its owner what to show.
class LoginSteps
{
public:
    // Who shows the popups and takes the player's state.
    class IOwner
    {
    public:
        virtual ~IOwner() = default;

        // With the kinds of EnumConvert::GetAuthAble. Called again when the chosen sign-in is cancelled.
        virtual void OpenAuthChoice(std::function<void(ELoginAuth)> onChosen) = 0;
        // The text is translated; confirming quits.
        virtual void OpenLoginFailure(const std::string& text) = 0;
        virtual void OnRejectUser(const Shared::CBanInfo& banInfo) = 0;
        virtual void TakeUser(const std::shared_ptr<UserCache>& user) = 0;
    };

    // All must outlive the steps. The attribution service may be null.
    LoginSteps(IOwner& owner, Network::INetOrder& netOrder, ILocalDB& localDB, ITextHandler& texts,
               Network::IAdJustHandler* adjustHandler);

    std::pair<std::string, std::string> AuthIDPW; // e-mail address and password

    // None and Logout let the player choose, and so does an e-mail account that is refused.
    engine::Task<bool> ProcessAuthLogin(ELoginAuth reserved);
    engine::Task<bool> ProcessUserLogin();
    engine::Task<bool> ProcessGetUserInfo();

    void UserLoginResponse(const Network::OrderListen::CUserLoginResponse& response);
    void GetUserInfoResponse(const Network::OrderListen::CGetUserInfoResponse& response);

    // The failures' popups; only the first of a passage shows.
    void Fail_AuthLogin() { Fail(" : Auth"); }
    void Fail_UserLogin() { Fail(" : User"); }
    void Fail_UserInfo() { Fail(""); }

private:
    engine::Task<AuthParam::AuthResult> SignIn();
    engine::Task<AuthParam::AuthResult> SignInByChoice();
    void AfterSelectAuth(ELoginAuth auth);
    engine::Task<bool> UserLogin();
    engine::Task<bool> GetUserInfo();
    void StoreLogin(const Network::OrderListen::CUserLoginResponse& response);
    // False when the passage has failed instead.
    engine::Task<bool> AwaitAnswer(const bool& isComplete);
    void Fail(std::string_view suffix);

    IOwner& m_owner;
    Network::INetOrder& m_netOrder;
    ILocalDB& m_localDB;
    ITextHandler& m_texts;
    Network::IAdJustHandler* m_adjustHandler;

    ELoginAuth SelectAuth = ELoginAuth::None;
    std::string FirebaseUID; // all that the login asks for: never log it
    bool completeSelectAuth = false;
    bool completeLogin = false;
    bool completeUserInfo = false;
    bool m_hasFailed = false;
};

}
