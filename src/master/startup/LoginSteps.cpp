#include "master/startup/LoginSteps.h"

#include "engine/Device.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "net/client/CNetworkManager.h"
#include "net/orders/INetOrder.h"
#include "net/orders/LoginOrders.h"
#include "net/orders/LoginResults.h"
#include "resources/ITextHandler.h"
#include "services/IAdJustHandler.h"
#include "services/IFirebaseHandler.h"
#include "services/device/DeviceInfoHelper.h"
#include "services/device/SymbolSplitAction.h"
#include "services/store/ILocalDB.h"
#include "user/convert/EnumConvert.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/UserCache.h"

namespace Tarnwick {

namespace {

using AuthResult = AuthParam::AuthResult;

}

LoginSteps::LoginSteps(IOwner& owner, Network::INetOrder& netOrder, ILocalDB& localDB, ITextHandler& texts,
                       Network::IAdJustHandler* adjustHandler)
    : m_owner(owner), m_netOrder(netOrder), m_localDB(localDB), m_texts(texts), m_adjustHandler(adjustHandler)
{
}

engine::Task<bool> LoginSteps::ProcessAuthLogin(ELoginAuth reserved)
{
    bool letsChoose = reserved == ELoginAuth::None || reserved == ELoginAuth::Logout;
    AuthResult outcome = AuthResult::None;
    if (!letsChoose) {
        SelectAuth = reserved;
        if (SelectAuth == ELoginAuth::IDPW)
            AuthIDPW = m_localDB.GetLastIDPW();
        outcome = co_await SignIn();
        letsChoose = SelectAuth == ELoginAuth::IDPW && outcome != AuthResult::Success;
    }
    if (letsChoose)
        outcome = co_await SignInByChoice();
    if (outcome != AuthResult::Success)
        Fail_AuthLogin();
    co_return outcome == AuthResult::Success;
}

engine::Task<AuthResult> LoginSteps::SignIn()
{
    const SignInResult result = co_await m_netOrder.FireBase().AuthLogin(
        SelectAuth == ELoginAuth::IDPW ? AuthParam::IDPW(AuthIDPW.first, AuthIDPW.second)
                                       : AuthParam::Create(SelectAuth));
    FirebaseUID = result.userID;
    const bool isNobody = result.outcome == AuthResult::Success && FirebaseUID.empty();
    co_return isNobody ? AuthResult::Error : result.outcome;
}

engine::Task<AuthResult> LoginSteps::SignInByChoice()
{
    AuthResult outcome = AuthResult::Cancel;
    while (outcome == AuthResult::Cancel) {
        completeSelectAuth = false;
        m_owner.OpenAuthChoice([this](ELoginAuth auth) { AfterSelectAuth(auth); });
        co_await engine::Until([this] { return completeSelectAuth; });
        outcome = co_await SignIn();
    }
    co_return outcome;
}

// A popup that stays open can be pressed again while the first choice signs in.
void LoginSteps::AfterSelectAuth(ELoginAuth auth)
{
    if (!std::exchange(completeSelectAuth, true))
        SelectAuth = auth;
}

engine::Task<bool> LoginSteps::ProcessUserLogin()
{
    if (!co_await UserLogin())
        Fail_UserLogin();
    co_return co_await AwaitAnswer(completeLogin);
}

engine::Task<bool> LoginSteps::UserLogin()
{
    engine::Log::Information(engine::Format("UserLoginStart : AuthType_{0}", SelectAuth));
    const engine::DeviceFacts& device = engine::Device::Facts();
    const SettingData settings = m_localDB.GetSettingData();
    const auto& version = m_netOrder.ServerNet().BuildVersion;

    auto order = std::make_shared<Network::OrderSend::CUserLoginRequest>();
    order->FirebaseUID = FirebaseUID;
    order->AuthType = EnumConvert::LoginAuth2EAuth(SelectAuth);
    order->StoreType = SymbolSplitAction::GetStoreType();
    order->BuildVersion = version ? version->ToString() : "";
    order->DeviceSyncID = m_localDB.GetLoginCookie().DeviceSyncID;
    order->LanguageCode = EnumConvert::GetLanguageCode(device.systemLanguage);
    order->OSVersion = device.systemText;
    order->DeviceModel = DeviceInfoHelper::GetDeviceModel();
    order->DeviceID = engine::Device::Id();
    order->PushToken = m_netOrder.FireBase().GetPushToken();
    order->IsPushOn = settings.IsPush;
    order->IsPushNightOn = settings.IsNightPush;
    return m_netOrder.SendOrder(std::move(order));
}

void LoginSteps::UserLoginResponse(const Network::OrderListen::CUserLoginResponse& response)
{
    if (response.ErrorCode == Shared::EErrorCode::SUCCESS)
        return StoreLogin(response);
    if (response.ErrorCode != Shared::EErrorCode::COMMON_BAN_USER)
        return Fail_UserLogin();
    m_hasFailed = true;
    if (response.BanInfo)
        m_owner.OnRejectUser(*response.BanInfo);
    else
        engine::Log::Information("null == _BanInfo");
}

void LoginSteps::StoreLogin(const Network::OrderListen::CUserLoginResponse& response)
{
    m_netOrder.StartHeartBeat();
    const std::int64_t lastUser = m_localDB.GetLoginCookie().UserID;
    const bool isFirstLogin = lastUser == 0;
    if (!isFirstLogin && lastUser != response.UserID) { // a given account comes and goes without a log-out
        m_localDB.CompletePrevUserTrace();
        m_localDB.RegisterLastGuildLevel(0);
    }
    m_netOrder.FireBase().OnLogin(isFirstLogin);
    if (m_adjustHandler != nullptr)
        m_adjustHandler->SetLogin(isFirstLogin);
    m_localDB.RegisterLoginCookie({.UserID = response.UserID,
                                   .AccessToken = response.AccessToken,
                                   .CountryCode = response.CountryCode,
                                   .DeviceSyncID = response.DeviceSyncID,
                                   .LoginTime = DateTimeHelper::Now()});
    completeLogin = true;
    m_localDB.RegisterLastAuth(SelectAuth);
    if (SelectAuth == ELoginAuth::IDPW)
        m_localDB.RegisterLastAccount(AuthIDPW.first, AuthIDPW.second);
}

engine::Task<bool> LoginSteps::ProcessGetUserInfo()
{
    if (!co_await GetUserInfo())
        Fail_UserInfo();
    co_return co_await AwaitAnswer(completeUserInfo);
}

engine::Task<bool> LoginSteps::GetUserInfo()
{
    completeUserInfo = false;
    auto order = std::make_shared<Network::OrderSend::CGetUserInfoRequest>();
    order->userID = m_localDB.GetLoginCookie().UserID;
    return m_netOrder.SendOrder(std::move(order));
}

void LoginSteps::GetUserInfoResponse(const Network::OrderListen::CGetUserInfoResponse& response)
{
    if (response.ResponseCode != EOrderResponse::Success)
        return Fail_UserInfo();
    m_owner.TakeUser(UserCache::Create(response.initData));
    completeUserInfo = true;
}

engine::Task<bool> LoginSteps::AwaitAnswer(const bool& isComplete)
{
    co_await engine::Until([&] { return isComplete || m_hasFailed; });
    co_return !m_hasFailed;
}

void LoginSteps::Fail(std::string_view suffix)
{
    if (!std::exchange(m_hasFailed, true))
        m_owner.OpenLoginFailure(m_texts.GetText("[CODE_USER_LOGIN_CONNECT_FAIL_TEXT]").append(suffix));
}

}
