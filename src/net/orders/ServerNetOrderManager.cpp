/*
 * Sends the player's orders to the game server and hands what comes back to the one registered
 * listener. SendOrder picks a processor; orders with a packet go through SendRequest, which
 * numbers them, lists them in m_ordersUnderWay and waits for the network, while linking and
 * logging out go to the sign-in service. Handlers set up by Subscribe build results for
 * ReceivePacket, which marks the matching orders as ended. The Outcome then tells whether a result
 * came during the wait; an ordinary order that was answered without one is closed with a
 * LostOrder. The heartbeat shares the send counter and the list.
 */
#include "net/orders/ServerNetOrderManager.h"

#include "engine/Clock.h"
#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/net/HttpConnection.h"
#include "engine/text/Format.h"
#include "net/client/CNetworkManager.h"
#include "net/client/LogManager.h"
#include "net/orders/AccountOrders.h"
#include "net/orders/AccountResults.h"
#include "net/orders/IOrderResponseListener.h"
#include "net/orders/OrderRequests.h"
#include "services/IAdHandler.h"
#include "services/IFirebaseHandler.h"
#include "user/records/UserCacheInitData.h"

#include <algorithm>
#include <utility>

namespace Tarnwick::Network {

using Ostrafell::Wirestead::NetworkCommon::ESendResult;
using Ostrafell::Wirestead::NetworkCommon::OrderNumbers;

namespace {

constexpr engine::TimeSpan LongPause(30 * engine::TimeSpan::TicksPerMinute);

// Ends an order of which no result has come.
struct LostOrder : IOrderData
{
    explicit LostOrder(EOrderID order) : m_order(order) {}

    EOrderID ID() const override { return EOrderID::None; }
    bool CheckMatchedOrder(EOrderID order) const override { return order == m_order; }

private:
    EOrderID m_order;
};

// Turns a missing service into an error that carries its name, instead of a null dereference in
// the caller.
template <class Service>
Service& Provided(const std::shared_ptr<Service>& service, std::string_view name)
{
    if (service == nullptr)
        throw engine::Error(engine::Format("The order layer has no {0} service", name));
    return *service;
}

// The arguments are taken by value because RunHttpRequest forgets the task, which outlives the
// caller's strings. A failed connection and an unsuccessful answer both leave page empty, and the
// callback still runs.
engine::Task<> FetchPage(std::string url, std::function<void(std::string)> callback)
{
    co_await engine::NextFrame(); // also for an address that fails at once
    std::string page;
    try {
        engine::HttpConnection connection;
        engine::HttpAnswer answer = co_await connection.Send({.address = std::move(url)});
        if (answer.IsSuccess())
            page = std::move(answer.body);
    } catch (const std::exception& failure) {
        engine::Log::Warning(failure.what());
    }
    if (callback)
        callback(std::move(page));
}

}

// m_PauseDataTime starts at the present time, so that a resume before the first pause is measured
// from here. Subscribe comes in the body because its handlers use the members.
ServerNetOrderManager::ServerNetOrderManager(const NetOrderSource& source)
    : m_serverNet(source.serverNetwork),
      m_Ads(source.advertisement),
      m_firebase(source.fireBase),
      m_IAP(source.IAP),
      m_Logger(std::make_unique<LogManager>(source.serverNetwork)),
      m_initUserData(std::make_unique<UserCacheInitData>()),
      m_PauseDataTime(engine::Clock::UtcNow())
{
    Subscribe();
}

ServerNetOrderManager::~ServerNetOrderManager()
{
    FinishHeartBeatTask();
}

void ServerNetOrderManager::Subscribe()
{
    SubscribeAccount();
    SubscribeStages();
    SubscribeItems();
    SubscribeCharacters();
    SubscribeShop();
    SubscribeQuests();
    SubscribeMail();
    SubscribeEvents();
    SubscribeBossChallenge();
    SubscribeGuild();
    SubscribeCheats();
}

// Linking and logging out are found by cast because their processors need a field of the order.
// For an ordinary order true means only that the server answered; the login and the player's state
// also need a whole answer with a result in it.
engine::Task<bool> ServerNetOrderManager::SendOrder(std::shared_ptr<const IOrderData> order)
{
    if (order == nullptr)
        co_return false;
    if (const auto* link = dynamic_cast<const OrderSend::CLinkAuthRequest*>(order.get()))
        co_return co_await ProcessLinkAuth(link->auth);
    if (const auto* logOut = dynamic_cast<const OrderSend::CLogOutAuthRequest*>(order.get()))
        co_return co_await ProcessLogOut(logOut->NextLoginAuth);
    switch (order->ID()) {
    case EOrderID::UnlinkAuthRequest:
        co_return co_await ProcessUnlinkAuth();
    case EOrderID::UserLoginRequest:
        co_return co_await ProcessUserLogin(std::move(order));
    case EOrderID::UserInfoRequest:
        co_return co_await ProcessGetUserInfo(std::move(order));
    default:
        co_return co_await ProcessRequest(std::move(order));
    }
}

// Sends once. After false the caller may send again, but with the same order object, or NumberOf
// gives it a new number. False also comes back when no packet can be built.
engine::Task<bool> ServerNetOrderManager::ProcessRequest(std::shared_ptr<const IOrderData> order)
{
    const Outcome outcome = co_await SendRequest(order);
    // The release of a stage try has no result.
    if (outcome.isAnswered && !outcome.isEnded && order->ID() != EOrderID::ReleaseUserStageTryRecord)
        EndLostOrder(order->ID());
    co_return outcome.isAnswered;
}

// Here an answer without a result is a legal end: if it was handled whole, the listener gets a
// LostOrder and no reconnect. Otherwise EndLostOrder takes over as in ProcessRequest. An order
// with no packet ends at once and counts as answered.
engine::Task<bool> ServerNetOrderManager::AskForResult(std::shared_ptr<const IOrderData> order)
{
    if (RequestPacket request; !TryBuildRequest(*order, request)) { // no server has ever heard of it
        ReceivePacket(std::make_shared<LostOrder>(order->ID()));
        co_return true;
    }
    const Outcome outcome = co_await SendRequest(order, true);
    if (outcome.isAnswered && !outcome.isEnded && outcome.isWhole)
        ReceivePacket(std::make_shared<LostOrder>(order->ID()));
    else if (outcome.isAnswered && !outcome.isEnded)
        EndLostOrder(order->ID());
    co_return outcome.isAnswered;
}

// Whoever logs in shows failures himself.
engine::Task<bool> ServerNetOrderManager::ProcessUserLogin(std::shared_ptr<const IOrderData> order)
{
    Outcome outcome;
    // Each round passes the same order, so up to three sends share one order number. The first
    // answer ends the loop, even a flawed one.
    for (int sends = 0; sends < TRY_COUNT_LIMIT && !outcome.isAnswered; ++sends)
        outcome = co_await SendRequest(order);
    co_return outcome.IsFlawless();
}

engine::Task<bool> ServerNetOrderManager::ProcessGetUserInfo(std::shared_ptr<const IOrderData> order)
{
    // Set before the send, so that notices that come ahead of the answer are gathered from the
    // first one on. The record is emptied to keep out what an earlier attempt left.
    m_ingObjGetUserInfo = true;
    *m_initUserData = {};
    co_return (co_await SendRequest(std::move(order))).IsFlawless();
}

engine::Task<ServerNetOrderManager::Outcome> ServerNetOrderManager::SendRequest(std::shared_ptr<const IOrderData> order,
                                                                                bool onlyAsks)
{
    RequestPacket request;
    if (!TryBuildRequest(*order, request))
        co_return Outcome();

    // The game sends one order at a time. Whoever sends the next has given the last one up: its late answer would undo
    // what newer ones have told.
    std::erase_if(m_ordersUnderWay, [](const auto& other) { return other.expired(); });
    for (const std::weak_ptr<OrderUnderWay>& other : m_ordersUnderWay)
        other.lock()->isUnwanted.Cancel();
    // This coroutine owns the entry and the list has only a weak pointer, so it expires when the
    // send is over, whichever way that ends.
    const auto underWay = std::make_shared<OrderUnderWay>(order->ID());
    m_ordersUnderWay.push_back(underWay);

    // The braces evaluate left to right, so NumberOf still sees the old m_sends. With m_sends at 7
    // a new order gets order 8 and send 8; repeated after no answer, it keeps order 8 and gets
    // send 9.
    const OrderNumbers numbers{.order = NumberOf(order), .send = ++m_sends, .onlyAsks = onlyAsks};
    const ESendResult result = co_await m_serverNet.SendPacketAsync(
        {*request.type, request.packet.get(), numbers, underWay->isUnwanted.Token()});
    if (result != ESendResult::NoAnswer)
        std::erase_if(m_numberedOrders, [&](const NumberedOrder& sent) { return sent.number == numbers.order; });
    co_return Outcome{.isAnswered = result != ESendResult::NoAnswer,
                      .isWhole = result == ESendResult::Success,
                      .isEnded = underWay->isEnded};
}

// Orders are told apart by object, not by content: two equal orders get two numbers.
std::int64_t ServerNetOrderManager::NumberOf(const std::shared_ptr<const IOrderData>& order)
{
    std::erase_if(m_numberedOrders, [](const NumberedOrder& sent) { return sent.order.expired(); });
    const auto sent = std::ranges::find_if(
        m_numberedOrders, [&order](const NumberedOrder& known) { return known.order.lock() == order; });
    return sent != m_numberedOrders.end() ? sent->number : m_numberedOrders.emplace_back(order, m_sends + 1).number;
}

// The server has carried the order out, but what it did has not reached the game, which sees it by logging in again.
void ServerNetOrderManager::EndLostOrder(EOrderID kind)
{
    engine::Log::Error(engine::Format("[ServerNetOrderManager] The answer to {0} brought no result", kind));
    try {
        ReceivePacket(std::make_shared<LostOrder>(kind));
        if (m_listener != nullptr)
            m_listener->OnReconnect();
    } catch (const std::exception&) { // the order must not count as unsent
        engine::Log::CurrentException("[ServerNetOrderManager] The end of an order failed");
    }
}

engine::Task<bool> ServerNetOrderManager::ProcessLinkAuth(ELoginAuth auth)
{
    // The failure code stands unless the sign-in service gives another: IDPW gets its AuthTarget
    // but keeps AuthLink_Fail_Various. A failure is a delivered result as well, hence true at the
    // end.
    auto result = NewResult<OrderListen::CLinkAuthResponse>(EOrderResponse::AuthLink_Fail_Various);
    if (auth == ELoginAuth::Google || auth == ELoginAuth::Apple || auth == ELoginAuth::IDPW)
        result->AuthTarget = auth;
    if (auth == ELoginAuth::Google || auth == ELoginAuth::Apple)
        result->ResponseCode = co_await FireBase().AuthLink(AuthParam::Create(auth));
    ReceivePacket(result);
    co_return true;
}

engine::Task<bool> ServerNetOrderManager::ProcessUnlinkAuth()
{
    const bool isUnlinked = co_await FireBase().UnLink();
    ReceivePacket(NewResult<OrderListen::CUnLinkAuthResponse>(isUnlinked ? EOrderResponse::Success
                                                                         : EOrderResponse::AuthUnlink_Fail_NoLinked));
    co_return true;
}

// A log-out that fails delivers nothing and returns false, while linking and unlinking report a
// failure in their result.
engine::Task<bool> ServerNetOrderManager::ProcessLogOut(ELoginAuth nextLoginAuth)
{
    if (!co_await FireBase().LogOut())
        co_return false;
    auto result = NewResult<OrderListen::CLogOutAuthResponse>(EOrderResponse::Success);
    result->NextLoginAuth = nextLoginAuth;
    ReceivePacket(result);
    co_return true;
}

void ServerNetOrderManager::ReceivePacket(const std::shared_ptr<IOrderData>& record)
{
    if (m_listener == nullptr) {
        engine::Log::Error(engine::Format("[ServerNetOrderManager] Nobody listens to {0}", record->ID()));
        return;
    }
    // Found before the delivery, in which the listener may send the next order of this kind.
    std::vector<std::shared_ptr<OrderUnderWay>> ended;
    for (const std::weak_ptr<OrderUnderWay>& order : m_ordersUnderWay) {
        if (auto underWay = order.lock(); underWay != nullptr && record->CheckMatchedOrder(underWay->kind))
            ended.push_back(std::move(underWay));
    }
    m_listener->Receive(record);
    // Marked only after Receive has returned: if it throws, the order stays open and its sender
    // sees no result.
    for (const std::shared_ptr<OrderUnderWay>& order : ended)
        order->isEnded = true;
}

std::optional<EOrderID> ServerNetOrderManager::RefusedOrder(Shared::EErrorCode code,
                                                            std::initializer_list<EOrderID> kinds) const
{
    if (code == Shared::EErrorCode::SUCCESS)
        return std::nullopt;
    for (const std::weak_ptr<OrderUnderWay>& order : m_ordersUnderWay) {
        const auto underWay = order.lock();
        // An order that has its result is passed over, so a refusal is not put down to it.
        if (underWay != nullptr && !underWay->isEnded && std::ranges::find(kinds, underWay->kind) != kinds.end())
            return underWay->kind;
    }
    return std::nullopt;
}

// A notice leaves its place first: one that fails must not come back with every answer.
void ServerNetOrderManager::TryShotDelayOrder()
{
    // The level-up goes before the unlocked contents. If its delivery throws, the contents stay in
    // their place for the next call.
    if (const auto levelUp = std::exchange(m_delayOrderAccountLevel, nullptr)) {
        engine::Log::Information("OnResultDeltaAccountLevel - Shot Delayed");
        ReceivePacket(levelUp);
    }
    if (const auto unlocked = std::exchange(m_delayOrderUnlockContents, nullptr)) {
        engine::Log::Information("OnNoticeUnlockContents - Shot Delayed");
        ReceivePacket(unlocked);
    }
}

void ServerNetOrderManager::OnApplicationPause(bool pauseStatus, bool isInGame)
{
    if (m_Ads != nullptr)
        m_Ads->OnApplicationPause(pauseStatus);
    ProecessReconnect(pauseStatus, isInGame);
}

void ServerNetOrderManager::ProecessReconnect(bool pauseStatus, bool isInGame)
{
    const engine::DateTime now = engine::Clock::UtcNow();
    if (pauseStatus) {
        m_PauseDataTime = now;
        return;
    }
    // Paused at 23:50 and back at 00:05 UTC, the pause is short but the day is new: the listener
    // reconnects only if isInGame is false. From 10:00 to 10:30 it reconnects either way, since
    // exactly 30 minutes counts as long.
    const bool isNewDay = now.Day() != m_PauseDataTime.Day();
    if (m_listener != nullptr && (now - m_PauseDataTime >= LongPause || (isNewDay && !isInGame)))
        m_listener->OnReconnect();
}

void ServerNetOrderManager::RunAds(std::function<void(EAdTryResult)> callback)
{
    Provided(m_Ads, "ad").RunAds(std::move(callback));
}

IFirebaseHandler& ServerNetOrderManager::FireBase()
{
    return Provided(m_firebase, "sign-in");
}

IIAPHandler& ServerNetOrderManager::IAP()
{
    return Provided(m_IAP, "store");
}

void ServerNetOrderManager::RunHttpRequest(std::string url, std::function<void(std::string)> callback)
{
    FetchPage(std::move(url), std::move(callback)).Forget();
}

void ServerNetOrderManager::StartHeartBeat()
{
    // The old loop must be cancelled before emplace replaces its source; otherwise nothing could
    // stop it and two loops would beat.
    CancelHeartBeatTask();
    m_CancellationHeartBeatTokenSource.emplace();
    SendHeartBeatTask(m_CancellationHeartBeatTokenSource->Token()).Forget();
}

engine::Task<> ServerNetOrderManager::SendHeartBeatTask(engine::CancellationToken token)
{
    while (true) {
        // Forgotten, so that a slow answer does not hold up the next beat. The first goes out at
        // once, the next after 60000 / 1000.0 = 60 seconds. The token reaches only the wait, so
        // cancelling it leaves a beat already sent alone.
        SendHeartBeat().Forget();
        co_await engine::Seconds(DelayTimeHeartBeat / 1000.0, token);
    }
}

// The server tells only once what time has changed. So a beat that was not answered is sent again, like an order. If an
// order was under way at the same time, nobody knows which answer is the newer one: the beat's is dropped, and the next
// beat brings it with the player's present state. So it does when nobody takes the news yet.
engine::Task<> ServerNetOrderManager::SendHeartBeat()
{
    using Packet::C2GSPacketData::CHeartBeatRequest;
    // 0 stands for no open beat. With m_sends at 10 a beat takes number 11 from the counter that
    // orders use; if it is not answered, the next beat repeats 11 under a new send number.
    if (m_heartBeat == 0)
        m_heartBeat = m_sends + 1;
    const OrderNumbers numbers{.order = m_heartBeat, .send = ++m_sends};
    const auto underWay = std::make_shared<OrderUnderWay>(EOrderID::None);
    const bool meetsOrder = std::ranges::any_of(m_ordersUnderWay, [](const std::weak_ptr<OrderUnderWay>& other) {
        const auto order = other.lock();
        return order != nullptr && order->kind != EOrderID::None;
    });
    // Other beats have kind None and do not count as a meeting.
    if (meetsOrder || (m_listener != nullptr && !m_listener->TakesNews()))
        underWay->isUnwanted.Cancel();
    m_ordersUnderWay.push_back(underWay); // the next order cancels it
    const CHeartBeatRequest heartBeat;
    const ESendResult result = co_await m_serverNet.SendPacketAsync(
        {engine::RecordOf<CHeartBeatRequest>(), &heartBeat, numbers, underWay->isUnwanted.Token()});
    // A late answer may belong to an older beat: one for 11 must not clear 15, which a newer beat
    // has open.
    if (result != ESendResult::NoAnswer && m_heartBeat == numbers.order)
        m_heartBeat = 0;
}

void ServerNetOrderManager::CancelHeartBeatTask()
{
    // The cancelled source is kept, so a second call finds it cancelled and does not log again.
    if (!m_CancellationHeartBeatTokenSource || m_CancellationHeartBeatTokenSource->IsCancelled())
        return;
    m_CancellationHeartBeatTokenSource->Cancel();
    engine::Log::Information("HeartBeatTask cancellation requested.");
}

void ServerNetOrderManager::FinishHeartBeatTask()
{
    if (m_CancellationHeartBeatTokenSource)
        m_CancellationHeartBeatTokenSource->Cancel();
    m_CancellationHeartBeatTokenSource.reset();
}

}
