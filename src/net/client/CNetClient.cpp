/*
 * Sends packets to the game server as Base64 text over HTTP POST and hands the answers to the
 * subscribers and the packet handler. A send runs from Send through ExchangeMessages, which
 * repeats it with authentication cookies when asked to, to Exchange, which does one round trip and
 * takes in the cookies. The answer then goes through Deliver, one packet or a bulk of them.
 * Session cookie, connection and server time are shared by all sends, so an answer arriving late
 * must not undo what a newer one has set. Initialize has to succeed before the first send.
 */
#include "net/client/CNetClient.h"

#include "engine/Clock.h"
#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/formats/Base64.h"
#include "engine/net/HttpAddress.h"
#include "engine/net/HttpConnection.h"
#include "net/client/CExtensionMethod.h"
#include "net/client/CMessage.h"
#include "net/client/HttpStatusCodeException.h"
#include "net/client/IContentsPacketHandler.h"
#include "net/packets/SystemPackets.h"

#include <algorithm>
#include <charconv>
#include <optional>
#include <string_view>

namespace Ostrafell::Wirestead::NetworkCommon {
namespace {

constexpr int AuthenRequiredStatus = 511;
constexpr int TooLateStatus = 409;
constexpr int MostAuthenResends = 5;

constexpr std::string_view LoadBalancerCookie = "AWSALB";
constexpr std::string_view SessionCookie = ".AspNetCore.Session";

// From the text's digits alone; none without a digit or when the number is too large.
std::optional<std::int64_t> ParseTicks(std::string_view text)
{
    std::string digits(text);
    std::erase_if(digits, [](char character) { return character < '0' || character > '9'; });
    std::int64_t ticks = 0;
    const std::errc error = std::from_chars(digits.data(), digits.data() + digits.size(), ticks).ec;
    return error == std::errc() ? std::optional(ticks) : std::nullopt;
}

}

engine::DateTime CNetClient::ServerTime() const
{
    // The time passed is not allowed below zero, so setting the device's clock back cannot take
    // the result before the last known server time.
    return m_LastServerTime + std::max(engine::Clock::UtcNow() - m_UpdateServerTime, engine::TimeSpan());
}

bool CNetClient::Initialize(IContentsPacketHandler* packetMethodHandler, const std::string& serverURL)
{
    // Address and handler are stored only after both checks, so a failed call leaves the earlier
    // ones in place.
    return Try([&] {
        if (!engine::HttpAddress::Parse(serverURL).IsConfidential())
            throw engine::Error(engine::WithoutSecrets(serverURL) + ": plain http is for loopback addresses only");
        if (packetMethodHandler == nullptr)
            throw engine::Error("packetMethodHandler is null");
        m_ServerURL = serverURL;
        m_PacketMethodHandler = packetMethodHandler;
    });
}

bool CNetClient::AddAuthenCookie(const std::string& name, const std::string& value)
{
    if (name.empty() || value.empty())
        return false;
    // A later value replaces the earlier one of that name. These cookies go out only on
    // connections made after a 511 answer.
    m_AuthenCookieDic[name] = value;
    return true;
}

engine::Task<ESendResult> CNetClient::SendPacket(PacketReference packet)
{
    return Send(packet, EWaiting::OnMainLoop);
}

ESendResult CNetClient::SendPacketAndWait(PacketReference packet)
{
    ESendResult result{};
    const auto send = [](CNetClient& client, PacketReference sent, ESendResult& sendResult) -> engine::Task<> {
        sendResult = co_await client.Send(sent, EWaiting::Blocking);
    };
    // With EWaiting::Blocking, Exchange calls SendAndWait instead of awaiting Send, so the
    // coroutine can finish before Forget returns. The reference to the local result depends on
    // that.
    send(*this, packet, result).Forget();
    return result;
}

engine::Task<ESendResult> CNetClient::Send(PacketReference packet, EWaiting waiting)
{
    std::optional<CMessage> answer;
    try {
        // Before the first wait, after which the packet may be gone.
        engine::HttpRequest request{.method = engine::EHttpMethod::Post,
                                    .address = m_ServerURL,
                                    .body = engine::ToBase64(CMessage(*packet.type, packet.packet).ToArray()),
                                    .contentType = "text/plain; charset=utf-8"};
        // Order 0 marks a packet without numbers, which travels without these headers.
        if (packet.numbers.order != 0) {
            request.headers.emplace_back(OrderNumberHeader, std::to_string(packet.numbers.order));
            request.headers.emplace_back(SendNumberHeader, std::to_string(packet.numbers.send));
            if (packet.numbers.onlyAsks)
                request.headers.emplace_back(OnlyAsksHeader, "1");
        }
        answer = co_await ExchangeMessages(std::move(request), waiting);
    } catch (const std::exception& failure) {
        // Newer requests have overtaken this one, and have been answered in its place.
        if (CExtensionMethod::GetStatusCode(failure) != TooLateStatus)
            OnException(failure);
        co_return ESendResult::NoAnswer;
    }
    // The answer's cookies and server time have been taken in by now; a cancelled sender is only
    // spared the delivery of its packets.
    if (packet.isUnwanted.IsCancelled())
        co_return ESendResult::NoAnswer;
    // From here on the server has acted.
    co_return Deliver(*answer) ? ESendResult::Success : ESendResult::AnsweredWithFailures;
}

engine::Task<CMessage> CNetClient::ExchangeMessages(engine::HttpRequest request, EWaiting waiting)
{
    // Up to six sends in all: one plain, then five with the authentication cookies. The request is
    // copied into each Exchange, since the next round may need it again.
    for (int resends = 0; resends <= MostAuthenResends; ++resends) {
        const engine::HttpAnswer answer = co_await Exchange(request, resends > 0, waiting);
        if (answer.status == AuthenRequiredStatus)
            continue;
        CExtensionMethod::EnsureSuccessStatusCodeEx(answer, m_ServerURL);
        co_return CExtensionMethod::ToMessage(answer.body);
    }
    throw engine::Error("Exceed tryAuthenCnt");
}

engine::Task<engine::HttpAnswer> CNetClient::Exchange(engine::HttpRequest request, bool isAuthenRequired,
                                                      EWaiting waiting)
{
    // Numbered before the wait, so that TakeCookies can tell the order of sending from the order
    // of answering.
    const std::int64_t exchange = ++m_exchanges;
    const std::shared_ptr<engine::HttpConnection> connection = Connect(isAuthenRequired);
    const std::int64_t begin = engine::Clock::Ticks();
    engine::HttpAnswer answer;
    if (waiting == EWaiting::Blocking)
        answer = connection->SendAndWait(std::move(request));
    else
        answer = co_await connection->Send(std::move(request));
    TakeCookies(answer.setCookies, exchange, engine::Clock::Ticks() - begin);
    co_return answer;
}

// A connection that tells who is there serves one exchange; the next one begins anew, with the session it has brought.
std::shared_ptr<engine::HttpConnection> CNetClient::Connect(bool isAuthenRequired)
{
    if (m_HttpClient && !isAuthenRequired)
        return m_HttpClient;
    const auto connection = std::make_shared<engine::HttpConnection>();
    // A connection gets its cookies when it is made. A changed session therefore needs a new
    // connection.
    const auto add = [&](const std::map<std::string, std::string>& cookies) {
        for (const auto& [name, value] : cookies)
            Try([&] { connection->AddCookie(m_ServerURL, name, value); }); // one that cannot be sent stops no request
    };
    add(m_CookieDic);
    if (isAuthenRequired)
        add(m_AuthenCookieDic);
    // An authenticated connection is not kept in the member; the caller's shared pointer alone
    // holds it until its exchange is over.
    m_HttpClient = isAuthenRequired ? nullptr : connection;
    return connection;
}

void CNetClient::TakeCookies(const std::vector<std::string>& setCookies, std::int64_t exchange,
                             std::int64_t exchangeTicks)
{
    std::optional<std::int64_t> serverTime;
    std::int64_t handledTicks = 0;
    const auto take = [&](std::string_view name, std::string_view value) {
        if (name == "ServerTime") {
            const std::optional<std::int64_t> ticks = ParseTicks(value);
            // Ticks beyond the largest DateTime are dropped, and the clock then stays as it was.
            if (ticks && *ticks <= engine::DateTime::Largest().Ticks())
                serverTime = ticks;
        } else if (name == "HandledTicks") {
            handledTicks = ParseTicks(value).value_or(0);
        } else if (name == LoadBalancerCookie) {
            // Kept for the next connection to be made; unlike a new session, it does not end the
            // present one.
            m_CookieDic[std::string(name)] = value;
        } else if (name == SessionCookie && exchange >= m_sessionExchange) {
            // Reached only if no later exchange has set the session: once exchange 7 has brought a
            // new one, a late answer to exchange 6 is ignored.
            const auto [session, isNew] = m_CookieDic.try_emplace(std::string(name), value);
            if (isNew || session->second != value) {
                // Makes the next Connect build a connection with the new session. Exchanges still
                // under way hold their own pointer to the old one.
                m_HttpClient.reset();
                m_sessionExchange = exchange;
            }
            session->second = value;
        }
    };
    for (std::string_view parts : setCookies) {
        // Attributes such as Path pass through take as well, which ignores names it does not know.
        // The last part has no semicolon behind it, hence the min.
        while (!parts.empty()) {
            const std::string_view part = parts.substr(0, parts.find(';'));
            parts.remove_prefix(std::min(part.size() + 1, parts.size()));
            if (const std::size_t equals = part.find('='); equals != std::string_view::npos)
                take(part.substr(0, equals), part.substr(equals + 1));
        }
    }
    if (!serverTime)
        return;
    // The answer has been on its way for half of the time that the server did not need for itself.
    const float wayTicks = std::max(static_cast<float>(exchangeTicks - handledTicks) / 2, 0.0F);
    // Both times must be set together, because ServerTime adds what has passed since the one to
    // the other. An exchange of 1000 ticks, 400 of them handling, puts the server's time 300
    // ahead.
    m_UpdateServerTime = engine::Clock::UtcNow();
    m_LastServerTime = engine::DateTime(*serverTime) + engine::TimeSpan(static_cast<std::int64_t>(wayTicks));
}

bool CNetClient::Deliver(const CMessage& answer)
{
    // A lone packet is delivered directly; a bulk is unpacked first, and each message in it is an
    // envelope of its own.
    if (answer.PacketID != S2CSystemPacket::BulkPacketResponse)
        return Try([&] { DeliverPacket(answer); });
    PacketData bulk;
    if (!Try([&] { bulk = answer.ToPacketData(); }))
        return false;
    bool isWhole = true;
    // Each message has its own Try, and &= does not short-circuit, so one that fails does not keep
    // the later ones from being delivered.
    for (const auto& datas : bulk.As<S2CSystemPacketData::CBulkMessageResponse>()->BulkMessageDataList)
        isWhole &= Try([&] { DeliverPacket(CMessage(datas)); });
    return isWhole;
}

template <class Step>
bool CNetClient::Try(Step step)
{
    // Turns an exception into a report and false, which lets the callers carry on with their
    // remaining steps.
    try {
        step();
        return true;
    } catch (const std::exception& failure) {
        OnException(failure);
        return false;
    }
}

// Packets that nobody handles are skipped, known or not.
void CNetClient::DeliverPacket(const CMessage& message)
{
    const CPacketMethod* method = nullptr;
    // Asked before decoding, so the body of a packet without a method is never deserialized and
    // cannot fail.
    if (!CPacketMethodManager::TryFindPacketMethod(message.PacketID, method))
        return;
    const PacketData packet = message.ToPacketData();
    // Subscribers get the packet before the handler does.
    m_ReceivedPacketNotified.Raise(message.PacketID, packet);
    m_PacketMethodHandler->HandlePacket(packet);
}

void CNetClient::OnInformation(const std::string& message)
{
    if (!message.empty())
        m_InformationNotified.Raise(message);
}

void CNetClient::OnException(const std::exception& failure)
{
    try {
        m_ExceptionNotified.Raise(failure);
    } catch (const std::exception&) { // it must not turn an answered packet into an unanswered one
        engine::Log::CurrentException("A failure could not be reported");
    }
}

}
