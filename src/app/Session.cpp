/*
 * Sends its orders through one order manager, which hands the answers back to this object as its
 * listener. The coroutines wait and look whether an answer came, while the response methods store
 * what it holds. LogIn has to come before FetchPlayer, because the user ID from its answer goes
 * into the second order. What goes wrong on either way, or later during play, ends in the one
 * shared obstacle.
 */
#include "app/Session.h"

#include "engine/Device.h"
#include "engine/Global.h"
#include "engine/Log.h"
#include "net/client/CNetworkManager.h"
#include "net/orders/LoginOrders.h"
#include "net/orders/LoginResults.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "user/convert/EnumConvert.h"
#include "user/convert/StringConvert.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/UserCache.h"

#include <utility>

namespace app {

using namespace Tarnwick;

namespace {

constexpr std::string_view LoginFailed = "[CODE_USER_LOGIN_CONNECT_FAIL_TEXT]";

engine::Global<Session> instance;

Obstacle FailedLogin()
{
    // Looked up here already, because the suffix would spoil the key; the resources must be
    // assembled by then.
    return {ResourceHandler::Instance()->Text().GetText(LoginFailed) + " : User"};
}

std::shared_ptr<const Network::OrderSend::CUserLoginRequest> LoginOf(std::string account)
{
    const engine::DeviceFacts& device = engine::Device::Facts();
    const CNetworkManager& network = CNetworkManager::Instance();
    auto order = std::make_shared<Network::OrderSend::CUserLoginRequest>();
    // Without an account the device's ID stands in for it, and so goes out twice: here and as
    // DeviceID.
    order->FirebaseUID = account.empty() ? engine::Device::Id() : std::move(account);
    order->AuthType = EnumConvert::LoginAuth2EAuth(ELoginAuth::Guest);
    order->StoreType = network.StoreType;
    order->BuildVersion = network.BuildVersion->ToString();
    order->LanguageCode = EnumConvert::GetLanguageCode(device.systemLanguage);
    order->OSVersion = device.systemText;
    order->DeviceModel = device.model;
    order->DeviceID = engine::Device::Id();
    return order;
}

}

Session& Session::Instance()
{
    return *instance;
}

Session::Session()
    : m_orders(Network::NetOrderSource()),
      m_failures(CNetworkManager::Instance().ExceptionNotified().Subscribe(
          [](const std::exception& failure) { engine::Log::Exception("Network", failure); }))
{
    m_orders.RegisterListener(this);
}

engine::Task<> Session::LogIn(std::string account)
{
    const bool isAnswered = co_await m_orders.SendOrder(LoginOf(std::move(account)));
    // An obstacle that is already there, such as a ban, is more exact than this one and stays.
    if (!isAnswered && !m_obstacle)
        m_obstacle = FailedLogin();
}

engine::Task<> Session::FetchPlayer()
{
    auto order = std::make_shared<Network::OrderSend::CGetUserInfoRequest>();
    // Still 0 unless a login has succeeded.
    order->userID = m_userID;
    const bool isAnswered = co_await m_orders.SendOrder(std::move(order));
    if (!isAnswered && !m_obstacle)
        m_obstacle = {std::string(LoginFailed)};
}

void Session::UserLoginResponse(const std::shared_ptr<Network::OrderListen::CUserLoginResponse>& result)
{
    // Comes before the general check, which would hide the ban's own text behind that of a failed
    // login.
    if (result->ErrorCode == Shared::EErrorCode::COMMON_BAN_USER)
        return OnRejectUser(result->BanInfo.value_or(Shared::CBanInfo()));
    if (result->ErrorCode != Shared::EErrorCode::SUCCESS) {
        m_obstacle = FailedLogin();
        return;
    }
    m_userID = result->UserID;
    m_orders.StartHeartBeat();
}

void Session::GetUserInfoResponse(const std::shared_ptr<Network::OrderListen::CGetUserInfoResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success) {
        m_obstacle = {std::string(LoginFailed)};
        return;
    }
    // A new handler for each successful answer, so nothing of an earlier state is left in it.
    m_player = std::make_unique<UserHandler>();
    m_player->RegisterUserCacheReader(UserCache::Create(result->initData));
}

void Session::OnReconnect()
{
    // Play does not go on after a reconnect: the obstacle set here is what TellWhenPlayEnds waits
    // for.
    m_obstacle = FailedLogin();
}

void Session::OnRejectUser(const Shared::CBanInfo& ban)
{
    ITextHandler& texts = ResourceHandler::Instance()->Text();
    // A ban that expires at 15:00 gives the text for three hours when it is 12:00 now; one without
    // an end gets the fixed text.
    const std::string duration = ban.ExpireTime ? StringConvert::BuildTimeText(*ban.ExpireTime - DateTimeHelper::Now())
                                                : texts.GetText("[UI_POPUP_ACCOUNT_BLOACK_UNLIMITED_TEXT]");
    // The duration goes into the title, which is the second field. The first stays a key for the
    // popup to look up.
    m_obstacle = {"[UI_POPUP_ACCOUNT_BLOACK_DESC_TEXT]",
                  StringConvert::SafeStringFormat(texts.GetText("[UI_POPUP_ACCOUNT_BLOACK_TEXT]"), duration)};
}

}
