#include "support/game/FlakyNetwork.h"

#include "engine/Error.h"
#include "engine/net/HttpConnection.h"
#include "net/client/CExtensionMethod.h"
#include "net/client/CMessage.h"
#include "net/client/INetClient.h"

#include <utility>

using namespace Ostrafell::Wirestead::NetworkCommon;

FlakyNetwork::FlakyNetwork(const std::string& frontEnd)
    : m_server(frontEnd.substr(0, frontEnd.find('/', std::string("http://").size()))),
      m_path(frontEnd.substr(m_server.size())),
      m_http([this](const Request& request) { return Carry(request); })
{
}

void FlakyNetwork::Decide(Weather weather)
{
    const std::lock_guard lock(m_mutex);
    m_weather = std::move(weather);
}

std::size_t FlakyNetwork::HeldCount() const
{
    const std::lock_guard lock(m_mutex);
    return m_held.size();
}

void FlakyNetwork::DeliverHeld()
{
    std::vector<Request> held;
    {
        const std::lock_guard lock(m_mutex);
        held.swap(m_held);
    }
    for (const Request& request : held)
        Forward(request);
}

std::optional<engine::HttpServerAnswer> FlakyNetwork::Carry(const Request& request)
{
    EFate fate = EFate::Pass;
    if (request.method == "POST" && request.path != m_path) {
        const EPacketID packetID = CExtensionMethod::ToMessage(request.body).PacketID;
        const std::lock_guard lock(m_mutex);
        fate = m_weather ? m_weather(packetID) : EFate::Pass;
        if (fate == EFate::HoldUp)
            m_held.push_back(request);
    }
    if (fate == EFate::LoseRequest || fate == EFate::HoldUp)
        return std::nullopt;
    std::optional<Answer> answer = Forward(request);
    if (fate == EFate::Double)
        Forward(request);
    return fate == EFate::LoseAnswer ? std::nullopt : answer;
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
