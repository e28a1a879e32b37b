/*
 * Stands between client and server as a small HTTP server that forwards, loses, doubles, cuts,
 * delays or holds up messages. Carry receives each request and asks m_weather for its fate;
 * Deliver brings it to the server, through the witness if there is one; Forward does the sending.
 * Held messages wait in m_held until DeliverHeld or TakeHeld. Requests come in on threads of the
 * server, so m_mutex guards the fates and held messages, and m_delivery the witness.
 */
#include "support/game/FlakyNetwork.h"

#include "engine/Error.h"
#include "engine/net/HttpConnection.h"
#include "net/client/CExtensionMethod.h"
#include "net/client/CMessage.h"
#include "net/client/INetClient.h"

#include <chrono>
#include <cstdlib>
#include <thread>
#include <utility>

using namespace Ostrafell::Wirestead::NetworkCommon;

namespace {

constexpr std::chrono::milliseconds AnswerDelay(300);

}

// The search for the slash starts behind the scheme, so m_server gets scheme, host and port, and
// m_path the rest, or nothing if there is no slash. m_path reads m_server and so must be declared
// after it.
FlakyNetwork::FlakyNetwork(const std::string& frontEnd, std::vector<SentMessage> held)
    : m_server(frontEnd.substr(0, frontEnd.find('/', std::string("http://").size()))),
      m_path(frontEnd.substr(m_server.size())),
      m_held(std::move(held)),
      m_http([this](const Request& request) { return Carry(request); })
{
}

void FlakyNetwork::Decide(Weather weather)
{
    const std::lock_guard lock(m_mutex);
    m_weather = std::move(weather);
}

// Waits for a witnessed delivery to end. A witness must not call this or DeliverHeld itself, since
// its own delivery holds the lock.
void FlakyNetwork::LetWitness(Witness witness)
{
    const std::lock_guard lock(m_delivery);
    m_witness = std::move(witness);
}

std::size_t FlakyNetwork::HeldCount() const
{
    const std::lock_guard lock(m_mutex);
    return m_held.size();
}

std::vector<SentMessage> FlakyNetwork::TakeHeld()
{
    const std::lock_guard lock(m_mutex);
    return std::exchange(m_held, {});
}

void FlakyNetwork::DeliverHeld()
{
    while (HeldCount() > 0)
        DeliverHeld(0);
}

// The place must be below HeldCount, and those behind it move up. The lock ends before the
// delivery, so that other messages can get their fates while the server works.
void FlakyNetwork::DeliverHeld(std::size_t place)
{
    SentMessage message;
    {
        const std::lock_guard lock(m_mutex);
        const auto held = m_held.begin() + static_cast<std::ptrdiff_t>(place);
        message = std::move(*held);
        m_held.erase(held);
    }
    Deliver(message);
}

std::optional<engine::HttpServerAnswer> FlakyNetwork::Carry(const Request& request)
{
    // Only a POST to another path than the front end's is a message to the game server; the rest
    // goes through whatever the weather.
    if (request.method != "POST" || request.path == m_path)
        return Forward(request);
    const SentMessage message{.request = CExtensionMethod::ToMessage(request.body).PacketID,
                              .order = std::atoll(std::string(request.Header(OrderNumberHeader)).c_str()),
                              .session = std::string(request.Header("Cookie")),
                              .post = request};
    EFate fate = EFate::Pass;
    {
        const std::lock_guard lock(m_mutex);
        // Called under the lock, which makes the calls follow one another. The function must
        // therefore not call Decide, HeldCount or the like, which would wait for the same lock.
        if (m_weather)
            fate = m_weather(message);
        if (fate == EFate::HoldUp)
            m_held.push_back(message);
    }
    if (fate == EFate::LoseRequest || fate == EFate::HoldUp)
        return std::nullopt;
    std::optional<Answer> answer = Deliver(message);
    if (fate == EFate::Double)
        Deliver(message);
    if (fate == EFate::DelayAnswer)
        std::this_thread::sleep_for(AnswerDelay);
    // Of 101 bytes 50 remain; status and headers stay whole.
    if (fate == EFate::CutAnswer && answer)
        answer->body.resize(answer->body.size() / 2);
    return fate == EFate::LoseAnswer ? std::nullopt : answer;
}

std::optional<engine::HttpServerAnswer> FlakyNetwork::Deliver(const SentMessage& message)
{
    std::unique_lock lock(m_delivery);
    // Without a witness the lock goes at once, so deliveries may overlap. With one it is kept
    // until the answer is there, and if the witness does not call its function, the message stays
    // undelivered and there is no answer.
    if (!m_witness) {
        lock.unlock();
        return Forward(message.post);
    }
    std::optional<Answer> answer;
    m_witness(message, [&] { answer = Forward(message.post); });
    return answer;
}

// The server must find the client's own headers. By the host's name it tells where it can be found, so it goes along.
std::optional<engine::HttpServerAnswer> FlakyNetwork::Forward(const Request& request) const
{
    const bool isPost = request.method == "POST";
    engine::HttpRequest sent{.method = isPost ? engine::EHttpMethod::Post : engine::EHttpMethod::Get,
                             .address = m_server + request.path + (request.query.empty() ? "" : "?" + request.query),
                             .body = request.body,
                             .contentType = std::string(request.Header("Content-Type")),
                             .timeout = 60};
    // Just these headers go along, and those that are empty or absent are left out.
    for (const char* name : {"Host", "Cookie", OrderNumberHeader, SendNumberHeader, OnlyAsksHeader}) {
        if (const std::string_view value = request.Header(name); !value.empty())
            sent.headers.emplace_back(name, value);
    }
    try {
        const engine::HttpAnswer received = engine::HttpConnection().SendAndWait(std::move(sent));
        Answer answer{.status = received.status, .body = received.body};
        for (const std::string& cookie : received.setCookies)
            answer.headers.emplace_back("Set-Cookie", cookie);
        return answer;
    } catch (const engine::Error&) { // the server has ended
        return std::nullopt;
    }
}
